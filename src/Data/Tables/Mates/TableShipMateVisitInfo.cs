namespace GaleHarbour;

/// <summary>The visits of navigators.</summary>
public sealed class TableShipMateVisitInfo : KeyTable<TableShipMateVisitInfo, int, NrShipMateVisitInfo>
{
    TableShipMateVisitInfo() : base(row => row.mateKind, Duplicates.Replace) { }
}
