namespace GaleHarbour;

/// <summary>The player's home port as the server last reported it: buildings, works, troops and fleets.</summary>
public sealed partial class Territory : NrTSingleton<Territory>
{
    Territory() { }

    /// <summary>The port's buildings by plate, forests by id, troops by kind.</summary>
    public readonly Dictionary<int, BUILD_INFO> BuildingDic = [];
    public readonly Dictionary<int, TerritoryForest> ForestDic = [];
    public readonly Dictionary<long, UNIT_INFO> UnitDic = [];
    /// <summary>The troops have no bread.</summary>
    public bool IsHungryTroops { get; set; }
    /// <summary>The port has been filled since the program started, so another login has something to clear.</summary>
    public bool HadSnapshot { get; private set; }
    public WorkResults Results { get; } = new();
    public PortWorkers Workers { get; } = new();
    public RunningWorks Works { get; } = new();
    public PlunderedEquipment Plunder { get; } = new();

    public static event Action<UNIT_INFO>? onUpdateUnitInfo
    {
        add => _onUpdateUnitInfo.Value += value;
        remove => _onUpdateUnitInfo.Value -= value;
    }

    static readonly PerWorld<Action<UNIT_INFO>?> _onUpdateUnitInfo = new(() => null);

    /// <summary>Gives the port its workers; the stocks must be known, for the troops go hungry without bread.</summary>
    public void Init()
    {
        Workers.InitWorkSlot();
        if (User.Instance.Bread < 1) IsHungryTroops = true;
    }

    /// <summary>Fills the port after a login. Research and buffs come first, since works refer to them.</summary>
    public void TakeSnapshot(Fb.GS_ALL_OBJLIST_NFY all)
    {
        foreach (var build in all.BuildInfo.Take(all.BuildCnt)) AddBuildingData(build);
        foreach (var unit in all.UnitInfo.Take(all.UnitCnt)) SetUnitData(unit);
        foreach (var work in all.WorkInfo.Take(all.WorkCnt)) Works.AddWork(work);
        foreach (var equip in all.WorkPlunderEquipInfo.Take(all.WorkPlunderEquipCnt)) Plunder.AddPlunderEquipWorkData(new(equip));
        foreach (var forest in all.ForestInfo) AddForestData(forest);
        HadSnapshot = true;
    }

    void Clear()
    {
        BuildingDic.Clear();
        ForestDic.Clear();
        UnitDic.Clear();
        Works.WorkDic.Clear();
        Works.WorkInstantList.Clear();
        Plunder.WorkPlunderEquipDic.Clear();
        Fleets.ForgetOthers();
        Fleets.ForgetMine();
        _reservedFieldEvents.Clear();
        ResetAssault();
        IsHungryTroops = false;
    }

    /// <summary>Forgets the port, before another login fills it.</summary>
    public void AllClear()
    {
        Clear();
        Results.ClearWorkRewardStandby();
        TerritoryController.Instance?.Clear();
        User.Instance.Hospital_.Clear();
        User.Instance.POWCamp_.Clear();
        DelegationShop.Instance.Clear();
        User.Instance.Ships.RemoveShip(-1);
        User.Instance.Ships.bSetShipData = false;
        User.Instance.Navigators._dicMateInfo.Clear();
        OnTerritoryFire(false);
    }

    /// <summary>A plate holds one building: the new one takes the place of another.</summary>
    public bool AddBuildingData(Fb.BUILD? build)
    {
        if (build == null) return false;
        BuildingDic[build.PosIndex] = new(build);
        RegisterBuffs(build.BuildKind);
        if (build.BuildKind == KIND_BUILD_CASTLE) GameFramework.Instance?.SetLoadingLevel(build.Level);
        return true;
    }

    public bool RemoveBuild(int posIndex)
    {
        if (!BuildingDic.Remove(posIndex, out var gone)) return false;
        RegisterBuffs(gone.i32BuildKind);
        return true;
    }

    public bool AddForestData(Fb.FOREST? forest)
    {
        if (forest == null || forest.ForestId == 0) return false;
        var record = ForestDic[forest.ForestId] = new();
        record.SetFlatBufferData(forest);
        return true;
    }

    public void SetProductionStartTime(int posIndex, long time)
    {
        if (GetBuildInfoFromPosIDX(posIndex) is { } build) build.i64Production_StartTime = time;
    }

    public void SetProductionStartTimeByIdx(long buildIdx, long time)
    {
        if (GetBuildInfoFromID(buildIdx) is { } build) build.i64Production_StartTime = time;
    }

    /// <summary>Lets the marks over the fields refresh.</summary>
    public void UpdateProductionState() =>
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, (long)eGameEvent.Building_Harvest);

    /// <summary>Replaces the count of a kind of troops.</summary>
    public void SetUnitData(int unitKind, int unitCount, bool ignoreEvent = false)
    {
        if (!UnitDic.TryGetValue(unitKind, out var unit)) UnitDic[unitKind] = unit = new() { i32UnitKind = unitKind };
        if (unit.i32Cnt == unitCount) return;
        unit.i32Cnt = unitCount;
        if (!ignoreEvent) _onUpdateUnitInfo.Value?.Invoke(unit);
    }

    public void SetUnitData(Fb.UNIT unit) => SetUnitData(unit.UnitKind, unit.UnitCount);
    public UNIT_INFO? GetUnitData(int unitKind) => UnitDic.GetValueOrDefault(unitKind);

    public bool GetUnitCount(int unitKind, out int unitCount)
    {
        var unit = GetUnitData(unitKind);
        unitCount = unit?.i32Cnt ?? 0;
        return unit != null;
    }
}
