namespace GaleHarbour;

/// <summary>All that is in a package, to be looked at before it is bought.</summary>
[Form(BesideOthers = true)]
public sealed class StoreItemListDlg : UIForm
{
    public enum Components { Label_Title, Button_X, Back_Collider, Label_Explanation, Grid_ResourcePackage, Label_Amount, Button_Purchase,
        Label_Purchase }

    const int MostRows = 5;

    Rows<GridItem_PackageInfo> _items = null!;
    PackageShopItem? _package;
    bool _isBought;
    int _origin;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!GameFramework.Instance.ShopStatus) Close();   // the server has closed its shops
    }

    public override void BindUIControls() => _items = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_ResourcePackage);

    public override void BindUIEvents() => BindButton(Components.Button_Purchase, () =>
    {
        Close();
        if (_package is { IsFree: true }) User.Instance.PackageShop.TakeFree();
        else if (_package != null && !_isBought) PublicUIMethod.CheckPurchasePackage(_package.PackageKind, origin: _origin);
    });

    /// <param name="origin">Where the player found it, as the web shop counts it.</param>
    public static void Show(PackageShopItem package, bool isBought = false, int origin = 0) =>
        UIFormManager.Instance.OpenUIForm<StoreItemListDlg>()?.Fill(package, isBought, origin);

    void Fill(PackageShopItem package, bool isBought, int origin)
    {
        _package = package;
        _isBought = isBought;
        _origin = origin;
        SetText(Components.Label_Title, package.Title);
        SetText(Components.Label_Explanation, package.Subtext);
        IEnumerable<Item> gold = package.Gold > 0 ? [new((int)eRESOURCE_TYPE.eGOLDMINE, package.Gold)] : [];
        _items.SetFitting(gold.Concat(package.Items)
            .Select(item => new GridItem_PackageInfo(null, item.kind, item.num, false, false, false)),
            MostRows);
        SetText(Components.Label_Amount, package.About);
        SetText(Components.Label_Purchase, isBought ? Text("UI_SPECIAL_SHOP_BUYDONE") : package.PriceText);
        Grey(Components.Button_Purchase, isBought);
        Node.Get<Cell>()?.Lay();
    }
}
