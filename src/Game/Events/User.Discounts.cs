using static GaleHarbour.GameDefine.eCOMBINE_EVENT_TYPE;

namespace GaleHarbour;

// Events that make building, research and weapons faster. Their first value says by how much, in ten-thousandths.
public sealed partial class User
{
    /// <summary>Those that mean a target; 0 stands for all of them.</summary>
    IEnumerable<CombineEventData> Discounts(eCOMBINE_EVENT_TYPE type, long target) =>
        Running.Where(it => it.EventType == type && it.EventValues.Count > 0 && (target == 0 || it.TargetValues.Contains(0) || it.TargetValues.Contains(target)));

    CombineEventData? Best(eCOMBINE_EVENT_TYPE type, long target) => Discounts(type, target).MaxBy(it => it.EventValues[0]);

    /// <param name="forHeadup">What holds for every building marks none of them.</param>
    public bool CheckDiscountEventType(eCOMBINE_EVENT_TYPE eventType, long value, bool forHeadup) =>
        Best(eventType, value) is { } best && (best.TargetValues.Contains(0) ? !forHeadup : best.TargetValues.Contains(value));

    public bool CheckEnableResearchDiscountEvent() =>
        Best(EVENT_DECREASE_RESEARCH, 0) is { } best && best.TargetValues.Exists(target => target == 0 || Enum.IsDefined((NrRoaySocietyDataInfo.Group)target));

    /// <summary>What an event takes off a time, in ten-thousandths.</summary>
    public long Discount(eCOMBINE_EVENT_TYPE type, long target) => Best(type, target)?.EventValues[0] ?? 0;

    // The same for building and research, and when each ends
    public long UpgradeDiscountValue(long buildingKind) => Discount(EVENT_DECREASE_BUILD, buildingKind);
    public long UpgradeDiscountEndTime(long buildingKind) => Best(EVENT_DECREASE_BUILD, buildingKind)?.EndTime ?? 0;
    public long ResearchDiscountValue(long researchGroup) => Discount(EVENT_DECREASE_RESEARCH, researchGroup);
    public long ResearchDiscountEndTime(long researchGroup) => Best(EVENT_DECREASE_RESEARCH, researchGroup)?.EndTime ?? 0;
    public long BuildFeverValue() => Best(EVENT_BUILD_UPGRADE_FEVER, 0)?.EventValues[0] ?? 0;
    public long Get_EventEndTime(eCOMBINE_EVENT_TYPE eventType, int target) => Best(eventType, target)?.EndTime ?? 0;

    /// <summary>What an event takes off a time, and what is left of it.</summary>
    public long Get_DecreaseTimeByOrigin(eCOMBINE_EVENT_TYPE eventType, int target, long time) => Math.Max(0, time * (Best(eventType, Math.Max(0, target))?.EventValues[0] ?? 0) / 10000);
    public long Get_DecreaseTimeByResult(eCOMBINE_EVENT_TYPE eventType, int target, long time) => Math.Max(0, time - Get_DecreaseTimeByOrigin(eventType, target, time));

    public bool Check_DecreaseTimeByPirate(int target) => IsFaster(KIND_BUILD_BARRACK, target);
    public bool Check_DecreaseTimeByForge(int target) => IsFaster(KIND_BUILD_FORGE, target);

    bool IsFaster(int kind, int target) => Get_DecreaseTimeByOrigin(EVENT_DECREASE_PIRATE_WEAPON, target, 10000) > 0
        && TerritoryController.Instance?.GetBuildingController_ByKind(kind)?.BuildingData?.status
            is not (null or TerritoryBuilding.Status.REMOVING or TerritoryBuilding.Status.REMOVED or TerritoryBuilding.Status.LOCK or TerritoryBuilding.Status.UNLOCKREADY);

    /// <summary>Signs, menus and prices in the port follow a discount; who has the upgrade open is told when it ends.</summary>
    static void ShowDiscount(CombineEventData it, bool ended)
    {
        if (it.EventType is not (EVENT_DECREASE_BUILD or EVENT_DECREASE_RESEARCH or EVENT_DECREASE_PIRATE_WEAPON)) return;
        Territory.PushBuildingUpdated(0);
        if (UIFormManager.Instance.FindUIForm<MainUpgradeDlg>() is not { Visible: true } upgrade) return;
        upgrade.Refresh();
        if (ended && it.EventType == EVENT_DECREASE_BUILD) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FESTIVAL_EVENT_TIME_OUT_NOTICE"));
    }

    /// <summary>Newcomers are not attacked.</summary>
    public bool IsBeginnerShieldState() => Territory.Instance.GetWorkInfoFromCommandType(eCOMMAND_TYPE.ISLE_BEGINNER_SHIELD_TYPE) != null;

    // ---- event missions: season and end of each, by id

    public readonly Dictionary<int, (int Season, long End)> m_EventMissionDic = [];

    string MissionKey(int eventID) => $"EvMisson_{UID}_{eventID}";

    public void Receive_GS_EVENT_MISSION_LIST_NFY(Fb.GS_EVENT_MISSION_LIST_NFY nfy)
    {
        m_EventMissionDic.Clear();
        foreach (var (id, season, end) in nfy.EventID.Zip(nfy.EventSeason, nfy.EventEnd)) m_EventMissionDic[id] = (season, end);
    }

    /// <summary>Some event mission has not been looked at in its season.</summary>
    public bool Check_EventMissionPrefs()
    {
        var now = ServerClock.Utc;
        return m_EventMissionDic.Any(mission => mission.Value.End >= now && Prefs.GetInt(MissionKey(mission.Key), -1) < mission.Value.Season);
    }

    public void Init_EventMissionPrefs()
    {
        foreach (var (id, mission) in m_EventMissionDic) Prefs.Set(MissionKey(id), mission.Season);
    }
}
