namespace GaleHarbour;

/// <summary>What a place in a ranking brings, or several of them.</summary>
public sealed record RankPrize(long Best, long Worst, IReadOnlyList<Item> Items);
