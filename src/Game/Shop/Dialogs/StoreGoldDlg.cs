namespace GaleHarbour;

/// <summary>The store for gold. Below its offers it points out the packages of the other store.</summary>
public sealed class StoreGoldDlg : UIForm
{
    public enum Components { Button_Return, Label_Title, Label_Cash, Label_Amount, Button_Vip, Label_Vip, Grid_Gold, Grid_banner,
        Label_Terms, Label_Purse }

    Rows<GoldShopItem> _gold = null!;
    Rows<PackageShopItem> _banners = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (GameFramework.Instance.ShopStatus) UpdateData();
        else Close();   // the server has closed its shops
    }

    public override void BindUIControls()
    {
        _gold = BindList<GoldShopGridItem, GoldShopItem>(Components.Grid_Gold);
        _banners = BindList<GridItem_Banner, PackageShopItem>(Components.Grid_banner);
        _banners.Grid.Turned += page => PageBeads.Show(this, _banners.Count, _banners.ToList().IndexOf((PackageShopItem)page));
    }

    public override void BindUIEvents() => BindButton(Components.Button_Vip, () => UIFormManager.Instance.OpenUIForm<VIPDlg2>());

    public override void Open()
    {
        base.Open();
        User.Instance.KestroShop.AskForPurse();
        UpdateData();
    }

    public void UpdateData()
    {
        var user = User.Instance;
        SetText(Components.Label_Title, Text("UI_GOLDSHOP_TITLE_GOLD"));
        SetText(Components.Label_Cash, user.Gold, true);
        SetText(Components.Label_Amount, user.GoldShop.PurchaseGoldTotal == 0 ? ""
            : string.Format(Text("UI_GOLDSHOP_ACCRUE_CHARGE_GOLD"), $"{user.GoldShop.PurchaseGoldTotal:N0}"));
        SetText(Components.Label_Vip, user.vipInfo.Title);
        SetText(Components.Label_Terms, user.KestroShop.Terms);
        SetText(Components.Label_Purse, user.KestroShop.Money);
        if (!_gold.SequenceEqual(user.GoldShop.Offers)) _gold.SetData(user.GoldShop.Offers);
        PackageShopItem[] packages = [.. user.PackageShop.Items.Where(item => !item.IsForPoints)];
        if (_banners.SequenceEqual(packages)) _banners.RefreshRows();   // a picture may have come
        else
        {
            _banners.SetData(packages);
            PageBeads.Show(this, packages.Length, 0);
        }
    }
}
