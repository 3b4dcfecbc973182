namespace GaleHarbour;

/// <summary>What a place in a ranking brings, or several of them.</summary>
public sealed record RankPrize(long Best, long Worst, IReadOnlyList<Item> Items, int MyRank = 0)
{
    public bool IsMine => MyRank > 0 && MyRank >= Best && MyRank <= Worst;
}
