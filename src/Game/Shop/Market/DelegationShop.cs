using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Something that the merchants from overseas sell.</summary>
public sealed record DelegationShopItem(int m_i32ID, int m_i32ItemID, int m_i32ItemCount, eRESOURCE_TYPE m_ePriceType,
    long m_i64PriceAmount, eTDSHOP_DISCOUNT_TYPE m_eDiscountLevel)
{
    public static DelegationShopItem? Of(Fb.TDSHOPITEM? good) => good == null || TableItemInfo.Instance.Get(good.ItemID) == null ? null
        : new(good.ShopItemID, good.ItemID, good.ItemCount, (eRESOURCE_TYPE)good.PriceType, good.PriceAmountDiscount,
            (eTDSHOP_DISCOUNT_TYPE)good.DiscountType);
}

/// <summary>What the merchants from overseas offer today, and what it costs to see other goods.</summary>
public sealed class DelegationShop : NrTSingleton<DelegationShop>
{
    /// <summary>By the server's slots; a good that the client doesn't know leaves its slot empty.</summary>
    readonly List<DelegationShopItem?> _goods = [];
    long m_i64RefreshDate;
    int m_i16RefreshCount;

    DelegationShop() { }

    /// <summary>The server has told of the market.</summary>
    public bool m_initComplete { get; private set; }
    public bool BonusRefresh { get; private set; }

    public void Clear()
    {
        _goods.Clear();
        m_initComplete = false;
        BonusRefresh = false;
        m_i64RefreshDate = 0;
        m_i16RefreshCount = 0;
    }

    public void Set(IEnumerable<Fb.TDSHOPITEM?> goods, long refreshDate, int refreshCount, bool bonusRefresh)
    {
        _goods.Clear();
        _goods.AddRange(goods.Select(DelegationShopItem.Of));
        m_i64RefreshDate = refreshDate;
        m_i16RefreshCount = refreshCount;
        BonusRefresh = bonusRefresh;
        m_initComplete = true;
        Territory.PushBuildingUpdated(0);
    }

    /// <summary>What was bought makes room for something else.</summary>
    public void Update_Purchase(int slot, Fb.TDSHOPITEM? good)
    {
        if (slot >= 0 && slot < _goods.Count) _goods[slot] = DelegationShopItem.Of(good);
        Territory.PushBuildingUpdated(0);
    }

    public DelegationShopItem? GetShopItem(int slot) => _goods.ElementAtOrDefault(slot);
    public bool SellsForHonour => _goods.Exists(good => good?.m_ePriceType == eRESOURCE_TYPE.eHONOR_POINT);

    /// <summary>Below 1 so many changes of goods are free, today's next one included; else it is the n-th that costs gold.</summary>
    public int GetRefreshPayLevel =>
        m_i16RefreshCount - (int)BuffAssistant.GetTotalOnUser_U(TableConstData.Instance.CONST_TDSHOP_FREE_REFRESH_COUNT,
            eBUFF_STAT_KIND.VIP_FREE_REFRESH_MARKET) + 1;
    public int RefreshPrice => BonusRefresh ? 0 : GoldPrice.OfNewGoods(GetRefreshPayLevel);
    public int FreeCount => BonusRefresh ? 1 : Math.Max(0, 1 - GetRefreshPayLevel);

    /// <summary>The goods may be exchanged for nothing; every few hours there is a new chance.</summary>
    public bool CanFreeRefresh =>
        m_initComplete && (FreeCount > 0 || !CheckRefreshDate(TableConstData.Instance.CONST_TDSHOP_REFRESH_PERIOD, m_i64RefreshDate));

    static DateTimeOffset Now => DateTimeOffset.FromUnixTimeSeconds(ServerClock.Utc);

    /// <summary>Whether a time lies in the part of the server's day that is running.</summary>
    public static bool CheckRefreshDate(int period, long refreshDate)
    {
        var (now, last) = (Now, DateTimeOffset.FromUnixTimeSeconds(refreshDate));
        return now.Date == last.Date && now.Hour / Math.Max(1, period) == last.Hour / Math.Max(1, period);
    }

    /// <summary>Until the server's midnight, which brings new goods.</summary>
    public static TimeSpan UntilNewGoods => TimeSpan.FromDays(1) - Now.TimeOfDay;

    public static void SEND_SERVER_TDSHOP_LIST_GET_REQ() => SendBytes(b => b.GS_TDSHOP_LIST_GET_REQ(User.Instance.UID));
}
