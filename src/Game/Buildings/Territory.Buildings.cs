namespace GaleHarbour;

// Questions about buildings, forests and troops.
public sealed partial class Territory
{
    const int NotForPlayers = 1000;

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
    public bool IsResourceBuilding(int buildKind) => buildKind is >= KIND_BUILD_FARM and <= KIND_BUILD_SILVERMINE;

    public TerritoryForest? GetForest(int forestId) => ForestDic.GetValueOrDefault(forestId);
    public TerritoryForest? GetForestByPosIndex(int posIndex) =>
        ForestDic.Values.FirstOrDefault(forest =>
            TableForestInfo.Instance.Get(forest.forestId)?.listEmptyDummyIndex.Contains(posIndex) ?? false);
    public bool HasForest(int posIndex) => GetForestByPosIndex(posIndex) is { HasForest: true };
    public bool CanBuildResourcePlate(int posIndex) => !BuildingDic.ContainsKey(posIndex) && !HasForest(posIndex);

    public int GetBuildingCount(int buildKind) => BuildingDic.Values.Count(build => build.i32BuildKind == buildKind);
    public int GetBuildingPossessionLimitCount(int buildKind) => GetBuildingPossessionLimitCount(buildKind, GetCastleLevel());
    public int GetBuildingPossessionLimitCount(int buildKind, int castleLevel) =>
        TableBuildingInfo.Instance.GetPossessionLimitCount(buildKind, castleLevel);
    public bool CanBuild(int buildKind) => GetBuildingCount(buildKind) < GetBuildingPossessionLimitCount(buildKind);
    public bool CanBuild() => GetCanBuildCount() > 0;

    /// <summary>The buildings that a step asks for stand, each at its level.</summary>
    public bool IsBuildingConditionCheck(NrBuildingDataInfo row) =>
        row.dicNeedBuilding.All(need => BuildingDic.Values.Any(build => build.i32BuildKind == need.Key && build.i32Level >= need.Value));

    /// <summary>How many buildings the player may still put up.</summary>
    public int GetCanBuildCount() => CountBuildable(GetCastleLevel(), IsBuildingConditionCheck);

    /// <summary>The castle level that next allows more buildings; 0 when none does.</summary>
    public int GetCastleLevel_NextResourceStep()
    {
        for (var level = GetCastleLevel() + 1; level < PublicMethod.GetMaxBuildLevelFromServerAge(); level++)
            if (CountBuildable(level, row => row.dicNeedBuilding.Count == 0
                || row.dicNeedBuilding.TryGetValue(KIND_BUILD_CASTLE, out var need) && level >= need) > 0) return level;
        return 0;
    }

    int CountBuildable(int castleLevel, Func<NrBuildingDataInfo, bool> allowed)
    {
        var count = 0;
        foreach (var (kind, row) in TableBuildingInfo.Instance.GetEnum())
            if (kind != NotForPlayers && GetBuildingPossessionLimitCount(kind, castleLevel) - GetBuildingCount(kind) is > 0 and var more
                && allowed(row)) count += more;
        return count;
    }

    /// <summary>What the table says of each house as it stands.</summary>
    public IEnumerable<NrBuildingDataInfo?> Houses =>
        BuildingDic.Values.Select(build => TableBuildingInfo.Instance.Get(build.i32BuildKind, build.i32Level, build.i32SubLevel));

    /// <summary>What the houses of a kind give their owner at their present levels.</summary>
    public void RegisterBuffs(int buildKind)
    {
        const int table = (int)eBUFF_CONTENTS_TYPE.BUFF_BUILDING;
        if (buildKind == KIND_BUILD_REPOSITORIUM) TreasureSet.TakeEffect();   // a larger house holds greater treasures
        var buffs = User.Instance.buffController;
        buffs.CreateTable(table);
        buffs.AttachToAffectedTable(table);
        buffs.SetBuffsOf(table, buildKind, GaleHarbour.Houses.ThatBuff(Houses.Where(house => house?.buildingKind == buildKind))
            .SelectMany(house => TableBuffElemInfo.Instance.MakeBuffUnits(buffs.ownerID, buffs.ownerType, house.buildingLevel,
                house.buffElems)));
    }

    /// <summary>Seconds of a building work that the player may skip for nothing.</summary>
    public long GetBuildUpgradeFreeTimeSec() => PublicMethod.REVISE_WAITINGTIME(
        BuffAssistant.GetTotalOnUser(BuffAssistant.GetTotalOnUser(0, eBUFF_STAT_KIND.VIP_FREE_TIME_BUILD, calc: _minutes),
            eBUFF_STAT_KIND.TIME_BUILD_INSTANTCOMPLETE));

    static readonly BuffCalculator _minutes = new((_, seconds, buffs) => seconds + buffs.addValue * 0.0001 * PublicMethod.ONE_MINUTE);

    public int TerritoryUnitCount() => CountTroops(_ => true);
    public int TerritoryNormalUnitCount() => CountTroops(kind => !PublicMethod.IsImmortal(kind));
    public int TerritoryImmortalUnitCount() => CountTroops(PublicMethod.IsImmortal);
    int CountTroops(Func<int, bool> counted) =>
        UnitDic.Values.Sum(unit => TableBarrackInfo.Instance.Get(unit.i32UnitKind) != null && counted(unit.i32UnitKind) ? unit.i32Cnt : 0);

    public int ShipUnitCountImmortalOrNormal(bool immortal) =>
        User.Instance.Ships._dicShipInfo.Values
            .Sum(ship => ship.freightInfoDic.Values
                .Sum(load => load.freightKind > 0 && PublicMethod.IsImmortal(load.freightKind) == immortal ? load.curLoadage : 0));

    static readonly Dictionary<int, eGameEvent> _buildingFlags = new()
    {
        [KIND_BUILD_CASTLE] = eGameEvent.Building_Castle, [KIND_BUILD_BARRACK] = eGameEvent.Building_Barrack,
        [KIND_BUILD_SHIPYARD] = eGameEvent.Building_Shipyard,
        [KIND_BUILD_DOCK] = eGameEvent.Building_Dock, [KIND_BUILD_DEPOT] = eGameEvent.Building_Depot,
        [KIND_BUILD_EMBASSY] = eGameEvent.Building_Embassy,
        [KIND_BUILD_POWCAMP] = eGameEvent.Building_Powcamp, [KIND_BUILD_HOSPITAL] = eGameEvent.Building_Hospital,
        [KIND_BUILD_TORPEDO] = eGameEvent.Building_Torpedo,
        [KIND_BUILD_FORGE] = eGameEvent.Building_ForgeWeapon, [KIND_BUILD_BOOMHOUSE] = eGameEvent.Building_ForgeCannon,
    };

    /// <summary>Lets the marks over a kind of building refresh.</summary>
    public static void PushBuildingUpdated(int buildKind) =>
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, (long)_buildingFlags.GetValueOrDefault(buildKind));
}
