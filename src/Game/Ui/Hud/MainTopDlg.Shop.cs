namespace GaleHarbour;

// The shops' buttons, and what their keepers call out now and then.
public sealed partial class MainTopDlg
{
    const float FirstNotice = 180, FirstOffer = 300, Speech = 8;

    public bool IsSpecialStoerLeftTimeNotice;
    bool _special;
    int _hour = -1, _crowHours = -1;

    static bool IsShopOpen => User.EnableShop() && GameFramework.Instance.ShopStatus;
    static bool IsCrowThere => IsShopOpen && GameFramework.Instance.MonthlyStatus
        && Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_MONTHLY_CASTLE_LEVEL;

    void BindShops()
    {
        BindButton(Components.Button_Package, Open_Package_Store);
        BindButton(Components.Button_SpecialShop, RecommendPackageDlg.OpenList);
        BindButton(Components.Button_SpecialStorePopup, OpenSpecialStore);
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
        var free = user.PackageShop.Free != null;
        SetSprite(Components.Sprite_Packgae, free ? "gift" : _special ? "gem" : "chest");
        SetText(Components.Label_RestTime, Text(free ? "UI_COMMON_FREE" : _special ? "UI_SPECIAL_SHOP_TITLE" : "UI_GOLDSHOP_TITLE"));
    }

    public void Open_Package_Store() => User.Instance.PackageShop.Go(
        new(Group: _special && User.Instance.PackageShop.Free == null ? HttpRequest.SpecialShop : 0));

    // ---- what is called out

    /// <summary>Asks for news of the shop as each hour begins.</summary>
    void updateStoreNotice()
    {
        var hour = Clock.UtcNow.Hour;
        if (_hour >= 0 && _hour != hour && User.Instance.PackageShop.Free == null) AskForNotice();
        _hour = hour;
    }

    /// <summary>The first news comes when the player has settled in.</summary>
    public void HttpRequestShopPackageNotice()
    {
        CancelCall(AskForNotice);
        Call(AskForNotice, FirstNotice);
    }

    void AskForNotice() => HttpRequest.RequestNoticePackageText(text => Say(Components.Button_Package, text));

    /// <summary>A bubble beside a button; what is being said or read is not interrupted.</summary>
    void Say(Components button, string text)
    {
        if (!IsActive(button)) button = Components.Button_ShopItem;   // its list leads there
        if (text == "" || IsActive(Components.Sprite_Speech) || Array.Exists(_openParts, part => IsActive(part.Fold))) return;
        if (GetGameObject(Components.Sprite_Speech) is not { } bubble || GetGameObject(button) is not { OnInScene: true } beside) return;
        SetActive(Components.Sprite_Speech, true);
        SetText(Components.Label_Speech, text);
        bubble.Get<Cell>()?.Lay();
        bubble.Pos = beside.ToWorld(new(-(FindControl<Widget>(Components.Sprite_Speech)!.Width / 2 + 62), 14, 0));
        DoScaleForwardBase(Components.Sprite_Speech);
        Call(Hush, Speech);
    }

    void Hush() => SetActive(Components.Sprite_Speech, false);

    // ---- monthly rewards and special stores

    // Both have a button of their own on their last day; until then the list of events leads there, or the edge of the screen is full.

    /// <summary>Where the shops that are open for some time are found.</summary>
    static IEnumerable<CombineEventEntry> Shops()
    {
        if (IsCrowThere) yield return new("crow", Text("UI_CROW_STORE"), false, 0, RecommendPackageDlg.OpenList);
        var stores = User.Instance.SpecialStoreInfo;
        if (stores is { IsShown: true, First: { } store } && GameFramework.Instance.ShopStatus)
            yield return new(store.ICON.Split('&')[^1], Text(store.ICON_NAME), false, 0, OpenSpecialStore);
        if (User.Instance.mailBox.GetFirstLeftTimeMailStore() is { } parcel)
            yield return new("letter", parcel.title, !parcel.IsRead, 0, () => MailboxDlg.Open(parcel.category, parcel.mailID));
    }

    static void OpenSpecialStore() => User.Instance.PackageShop.Go(new(Shelf.Special));

    public void ActiveButton_SpecialShop()
    {
        var ending = IsCrowThere ? User.Instance.MonthRewardShop.EndsFirst : null;
        var left = ending is { Left: < PublicMethod.ONE_DAY } ? ending.Left : -1;
        Timed(Components.Button_SpecialShop, Components.Label_RestTime_SpecialShop, left);
        var hours = left < 0 ? -1 : (int)(left / PublicMethod.ONE_HOUR);
        if (hours != _crowHours && hours >= 0) SayMonthly("UI_PERIOD_NOTITEXT_24HOUR", ending!);
        _crowHours = hours;
    }

    /// <summary>Once after each login, when the player has settled in, the Crow names something that he doesn't bring yet.</summary>
    public void ShowMonthlyNotice()
    {
        if (User.Instance.IsMonthNoticeLogin || !IsCrowThere) return;
        User.Instance.IsMonthNoticeLogin = true;
        User.Instance.MonthRewardShop.SendGS_SHOP_MONTHREWARD_LIST_GET_REQ();
        Call(OfferMonthly, FirstOffer);
    }

    void OfferMonthly()
    {
        if (User.Instance.MonthRewardShop.Items.Where(item => !item.IsBought).ToArray() is { Length: > 0 } offers)
            SayMonthly("UI_PERIOD_NOTITEXT_BUYNOW", offers[Random.Shared.Next(offers.Length)]);
    }

    void SayMonthly(string text, MonthRewardShopItem item)
    {
        if (item.Row is { } row) Say(Components.Button_SpecialShop, string.Format(Text(text), Text(row.Product_Title)));
    }

    void updateSpecialStore()
    {
        var stores = User.Instance.SpecialStoreInfo;
        var left = stores.First?.Left;
        var soon = left < PublicMethod.ONE_DAY;
        Timed(Components.Button_SpecialStorePopup, Components.Label_SpecialStorePopup,
            soon && stores.IsShown && GameFramework.Instance.ShopStatus ? left!.Value : -1);
        if (stores.First?.ICON.Split('&') is [var atlas, var icon]) SetSprite(Components.Sprite_SpecialStorePopup, atlas, icon);
        if (soon && !IsSpecialStoerLeftTimeNotice) ShowSpecialStoreNotice(false);
        IsSpecialStoerLeftTimeNotice = soon;
    }

    void ShowSpecialStoreNotice(bool levelUp)
    {
        if (User.Instance.SpecialStoreInfo is not { IsShown: true, First: { } store }) return;
        var speech = levelUp ? store.SHOP_TYPE == 1 ? "UI_SPECIAL_SHOP_LEVELUP_SPEECH" : "UI_SPECIAL_SHOP_LEVELUP_SPEECH_01"
            : store is { SHOP_TYPE: 1, listCanPurcahsePackageKind.Count: 0 } ? "UI_SPECIAL_SHOP_ICON_SPEECH"
            : "UI_SPECIAL_SHOP_LIMIT_SPEECH";
        Say(Components.Button_SpecialStorePopup, string.Format(Text(speech), Text(store.ICON_NAME)));
    }

    const float Settled = 60, HalfHour = 1800, FiveMinutes = 300;

    /// <summary>
    /// The store speaks up a minute after the castle has grown, when its ceremony is over, and again now and then; on its last level it
    /// says
    /// that it closes.
    /// </summary>
    public void ShowSpecialStoreLevelUp() => Call(SayLevelUp, Settled);
    void SayLevelUp() => ShowSpecialStoreNotice(User.Instance.SpecialStoreInfo.First is { EndsWithNextLevel: false });

    void RemindOfStore() => ShowSpecialStoreNotice(User.Instance.SpecialStoreInfo.First is
        { Left: not < PublicMethod.ONE_DAY, EndsWithNextLevel: false, listCanPurcahsePackageKind.Count: > 0 });

    /// <summary>The store's picture flashes where its page has closed.</summary>
    public void StartSpecialStoreCloseEffect()
    {
        if (IsActive(Components.Button_SpecialStorePopup))
            DoScale(Components.Sprite_SpecialStorePopup, new(1.5f), Vector3.One, 0.5f, Ease.OutBack, null);
    }
}
