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
}
