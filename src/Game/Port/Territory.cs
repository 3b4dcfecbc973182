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

    public static event Action<UNIT_INFO>? onUpdateUnitInfo
    {
        add => _onUpdateUnitInfo.Value += value;
        remove => _onUpdateUnitInfo.Value -= value;
    }

    static readonly PerWorld<Action<UNIT_INFO>?> _onUpdateUnitInfo = new(() => null);

    public void Init() => Pending.Do();
    public void AllClear() => Pending.Do();

    public bool AddBuildingData(Fb.BUILD build) => Pending.Value<bool>();
    public bool AddForestData(Fb.FOREST forest) => Pending.Value<bool>();
    public void SetProductionStartTime(int posIndex, long time) => Pending.Do();
    public void SetProductionStartTimeByIdx(long buildIdx, long time) => Pending.Do();
    public void UpdateProductionState() => Pending.Do();

    public void SetUnitData(int unitKind, int unitCount, bool ignoreEvent = false) => Pending.Do();
    public void SetUnitData(Fb.UNIT unit) => SetUnitData(unit.UnitKind, unit.UnitCount);
    public UNIT_INFO? GetUnitData(int unitKind) => UnitDic.GetValueOrDefault(unitKind);

    public bool GetUnitCount(int unitKind, out int unitCount)
    {
        var unit = GetUnitData(unitKind);
        unitCount = unit?.i32Cnt ?? 0;
        return unit != null;
    }
}
