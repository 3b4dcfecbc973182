namespace GaleHarbour;

/// <summary>Something that the Crow brings every day for some days.</summary>
public sealed class MonthRewardShopItem
{
    public int ShopKind, RewardCheck;
    /// <summary>In seconds of UTC; days end at midnight.</summary>
    public long StartTime, EndTime;
    public bool IsBought, IsSubscription;
    /// <summary>The days that were brought already.</summary>
    public List<int> SaveMonthRewardDays = [];
    public string ImagePath = "";
    public Texture? Picture;

    public NrMonthlyBonusInfo? Row => TableMonthlyBonusInfo.Instance.GetByKind(ShopKind);
    public long Left => IsBought ? ServerClock.UtcLeft(EndTime) : 0;

    /// <summary>What he brings on a day, for this harbour.</summary>
    public static List<Item> GiftsOf(MonthlyRewardItem? day) => [.. (day?.RewardItems ?? [])
        .Select(gift => GrownGift.At(Territory.Instance.GetCastleLevel(), gift.kind, (int)gift.num)).Select(gift => new Item(gift.Kind, gift.Count))];

    public void Set(Fb.MONTH_REWARD_INFO offer)
    {
        ShopKind = offer.ShopKind;
        StartTime = offer.StartTime;
        EndTime = offer.EndTime;
        RewardCheck = offer.RewardCheck;
        (IsBought, IsSubscription) = (offer.PurchaseCheck == 1, offer.IsSubscription);
        SaveMonthRewardDays = [.. offer.RewardDay];
        ImagePath = offer.IconImage == "" || offer.ImageURL == "" ? "" : $"{offer.ImageURL}{offer.IconImage}.jpg";
    }
}
