namespace GaleHarbour;

/// <summary>A place in a ranking, and who holds it.</summary>
public sealed record RankerPlace(RankSet Set, int Place, RankingInfo Who)
{
    public bool IsMine => Who.UserID != 0 ? Who.UserID == User.Instance.UID : Set.Ranking.MyRank == Place;

    public static IEnumerable<RankerPlace> Of(RankSet set) =>
        set.Ranking.Rankers.Select((ranker, i) => new RankerPlace(set, i + 1, ranker));
}
