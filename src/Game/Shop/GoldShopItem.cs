namespace GaleHarbour;

/// <summary>So much gold for so much money.</summary>
public sealed class GoldShopItem(Fb.SHOP_ITEM_GOLD sale)
{
    public readonly int shopItemId = sale.ShopItemID, itemKind = sale.ItemID, itemCount = sale.ItemCount, priceType = sale.PriceType;
    /// <summary>The row of the price in the table of prices.</summary>
    public readonly long price = sale.Price;

    public NrItemDataInfo? Row => TableItemInfo.Instance.Get(itemKind);
    public int Gold => Row?.Amount ?? 0;
}
