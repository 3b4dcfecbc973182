namespace GaleHarbour;

/// <summary>Chat points by castle level.</summary>
public sealed class TableChatPointInfo : KeyTable<TableChatPointInfo, int, NrChatPointInfoData>
{
    TableChatPointInfo() : base(row => row.CastleLevel, Duplicates.KeepFirst) { }
}
