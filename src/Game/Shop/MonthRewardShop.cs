namespace GaleHarbour;

/// <summary>Rewards by the month.</summary>
public sealed class MonthRewardShop
{
    public void SendGS_SHOP_MONTHREWARD_LIST_GET_REQ() => Pending.Do();
    /// <summary>The bought subscription that ends first.</summary>
    public MonthRewardShopItem? GetExpireSubscription() => Pending.Value<MonthRewardShopItem>();
}
