namespace GaleHarbour;

/// <summary>Items that members can give to their guild.</summary>
public sealed class TableGuildSupportItemInfo : KeyTable<TableGuildSupportItemInfo, int, NrGuildSupportItemInfo>
{
    TableGuildSupportItemInfo() : base(row => row.Kind, Duplicates.Refuse) { }
}
