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

    [Fact]
    public void Who_has_helped_his_alliance_buys_for_honour()
    {
        using var client = new TestClient();
        var ware = TableDelegationShopInfo.Instance.GetAll().Values.First(row => row.tokenKind == (int)GameDefine.eRESOURCE_TYPE.eHONOR_POINT);
        client.Server.Settle += lord => lord.Honour = 2 * ware.tokenFluctuation[0] - 1;
        client.EnterPort("ann");
        var (ann, honour) = (client.Server.State.Players[0], User.Instance.HonorPoint);
        for (var i = 0; i < 2; i++) ann.Market.Goods[i] = new() { Row = ware.shopItemKind };
        UIFormManager.Instance.OpenUIForm<Delegation2Dlg>();
        client.Run(1);
        Assert.Equal($"{honour:N0}", client.Text("Honor_Point"));
        client.Tap("Button_Blue_01");
        client.Until(() => ann.Items.GetValueOrDefault(ware.itemKind) > 0, 3);
        client.Run(0.5f);
        var left = honour - ware.tokenFluctuation[0];
        Assert.Equal((left, left, $"{left:N0}"), (ann.Honour, User.Instance.HonorPoint, client.Text("Honor_Point")));

        SendBytes(b => b.GS_TDSHOP_PURCHASE_REQ(ware.shopItemKind, 1));   // the second is too dear by now
        client.Run(0.5f);
        Assert.Equal(left, ann.Honour);
    }
}
