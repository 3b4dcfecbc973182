namespace GaleHarbour;

// The shops' buttons, and what their keepers call out now and then.
public sealed partial class MainTopDlg
{
    const float FirstNotice = 180, Speech = 8;

    public bool IsMonthlySend, IsSpecialStoerLeftTimeNotice;
    bool _special;
    int _hour = -1;

    static bool IsShopOpen => User.EnableShop() && GameFramework.Instance.ShopStatus;

    void BindShops()
    {
        BindButton(Components.Button_Package, Open_Package_Store);
        BindButton(Components.Button_SpecialShop, RecommendPackageDlg.OpenList);
        BindButton(Components.Button_SpecialStorePopup, () => User.Instance.SpecialStoreInfo.SendSpecialStoreInfoGet(false, true));
    }

    void UpdateShops()
    {
        Turn(Components.Button_Package, IsShopOpen && !IsRoyal);
        UpdateSpaecialShopUI(User.Instance.ShopSpecialPackageCount);
        ActiveButton_SpecialShop();
        updateSpecialStore();
        updateStoreNotice();
    }

    /// <summary>The gold shop, unless there are special packages for the player; a gift goes before both.</summary>
    void UpdateSpaecialShopUI(int count)
    {
        var user = User.Instance;
        if (count == 0) count = user.PackageShop.GetPackageListCountByGroup(HttpRequest.SpecialShop);
        _special = count > 0
            && (user.IsShopSpecialPackageIcon
                || Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_SPECIALSHOP_CASTLE_LEVEL);
        var free = user.ShopStatusType == eSHOP_STATUS_TYPE.FREE;
        SetSprite(Components.Sprite_Packgae, free ? "gift" : _special ? "gem" : "chest");
        SetText(Components.Label_RestTime, Text(free ? "UI_COMMON_FREE" : _special ? "UI_SPECIAL_SHOP_TITLE" : "UI_GOLDSHOP_TITLE"));
    }

    public void Open_Package_Store()
    {
        User.Instance.IsClickSpecialShopIcon = _special;
        if (_special) User.Instance.PackageShop.SendGS_SHOP_PACKAGE_GROUP_LIST_GET_REQ(HttpRequest.SpecialShop);
        else User.Instance.PackageShop.SendGS_SHOP_PACKAGE_LIST_GET_REQ();
    }

    // ---- what is called out

    /// <summary>Asks for news of the shop as each hour begins.</summary>
    void updateStoreNotice()
    {
        var hour = Clock.UtcNow.Hour;
        if (_hour >= 0 && _hour != hour && User.Instance.ShopStatusType == eSHOP_STATUS_TYPE.NORMAL) AskForNotice();
        _hour = hour;
    }

    /// <summary>The first news comes when the player has settled in.</summary>
    public void HttpRequestShopPackageNotice()
    {
        CancelCall(AskForNotice);
        Call(AskForNotice, FirstNotice);
    }

    void AskForNotice() => HttpRequest.RequestNoticePackageText(text => Say(Components.Button_Package, text));

    /// <summary>A bubble beside a button; what is being said is not interrupted.</summary>
    void Say(Components button, string text)
    {
        if (text == "" || !Node.OnInScene || !IsActive(button) || IsActive(Components.Sprite_Speech)) return;
        if (GetGameObject(Components.Sprite_Speech) is not { } bubble || GetGameObject(button) is not { } beside) return;
        SetActive(Components.Sprite_Speech, true);
        SetText(Components.Label_Speech, text);
        bubble.Get<Cell>()?.Lay();
        bubble.Pos = beside.ToWorld(new(-(FindControl<Widget>(Components.Sprite_Speech)!.Width / 2 + 62), 14, 0));
        DoScaleForwardBase(Components.Sprite_Speech);
        Call(Hush, Speech);
    }

    void Hush() => SetActive(Components.Sprite_Speech, false);

    // ---- monthly rewards and special stores

    public void ActiveButton_SpecialShop() =>
        Turn(Components.Button_SpecialShop, IsShopOpen && GameFramework.Instance.MonthlyStatus
            && Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_MONTHLY_CASTLE_LEVEL);

    void updateSpecialStore()
    {
        var stores = User.Instance.SpecialStoreInfo;
        Turn(Components.Button_SpecialStorePopup, stores.IsShown && GameFramework.Instance.ShopStatus);
        if (stores.First is not { } store) return;
        if (store.ICON.Split('&') is [var atlas, var icon]) SetSprite(Components.Sprite_SpecialStorePopup, atlas, icon);
        var left = store.Left;
        var soon = left < PublicMethod.ONE_DAY;
        SetText(Components.Label_SpecialStorePopup, soon ? PublicMethod.TimeToString(left!.Value)
            : Text(store.LimitCastleLevel == Territory.Instance.GetCastleLevel() ? "UI_SPECIAL_SHOP_LASTCHANCE" : store.ICON_NAME));
        if (soon && !IsSpecialStoerLeftTimeNotice) ShowSpecialStoreNotice(false);
        IsSpecialStoerLeftTimeNotice = soon;
    }

    void ShowSpecialStoreNotice(bool levelUp)
    {
        if (User.Instance.SpecialStoreInfo.First is not { } store) return;
        var speech = levelUp ? store.SHOP_TYPE == 1 ? "UI_SPECIAL_SHOP_LEVELUP_SPEECH" : "UI_SPECIAL_SHOP_LEVELUP_SPEECH_01"
            : store is { SHOP_TYPE: 1, listCanPurcahsePackageKind.Count: 0 } ? "UI_SPECIAL_SHOP_ICON_SPEECH"
            : "UI_SPECIAL_SHOP_LIMIT_SPEECH";
        Say(Components.Button_SpecialStorePopup, string.Format(Text(speech), Text(store.ICON_NAME)));
    }

    /// <summary>A minute after the castle has grown, when its ceremony is over.</summary>
    public void ShowSpecialStoreLevelUp() => Call(SayLevelUp, 60);
    void SayLevelUp() => ShowSpecialStoreNotice(true);

    /// <summary>The store's picture flashes where its page has closed.</summary>
    public void StartSpecialStoreCloseEffect()
    {
        if (IsActive(Components.Button_SpecialStorePopup))
            DoScale(Components.Sprite_SpecialStorePopup, new(1.5f), Vector3.One, 0.5f, Ease.OutBack, null);
    }
}
