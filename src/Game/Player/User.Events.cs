namespace GaleHarbour;

// Events that run on all servers, and the discounts that some of them give.
public sealed partial class User
{
    public bool NeedRefresh_activeCount { get; set; }
    public readonly List<int> DelayReqList = [];
    public readonly Dictionary<int, (int, long)> m_EventMissionDic = [];

    /// <summary>The event groups by id; none on a battle royal server.</summary>
    public Dictionary<int, CombineGroupData>? MapCombineGroupData => Pending.Value<Dictionary<int, CombineGroupData>>([]);

    public void Add_MapCombineEventData(Fb.COMBINE_COMP_LOGIN group) => Pending.Do();
    public void Refresh_CombineEvent(List<Fb.COMBINE_COMP_LOGIN> groups) => Pending.Do();
    public void Add_ActivateEventList(Fb.COMBINE_COMP_STATE state) => Pending.Do();
    public void Add_ActivateEventList(Fb.GS_COMBINE_BROADCAST_NFY nfy, bool bylogin) => Pending.Do();
    public void Update_CombineEvent_Data(Fb.GS_COMBINE_COMP_DATA_ACK ack) => Pending.Do();
    public void Update_CombineEvent_UserData(int eventID, long curCount) => Pending.Do();
    public void UserRewardSet(Fb.GS_COMBINE_COMP_REWARD_ACK ack) => Pending.Do();
    public void UserRewardReset(Fb.GS_COMBINE_COMP_REWARD_RESET_NFY nfy) => Pending.Do();
    public void DelayRequestCompData() => Pending.Do();
    public void UpdateEventUI(CombineEventData eventData, bool forClose) => Pending.Do();
    public void ClearAll_CombineEvent() => Pending.Do();

    public CombineEventData? GetCombineEvent(int eventID) => Pending.Value<CombineEventData>();
    /// <summary>The event, only while it runs.</summary>
    public CombineEventData? Get_CombineEvent(int eventID) => Pending.Value<CombineEventData>();
    public List<CombineEventData> GetRunningEventList(int group, ref List<CombineEventData>? list) => Pending.Value(list ??= []);
    public int GetTotalRecieveCount() => Pending.Value<int>();
    public int GetNewEventCount(int group) => Pending.Value<int>();
    public List<CombineEventRewardData> Get_CombineEventRewardList(int eventID, eCOMBINE_REWARD_TYPE rewardType) => Pending.Value<List<CombineEventRewardData>>([]);
    public CombineEventRewardData? Get_CombineEventReward(int eventID, int rewardID) => Pending.Value<CombineEventRewardData>();
    public int Get_MaxConditionRankReward(int eventID) => Pending.Value<int>();
    public int Get_RewardCountByPackageKind(int eventID, int packageKind) => Pending.Value<int>();
    public CombineEventPointData? Get_CombineEventPointData(int eventID, eCOMBINE_POINT_TYPE pointType, int pointKind) => Pending.Value<CombineEventPointData>();
    public List<CombineEventPointData> Get_CombineEventPointList(int eventID, eCOMBINE_POINT_TYPE pointType, int pointKind) => Pending.Value<List<CombineEventPointData>>([]);
    public List<CombineEventPointData>? Get_CombineEventPointList(int eventID) => Pending.Value<List<CombineEventPointData>>();

    public bool CheckDiscountEventType(eCOMBINE_EVENT_TYPE eventType, long value, bool forHeadup) => Pending.Value<bool>();
    public bool CheckEnableResearchDiscountEvent() => Pending.Value<bool>();
    /// <summary>Basis points off the building time, the research time, and when each ends.</summary>
    public long UpgradeDiscountValue(long buildingKind) => Pending.Value<long>();
    public long UpgradeDiscountEndTime(long buildingKind) => Pending.Value<long>();
    public long ResearchDiscountValue(long researchGroup) => Pending.Value<long>();
    public long ResearchDiscountEndTime(long researchGroup) => Pending.Value<long>();
    public long BuildFeverValue() => Pending.Value<long>();
    public long Get_EventEndTime(eCOMBINE_EVENT_TYPE eventType, int target) => Pending.Value<long>();
    /// <summary>What an event takes off a time, and what is left of it.</summary>
    public long Get_DecreaseTimeByOrigin(eCOMBINE_EVENT_TYPE eventType, int target, long time) => Pending.Value<long>();
    public long Get_DecreaseTimeByResult(eCOMBINE_EVENT_TYPE eventType, int target, long time) => Pending.Value(time);
    /// <summary>Newcomers are not attacked.</summary>
    public bool IsBeginnerShieldState() => Territory.Instance.GetWorkInfoFromCommandType(eCOMMAND_TYPE.ISLE_BEGINNER_SHIELD_TYPE) != null;
    public bool Check_DecreaseTimeByPirate(int target) => Pending.Value<bool>();
    public bool Check_DecreaseTimeByForge(int target) => Pending.Value<bool>();

    public void Receive_GS_EVENT_MISSION_LIST_NFY(Fb.GS_EVENT_MISSION_LIST_NFY nfy) => Pending.Do();
    /// <summary>Some event mission has not been looked at in its season.</summary>
    public bool Check_EventMissionPrefs() => Pending.Value<bool>();
    public void Init_EventMissionPrefs() => Pending.Do();
}
