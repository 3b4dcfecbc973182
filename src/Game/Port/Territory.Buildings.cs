namespace GaleHarbour;

// Questions about buildings and troops, resource caps, and what the troops eat.
public sealed partial class Territory
{
    public BUILD_INFO? GetBuildInfo(int buildKind) => BuildingDic.Values.FirstOrDefault(build => build.i32BuildKind == buildKind);
    public BUILD_INFO? GetBuildInfoFromID(long buildID) => BuildingDic.Values.FirstOrDefault(build => build.i64IDX == buildID);
    public BUILD_INFO? GetBuildInfoFromPosIDX(int posIndex) => BuildingDic.GetValueOrDefault(posIndex);
    public BUILD_INFO? GetBuildInfo_Pub() => GetBuildInfo(KIND_BUILD_BARRACK);
    public BUILD_INFO? GetBuildInfo_Forge() => GetBuildInfo(KIND_BUILD_FORGE);
    public BUILD_INFO? GetBuildInfo_BoomHouse() => GetBuildInfo(KIND_BUILD_BOOMHOUSE);
    public BUILD_INFO? GetBuildInfo_Workshop() => GetBuildInfo(KIND_BUILD_WORKSHOP);

    public int GetBuildLevelFromKind(int buildKind) => GetBuildInfo(buildKind)?.i32Level ?? 0;
    public int GetCastleLevel() => GetBuildLevelFromKind(KIND_BUILD_CASTLE);
    public int GetPosIndex_FromIdx(long buildID) => GetBuildInfoFromID(buildID)?.i16PosIndex ?? -1;
    public long GetProductionStartTime_FromPosIdx(int posIndex) => GetBuildInfoFromPosIDX(posIndex)?.i64Production_StartTime ?? 0;
    public TerritoryForest? GetForest(int forestId) => ForestDic.GetValueOrDefault(forestId);
    public bool IsResourceBuilding(int buildKind) => buildKind is >= KIND_BUILD_FARM and <= KIND_BUILD_SILVERMINE;

    public int GetBuildingCount(int buildKind) => BuildingDic.Values.Count(build => build.i32BuildKind == buildKind);
    public int GetBuildingPossessionLimitCount(int buildKind) => Pending.Value<int>();
    public int GetCanBuildCount() => Pending.Value<int>();
    public int GetCastleLevel_NextResourceStep() => Pending.Value<int>();
    /// <summary>Seconds of a building work that the player may skip for nothing.</summary>
    public long GetBuildUpgradeFreeTimeSec() => Pending.Value<long>();

    public int TerritoryUnitCount() => Pending.Value<int>();
    public int TerritoryNormalUnitCount() => Pending.Value<int>();
    public int TerritoryImmortalUnitCount() => Pending.Value<int>();
    public int ShipUnitCountImmortalOrNormal(bool immortal) => Pending.Value<int>();

    public long MaxBread() => Pending.Value<long>();
    public long MaxWood() => Pending.Value<long>();
    public long MaxSilver() => Pending.Value<long>();

    public string ToResourceFormat(NrItemDataInfo itemInfo, int appendCount, out bool isOver)
    {
        isOver = false;
        return Pending.Value("");
    }

    public long GetTotalConsumeBreadPerHour(out long buffedDifference)
    {
        buffedDifference = 0;
        return Pending.Value<long>();
    }
}
