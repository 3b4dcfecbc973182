namespace GaleHarbour;

/// <summary>How much members give at a time.</summary>
public sealed class TableGuildSupportInfo : KeyTable<TableGuildSupportInfo, int, NrGuildSupportInfo>
{
    TableGuildSupportInfo() : base(row => row._castlelevel, Duplicates.Replace) { }
}
