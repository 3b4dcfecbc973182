namespace GaleHarbour;

/// <summary>The dice by the level of the gambling house.</summary>
public sealed class TableGambleDiceInfo : KeyTable<TableGambleDiceInfo, int, NrGambleDiceDataInfo>
{
    TableGambleDiceInfo() : base(row => row.BuildingLevel, Duplicates.Refuse) { }
}
