namespace GaleHarbour;

/// <summary>What the Crow sells, and what the player has of it.</summary>
public sealed class MonthRewardShop
{
    readonly List<MonthRewardShopItem> _items = [];

    public IReadOnlyList<MonthRewardShopItem> Items => _items;

    public MonthRewardShopItem? GetbyKind(int kind) => _items.Find(item => item.ShopKind == kind);

    /// <summary>Takes over what the server says; an offer that is known already stays the same object.</summary>
    public void Set(IEnumerable<Fb.MONTH_REWARD_INFO> offers)
    {
        foreach (var offer in offers) Add(offer);
        Changed();
    }

    public void Add(Fb.MONTH_REWARD_INFO offer)
    {
        if (GetbyKind(offer.ShopKind) is not { } item) _items.Add(item = new());
        item.Set(offer);
        if (item is not { Picture: null, ImagePath: not "" }) return;
        HttpRequest.RequestPackageImageAsync(new() { image_path = item.ImagePath,
            title = item.ImagePath[(item.ImagePath.LastIndexOf('/') + 1)..] }, 30,
            (picture, error) =>
        {
            if (error != null) return;
            item.Picture = picture.realImageTexture1;
            Changed();
        });
    }

    public static void Changed() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);

    /// <summary>Asks without a wait; who looks at the offers sees the new state.</summary>
    public void SendGS_SHOP_MONTHREWARD_LIST_GET_REQ()
    {
        if (GameFramework.Instance.MonthlyStatus) SendBytes(b => b.GS_MONTH_REWARD_GET_REQ(User.Instance.UID));
    }

    public void SendGS_PURCHASE_MONTH_REWARD_REQ(int kind)
    {
        if (GameFramework.Instance.MonthlyStatus)
            Ask(b => b.GS_PURCHASE_MONTH_REWARD_REQ(User.Instance.UID, kind, User.Instance.assets.MakeToFlatBuffer(b),
                OneKestroSettings.PAYMENT_KEY),
                _ => User.Instance.KestroShop.AskForPurse());
    }

    MonthRewardShopItem? _advised;

    /// <summary>Any offer that the player has not bought, and the same one until he does.</summary>
    public MonthRewardShopItem? Advised
    {
        get
        {
            if (_advised is { IsBought: false }) return _advised;
            MonthRewardShopItem[] open = [.. _items.Where(item => item is { IsBought: false, IsSubscription: false })];
            return _advised = open.Length == 0 ? null : open[Random.Shared.Next(open.Length)];
        }
    }

    /// <summary>What the Crow still brings, and ends first.</summary>
    public MonthRewardShopItem? EndsFirst => _items.Where(item => item.Left > 0).MinBy(item => item.EndTime);

    /// <summary>The bought subscription that ends first.</summary>
    public MonthRewardShopItem? GetExpireSubscription() =>
        _items.Where(item => item is { IsSubscription: true, IsBought: true }).MinBy(item => item.EndTime);
}
