namespace GaleHarbour;

/// <summary>
/// The ranking of an event, which comes page by page. Places shift meanwhile, so each lord stands in it once, where he was seen last.
/// </summary>
public sealed class EventRanking
{
    readonly Dictionary<long, RankerPlace> _places = [];
    readonly RankSet _set;
    readonly int _event;
    double _awaitedUntil;
    bool _isComplete;

    public EventRanking(CombineEventData data)
    {
        _event = data.EventID;
        _set = new(0, RankSet.Category.Lords, data.TitleKey, "UI_DAILYEVENT_POINT", data.IconImageName)
        {
            Source = new(), Write = count => PublicUIMethod.GetString_CombineCondition(data.EventType, count),
        };
    }

    /// <summary>The player's place; 0 for none.</summary>
    public int MyRank => _set.Ranking.MyRank;

    /// <summary>All places that are known, the first one first.</summary>
    public List<RankerPlace> Places => [.. _places.Values.OrderBy(place => place.Place)];

    /// <param name="page">Comes on top of what is known.</param>
    public void Take(IEnumerable<Fb.COMBINE_COMP_RANK> top, IEnumerable<Fb.COMBINE_COMP_RANK> page)
    {
        var (before, isNextPage) = (_places.Count, _awaitedUntil > 0);
        _set.Ranking.MyRank = 0;
        foreach (var ranker in page) Put(ranker);
        var last = _places.Values.Select(place => place.Place).DefaultIfEmpty().Max();
        foreach (var ranker in top)
        {
            if (ranker.UID == User.Instance.UID) _set.Ranking.MyRank = ranker.Rank;
            if (ranker.Rank <= Math.Max(3, last)) Put(ranker);   // also a player who has risen into the pages before
        }
        _isComplete |= isNextPage && _places.Count == before;
        _awaitedUntil = 0;

        void Put(Fb.COMBINE_COMP_RANK ranker) => _places[ranker.UID] =
            new(_set, ranker.Rank, new(ranker.UID, 0, "", ranker.Name, ranker.Portrait, 0, ranker.CurCount, (short)ranker.VIP));
    }

    /// <summary>Asks for the ranking from its top; the player waits.</summary>
    public void AskAnew(Action then, Action? failed = null)
    {
        _places.Clear();
        (_isComplete, _awaitedUntil) = (false, 0);
        Ask(b => b.GS_COMBINE_COMP_RANK_REQ(_event, 0, 1, 0), _ => then(), failed);
    }

    /// <summary>Asks for what stands below the last place that is known, one page at a time.</summary>
    public void AskMore()
    {
        if (_isComplete || Clock.RealNow < _awaitedUntil || Places is not [.., var last]) return;
        _awaitedUntil = Clock.RealNow + Waiting.Longest;
        SendBytes(b => b.GS_COMBINE_COMP_RANK_REQ(_event, last.Who.UserID, 1, 0));
    }

    /// <summary>The server has refused a page: it may be asked for again.</summary>
    public void Refuse() => _awaitedUntil = 0;
}
