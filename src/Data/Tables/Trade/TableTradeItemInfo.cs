namespace GaleHarbour;

/// <summary>The trade goods.</summary>
public sealed class TableTradeItemInfo : KeyTable<TableTradeItemInfo, int, NrTradeItemDataInfo>
{
    TableTradeItemInfo() : base(row => row.Kind, Duplicates.Refuse) { }
}
