namespace GaleHarbour.Server;

/// <summary>What an order takes from the stocks.</summary>
public readonly record struct Price(long Bread = 0, long Wood = 0, long Silver = 0, long Gold = 0)
{
    public static Price operator +(Price one, Price other) =>
        new(one.Bread + other.Bread, one.Wood + other.Wood, one.Silver + other.Silver, one.Gold + other.Gold);
    public static Price operator *(Price one, int count) => new(one.Bread * count, one.Wood * count, one.Silver * count, one.Gold * count);
    /// <summary>A part of it, in whole pieces.</summary>
    public static Price operator *(Price one, double part) =>
        new((long)(one.Bread * part), (long)(one.Wood * part), (long)(one.Silver * part), (long)(one.Gold * part));
}
