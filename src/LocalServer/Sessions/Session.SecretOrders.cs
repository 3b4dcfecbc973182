using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

/// <summary>
/// Secret orders for grown harbours. Two kinds come round by the clock, the same for all; whoever
/// earns enough with them gets a third for himself.
/// </summary>
public sealed partial class Session
{
    const int Ordinary = (int)SECRETMISSION_TYPE.SECRET_MISSION_NORMAL, Urgent = (int)SECRETMISSION_TYPE.SECRET_MISSION_URGENT,
        Royal = (int)SECRETMISSION_TYPE.SECRET_MISSION_ADDITIONAL;
    const int UrgentRound = 21600, LeastLevel = 1, MostLevel = 60, Leaders = 50;

    /// <summary>Orders that are announced or to be carried out.</summary>
    readonly record struct Given(int Type, long Announced, long Start, long End, int Kind)
    {
        public bool Runs => LocalServer.Now >= Start && LocalServer.Now <= End;
    }

    long _ordersLookedAt;
    (long, long, long) _ordersTold;

    bool HasOrders => Castle.Level >= TableConstData.Instance.CONST_NEW_SECRETMISSION_MIN_CASTLE_LEVEL;
    static int KindFor(long round) => (int)(1 + round % Math.Max(1, TableNewSecretMissionInfo.Instance.Keys.Count));

    Given? OrdersOf(int type)
    {
        var (rules, now) = (TableConstData.Instance, LocalServer.Now);
        if (type == Royal)
            return Mine(Royal) is { Start: > 0 } royal && royal.End >= now
                ? new(Royal, royal.Start, royal.Start, royal.End, KindFor(royal.Start / 60)) : null;
        long lasts = type == Ordinary ? rules.CONST_NEW_SECRETMISSION_DEFAULT_PROCESS_TIME_NORMAL_SECONDS
            : rules.CONST_NEW_SECRETMISSION_DEFAULT_PROCESS_TIME_URGENT_SECONDS;
        var round = type == Ordinary ? lasts + rules.CONST_NEW_SECRETMISSION_PREPARE_TIME_SECONDS : UrgentRound;
        var begins = now / round * round;
        return new(type, begins, begins + round - lasts, begins + round - 1, KindFor(now / round * (type == Ordinary ? 1 : 5)));
    }

    IEnumerable<Given> AllOrders => new[] { Ordinary, Urgent, Royal }.Select(OrdersOf).OfType<Given>();

    SecretOrders Mine(int type) => Me.SecretOrders.TryGetValue(type, out var mine) ? mine : Me.SecretOrders[type] = new();

    /// <summary>The player's record of orders that run; a new one when these are new.</summary>
    SecretOrders Mine(Given given)
    {
        var mine = Mine(given.Type);
        return mine.Start == given.Start ? mine : Me.SecretOrders[given.Type] = new() { Start = given.Start, End = given.End };
    }

    /// <summary>What the player does counts for all orders that ask for it.</summary>
    void CountOrders(eEVENTCONDITION_TYPE what, long times)
    {
        if (!HasOrders) return;
        foreach (var given in AllOrders.Where(given => given.Runs).ToArray())
        {
            if (TableNewSecretMissionInfo.Instance.Get(given.Kind, LeastLevel, MostLevel) is not { } row
                || !row._listConditions.Any(list => list.Contains((int)what))) continue;
            if (TableNewSecretMissionPointInfo.Instance.Get((int)what) is not { } way) continue;
            var mine = Mine(given);
            var before = mine.Deeds.GetValueOrDefault((int)what);
            mine.Deeds[(int)what] = before + times;
            var unit = Math.Max(1, way._targetValue);
            var points = ((before + times) / unit - before / unit) * way._listPointInfo.Select(info => info.Item2).FirstOrDefault();
            if (points == 0) continue;
            Score(mine, given.Type, points, row);
            if (given.Type != Royal) GatherForRoyal(points);
        }
    }

    void Score(SecretOrders mine, int type, long points, NrNewSecretMissionInfo row)
    {
        (mine.Points, mine.ScoredAt) = (mine.Points + points, LocalServer.Now);
        var level = row._targetValues.Count(target => mine.Points >= target);
        if (level <= mine.Level)
        {
            Push(() => Send(b => b.GS_SECRET_MISSION_INFOS_NFY(Me.Uid, Points(b, type, mine))));
            return;
        }
        (mine.Level, mine.ReachedAt) = (level, LocalServer.Now);
        Push(() => Send(b => b.GS_SECRET_MISSION_POINT_INFOS_NFY(Me.Uid, MissionPointInfos: [Points(b, type, mine)],
            MissionPointRewardInfos: [Reached(b, type, mine)], RewardLevelUpdate: 1)));
    }

    void GatherForRoyal(long points)
    {
        var (royal, rules) = (Mine(Royal), TableConstData.Instance);
        if (royal.Start > 0 && royal.End >= LocalServer.Now) return;   // he has some already
        if (royal.Start > 0) royal = Me.SecretOrders[Royal] = new();
        (royal.Points, royal.ScoredAt) = (royal.Points + points, LocalServer.Now);
        if (royal.Points >= rules.CONST_NEW_SECRETMISSION_ADDITIONAL_REQUIRE_POINT)
            Me.SecretOrders[Royal] =
                new() { Start = LocalServer.Now,
                    End = LocalServer.Now + rules.CONST_NEW_SECRETMISSION_DEFAULT_PROCESS_TIME_ADDITIONAL_SECONDS };
        else Push(() => Send(b => b.GS_SECRET_MISSION_INFOS_NFY(Me.Uid, Points(b, Royal, royal))));
    }

    /// <summary>Once a second: new orders are told of, and those that are over bring what their places are worth.</summary>
    void WatchOrders()
    {
        if (LocalServer.Now == _ordersLookedAt || !HasOrders) return;
        _ordersLookedAt = LocalServer.Now;
        var starts = (OrdersOf(Ordinary)?.Start ?? 0, OrdersOf(Urgent)?.Start ?? 0, OrdersOf(Royal)?.Start ?? 0);
        if (_ordersTold != starts && _ordersTold != default) Send(b => b.GS_SECRET_MISSION_CHANGE_BROADCAST_NFY());
        _ordersTold = starts;
        foreach (var (type, mine) in Me.SecretOrders)
            if (!mine.IsSettled && mine.End > 0 && mine.End < LocalServer.Now) Settle(type, mine);
    }

    void Settle(int type, SecretOrders mine)
    {
        mine.IsSettled = true;
        var place = Ranking(type, mine.Start, mine.End).FindIndex(ranker => ranker.Who.Id == Me.Uid) + 1;
        if (place < 1
            || TableNewSecretMissionRankRewardInfo.Instance.Get(type)?.Find(row => row._rankMin <= place && place <= row._rankMax
                && mine.Points >= row._rankrankPointMin) is not { } row) return;
        var mail = new Mail { Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_ORDERS_TITLE",
            Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = "SYSTEM_MAIL_ORDERS_TEXT",
            Facts = { new($"{place}"), new($"{mine.Points}") } };
        foreach (var item in row._listRewardItems) mail.Present[item.itemKind] = item.itemCnt;
        Deliver(mail);
    }

    /// <summary>The neighbours carry out orders, too: each at his own pace, as far as the time has run.</summary>
    List<(Person Who, long Points)> Ranking(int type, long start, long end)
    {
        var share = Math.Clamp((LocalServer.Now - start) / (double)Math.Max(1, end - start), 0, 1);
        var players = _server.State.Players
            .Where(player => player.SecretOrders.GetValueOrDefault(type) is { Points: > 0 } orders && orders.Start == start)
            .Select(player => (Person.Of(player), player.SecretOrders[type].Points));
        var neighbours = Person.AllNeighbours.Select(person => (person, Points: (long)(share * Zeal(person.Id, start)) / 5 * 5))
            .Where(ranker => ranker.Points > 0);
        return [.. players.Concat(neighbours).OrderByDescending(ranker => ranker.Item2).Take(Leaders)];
    }

    /// <summary>The points that a neighbour has at the end of a round.</summary>
    static long Zeal(long who, long round) => (who * 7919 + round / 60 * 104729) % 130;

    // ---- messages

    Offset<Fb.NEW_SECRET_MISSION_POINT_INFO> Points(FlatBufferBuilder b, int type, SecretOrders mine) =>
        b.NEW_SECRET_MISSION_POINT_INFO(Me.Uid, (sbyte)type, mine.Points, mine.ScoredAt);

    Offset<Fb.NEW_SECRET_MISSION_POINT_REWARD_INFO> Reached(FlatBufferBuilder b, int type, SecretOrders mine) =>
        b.NEW_SECRET_MISSION_POINT_REWARD_INFO(Me.Uid, (sbyte)type, mine.Level, mine.ReachedAt);

    IEnumerable<Offset<Fb.NEW_SECRET_MISSION_CURRENT_INFO>> Current(FlatBufferBuilder b) =>
        AllOrders.Select(given => b.NEW_SECRET_MISSION_CURRENT_INFO(
        (sbyte)given.Type, (sbyte)(given.Runs ? 2 : 1), given.Announced, given.Start, given.End, [given.Kind], [given.Kind],
            MinLevel: LeastLevel, MaxLevel: MostLevel));

    void SendOrders()
    {
        if (!HasOrders) return;
        Send(b => b.GS_SECRET_MISSION_POINT_INFOS_NFY(Me.Uid, Current(b), Me.SecretOrders.Select(mine => Points(b, mine.Key, mine.Value)),
            Me.SecretOrders.Where(mine => mine.Value.Level > 0).Select(mine => Reached(b, mine.Key, mine.Value)), Refresh: 1));
        Send(b => b.GS_USER_NEW_SECRET_MISSION_INFO_LIST_NFY(Me.Uid, Refresh: 1));
    }

    void GS_CURRENT_SECRET_MISSION_REQ(Fb.GS_CURRENT_SECRET_MISSION_REQ request)
    {
        var opens = request.ShowUI;
        Send(b => b.GS_CURRENT_SECRET_MISSION_NFY(HasOrders ? Current(b) : [], opens));
    }

    void GS_NEWSECRETMISSION_RANKERINFO_GET_REQ(Fb.GS_NEWSECRETMISSION_RANKERINFO_GET_REQ request)
    {
        var (type, opens) = (request.Type, request.ShowUI);
        var rankers = OrdersOf(type) is { } given ? Ranking(type, given.Start, given.End) : [];
        var (mine, place) = (Mine(type), rankers.FindIndex(ranker => ranker.Who.Id == Me.Uid) + 1);
        (var before, mine.SeenPlace) = (mine.SeenPlace, place);
        Send(b => b.GS_NEWSECRETMISSION_RANKERINFO_GET_ACK(0, type, PrevMyRank: before > 0 ? before : rankers.Count + 1,
            RankInfos: rankers.Select(ranker => b.RANKERINFO(ranker.Who.Id, ranker.Who.AllianceId, ranker.Who.Name,
            ranker.Who.Alliance, ranker.Who.Face, Point: ranker.Points)), ShowUI: opens));
    }

    IEnumerable<Offset<Fb.SECRETMISSION_REWARD_INFO>> Paid(FlatBufferBuilder b) =>
        Me.SecretOrders.SelectMany(mine => mine.Value.Paid.Select(level => b.SECRETMISSION_REWARD_INFO((sbyte)mine.Key, level)));

    void GS_SECRET_EVENT_POINT_REWARD_GET_REQ(Fb.GS_SECRET_EVENT_POINT_REWARD_GET_REQ request) =>
        Send(b => b.GS_SECRET_EVENT_POINT_REWARD_GET_ACK(0, Paid(b)));

    void GS_SECRET_EVENT_POINT_REWARD_SET_REQ(Fb.GS_SECRET_EVENT_POINT_REWARD_SET_REQ request)
    {
        var (type, level) = ((int)request.MissionType, request.RewardLevel);
        var given = OrdersOf(type);
        var result = Judge(given is { } open && level >= 1 && level <= Mine(open).Level && Mine(open).Paid.Add(level) ? Refusal.None
            : Refusal.Condition);
        List<int> items = [];
        if (result == 0)
            items = Gain(TableNewSecretMissionRewardInfo.Instance.Get(given!.Value.Kind)!._listRewardItems[level - 1]
                .Select(item => new QuestReward(item.itemKind, item.itemCnt)));
        Send(b => b.GS_SECRET_EVENT_POINT_REWARD_SET_ACK(result, result == 0 ? Paid(b) : [], Items(b, items)));
    }
}
