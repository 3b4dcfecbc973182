namespace GaleHarbour;

public static partial class PublicMethod
{
    /// <summary>
    /// Leads to the house that has to grow, out of whatever is open: to its upgrade, or to what is to be done there first.
    /// </summary>
    public static void GoToUpgrade(int buildingKind)
    {
        var port = Territory.Instance;
        UIFormManager.Instance.CloseAllNonStatic();
        if (port.GetBuildInfo(buildingKind) is not { } there)
        {
            if (GameMain.IsTerritoryStage && port.IsResourceBuilding(buildingKind)) new PlateIndicator(buildingKind, false).Help();
        }
        else if (!GameMain.IsTerritoryStage) WorkStatus.GoToBuilding(there.i64IDX);
        else if (TerritoryController.Instance?.GetBuildingController_ByKind(buildingKind) is { BuildingData: { } data } house)
        {
            if (data.status != TerritoryBuilding.Status.NORMAL) house.OnClick();
            // it has to be saved first
            else if (buildingKind == KIND_BUILD_CASTLE && port.Works.GetWorkIDX_FireDurabilityType() > 0) house.Focus(onlymove: true);
            // Nothing else is begun there; its menu says what helps
            else if (port.Works.GetWorkInfoByTargetIDX(data.idx) != null || port.Results.WaitAt(data.idx)) house.OnClick();
            else house.ShowUpgradeDlg(true);
        }
    }

    /// <summary>What the player's building of that kind holds or makes at its level, buffs included.</summary>
    public static long GetCurrentBuildingMaxAmount(int buildingKind, int dataIndex)
    {
        if (BuildingRow(buildingKind) is not { } row) return 0;
        if (buildingKind == KIND_BUILD_MEALPLACE && dataIndex == 2) return REVISE_REQUIRED(row.MealSaving * 60 * 0.0001);
        return TableBuildingDetailInfo.Instance.Get(buildingKind) is { } lines && dataIndex >= 0 && dataIndex < lines.Count
            ? GetBuildingMaxAmount(row, lines[dataIndex]) : 0;
    }

    /// <summary>Troops that the camp feeds at most.</summary>
    public static long GetCampRoom(bool immortal) => BuildingRow(KIND_BUILD_MEALPLACE) is not { } row ? 0
        : Camp.Room(row, BuffAssistant.GetTotalOnUser_U(row.Room, eBUFF_STAT_KIND.VIP_SOLDIER_COUNT), immortal);

    /// <summary>How many more troops would find a place: in the camp, or else in the cave.</summary>
    public static long GetFreePlaces(bool immortal)
    {
        var camp = GetCampRoom(immortal) - Territory.Instance.Fed(immortal);
        var cave = GetCaveMaxExceed(immortal) - User.Instance.Cave_.GetTotalStorageCaveUnitCount(immortal);
        return Math.Max(0, Math.Max(camp, camp + cave) - Coming(immortal));
    }

    /// <summary>Who is trained, cured or persuaded has a place already.</summary>
    static long Coming(bool immortal)
    {
        var port = Territory.Instance;
        var works = port.Works.WorkDic.Values.Select(work => (Type: (eCOMMAND_TYPE)work.COMMANDTYPE, Kind: work.KIND, Count: work.COUNT));
        var done = port.Results.WorkRewardStandbyDic.Values
            .Select(work => (Type: (eCOMMAND_TYPE)work.COMMANDTYPE, Kind: work.KIND, Count: work.COUNT));
        return works.Concat(done)
            .Where(work => work.Type is eCOMMAND_TYPE.ARMY_TYPE or eCOMMAND_TYPE.ARMY_TIERUP_TYPE or eCOMMAND_TYPE.POWCAMP_COAX_TYPE)
            .Concat(User.Instance.Hospital_.Units.Select(unit => (Type: default(eCOMMAND_TYPE), Kind: unit.Key, Count: unit.Value.InCure)))
            .Where(each => IsImmortal(each.Kind) == immortal).Sum(each => (long)each.Count);
    }

    /// <summary>The figure of a line of the building's information, or by how much buffs change it where the line shows that.</summary>
    public static long GetBuildingMaxAmount(NrBuildingDataInfo row, NrBuildingDetailInfoData line)
    {
        var stat = line.Related_stat_Kind;
        if (line.RefValue == 0) return 0;
        if (line.Buff_Display_flag == 0)
            return BuffAssistant.GetTotalOnUser_U(row.Value(line.RefValue), (eBUFF_STAT_KIND)stat) / (line.MarkType == 1 ? 100 : 1);
        if (!User.Instance.buffController.afftectedTable.GetFigure(stat, out var figure)) return 0;
        return REVISE_FAR_FROM_ZERO((TableStatDefineInfo.Instance.Get(stat, 0, 0)
            ?.GetPrintedValue(figure.mulValue, TableLordSkillStatusUIInfo.Instance.GetByStatKind(stat)?.TargetType ?? 0) ?? 0) * 0.01);
    }
    public static int GetFreeTime() => (int)Territory.Instance.GetBuildUpgradeFreeTimeSec();
    /// <summary>The highest castle level that the server's age allows.</summary>
    public static int GetMaxBuildLevelFromServerAge() => GameFramework.Instance.contentsLimitCastleLv;
    public static bool IsMaxCastleLevel() => false;
    public static bool IsUpgradeableBuilding(int buildKind) =>
        Territory.Instance.GetBuildInfo(buildKind) is { } build
            && TableBuildingInfo.Instance.GetNext(buildKind, build.i32Level, build.i32SubLevel) is { } next
        && next.buildingLevel <= GetMaxBuildLevelFromServerAge();

    /// <summary>The table's row of the player's building of that kind.</summary>
    public static NrBuildingDataInfo? BuildingRow(int buildKind) =>
        Territory.Instance.GetBuildInfo(buildKind) is { } build
            ? TableBuildingInfo.Instance.Get(buildKind, build.i32Level, build.i32SubLevel) : null;
    public static int GetCaveMaxExceed(bool isImmortal) => (int)(BuildingRow(KIND_BUILD_CAVE)?.HidingPlaces(isImmortal) ?? 0);
    public static bool IsResourceCollectableGuildBuilding(int buildKind) =>
        buildKind is GameDefine.KIND_BUILD_GUILD_FORTRESS or GameDefine.KIND_BUILD_GUILD_BUOY;
}
