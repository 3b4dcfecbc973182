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

    /// <summary>Asks what gold costs, and for the packages that its store points out below.</summary>
    internal void Fetch()
    {
        HttpRequest.EndWait();
        if (!User.EnableShop() || User.Instance.ShopStatus != User.KestroShopStatus.eKestroShopQueryInventory)
        {
            HttpRequest.GiveUp();
            return;
        }
        if (!UIFormManager.Instance.isShow<StoreApackageDlg3>()) HttpRequest.RequestShopPackageInfoV2(false);
        Ask(b => b.GS_SHOP_GOLD_LIST_GET_REQ(User.Instance.UID), failed: User.Instance.PackageShop.Drop);
    }

    public void SendGS_SHOP_GOLD_PURCHASE_REQ(GoldShopItem offer)
    {
        var key = OneKestroSettings.PAYMENT_KEY;
        User.Instance.KestroShop.AddRestorePaymentKey(key);
        Ask(b => b.GS_SHOP_GOLD_PURCHASE_REQ(User.Instance.UID, offer.shopItemId, User.Instance.assets.MakeToFlatBuffer(b), key),
            _ => User.Instance.KestroShop.AskForPurse());
    }
}
