namespace GaleHarbour;

/// <summary>A package of the special store, with all that is in it; it can be bought once.</summary>
public sealed class GridItem_SpecialStore : Row<PackageShopItem>
{
    public enum Components { Event_image, CompletStamp, Label_Package, Label_Contents, Button_Price, Label_Price }

    const int FromSpecialStore = 4;

    public override void BindControls()
    {
        GetControl<Picture>(Components.Event_image).KeepsShape = true;
    }

    static bool IsBought(PackageShopItem package) =>
        User.Instance.SpecialStoreInfo.First?.listCanPurcahsePackageKind.Contains(package.PackageKind) != true;

    protected override void BindEvents()
    {
        BindButton(Components.Button_Price, () => PublicUIMethod.CheckPurchasePackage(Record.PackageKind, origin: FromSpecialStore));
        BindTap(() => StoreItemListDlg.Show(Record, IsBought(Record), FromSpecialStore));
    }

    protected override void Show(PackageShopItem package)
    {
        var bought = IsBought(package);
        GetControl<Picture>(Components.Event_image).Texture = package.Picture;
        SetText(Components.Label_Package, package.Title);
        SetText(Components.Label_Contents,
            string.Join(", ", package.Items.Select(item => $"{Text(TableItemInfo.Instance.Get(item.kind)?.itemName)}\u00a0×\u00a0{item.num:N0}")));
        SetActive(Components.CompletStamp, bought);
        SetText(Components.Label_Price, bought ? Text("UI_SPECIAL_SHOP_BUYDONE") : package.PriceText);
        Grey(Components.Button_Price, bought);
    }
}
