using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public sealed class PatronTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Who_buys_becomes_a_patron_with_privileges_and_a_present_each_day()
    {
        const int Minutes = 2;
        _client.Server.State.PatronDay = Minutes;
        _client.EnterPort("ann");
        var (ann, vip, free) = (_client.Server.State.Players[0], User.Instance.vipInfo, Territory.Instance.GetBuildUpgradeFreeTimeSec());
        Assert.Equal((0, false), (vip.Level, vip.HasPresent));

        ann.Purse.Money = 1000;
        ann.Shopping.PresentAt = LocalServer.Now - 5 * 60;   // she has looked at the presents before
        User.Instance.PackageShop.Go(new(Shelf.Gold));
        _client.Until(() => User.Instance.GoldShop.Offers.Count > 0);
        User.Instance.GoldShop.SendGS_SHOP_GOLD_PURCHASE_REQ(User.Instance.GoldShop.Offers[0]);
        _client.Until(() => vip is { Level: 1, HasPresent: true });
        Assert.Equal(1, vip.GetVipToday());
        User.Instance.GoldShop.SendGS_SHOP_GOLD_PURCHASE_REQ(User.Instance.GoldShop.Offers[3]);
        _client.Until(() => vip.Level == 2);
        Assert.Equal(free + 120, Territory.Instance.GetBuildUpgradeFreeTimeSec());   // two minutes more, for client and server
        UIFormManager.Instance.CloseUIForm<StoreGoldDlg>();
        _client.Tap("Button_Confirm");   // the ceremony

        var purses = (int)ann.Items.GetValueOrDefault(1500);
        UIFormManager.Instance.OpenUIForm<VIPBonusDlg2>();
        for (var day = 1; day <= 2; day++)
        {
            _client.Until(() => vip.HasPresent, 70);
            _client.Run(1);
            var cell = _client.In(() => UIFormManager.Instance.FindUIForm<VIPBonusDlg2>()!.Node.AllBelow<GridItem_DayItem>().First(cell =>
                cell.Record.IsReady));
            _client.Tap(cell.Node);
            _client.Until(() => !vip.HasPresent);
            Assert.Equal((day, purses + 2 * day), (vip.attendedDays.Count, (int)ann.Items[1500]));
        }
    }

    [Fact]
    public void After_thirty_presents_the_next_one_is_there_at_midnight()
    {
        _client.EnterPort("ann");
        var (shopping, vip) = (_client.Server.State.Players[0].Shopping, User.Instance.vipInfo);
        (shopping.PatronPoints, shopping.PresentAt) = (100, LocalServer.Now);
        shopping.Presents.AddRange(Enumerable.Range(1, PatronDays.Days).Select(day => (byte)day));
        _client.Server.Sessions[0].At<PatronsDesk>().SendPatron();
        _client.Until(() => vip.attendedDays.Count == PatronDays.Days);
        Assert.False(vip.HasPresent);
        _client.Server.Step(24 * 60 * 60);
        _client.Until(() => vip.HasPresent);
    }
}
