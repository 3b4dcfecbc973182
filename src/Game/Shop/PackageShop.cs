namespace GaleHarbour;

/// <summary>The packages on offer.</summary>
public sealed class PackageShop
{
    readonly List<PackageShopItem> _items = [], _mailed = [];
    readonly Dictionary<int, string> _products = [];
    readonly Dictionary<int, string> _hints = [];
    string _shopUrl = "";

    public int Count => _items.Count;
    public IReadOnlyList<PackageShopItem> Items => _items;

    public PackageShopItem? GetbyKind(int kind, bool isEvent = false) =>
        _items.Find(item => item.PackageKind == kind) ?? _mailed.Find(item => item.PackageKind == kind);
    public int GetPackageListCountByGroup(int group) => _items.Count(item => item.Group == group);

    public void Clear() => _items.Clear();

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

    /// <summary>Takes over a list. Packages without a product cannot be sold and are left out. True when nothing is different.</summary>
    public bool Set(PackageInfoResponse answer, int recommended)
    {
        _shopUrl = answer.ShopUrl;
        List<PackageShopItem> items = [];
        foreach (var row in answer.Info1)
        {
            var kind = PackageShopItem.Number(row.PACKAGE_KIND);
            if (recommended != 0 && PackageShopItem.Number(row.CASHPACK_KIND) == recommended
                && int.TryParse(row.PACKAGE_PACK_TYPE, out var pack)) User.Instance.FocusShopPackagePackType = pack;
            var product = answer.Info3.Find(p => PackageShopItem.Number(p.CashPackKind) == kind);
            if (product is not { ProductId: not "" }) continue;
            items.Add(new(row, answer.Info2.Find(p => PackageShopItem.Number(p.PACKAGE_KIND) == kind)?.VALUE ?? "", _shopUrl)
            {
                ProductId = product.ProductId, ShowsLeftTime = product.IsShowLeftTime,
                    OriginProductId = answer.Info4.Find(p => PackageShopItem.Number(p.CashPackKind) == kind)?.OriginProductId ?? "",
                Event = answer.Info5.Find(p => p.PackageKind == kind), IsFocused = answer.Info6.Exists(p => p.PackageKind == kind),
            });
        }
        var same = items.Count > 0 && items.Select(item => (item.PackageKind, item.Event))
            .SequenceEqual(_items.Select(item => (item.PackageKind, item.Event)));
        _items.Clear();
        _items.AddRange(items);
        return same;
    }

    /// <summary>A package that a mail offers.</summary>
    public void AddMailPakageInfo(MailPackageInfoResponse offer)
    {
        if (offer is not { Info1: { } row, Info2: { } content } || PackageShopItem.Number(row.CASHPACK_KIND) is not (> 0 and var kind)) return;
        _mailed.RemoveAll(item => item.PackageKind == kind);
        _mailed.Add(new(row, content.VALUE, _shopUrl) { ProductId = row.PRODUCTCODE_ANDROID });
    }

    public void SendGS_SHOP_PACKAGE_LIST_GET_REQ(bool IsGuildGiftDlg = false) =>
        Look(0, 0, () => HttpRequest.RequestShopPackageInfoV2(IsGuildGiftDlg));

    public void SendGS_SHOP_PACKAGE_GROUP_LIST_GET_REQ(int groupIdx, bool IsJustUpdate = false, int FocusShopPackageKind = 0)
    {
        User.Instance.FocusShopPackageKind = FocusShopPackageKind;
        Look(groupIdx, 0, () => HttpRequest.RequestShopPackageInfoByGroup(groupIdx));
    }

    public void SendGS_SHOP_PACKAGE_SUB_GROUP_LIST_GET_REQ(int groupIdx, int subgroupIdx, bool IsJustUpdate = false, int ItemKind = 0,
        bool IsGoldStoreOpen = false) =>
        Look(groupIdx, subgroupIdx, () => HttpRequest.RequestShopPackageInfoBySubGroup(groupIdx, subgroupIdx, ItemKind, false));

    static void Look(int group, int subGroup, Action ask)
    {
        (User.Instance.ShopPackageGroup, User.Instance.ShopPackageSubGroup) = (group, subGroup);
        HttpRequest.LetWait();
        if (User.Instance.WasShopStatus) ask();
        else HttpRequest.RequestProductInfo(true, false);
    }

    public void SendUpdateShopPackageInfoByGroup(int group) => HttpRequest.RequestUpdateShopPackageInfoByGroup(group);
}
