/*
 * Keeps stamina and repair items under shopItemId; GetByItemKind scans the rows by itemKind
 * instead and takes the first match, or null.
 */
namespace GaleHarbour;

/// <summary>Stamina and repair items for gold.</summary>
public sealed class TableShopStaminaInfo : KeyTable<TableShopStaminaInfo, int, NrShopStaminaDataInfo>
{
    TableShopStaminaInfo() : base(row => row.shopItemId, Duplicates.KeepFirst) { }

    public NrShopStaminaDataInfo? GetByItemKind(int itemKind) => Rows.Values.FirstOrDefault(row => row.itemKind == itemKind);
}
