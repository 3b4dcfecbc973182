namespace GaleHarbour;

/// <summary>Recipes for exchanging items.</summary>
public sealed class TableSwapItemInfo : KeyTable<TableSwapItemInfo, int, NrSwapItemInfo>
{
    TableSwapItemInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }
}
