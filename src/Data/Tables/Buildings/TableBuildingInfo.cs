/*
 * Stores the steps of the buildings by kind. The first row added for a kind becomes its entry in
 * _first, and later rows of that kind join the entry's listLevelData in the order they come.
 * Lookups start from that first row and take it for level 1, so it must be added before the
 * others. GetNext and GetPrev take the nearest match in list order, which relies on sub-levels
 * being added in rising order.
 */
using System.Collections;

namespace GaleHarbour;

/// <summary>The buildings of the port, step by step; a level can have steps in between, its sub-levels.</summary>
public sealed class TableBuildingInfo : Table<TableBuildingInfo, NrBuildingDataInfo>
{
    TableBuildingInfo() { }

    readonly Dictionary<int, NrBuildingDataInfo> _first = [];

    public override ICollection Keys => _first.Keys;

    /// <summary>
    /// The later steps hang on the first rows, so dropping those drops them all.
    /// </summary>
    public override void Clear() => _first.Clear();

    public override void Add(NrBuildingDataInfo row)
    {
        if (!_first.TryAdd(row.buildingKind, row)) _first[row.buildingKind].listLevelData.Add(row);
    }

    public Dictionary<int, NrBuildingDataInfo> GetEnum() => _first;

    public NrBuildingDataInfo? Get(int kind) => _first.GetValueOrDefault(kind);

    /// <summary>
    /// Level 1 gives the first row whatever the sub-level; other levels need both numbers to match,
    /// or the result is null.
    /// </summary>
    public NrBuildingDataInfo? Get(int kind, int level, int sublevel) =>
        level == 1 ? Get(kind) : Get(kind)?.listLevelData.Find(step => step.buildingLevel == level && step.buildingSubLevel == sublevel);

    /// <summary>The next sub-level, or else the next level.</summary>
    public NrBuildingDataInfo? GetNext(int kind, int level, int sublevel) =>
        Get(kind)?.listLevelData.Find(step => step.buildingLevel == level && step.buildingSubLevel > sublevel) ?? Get(kind, level + 1, 0);

    /// <summary>The sub-level before, or else the level before.</summary>
    public NrBuildingDataInfo? GetPrev(int kind, int level, int sublevel) =>
        Get(kind)?.listLevelData.FindLast(step => step.buildingLevel == level && step.buildingSubLevel < sublevel)
            ?? Get(kind, level - 1, 0);

    public int GetSubLevelCount(int kind, int level) =>
        Get(kind)?.listLevelData.Count(step => step.buildingLevel == level && step.buildingSubLevel > 0) ?? 0;

    /// <summary>
    /// The castle's step at sub-level 0 can only lower the building's own limit: 5 with a castle
    /// limit of 3 gives 3. An unknown kind gives 0.
    /// </summary>
    public int GetPossessionLimitCount(int kind, int castleLevel) =>
        Get(kind)?.GetPossessionLimitCount(Get(KIND_BUILD_CASTLE, castleLevel, 0)) ?? 0;

    public bool GetBuffElems(int kind, int level, List<NrBuffElemInfo> buffElems) => Get(kind, level, 0).CopyTo(buffElems);
}
