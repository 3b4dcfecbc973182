namespace GaleHarbour.Server;

/// <summary>
/// Secret orders for grown harbours. Two kinds come round by the clock, the same for all; whoever
/// earns enough with them gets a third for himself.
/// </summary>
sealed class SecretOrdersDesk : Desk
{
    internal const int Ordinary = (int)SECRETMISSION_TYPE.SECRET_MISSION_NORMAL, Urgent = (int)SECRETMISSION_TYPE.SECRET_MISSION_URGENT,
        Royal = (int)SECRETMISSION_TYPE.SECRET_MISSION_ADDITIONAL;
    const int UrgentRound = 21600, LeastLevel = 1, MostLevel = 60;

    /// <summary>Orders that are announced or to be carried out.</summary>
    readonly record struct Given(int Type, long Announced, long Start, long End, int Kind)
    {
        public bool Runs => LocalServer.Now >= Start && LocalServer.Now <= End;
    }

    bool HasOrders => Me.Castle.Level >= TableConstData.Instance.CONST_NEW_SECRETMISSION_MIN_CASTLE_LEVEL;

    static long LastsFor(int type) => type == Ordinary ? TableConstData.Instance.CONST_NEW_SECRETMISSION_DEFAULT_PROCESS_TIME_NORMAL_SECONDS
        : TableConstData.Instance.CONST_NEW_SECRETMISSION_DEFAULT_PROCESS_TIME_URGENT_SECONDS;
    static long RoundOf(int type) =>
        type == Ordinary ? LastsFor(type) + TableConstData.Instance.CONST_NEW_SECRETMISSION_PREPARE_TIME_SECONDS : UrgentRound;

    /// <summary>When the orders that come round by the clock are to be carried out; before that they are announced.</summary>
    internal static long StartOf(int type) => (LocalServer.Now / RoundOf(type) + 1) * RoundOf(type) - LastsFor(type);

    /// <summary>What orders that begin then ask for.</summary>
    internal static int KindOf(int type, long start) => (int)(1 + type switch
    {
        Ordinary => start / RoundOf(type), Urgent => start / RoundOf(type) * 5, _ => start / 60,
    } % Math.Max(1, TableNewSecretMissionInfo.Instance.Keys.Count));

    Given? OrdersOf(int type)
    {
        if (type == Royal)
            return Me.Orders.Find(mine => mine is { Type: Royal, HasBegun: true }) is { } royal
                ? new(Royal, royal.Start, royal.Start, royal.End, KindOf(Royal, royal.Start)) : null;
        if (type is not (Ordinary or Urgent)) return null;
        var start = StartOf(type);
        return new(type, start + LastsFor(type) - RoundOf(type), start, start + LastsFor(type) - 1, KindOf(type, start));
    }

    IEnumerable<Given> AllOrders => new[] { Ordinary, Urgent, Royal }.Select(OrdersOf).OfType<Given>();

    SecretOrders Mine(Given given) => Mine(given.Type, given.Start, given.End);

    SecretOrders Mine(int type, long start, long end)
    {
        if (Me.Orders.Find(mine => (mine.Type, mine.Start) == (type, start)) is { } known) return known;
        SecretOrders mine = new() { Type = type, Start = start, End = end };
        Me.Orders.Add(mine);
        return mine;
    }

    /// <summary>What the player does counts for all orders that ask for it.</summary>
    internal void CountOrders(eEVENTCONDITION_TYPE what, long times)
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
            var unit = Math.Max(1, GrownGoal.At(Me.Castle.Level, (int)what, way._targetValue));
            var points = ((before + times) / unit - before / unit) * way._listPointInfo.Select(info => info.Item2).FirstOrDefault();
            if (points == 0) continue;
            Score(mine, points, row);
            if (given.Type != Royal) GatherForRoyal(points);
        }
    }

    void Score(SecretOrders mine, long points, NrNewSecretMissionInfo row)
    {
        (mine.Points, mine.ScoredAt) = (mine.Points + points, LocalServer.Now);
        var level = row._targetValues.Count(target => mine.Points >= target);
        if (level <= mine.Level)
        {
            Push(() => Send(b => b.GS_SECRET_MISSION_INFOS_NFY(Me.Uid, Points(b, mine))));
            return;
        }
        (mine.Level, mine.ReachedAt) = (level, LocalServer.Now);
        Push(() => Send(b => b.GS_SECRET_MISSION_POINT_INFOS_NFY(Me.Uid, MissionPointInfos: [Points(b, mine)],
            MissionPointRewardInfos: [Reached(b, mine)], RewardLevelUpdate: 1)));
    }

    void GatherForRoyal(long points)
    {
        if (OrdersOf(Royal) != null) return;   // he has some already
        var royal = Mine(Royal, 0, 0);
        (royal.Points, royal.ScoredAt) = (royal.Points + points, LocalServer.Now);
        if (!BeginRoyal()) Push(() => Send(b => b.GS_SECRET_MISSION_INFOS_NFY(Me.Uid, Points(b, royal))));
    }

    /// <summary>Royal orders come when there are points enough for them, and the player is there to read them.</summary>
    internal bool BeginRoyal()
    {
        var rules = TableConstData.Instance;
        if (!Session.Hears || Me.Orders.Find(mine => mine is { Type: Royal, HasBegun: false }) is not { } royal
            || royal.Points < rules.CONST_NEW_SECRETMISSION_ADDITIONAL_REQUIRE_POINT) return false;
        (royal.Start, royal.Points) = (LocalServer.Now, 0);
        royal.End = royal.Start + rules.CONST_NEW_SECRETMISSION_DEFAULT_PROCESS_TIME_ADDITIONAL_SECONDS;
        Push(TellNewOrders);
        return true;
    }

    // ---- messages

    Offset<Fb.NEW_SECRET_MISSION_POINT_INFO> Points(FlatBufferBuilder b, SecretOrders mine) =>
        b.NEW_SECRET_MISSION_POINT_INFO(Me.Uid, (sbyte)mine.Type, mine.Points, mine.ScoredAt);

    Offset<Fb.NEW_SECRET_MISSION_POINT_REWARD_INFO> Reached(FlatBufferBuilder b, SecretOrders mine) =>
        b.NEW_SECRET_MISSION_POINT_REWARD_INFO(Me.Uid, (sbyte)mine.Type, mine.Level, mine.ReachedAt);

    IEnumerable<Offset<Fb.NEW_SECRET_MISSION_CURRENT_INFO>> Current(FlatBufferBuilder b) =>
        AllOrders.Select(given => b.NEW_SECRET_MISSION_CURRENT_INFO((sbyte)given.Type, (sbyte)(given.Runs ? 2 : 1),
            PrepareStartTime: given.Announced, MissionStartTime: given.Start, MissionEndTime: given.End, MissionKind: [given.Kind],
            RewardKind: [given.Kind], MinLevel: LeastLevel, MaxLevel: MostLevel));

    /// <summary>What is ordered now, and how far the player is with it.</summary>
    internal void TellOrders()
    {
        if (!HasOrders) return;
        Send(b => b.GS_SECRET_MISSION_POINT_INFOS_NFY(Me.Uid, Current(b), Me.Orders.Select(mine => Points(b, mine)),
            Me.Orders.Where(mine => mine.Level > 0).Select(mine => Reached(b, mine)), Refresh: 1));
        Send(b => b.GS_USER_NEW_SECRET_MISSION_INFO_LIST_NFY(Me.Uid, Refresh: 1));
    }

    /// <summary>Whoever has the page open then asks for its ranking, too.</summary>
    internal void TellNewOrders()
    {
        if (!HasOrders) return;
        TellOrders();
        Send(b => b.GS_SECRET_MISSION_CHANGE_BROADCAST_NFY());
    }

    void GS_CURRENT_SECRET_MISSION_REQ(Fb.GS_CURRENT_SECRET_MISSION_REQ request)
    {
        var opens = request.ShowUI;
        Send(b => b.GS_CURRENT_SECRET_MISSION_NFY(HasOrders ? Current(b) : [], opens));
    }

    void GS_NEWSECRETMISSION_RANKERINFO_GET_REQ(Fb.GS_NEWSECRETMISSION_RANKERINFO_GET_REQ request)
    {
        var (type, opens) = (request.Type, request.ShowUI);
        var given = OrdersOf(type);
        var rankers = given is { } open ? Server.Rounds.Orders.RankingOf(type, open.Start, open.End) : [];
        var (place, before) = (rankers.FindIndex(ranker => ranker.Who.Id == Me.Uid) + 1, 0);
        if (Me.Orders.Find(mine => (mine.Type, mine.Start) == (type, given?.Start)) is { } mine)
            (before, mine.SeenPlace) = (mine.SeenPlace, place);
        Send(b => b.GS_NEWSECRETMISSION_RANKERINFO_GET_ACK(0, type, PrevMyRank: before > 0 ? before : rankers.Count + 1,
            RankInfos: rankers.Select(ranker => b.RANKERINFO(ranker.Who.Id, ranker.Who.AllianceId, ranker.Who.Name,
            ranker.Who.Alliance, ranker.Who.Face, Point: ranker.Value, VipLevel: PatronLevelOf(ranker.Who.Id))), ShowUI: opens));
    }

    IEnumerable<Offset<Fb.SECRETMISSION_REWARD_INFO>> Paid(FlatBufferBuilder b) =>
        Me.Orders.SelectMany(mine => mine.Paid.Select(level => b.SECRETMISSION_REWARD_INFO((sbyte)mine.Type, level)));

    void GS_SECRET_EVENT_POINT_REWARD_GET_REQ(Fb.GS_SECRET_EVENT_POINT_REWARD_GET_REQ request) =>
        Send(b => b.GS_SECRET_EVENT_POINT_REWARD_GET_ACK(0, Paid(b)));

    void GS_SECRET_EVENT_POINT_REWARD_SET_REQ(Fb.GS_SECRET_EVENT_POINT_REWARD_SET_REQ request)
    {
        var (type, level) = ((int)request.MissionType, request.RewardLevel);
        var given = OrdersOf(type);
        var result = Judge(given is { } open && level >= 1 && level <= Mine(open).Level && Mine(open).Paid.Add(level) ? R_OK
            : R_FAIL_BUILD_CONDITION);
        List<int> items = [];
        if (result == 0)
            items = Gain(TableNewSecretMissionRewardInfo.Instance.Get(given!.Value.Kind)!._listRewardItems[level - 1]
                .Select(item => Grown(item.itemKind, item.itemCnt)).Select(item => new QuestReward(item.Kind, item.Count)));
        Send(b => b.GS_SECRET_EVENT_POINT_REWARD_SET_ACK(result, result == 0 ? Paid(b) : [], Items(b, items)));
    }
}
