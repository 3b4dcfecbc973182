namespace GaleHarbour;

/// <summary>One monthly reward, or a subscription.</summary>
public sealed class MonthRewardShopItem
{
    /// <summary>In seconds of UTC.</summary>
    public long EndTime;
}
