namespace GaleHarbour;

/// <summary>What a place in a ranking brings, or several of them.</summary>
public sealed record RankPrize(long Best, long Worst, IReadOnlyList<Item> Items)
{
    /// <summary>What earns it, when it is no place.</summary>
    public string? Title { get; init; }
}
