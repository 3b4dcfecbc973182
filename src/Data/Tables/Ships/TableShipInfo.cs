namespace GaleHarbour;

/// <summary>All ships, by kind and level.</summary>
public sealed class TableShipInfo : GroupTable<TableShipInfo, int, NrShipDataInfo>
{
    TableShipInfo() : base(row => row.shipKind, (a, b) => a.shipLevel.CompareTo(b.shipLevel)) { }

    public List<NrShipDataInfo>? GetArray(int kindIndex) => GetByKind(kindIndex);

    /// <summary>The row of a level; of level 1 below it, of the highest level for one that is missing.</summary>
    public NrShipDataInfo? Get(int kindIndex, int level)
    {
        if (GetByKind(kindIndex) is not { } levels) return null;
        return levels.Find(row => row.shipLevel == level) ?? (level < 1 ? levels.Find(row => row.shipLevel == 1) : levels[^1]);
    }

    public int GetMaxLevel(int kindIndex) => GetByKind(kindIndex)?[^1].shipLevel ?? 0;

    /// <summary>Those that a shipyard of that level can build, the largest last.</summary>
    public IEnumerable<NrShipDataInfo> BuiltBy(int yard) =>
        from levels in Groups.Values
        let ship = levels[0]
        where ship.shipType == NrShipDataInfo.Built && ship.buildShipyardLevel <= yard
        orderby ship.woodCost
        select ship;

    public bool IsUniqueShip(int kindIndex) => Get(kindIndex, 1)?.IsUniqueShip() ?? false;

    public bool IsTorpedo(int kindIndex) => Get(kindIndex, 1)?.shipType == NrShipDataInfo.Torpedo;
}
