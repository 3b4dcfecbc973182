namespace GameLogic.Resources;

/// <summary>A bundle of resources, as a price or a stock.</summary>
public record struct ASSET(long bread, long wood, long iron, long silver, long gold, long item)
{
    public static ASSET operator +(ASSET a, ASSET b) =>
        new(a.bread + b.bread, a.wood + b.wood, a.iron + b.iron, a.silver + b.silver, a.gold + b.gold, a.item + b.item);

    public static ASSET operator -(ASSET a, ASSET b) =>
        new(a.bread - b.bread, a.wood - b.wood, a.iron - b.iron, a.silver - b.silver, a.gold - b.gold, a.item - b.item);

    /// <summary>Without what is negative, such as what a stock more than covers.</summary>
    public readonly ASSET OverZero() =>
        new(Math.Max(0, bread), Math.Max(0, wood), Math.Max(0, iron), Math.Max(0, silver), Math.Max(0, gold), Math.Max(0, item));
}
