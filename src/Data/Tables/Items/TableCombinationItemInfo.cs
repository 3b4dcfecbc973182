namespace GaleHarbour;

/// <summary>Recipes for combining items.</summary>
public sealed class TableCombinationItemInfo : KeyTable<TableCombinationItemInfo, int, NrCombinationItemInfo>
{
    TableCombinationItemInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public NrCombinationItemInfo? GetByNeedItemKind(int itemKind) =>
        Rows.Values.FirstOrDefault(row => row.NeedItems.Exists(item => item.kind == itemKind));
}
