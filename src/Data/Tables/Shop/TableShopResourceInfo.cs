/*
 * Keeps the resource items under itemKind and asks the base to keep the first of two equal kinds.
 */
namespace GaleHarbour;

/// <summary>Resource items for gold.</summary>
public sealed class TableShopResourceInfo : KeyTable<TableShopResourceInfo, int, NrShopResourceDataInfo>
{
    TableShopResourceInfo() : base(row => row.itemKind, Duplicates.KeepFirst) { }
}
