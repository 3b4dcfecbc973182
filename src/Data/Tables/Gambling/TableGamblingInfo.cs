namespace GaleHarbour;

/// <summary>Free plays by the level of the gambling house.</summary>
public sealed class TableGamblingInfo : KeyTable<TableGamblingInfo, int, NrGamblingInfo>
{
    TableGamblingInfo() : base(row => row.BuildingLevel, Duplicates.Refuse) { }
}
