namespace GaleHarbour;

/// <summary>The places to gather from.</summary>
public sealed class TableFieldResourceInfo : KeyTable<TableFieldResourceInfo, int, NrFieldResourceInfo>
{
    TableFieldResourceInfo() : base(row => row.kind, Duplicates.Replace) { }
}
