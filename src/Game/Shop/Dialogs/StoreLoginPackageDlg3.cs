namespace GaleHarbour;

/// <summary>A package that the shop shows by itself when a day begins.</summary>
public sealed class StoreLoginPackageDlg3 : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Back_Collider, Package_Image, Label_Need, Label_Service_01,
        ItemList_01, ItemList_02, ItemList_03, ItemList_04, Sprite_ItemIcon01, Sprite_ItemIcon02, Sprite_ItemIcon03, Sprite_ItemIcon04,
        Label_Item_Number_01, Label_Item_Number_02, Label_Item_Number_03, Label_Item_Number_04,
        Label_LastTime, Button_Later, Label_Later, Button_Purchase, Label_Purchase,
    }

    const int MaxItemCount = 4, FromLogin = 1;

    ItemButtons _items = null!;

    static PackageShopItem? Package => User.Instance.PackageShop.LoginPackage;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Package != null && GameFramework.Instance.ShopStatus) GetControl<Picture>(Components.Package_Image).Texture = Package.Picture;
        else Close();
    }

    public override void BindUIControls()
    {
        GetControl<Picture>(Components.Package_Image).KeepsShape = true;
        _items = new(this, Components.ItemList_01, Components.Sprite_ItemIcon01, Components.Label_Item_Number_01, MaxItemCount);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Later);
        BindButton(Components.Button_Purchase, () =>
        {
            if (Package != null) PublicUIMethod.CheckPurchasePackage(Package.PackageKind, Close, FromLogin);
        });
    }

    public void ShowShopPackage()
    {
        if (Package is not { } package || !GameFramework.Instance.ShopStatus)
        {
            Close();
            return;
        }
        SetText(Components.Label_Title, Text("UI_STORE_WINDOW"));
        SetText(Components.Label_Need, package.Title);
        SetText(Components.Label_Service_01, package.Subtext);
        SetText(Components.Label_Later, Text("UI_STORE_WINDOW_LATER"));
        SetText(Components.Label_Purchase, package.PriceText);
        GetControl<Picture>(Components.Package_Image).Texture = package.Picture;
        IEnumerable<Item> gold = package.Gold > 0 ? [new((int)eRESOURCE_TYPE.eGOLDMINE, package.Gold)] : [];
        _items.Show([.. gold, .. package.Items]);
        Call(ShowTime, 0, 1);
        Node.Get<Cell>()?.Lay();
    }

    void ShowTime() => SetText(Components.Label_LastTime, Package?.About ?? "");

    public override void Close_End()
    {
        base.Close_End();
        CancelCalls();
        User.Instance.PackageShop.DropLoginPackage();
    }
}
