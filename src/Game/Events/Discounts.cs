using static GaleHarbour.GameDefine.eCOMBINE_EVENT_TYPE;

namespace GaleHarbour;

/// <summary>Events that make building, research and weapons faster. Their first value says by how much, in ten-thousandths.</summary>
public sealed class Discounts(Func<IEnumerable<CombineEventData>> running)
{
    /// <summary>Those that mean a target; 0 stands for all of them.</summary>
    IEnumerable<CombineEventData> Fitting(eCOMBINE_EVENT_TYPE type, long target) =>
        running().Where(it => it.EventType == type && it.EventValues.Count > 0
            && (target == 0 || it.TargetValues.Contains(0) || it.TargetValues.Contains(target)));

    CombineEventData? Best(eCOMBINE_EVENT_TYPE type, long target) => Fitting(type, target).MaxBy(it => it.EventValues[0]);

    /// <param name="forHeadup">What holds for every building marks none of them.</param>
    public bool CheckDiscountEventType(eCOMBINE_EVENT_TYPE eventType, long value, bool forHeadup) =>
        Best(eventType, value) is { } best && (best.TargetValues.Contains(0) ? !forHeadup : best.TargetValues.Contains(value));

    public bool CheckEnableResearchDiscountEvent() =>
        Best(EVENT_DECREASE_RESEARCH, 0) is { } best
            && best.TargetValues.Exists(target => target == 0 || Enum.IsDefined((NrRoaySocietyDataInfo.Group)target));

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
    public long Get_DecreaseTimeByOrigin(eCOMBINE_EVENT_TYPE eventType, int target, long time) =>
        Math.Max(0, time * (Best(eventType, Math.Max(0, target))?.EventValues[0] ?? 0) / 10000);
    public long Get_DecreaseTimeByResult(eCOMBINE_EVENT_TYPE eventType, int target, long time) =>
        Math.Max(0, time - Get_DecreaseTimeByOrigin(eventType, target, time));

    public bool Check_DecreaseTimeByPirate(int target) => IsFaster(KIND_BUILD_BARRACK, target);
    public bool Check_DecreaseTimeByForge(int target) => IsFaster(KIND_BUILD_FORGE, target);

    bool IsFaster(int kind, int target) => Get_DecreaseTimeByOrigin(EVENT_DECREASE_PIRATE_WEAPON, target, 10000) > 0
        && TerritoryController.Instance?.GetBuildingController_ByKind(kind)?.BuildingData?.status
            is not (null or TerritoryBuilding.Status.REMOVING or TerritoryBuilding.Status.REMOVED or TerritoryBuilding.Status.LOCK
                or TerritoryBuilding.Status.UNLOCKREADY);

    /// <summary>Signs, menus and prices in the port follow a discount.</summary>
    public static void Tell(CombineEventData it)
    {
        if (it.EventType is EVENT_DECREASE_BUILD or EVENT_DECREASE_RESEARCH or EVENT_DECREASE_PIRATE_WEAPON)
            Territory.PushBuildingUpdated(0);
    }
}
