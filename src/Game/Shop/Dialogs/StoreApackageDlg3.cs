namespace GaleHarbour;

/// <summary>The package store: a page for each package, and tabs for what is special this week and what is sold for points.</summary>
public sealed class StoreApackageDlg3 : UIForm
{
    public enum StoreStateType { None, Package, Point, Special }

    public enum Components
    {
        Button_Return, Label_Title, Sprite_Tab1, Tab1_On, Tab1_Off, Label_Tab1, Sprite_Tab2, Tab2_On, Tab2_Off, Label_Tab2, Sprite_Tab3,
            Tab3_On,
        Tab3_Off, Label_Tab3, Notice, Button_LeftScroll, Button_RightScroll, Label_Need, Grid_Package_Item, Label_Empty, Label_Terms,
            Button_Gold,
        Sprite_Goldbox, Label_Cash, Label_Purse,
    }

    static readonly (StoreStateType State, Components Tab, Components On, Components Off, Components Label, string Text)[] _tabs =
    [
        (StoreStateType.Special, Components.Sprite_Tab1, Components.Tab1_On, Components.Tab1_Off, Components.Label_Tab1,
            "UI_SPECIAL_SHOP_TITLE"),
        (StoreStateType.Package, Components.Sprite_Tab2, Components.Tab2_On, Components.Tab2_Off, Components.Label_Tab2,
            "UI_GOLDSHOP_TITLE"),
        (StoreStateType.Point, Components.Sprite_Tab3, Components.Tab3_On, Components.Tab3_Off, Components.Label_Tab3,
            "UI_BUILDING_MENU_POINTSHOP"),
    ];

    Rows<GridItem_packageItemInfo> _pages = null!;
    int _page;
    bool _asked;

    static PackageShop Packages => User.Instance.PackageShop;

    /// <summary>What costs nothing lies before everything else.</summary>
    static IEnumerable<PackageShopItem> OnShelf =>
        State == StoreStateType.Package && Packages.Free is { } free ? [free, .. Packages.Items] : Packages.Items;

    static List<GridItem_packageItemInfo> Pages => GridItem_packageItemInfo.Pages([.. OnShelf]);

    static StoreStateType State => Packages.Shown.Group switch
    {
        HttpRequest.SpecialShop => StoreStateType.Special, HttpRequest.PointShop => StoreStateType.Point, _ => StoreStateType.Package,
    };

    /// <summary>Other dialogs lead to some packages of the shop alone.</summary>
    static bool IsWholeShop => Packages.Shown is { Group: 0, SubGroup: 0 };

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.ShopUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!GameFramework.Instance.ShopStatus)
        {
            Close();   // the server has closed its shops
            return;
        }
        if (Pages.SelectMany(page => page.PackageItems).SequenceEqual(_pages.SelectMany(page => page.PackageItems)))
            _pages.RefreshRows();   // a picture may have come
        else Fill(_pages.ElementAtOrDefault(_page)?.Shown.PackageKind ?? 0);   // the player goes on where he is
        UpdateData();
    }

    public override void BindUIControls()
    {
        _pages = BindList<GridItem_Package_Item, GridItem_packageItemInfo>(Components.Grid_Package_Item, _ => ShowPage());
        _pages.Grid.Turned += page =>
        {
            _page = _pages.ToList().IndexOf((GridItem_packageItemInfo)page);
            ShowPage();
        };
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_LeftScroll, () => _pages.Grid.TurnTo(Math.Max(0, _page - 1)));
        BindButton(Components.Button_RightScroll, () => _pages.Grid.TurnTo(Math.Min(_pages.Count - 1, _page + 1)));
        BindButton(Components.Button_Gold, () =>
        {
            if (State == StoreStateType.Point) StorePointStatusDlg.OpenList();
            else Packages.Go(new(Shelf.Gold));
        });
        foreach (var tab in _tabs) BindButton(tab.Tab, () => Turn(tab.State));
    }

    public static void OpenStorePackage()
    {
        HttpRequest.RequestUpdateShopPackageInfoByGroup(HttpRequest.PointShop);
        UIFormManager.Instance.OpenUIForm<StoreApackageDlg3>();
    }

    public override void Open()
    {
        base.Open();
        User.Instance.KestroShop.AskForPurse();
        User.Instance.Send_GS_SHOP_POINT_TOTAL_GET_REQ();
        Fill(0);
        Call(Tick, 1, 1);
    }

    /// <summary>Asks for another shelf; its packages show when they are there.</summary>
    void Turn(StoreStateType state)
    {
        if (state == State && (state != StoreStateType.Package || IsWholeShop)) return;
        Packages.Go(new(Group: state switch
            { StoreStateType.Special => HttpRequest.SpecialShop, StoreStateType.Point => HttpRequest.PointShop, _ => 0 }));
    }

    /// <summary>A list has come.</summary>
    /// <param name="Tells">An empty one is told to the player.</param>
    public sealed record NewOffers(bool IsSame, int Recommended, bool Tells) : IEventDispatchParam
    {
        public void Reset() { }
    }

    public override eGameEvent[] dispatchEventIDs => [eGameEvent.ShopUpdated];

    /// <summary>In place of an empty shelf the one is shown that never is.</summary>
    public override void OnGameEventDispatched(eGameEvent eventID, IEventDispatchParam? param)
    {
        if (param is not NewOffers(var isSame, var recommended, var tells)) return;
        if (Packages.Count == 0 && !IsWholeShop)
        {
            if (tells) PublicUIMethod.AddPopUpAlarmMsg(Text("UI_PURCHASE_MESSAGE_BUY_CONFIRM"));   // after where the last one has gone
            Turn(StoreStateType.Package);
        }
        else if (!isSame) Fill(recommended);
        UpdateData();
    }

    void Fill(int package)
    {
        _asked = false;
        var pages = Pages;
        _page = 0;
        for (var i = 0; i < pages.Count; i++)
            if (Array.FindIndex(pages[i].PackageItems, item => item.PackageKind == package) is >= 0 and var tab) (_page, pages[i].Tab) = (i,
                tab);
        _pages.SetData(pages);
        if (pages.Count > 0) _pages.Grid.JumpOnTarget(_page);
        UpdateData();
    }

    void UpdateData()
    {
        var user = User.Instance;
        foreach (var tab in _tabs)
        {
            SetText(tab.Label, Text(tab.Text));
            SetActive(tab.On, tab.State == State);
            SetActive(tab.Off, tab.State != State);
        }
        SetActive(Components.Sprite_Tab1, user.ShopSpecialPackageCount > 0 || State == StoreStateType.Special);
        SetActive(Components.Notice, user.IsShopPointNotice);
        SetText(Components.Label_Title, Text("UI_GOLDSHOP_TITLE"));
        SetSprite(Components.Sprite_Goldbox, State == StoreStateType.Point ? "star" : "gold");
        SetText(Components.Label_Cash, State == StoreStateType.Point ? user.ShopPoint : user.Gold, true);
        SetText(Components.Label_Terms, State == StoreStateType.Point ? Text("UI_POINT_SOURCE") : user.KestroShop.Terms);
        SetText(Components.Label_Purse, State == StoreStateType.Point ? "" : user.KestroShop.Money);   // what the prices are in
        SetActive(Components.Label_Empty, _pages.Count == 0);
        ShowPage();
        Node.Get<Cell>()?.Lay();
    }

    void ShowPage()
    {
        SetText(Components.Label_Need, _pages.ElementAtOrDefault(_page)?.Shown.Title ?? "");
        GetGameObject(Components.Button_LeftScroll)?.On = _page > 0;
        GetGameObject(Components.Button_RightScroll)?.On = _page + 1 < _pages.Count;
        PageBeads.Show(this, _pages.Count, _page);
    }

    /// <summary>Counts down. When a package's time is up the list is asked for anew, once.</summary>
    void Tick()
    {
        var over = false;
        foreach (var row in _pages.Grid.Rows.OfType<GridItem_Package_Item>()) over |= row.ShowTime();
        if (!over || _asked) return;
        _asked = true;
        Packages.Fetch(Packages.Shown);
    }

    public override void Close_End()
    {
        base.Close_End();
        CancelCall(Tick);
        Packages.Leave();
        Packages.Clear();
        // The store for gold may lie below, and sells some of them, too
        if (UIFormManager.Instance.isShow<StoreGoldDlg>()) HttpRequest.RequestShopPackageInfoV2(false);
    }
}
