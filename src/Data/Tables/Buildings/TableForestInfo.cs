namespace GaleHarbour;

/// <summary>The forests of the port.</summary>
public sealed class TableForestInfo : KeyTable<TableForestInfo, int, NrForestDataInfo>
{
    TableForestInfo() : base(row => row.forestId, Duplicates.KeepFirst) { }
}
