using static GaleHarbour.Things;

namespace GaleHarbour;

/// <summary>
/// The special store: a few packages that can be bought once. One kind has a chest for who buys them all; the other closes after some time.
/// </summary>
public sealed class SpecialStorePopUpDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Exit, Back_Collider, PointTab, Label_Menu_1, Slider_Progress_1, Label_My_Point, Button_Reward, FX_UI_ChestGlow,
        Sprite_Reward, Grid_Event, RestTime, Label_RestTime, Label_Terms, LastChanceSeal, Label_LastChanceSeal,
    }

    const int MostRows = 3;

    Rows<PackageShopItem> _packages = null!;
    bool _asked;

    static SpecialStoreInfo Stores => User.Instance.SpecialStoreInfo;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (GameFramework.Instance.ShopStatus && Stores is { First: not null, IsShown: true }) UpdateData();
        else Close();
    }

    public override void BindUIControls() => _packages = BindList<GridItem_SpecialStore, PackageShopItem>(Components.Grid_Event);

    public override void BindUIEvents() => BindButton(Components.Button_Reward, Click_Reward);

    public override void Open()
    {
        base.Open();
        _packages.SetFitting(User.Instance.PackageShop.Items, MostRows);
        User.Instance.KestroShop.AskForPurse();
        UpdateData();
        Call(ShowTime, 0, 1);
    }

    void UpdateData()
    {
        if (Stores.First is not { } store) return;
        var packages = User.Instance.PackageShop.Items.Where(item => item.Group == HttpRequest.SpecialStore).ToArray();
        if (packages.Length > 0 && !_packages.SequenceEqual(packages)) _packages.SetFitting(packages, MostRows);
        else _packages.RefreshRows();
        var (all, left) = (_packages.Count, store.listCanPurcahsePackageKind.Count);
        SetText(Components.Label_Title, Text(store.ICON_NAME));
        SetActive(Components.PointTab, store.HasChest);
        SetActive(Components.LastChanceSeal, store.EndsWithNextLevel);
        SetText(Components.Label_LastChanceSeal, Text(store.HasChest ? "UI_SPECIAL_SHOP_LASTCHANCE_CHEST" : "UI_SPECIAL_SHOP_LASTCHANCE"));
        SetText(Components.Label_Menu_1, Text(left > 0 ? "UI_SPECIAL_SHOP_ALL" : "UI_SPECIAL_SHOP_CHEST"));
        SetSlider(Components.Slider_Progress_1, all == 0 ? 0 : (float)(all - left) / all);
        SetText(Components.Label_My_Point, $"{all - left} / {all}");
        SetActive(Components.FX_UI_ChestGlow, left == 0);
        SetSpriteGray(Components.Sprite_Reward, left > 0);
        SetText(Components.Label_Terms, User.Instance.KestroShop.Terms);
        Node.Get<Cell>()?.Lay();
    }

    void ShowTime()
    {
        var left = Stores.First?.Left;
        SetActive(Components.RestTime, left != null);
        if (left == null) return;
        SetText(Components.Label_RestTime, string.Format(Text("UI_CROW_LEFT"), PublicMethod.TimeToString(left.Value)));
        if (left > 0 || _asked) return;
        _asked = true;
        Stores.SendUpdateSpecialStoreIcon();
    }

    /// <summary>Shows what is in the chest; who has bought everything takes it.</summary>
    void Click_Reward()
    {
        if (Stores.First is not { } store) return;
        if (store.listCanPurcahsePackageKind.Count == 0)
        {
            Ask(b => b.GS_SPECIALSTORE_REWARD_GET_REQ(User.Instance.UID, store.SHOP_KIND), _ => PublicUIMethod.ShowGetItemPackageDlg(
                [.. store.Chest.Select(item => item.kind)], [.. store.Chest.Select(item => (int)item.num)], HarbourmastersChest,
                eOPEN_PACKAGE_EFFECT_TYPE.NORMAL));
            return;
        }
        if (UIFormManager.Instance.GetUIForm<GetItemPackageDlg>() is not { } dialog) return;
        dialog.SetTitle(Text("UI_SPECIAL_SHOP_IN_CHEST"));
        foreach (var item in store.Chest) dialog.AddItem(item.kind, item.num);
        dialog.Open();
    }

    public override void Close_End()
    {
        base.Close_End();
        CancelCalls();
        UIFormManager.Instance.FindUIForm<MainTopDlg>()?.StartSpecialStoreCloseEffect();
    }
}
