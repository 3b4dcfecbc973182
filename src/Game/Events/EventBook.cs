namespace GaleHarbour;

/// <summary>Events that run on all servers: their groups, rewards and the player's progress.</summary>
public sealed class EventBook
{
    const int EventMission = (int)eCOMBINE_EVENT_TYPE.EVENT_EVENT_MISSION;

    readonly Dictionary<int, CombineGroupData> _eventGroups = [];
    readonly Dictionary<int, CombineEventData> _events = [];
    readonly Dictionary<int, List<CombineEventRewardData>> _eventRewards = [];
    readonly Dictionary<int, List<CombineEventPointData>> _eventPoints = [];
    readonly Dictionary<int, EventRanking> _eventRankings = [];
    /// <summary>Those that run, in the order in which the server has named them.</summary>
    readonly List<int> _runningEvents = [];
    /// <summary>Their details are asked for one by one.</summary>
    readonly Queue<int> _eventsToLoad = [];

    /// <summary>Events whose details the port needs before the player opens them.</summary>
    static readonly eCOMBINE_EVENT_TYPE[] _loadedEarly =
        [eCOMBINE_EVENT_TYPE.EVENT_PAYBACK_MAMMOTH_GIALION, eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_FAST_GROW,
            eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_SHIP_OF_THE_LINE, eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_IMMEDIATE];

    static string SeasonKey(int eventID) => $"CombineSeason_{User.Instance.UID}_{eventID}";
    public static string SeenKey(int eventID) => $"CombineNew_{User.Instance.UID}_{eventID}";
    public static string RankKey(int eventID) => $"CombineRank_{User.Instance.UID}_{eventID}";

    IEnumerable<CombineEventData> AllRunning => _runningEvents.Where(_events.ContainsKey).Select(id => _events[id]);

    /// <summary>The event groups by id, with what runs in them; none on a battle royal server.</summary>
    public Dictionary<int, CombineGroupData>? MapCombineGroupData
    {
        get
        {
            if (PublicMethod.IsBattleRoyalServer()) return null;
            foreach (var group in _eventGroups.Values) group.ActivateCount = group.RecieveCount = 0;
            foreach (var running in AllRunning)
                if (_eventGroups.TryGetValue(running.Group, out var group))
                    (group.ActivateCount, group.RecieveCount) = (group.ActivateCount + 1, group.RecieveCount + running.RecieveCount);
            return _eventGroups;
        }
    }

    public Discounts Discounts => field ??= new(() => AllRunning);

    // ---- what the server tells

    static string Key(string text) => text.Replace(" ", "");

    public void Add_MapCombineEventData(Fb.COMBINE_COMP_LOGIN group)
    {
        if (!_eventGroups.TryGetValue(group.Group, out var known)) _eventGroups.Add(group.Group, known = new() { Group = group.Group });
        known.Order = group.Order;
        known.IconTitleKey = Key(group.IconKey);
        known.IconImageName = Key(group.IconPath);
        known.MainTitleKey = Key(group.TitleKey);
        known.ImageVer = group.Version;
        foreach (var table in group.Event) Take(table);
    }

    void Take(Fb.COMBINE_COMP_LOGIN_EVENT table)
    {
        var it = EventOf(table.CompID);
        if (it.Season != table.Season) _eventRankings.Remove(it.EventID);
        it.Group = table.Group;
        it.Order = table.Order;
        it.Season = table.Season;
        it.ImageVer = table.Version;
        it.RecieveCount = table.CurReceiveCnt;
        it.MaxRepeatCnt = table.MaxRepeatCnt;
        it.CurRepeatCnt = table.CurRepeatCnt;
        it.StartTime = table.EventST;
        it.EndTime = table.EventET;
        it.RewardStart = table.RewardST;
        it.RewardEnd = table.RewardET;
        (it.TitleKey, it.IconImageName) = (Key(table.IconKey), Key(table.IconPath));
        (it.HelpKey, it.BackImageName) = (Key(table.HelpKey), Key(table.ImagePath));
        it.TargetValues = [.. table.EventTarget];
        it.EventValues = [.. table.EventValue];
        it.OpenCastleLevel = table.OpenCastleLevel;
        it.isLoaded = false;
        if (_loadedEarly.Contains(it.EventType) && !_eventsToLoad.Contains(it.EventID)) _eventsToLoad.Enqueue(it.EventID);
        Discounts.Tell(it);

        // A new season is new to the player.
        if (Prefs.GetInt(SeasonKey(it.EventID), -1) >= it.Season) return;
        Prefs.Delete(SeenKey(it.EventID));
        Prefs.Delete(RankKey(it.EventID));
        Prefs.Set(SeasonKey(it.EventID), it.Season);
    }

    CombineEventData EventOf(int id)
    {
        if (!_events.TryGetValue(id, out var known)) _events.Add(id, known = new() { EventID = id });
        return known;
    }

    /// <summary>Forgets what the server no longer names.</summary>
    public void Refresh_CombineEvent(List<Fb.COMBINE_COMP_LOGIN> groups)
    {
        AwaitsNews = false;
        var events = groups.SelectMany(group => group.Event.Select(oneEvent => oneEvent.CompID)).ToHashSet();
        foreach (var gone in _eventGroups.Keys.Except(groups.Select(group => group.Group)).ToArray()) _eventGroups.Remove(gone);
        foreach (var gone in _events.Keys.Except(events).ToArray()) _events.Remove(gone);
        _runningEvents.RemoveAll(id => !events.Contains(id));
    }

    /// <summary>An event begins or ends; event missions have a list of their own.</summary>
    public void Add_ActivateEventList(Fb.COMBINE_COMP_STATE state)
    {
        const int Runs = 0, HasEnded = 1;
        if (state.CompType == EventMission) return;
        _runningEvents.Remove(state.CompID);
        if (state.State == Runs)
        {
            _runningEvents.Add(state.CompID);
            EventOf(state.CompID).EventType = (eCOMBINE_EVENT_TYPE)state.CompType;
        }
        else if (state.State == HasEnded && _events.Remove(state.CompID, out var ended))
        {
            _eventRewards.Remove(state.CompID);
            _eventPoints.Remove(state.CompID);
            _eventRankings.Remove(state.CompID);
            Discounts.Tell(ended);
        }
    }

    /// <summary>Some have begun, and the server is asked what they are.</summary>
    public bool AwaitsNews { get; private set; }

    public void Add_ActivateEventList(Fb.GS_COMBINE_BROADCAST_NFY nfy, bool bylogin)
    {
        List<int> begun = [];
        foreach (var state in nfy.State)
        {
            Add_ActivateEventList(state);
            if (!bylogin && state.State == 0 && state.CompType != EventMission) begun.Add(state.CompID);
        }
        if (begun.Count == 0) return;
        AwaitsNews = true;
        SendBytes(b => b.GS_COMBINE_LOGIN_DATA_REQ(begun));
    }

    /// <summary>The answer names none that are over by now.</summary>
    public void TakeNews(Fb.GS_COMBINE_LOGIN_DATA_ACK ack)
    {
        foreach (var group in ack.CompClient) Add_MapCombineEventData(group);
        AwaitsNews = false;
    }

    static void AskForEvent(int id) => SendBytes(b => b.GS_COMBINE_COMP_DATA_REQ(id));

    /// <summary>A second between two of them, so that the login is not held up.</summary>
    public void DelayRequestCompData()
    {
        if (_eventsToLoad.Count > 0 && OrNull(GameMain.Instance) is { } main && !main.IsCalling(AskForNextEvent))
            main.Call(AskForNextEvent, 1);
    }

    void AskForNextEvent()
    {
        if (_eventsToLoad.TryDequeue(out var id)) AskForEvent(id);
        DelayRequestCompData();
    }

    public void Update_CombineEvent_Data(Fb.GS_COMBINE_COMP_DATA_ACK ack)
    {
        if (!_events.TryGetValue(ack.EventID, out var it)) return;
        it.CurCount = ack.CurCount;
        it.StartTime = ack.EventST;
        it.EndTime = ack.EventET;
        it.RewardStart = ack.RewardST;
        it.RewardEnd = ack.RewardET;
        it.isLoaded = true;
        List<CombineEventRewardData> rewards = _eventRewards[ack.EventID] = [];
        foreach (var table in ack.CompReward)
        {
            rewards.RemoveAll(reward => reward.RewardID == table.RewardID);
            rewards.Add(new()
            {
                EventID = ack.EventID, RewardID = table.RewardID, RewardType = (eCOMBINE_REWARD_TYPE)table.RewardType,
                MainItemCnt = table.MainItemCnt, MainItemKind = table.MainItemKind,
                Condition = [.. table.Condition],
                RewardItems = [.. table.RewardKind.Zip(table.RewardAmount, (kind, count) => new Item(kind, count))],
            });
        }
        foreach (var taken in ack.UserReward)
            if (rewards.Find(reward => reward.RewardID == taken.RewardID) is { } reward)
                (reward.RewardCount, reward.RewardState) = (taken.RewardCount, (byte)taken.RewardState);
        if (ack.CompPoint.Count > 0)
            _eventPoints[ack.EventID] = [.. ack.CompPoint.Select(point =>
                new CombineEventPointData { EventID = ack.EventID, PointType = (eCOMBINE_POINT_TYPE)point.Type,
                    PointKind = point.ConditionKind, Condition = point.ConditionAmount, Point = point.RewardAmount })];
        Count(it);
        GetEventRanking(it).Take(ack.RankList, []);
    }

    public void Update_CombineEvent_UserData(int eventID, long curCount)
    {
        if (!_events.TryGetValue(eventID, out var it) || it.CurCount == curCount) return;
        it.CurCount = curCount;
        if (it.isLoaded) Count(it);
        else AskForEvent(eventID);
    }

    /// <summary>How many rewards wait to be taken, and how often all of them have been.</summary>
    void Count(CombineEventData it)
    {
        var rewards = RewardsOf(it.EventID, eCOMBINE_REWARD_TYPE.TYPE_NORMAL).ToList();
        it.RecieveCount = TotalEventDlg.ComesByItself(it.EventType) ? 0
            : rewards.Count(reward => reward.RewardState != 1 && reward.Condition.Count > 0 && it.CurCount >= reward.Condition[0]);
        if (rewards.Count == 0) rewards = [.. RewardsOf(it.EventID, eCOMBINE_REWARD_TYPE.TYPE_PURCHASE)];   // presents to a package
        if (rewards.Count > 0) it.CurRepeatCnt = rewards.Min(reward => reward.RewardCount);
    }

    IEnumerable<CombineEventRewardData> RewardsOf(int eventID, eCOMBINE_REWARD_TYPE type) =>
        (_eventRewards.GetValueOrDefault(eventID) ?? []).Where(reward => reward.RewardType == type);

    /// <summary>A reward was taken. Stocks come with the message, ranks and mails by mail, the rest here.</summary>
    public void UserRewardSet(Fb.GS_COMBINE_COMP_REWARD_ACK ack)
    {
        if (!_events.TryGetValue(ack.CompID, out var it) || Get_CombineEventReward(ack.CompID, ack.RewardID) is not { } reward) return;
        (reward.RewardState, reward.RewardCount) = (1, ack.RewardCnt);
        Count(it);
        if (reward.RewardType == eCOMBINE_REWARD_TYPE.TYPE_RANK || ack.IsMailType != 0) return;
        foreach (var item in reward.RewardItems.Where(item => item.kind is not (1 or 2 or 4 or 5)))
            Inventory.Instance.AddItemNum(ItemTrace.EventReward, item.kind, item.num);
    }

    public void UserRewardReset(Fb.GS_COMBINE_COMP_REWARD_RESET_NFY nfy)
    {
        if (!_events.TryGetValue(nfy.CompID, out var it)) return;
        foreach (var reward in RewardsOf(nfy.CompID, (eCOMBINE_REWARD_TYPE)nfy.RewardType)) reward.RewardState = 0;
        it.CurCount = nfy.RemainCount;
        Count(it);
    }

    public void ClearAll_CombineEvent()
    {
        AwaitsNews = false;
        _eventGroups.Clear();
        _events.Clear();
        _eventRewards.Clear();
        _eventPoints.Clear();
        _eventRankings.Clear();
        _runningEvents.Clear();
        _eventsToLoad.Clear();
    }

    // ---- questions

    /// <summary>Who leads in an event, as far as that has been asked for.</summary>
    public EventRanking GetEventRanking(CombineEventData it) =>
        _eventRankings.TryGetValue(it.EventID, out var known) ? known : _eventRankings[it.EventID] = new(it);

    public CombineEventData? Find(int eventID) => _events.GetValueOrDefault(eventID);
    /// <summary>The event, only while it runs.</summary>
    public CombineEventData? Running(int eventID) => _runningEvents.Contains(eventID) ? Find(eventID) : null;
    /// <summary>What is over comes last.</summary>
    public List<CombineEventData> GetRunningEventList(int group) =>
        [.. AllRunning.Where(it => it.Group == group).OrderBy(it => it.EndTime < ServerClock.Utc).ThenBy(it => it.Order)];
    public int GetTotalRecieveCount() => AllRunning.Sum(it => it.RecieveCount);

    /// <summary>Events that run and that the player has not opened in this season.</summary>
    public int GetNewEventCount(int group)
    {
        var now = ServerClock.Utc;
        return AllRunning.Count(it => it.Group == group && it.StartTime <= now && now <= it.EndTime && !Prefs.Has(SeenKey(it.EventID)));
    }

    public List<CombineEventRewardData> Get_CombineEventRewardList(int eventID, eCOMBINE_REWARD_TYPE rewardType) =>
        [.. RewardsOf(eventID, rewardType).Where(reward => reward.Condition.Count > 0 && reward.RewardItems.Count > 0)
            .OrderBy(reward => reward.Condition[0])];
    public CombineEventRewardData? Get_CombineEventReward(int eventID, int rewardID) =>
        _eventRewards.GetValueOrDefault(eventID)?.Find(reward => reward.RewardID == rewardID);
    public int Get_MaxConditionRankReward(int eventID) =>
        (int)RewardsOf(eventID, eCOMBINE_REWARD_TYPE.TYPE_RANK).SelectMany(reward => reward.Condition).DefaultIfEmpty().Max();
    public int Get_RewardCountByPackageKind(int eventID, int packageKind) => RewardsOf(eventID, eCOMBINE_REWARD_TYPE.TYPE_PURCHASE)
        .Where(reward => reward.Condition.FirstOrDefault() == packageKind).Sum(reward => reward.RewardCount);

    public List<CombineEventPointData>? Get_CombineEventPointList(int eventID) => _eventPoints.GetValueOrDefault(eventID)?.ToList();
    public List<CombineEventPointData> Get_CombineEventPointList(int eventID, eCOMBINE_POINT_TYPE pointType, int pointKind) =>
        _eventPoints.GetValueOrDefault(eventID)?.FindAll(point => point.PointType == pointType && point.PointKind == pointKind) ?? [];
    /// <summary>The first rule for a kind, or for any when none is named.</summary>
    public CombineEventPointData? Get_CombineEventPointData(int eventID, eCOMBINE_POINT_TYPE pointType, int pointKind) =>
        _eventPoints.GetValueOrDefault(eventID)
            ?.Find(point => point.PointType == pointType && (pointKind == 0 || point.PointKind == pointKind));

    // ---- event missions: season and end of each, by id

    public readonly Dictionary<int, (int Season, long End)> m_EventMissionDic = [];

    static string MissionKey(int eventID) => $"EvMisson_{User.Instance.UID}_{eventID}";

    public void Receive_GS_EVENT_MISSION_LIST_NFY(Fb.GS_EVENT_MISSION_LIST_NFY nfy)
    {
        m_EventMissionDic.Clear();
        foreach (var (id, season, end) in nfy.EventID.Zip(nfy.EventSeason, nfy.EventEnd)) m_EventMissionDic[id] = (season, end);
    }

    /// <summary>Some event mission has not been looked at in its season.</summary>
    public bool Check_EventMissionPrefs()
    {
        var now = ServerClock.Utc;
        return m_EventMissionDic.Any(mission => mission.Value.End >= now
            && Prefs.GetInt(MissionKey(mission.Key), -1) < mission.Value.Season);
    }

    public void Init_EventMissionPrefs()
    {
        foreach (var (id, mission) in m_EventMissionDic) Prefs.Set(MissionKey(id), mission.Season);
    }
}
