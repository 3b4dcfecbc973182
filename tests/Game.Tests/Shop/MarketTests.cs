namespace GaleHarbour.Tests;

/// <summary>The merchants from overseas.</summary>
public class MarketTests
{
    [Fact]
    public void Goods_are_bought_for_their_price_and_exchanged_for_nothing_a_few_times_a_day()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (market, ann) = (DelegationShop.Instance, client.Server.State.Players[0]);
        ann.Silver = 9000;
        client.Server.Sessions.Single().Send(b => b.GS_ASSET_UPDATE_NFY(ann.Bread, ann.Wood, 0, ann.Silver, ann.Gold));
        UIFormManager.Instance.OpenUIForm<Delegation2Dlg>();
        client.Run(1);

        var good = market.GetShopItem(0)!;
        long Held(GameDefine.eRESOURCE_TYPE type) => User.Instance.GetResource(type);
        var (before, had, sold) = (Held(good.m_ePriceType), Inventory.Instance.GetItemKindNum(good.m_i32ItemID), ann.Market.Goods[0]);
        client.Tap("Button_Blue_01");
        client.Until(() => !ReferenceEquals(ann.Market.Goods[0], sold), 3);
        client.Run(0.5f);
        Assert.Equal(before - good.m_i64PriceAmount, Held(good.m_ePriceType));
        Assert.Equal(had + good.m_i32ItemCount, Inventory.Instance.GetItemKindNum(good.m_i32ItemID));

        var (free, gold) = (market.FreeCount, User.Instance.Gold);
        Assert.True(free > 0);
        for (var i = 0; i < free; i++)
        {
            client.Tap("Button_Renewal_01");
            client.Run(1);
        }
        Assert.Equal(gold, User.Instance.Gold);
        client.Tap("Button_Renewal_02");
        client.Run(1);
        Assert.Equal(gold, User.Instance.Gold);   // nobody goes on for gold by himself
        client.Tap("Button_Confirm_2");
        client.Run(1);
        Assert.Equal(gold - 5, User.Instance.Gold);
    }
}
