namespace GaleHarbour;

/// <summary>The packages on offer.</summary>
public sealed class PackageShop
{
    readonly List<PackageShopItem> _items = [];
    /// <summary>Those that mails and pictures offer.</summary>
    readonly List<PackageShopItem> _elsewhere = [];
    readonly Dictionary<int, string> _products = [];
    readonly Dictionary<int, string> _hints = [];
    string _shopUrl = "";

    public int Count => _items.Count;
    public IReadOnlyList<PackageShopItem> Items => _items;

    /// <summary>What the shop shows by itself after this login; null for nothing.</summary>
    public PackageShopItem? LoginPackage { get; private set; }

    /// <summary>One that costs nothing; null when there is none now.</summary>
    public PackageShopItem? Free { get; private set; }

    public void SetFree(PackageShopItem? package)
    {
        if (Free?.Picture is { } picture) Display.Backend.Forget(picture);
        Free = package;
        if (Free != null) LoadPicture(Free);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    /// <summary>The offer that is there may hold something else by now.</summary>
    public void RenewFree(PackageShopItem package)
    {
        if (Free == null) return;
        if (package.ImageUrl != Free.ImageUrl)
        {
            SetFree(package);
            return;
        }
        package.Picture = Free.Picture;
        Free = package;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    public void TakeFree() => Ask(b => b.GS_SHOP_REWARD_REQ(User.Instance.UserSN), ack => PublicUIMethod.ShowGetItemPackageDlg(
        [.. ack.Item.Select(item => item.ItemKind)], [.. ack.Item.Select(item => (int)item.ItemNum)], 0, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL));

    public PackageShopItem? GetbyKind(int kind) =>
        _items.Find(item => item.PackageKind == kind) ?? _elsewhere.Find(item => item.PackageKind == kind)
            ?? (LoginPackage?.PackageKind == kind ? LoginPackage : null);
    public int GetPackageListCountByGroup(int group) => _items.Count(item => item.Group == group);

    public void Clear()
    {
        foreach (var item in _items)
            if (item.Picture is { } picture) Display.Backend.Forget(picture);
        _items.Clear();
    }

    /// <summary>What offers for a dialog call out, by the dialog's group of them; empty when there are none.</summary>
    public string GetHint(int subGroup) => _hints.GetValueOrDefault(subGroup, "");

    public void SetHint(int subGroup, string hint)
    {
        _hints[subGroup] = hint;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    /// <summary>The store's products, by the packages that are paid as them.</summary>
    public void SetProducts(List<ShopPackageInfo> products)
    {
        foreach (var product in products) _products[PackageShopItem.Number(product.CashPackKind)] = product.ProductId;
    }

    public void AddProducts(IReadOnlyList<Fb.SHOP_PRODUCT_INFO> products)
    {
        foreach (var product in products) _products.TryAdd(product.ShopKind, product.ProductCode);
    }

    /// <summary>Takes over a list. Packages without a product cannot be sold and are left out. True when nothing is different.</summary>
    public bool Set(PackageInfoResponse answer)
    {
        var items = Read(answer);
        var same = items.Count > 0 && items.Select(item => (item.PackageKind, item.Event))
            .SequenceEqual(_items.Select(item => (item.PackageKind, item.Event)));
        if (same) return true;
        Clear();
        _items.AddRange(items);
        return false;
    }

    public void SetLoginPackage(PackageInfoResponse answer)
    {
        LoginPackage = Read(answer).FirstOrDefault();
        if (LoginPackage != null) LoadPicture(LoginPackage);
    }

    /// <summary>The player has seen it.</summary>
    public void DropLoginPackage()
    {
        if (LoginPackage?.Picture is { } picture) Display.Backend.Forget(picture);
        LoginPackage = null;
    }

    List<PackageShopItem> Read(PackageInfoResponse answer)
    {
        _shopUrl = answer.ShopUrl;
        List<PackageShopItem> items = [];
        foreach (var row in answer.Info1)
        {
            var kind = PackageShopItem.Number(row.PACKAGE_KIND);
            var product = answer.Info3.Find(p => PackageShopItem.Number(p.CashPackKind) == kind);
            var code = product is { ProductId: not "" } ? product.ProductId : _products.GetValueOrDefault(kind, "");
            if (code == "") continue;
            items.Add(new(row, answer.Info2.Find(p => PackageShopItem.Number(p.PACKAGE_KIND) == kind)?.VALUE ?? "", _shopUrl)
            {
                ProductId = code, ShowsLeftTime = product is { IsShowLeftTime: true },
                OriginProductId = answer.Info4.Find(p => PackageShopItem.Number(p.CashPackKind) == kind)?.OriginProductId ?? "",
                Event = answer.Info5.Find(p => p.PackageKind == kind), IsFocused = answer.Info6.Exists(p => p.PackageKind == kind),
            });
        }
        return items;
    }

    /// <summary>The pictures come later; whoever shows the packages hears of them.</summary>
    public void AllImageLoad()
    {
        foreach (var item in _items) LoadPicture(item);
    }

    static void LoadPicture(PackageShopItem item)
    {
        if (item.ImageUrl == "") return;
        HttpRequest.RequestPackageImageAsync(new() { image_path = item.ImageUrl,
            title = item.ImageUrl[(item.ImageUrl.LastIndexOf('/') + 1)..] }, 30,
            (picture, error) =>
        {
            if (error != null) return;
            item.Picture = picture.realImageTexture1;
            GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
        });
    }

    /// <summary>A package that a mail offers.</summary>
    public void AddMailPakageInfo(MailPackageInfoResponse offer)
    {
        if (offer is not { Info1: { } row, Info2: { } content }
            || PackageShopItem.Number(row.CASHPACK_KIND) <= 0) return;
        AddElsewhere(new(row, content.VALUE, _shopUrl) { ProductId = row.PRODUCTCODE_ANDROID });
    }

    /// <summary>Packages that pictures of the server point out.</summary>
    public void AddPointedOut(List<int> kinds, PackageInfoResponse answer)
    {
        foreach (var item in Read(answer))
            if (kinds.Contains(item.PackageKind)) AddElsewhere(item);
    }

    void AddElsewhere(PackageShopItem package)
    {
        _elsewhere.RemoveAll(item => item.PackageKind == package.PackageKind);
        _elsewhere.Add(package);
    }

    // ---- what the player came for

    /// <summary>What he waits for; null when nothing is to open.</summary>
    public Errand? Awaited { get; private set; }
    /// <summary>The packages that he looks at.</summary>
    public Errand Shown { get; private set; } = new();

    /// <summary>Asks for what the player wants, and opens it as soon as it is there.</summary>
    public void Go(Errand errand)
    {
        if (!IsOpenForPlayer()) return;
        Awaited = errand;
        if (errand.Shelf == Shelf.Packages) Shown = errand;
        HttpRequest.LetWait();
        if (User.Instance.WasShopStatus || errand.Shelf == Shelf.Special) Fetch(errand);
        else HttpRequest.RequestProductInfo(true, false);   // goes on from there
    }

    internal void Fetch(Errand errand, bool tells = true)
    {
        if (errand.Shelf == Shelf.Gold) User.Instance.GoldShop.Fetch();
        else if (errand.Shelf == Shelf.Special) HttpRequest.RequestSpecialStore(false, false);
        else if (errand.SubGroup != 0) HttpRequest.RequestShopPackageInfoBySubGroup(errand.Group, errand.SubGroup, errand.Item, !tells);
        else if (errand.Group != 0) HttpRequest.RequestShopPackageInfoByGroup(errand.Group);
        else
        {
            HttpRequest.RequestShopPackageInfoV2(false);
            if (Free != null) SendBytes(b => b.GS_SHOP_PACKAGE_LIST_GET_REQ(User.Instance.UID, IsFree: 1));
        }
    }

    /// <summary>Whether the player still waits for that; from now on he does not.</summary>
    public bool Take(Shelf shelf)
    {
        if (Awaited?.Shelf != shelf) return false;
        Awaited = null;
        return true;
    }

    /// <summary>It cannot be had now.</summary>
    public void Drop() => Awaited = null;

    /// <summary>The player has left the store.</summary>
    public void Leave() => Shown = new();

    /// <summary>What a purchase has left is asked for anew, where the player looks at it.</summary>
    public void Renew(int bought, bool tells)
    {
        var forms = UIFormManager.Instance;
        if (forms.isShow<SpecialStorePopUpDlg>()) HttpRequest.RequestSpecialStore(false, true);
        else if (forms.isShow<StoreApackageDlg3>() || forms.isShow<StoreGoldDlg>()) Fetch(Shown = Shown with { Focus = bought }, tells);
    }

    /// <summary>Whoever wants to go shopping is told when the server has closed its shops.</summary>
    public static bool IsOpenForPlayer()
    {
        if (GameFramework.Instance.ShopStatus) return true;
        DebugLogger.SendDebugLog(DebugLogDefine.ShopFail_ShopOpen, "GameFramework ShopStatus False!!");
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SHOPS_CLOSED"));
        return false;
    }

    public void SendUpdateShopPackageInfoByGroup(int group)
    {
        if (GameFramework.Instance.ShopStatus) HttpRequest.RequestUpdateShopPackageInfoByGroup(group);
    }
}
