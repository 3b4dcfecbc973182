namespace GaleHarbour;

/// <summary>The darts by the level of the gambling house.</summary>
public sealed class TableGambleDartInfo : KeyTable<TableGambleDartInfo, int, NrGambleDartDataInfo>
{
    TableGambleDartInfo() : base(row => row.BuildingLevel, Duplicates.Refuse) { }
}
