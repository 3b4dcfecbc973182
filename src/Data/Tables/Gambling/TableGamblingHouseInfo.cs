namespace GaleHarbour;

/// <summary>The games of the gambling house.</summary>
public sealed class TableGamblingHouseInfo : KeyTable<TableGamblingHouseInfo, int, NrGamblingHouseDataInfo>
{
    TableGamblingHouseInfo() : base(row => row.GambleKind, Duplicates.Refuse) { }
}
