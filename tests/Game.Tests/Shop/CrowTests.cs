namespace GaleHarbour.Tests;

public sealed class CrowTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void What_the_Crow_sells_comes_each_day_also_for_the_days_that_were_missed()
    {
        const int Minutes = 2, Purses = 1500;
        _client.Server.State.PatronDay = Minutes;
        _client.EnterPort("ann");
        var ann = _client.Server.State.Players[0];
        ann.Purse.Money = 200;
        RecommendPackageDlg.OpenList();
        _client.Until(() => User.Instance.MonthRewardShop.Items.Count > 0);
        var (offer, had) = (User.Instance.MonthRewardShop.Items[0], ann.Items.GetValueOrDefault(Purses));
        var (days, each) = (offer.Row!.TotalDay, offer.Row.MonthlyRewardItems[0].RewardItems[0].num);

        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<RecommendPackageDlg>()!.Node.AllBelow<GridItem_Event>().First(row =>
            row.Record == offer)
            .GetGameObject("Button_Price")!));
        _client.Tap("Button_Confirm");
        _client.Until(() => ann.Items.GetValueOrDefault(Purses) == had + each);
        _client.Until(() => offer.IsBought);
        Assert.Equal((0, 2), (ann.Purse.Money, ann.Shopping.PatronPoints));
        _client.Until(() => ann.Items[Purses] == had + 2 * each, 70);
        _client.Until(() => ann.Items[Purses] == Inventory.Instance.GetItemNum(Purses));

        _client.Server.Step(days * 60);   // while nobody looks
        _client.Until(() => ann.Shopping.Passes.Count == 0);
        Assert.Equal(had + days * each, ann.Items[Purses]);
        RecommendPackageDlg.OpenList();
        _client.Until(() => !offer.IsBought);   // and can be bought again
    }

    [Fact]
    public void Over_the_gambling_house_the_Crow_offers_one_thing_until_all_are_bought()
    {
        _client.Server.Settle = player =>
        {
            GrownPort.Settle(_client.Server.State, player);
            player.Buildings.Find(house => house.Kind == GameDefine.KIND_BUILD_CASTLE)!.Level = 5;
            player.Buildings.Add(Server.Building.New(_client.Server.State, 14, GameDefine.KIND_BUILD_GAMBLINGHOUSE, 1,
                Server.BuildStatus.Normal));
        };
        _client.EnterPort("ann");
        var crow = User.Instance.MonthRewardShop;
        crow.SendGS_SHOP_MONTHREWARD_LIST_GET_REQ();
        bool Offers() => HeadupDlg.GetBuildingHeadup(GameDefine.KIND_BUILD_GAMBLINGHOUSE) is GambleHeadupDlg sign
            && sign.IsFlag(BuildingHeadupDlg.State.WEEK | BuildingHeadupDlg.State.HALF_MONTH | BuildingHeadupDlg.State.MONTH);
        _client.Until(Offers);
        var first = crow.Advised;
        MonthRewardShop.Changed();
        _client.Run(0.2f);
        Assert.Same(first, crow.Advised);
        foreach (var item in crow.Items) item.IsBought = true;
        MonthRewardShop.Changed();
        _client.Until(() => !Offers());
    }
}
