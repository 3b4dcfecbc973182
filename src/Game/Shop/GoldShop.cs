namespace GaleHarbour;

/// <summary>Gold for money. The game server sells it; it is there at once.</summary>
public sealed class GoldShop
{
    readonly List<GoldShopItem> _offers = [];

    public IReadOnlyList<GoldShopItem> Offers => _offers;
    /// <summary>The gold that the player has bought so far.</summary>
    public long PurchaseGoldTotal { get; set; }

    public void Set(IEnumerable<Fb.SHOP_ITEM_GOLD> sales)
    {
        _offers.Clear();
        foreach (var sale in sales)
            if (!_offers.Exists(offer => offer.itemKind == sale.ItemID)) _offers.Add(new(sale));
    }

    /// <summary>The gold store opens as soon as it is known what gold costs.</summary>
    /// <param name="isPackageUpdate">Asks for the packages, too, which the store points out.</param>
    public void SendGS_SHOP_GOLD_LIST_GET_REQ(bool isPrevOpenStore, bool isPackageUpdate)
    {
        if (!User.EnableShop()) return;
        GameFramework.Instance.IsGoldStoreOpen = true;
        if (!User.Instance.WasShopStatus)
        {
            HttpRequest.RequestProductInfo(true, false);   // goes on from there
            return;
        }
        if (!isPrevOpenStore && isPackageUpdate) HttpRequest.RequestShopPackageInfoV2(false);
        Ask(b => b.GS_SHOP_GOLD_LIST_GET_REQ(User.Instance.UID), failed: () => GameFramework.Instance.IsGoldStoreOpen = false);
    }

    public void SendGS_SHOP_GOLD_PURCHASE_REQ(GoldShopItem offer)
    {
        var key = OneKestroSettings.PAYMENT_KEY;
        User.Instance.KestroShop.AddRestorePaymentKey(key);
        Ask(b => b.GS_SHOP_GOLD_PURCHASE_REQ(User.Instance.UID, offer.shopItemId, User.Instance.assets.MakeToFlatBuffer(b), key),
            _ => User.Instance.KestroShop.AskForPurse());
    }
}
