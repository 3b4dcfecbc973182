namespace GaleHarbour;

/// <summary>The blessings of ships.</summary>
public sealed class TableShipBlessingInfo : GroupTable<TableShipBlessingInfo, int, NrShipBlessingDataInfo>
{
    TableShipBlessingInfo() : base(row => row.shipKind, (a, b) => a.shipLevel.CompareTo(b.shipLevel)) { }

    /// <summary>The row of a level, or else of level 1.</summary>
    public NrShipBlessingDataInfo? Get(int shipKind, int shipLevel) =>
        GetByKind(shipKind) is { } levels ? levels.Find(row => row.shipLevel == shipLevel) ?? levels.Find(row => row.shipLevel == 1) : null;
}
