using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Fleets trade with the cities, by taps.</summary>
public sealed class TradeRunTests : IDisposable
{
    const int Amaranth = 1, Vessany = 3, Harrow = 4, Ale = 502, Tin = 506, Silver = 5000;

    readonly TestClient _client = new();

    public TradeRunTests()
    {
        _client.EnterSea("ann");
        Me.Silver = Silver;
    }

    public void Dispose() => _client.Dispose();

    Player Me => _client.Server.State.Players[0];

    static FieldFixture? Port(int city) =>
        FieldMapManager.Get(FieldType.PVP)!.Node.AllBelow<FieldFixture>().FirstOrDefault(port => port.portId == city);

    /// <summary>Takes the first thing that a city's menu offers.</summary>
    void Visit(int city)
    {
        Look(_client, city);
        Tap<MainFieldSelectDlg>(MainFieldSelectDlg.Components.Button_Menu1);
    }

    /// <summary>Looks for a city and taps it.</summary>
    internal static void Look(TestClient client, int city)
    {
        User.Instance.ForceMoveFieldStage(FieldType.PVP, FieldMapManager.GetTradePortCamPosition(city));
        client.Until(() => Port(city) != null);
        client.Run(1);
        client.Tap(Port(city)!.Middle);
        client.Run(1);
    }

    void SetSail()
    {
        _client.Tap("Button_Best");
        _client.Tap("Button_Sailing");
        _client.Until(() => Me.Fleets.Count > 0);
        _client.Server.Step(600);
        _client.Until(() => Traders.At(Me.Fleets[0].City) != null);
    }

    void SailHome()
    {
        Tap<TradeCityDlg>(TradeCityDlg.Components.Button_Return);
        _client.Run(1);
        _client.Tap("Button_ReturntoPort");
        _client.Tap("Button_Yes");
        _client.Until(() => Me.Fleets[0].GoesHome);
        _client.Server.Step(600);
        _client.Until(() => Fleets.Listed.Count == 0);
        _client.Run(1);
    }

    /// <summary>Market and city lie one upon the other, with buttons of the same names.</summary>
    void Tap<TForm>(Enum button) where TForm : UIForm
    {
        _client.Run(0.5f);
        _client.Tap(UIFormManager.Instance.FindUIForm<TForm>()!.GetGameObject(button)!);
    }

    [Fact]
    public void Ships_with_which_a_neighbour_trades_do_not_lie_in_his_port()
    {
        var server = _client.Server;
        server.After(0, server.Merchants.Begin);
        server.Step(1);
        _client.In(() =>
        {
            var (home, trading) = SeaLife.All.Where(thing => thing.IsHarbour)
                .Select(home => (home, server.Merchants.ShipsOf(home.Id).ToArray())).First(each => each.Item2.Length > 0);
            Assert.Empty(server.Marches.PortOf(home).Lord.Ships.Select(ship => ship.Uid).Intersect(trading));
            Assert.NotEmpty(Neighbours.PortOf(home).Lord.Ships.Select(ship => ship.Uid).Intersect(trading));
            // Somebody is left for the smallest errand
            Assert.NotEmpty(server.Marches.Send(home, 1, (home.X + 5, home.Y), 0, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
                eFIELD_MOVE_GOTO.GOTO_RESOURCE).Fleet.Ships);
        });
    }

    [Fact]
    public void Whoever_compares_prices_earns_and_whoever_does_not_loses()
    {
        Visit(Amaranth);
        SetSail();
        Visit(Amaranth);
        _client.Tap("Button_Buy");
        _client.Until(() => User.Instance.Trade.Quotes.GetQuotesTradingCityInfo(Amaranth)?.GetQuotesTradeItem(Ale) != null);
        Take(Ale, 4);
        Take(Tin, 3);
        Tap<TradeCityDlg>(TradeCityDlg.Components.Button_Sell);
        _client.Until(() => Me.Fleets[0].Goods.Count == 2);
        var cost = Me.Fleets[0].Goods.ToDictionary(parcel => parcel.Kind, parcel => parcel.Count * parcel.Price);
        SailHome();
        Assert.Equal((Silver - cost.Values.Sum(), 2), (User.Instance.Silver, User.Instance.Trade.ListWareHouseTradeItem.Count));

        // Old Harrow lacks ale, Vessany makes tin itself.
        foreach (var (city, good, pays) in new[] { (Harrow, Ale, true), (Vessany, Tin, false) })
        {
            var before = Me.Silver;
            Visit(city);
            _client.Tap("Button_Save");
            SetSail();
            Assert.Equal([good], Me.Fleets[0].Goods.Select(parcel => parcel.Kind));
            _client.Run(1);
            Assert.Equal(pays, LessonBegins());
            Visit(city);
            _client.Tap("Button_Sell");
            _client.Tap("Button_Allselect");
            Tap<TradeCityDlg>(TradeCityDlg.Components.Button_Sell);
            _client.Until(() => Me.Fleets[0].Goods.Count == 0);
            Assert.Equal(before, Me.Silver);   // it comes home with the fleet
            SailHome();
            Assert.Equal(pays, User.Instance.Silver - before > cost[good]);
        }
    }

    [Fact]
    public void A_city_is_not_said_to_pay_more_than_one_has_just_paid_there()
    {
        Visit(Amaranth);
        SetSail();
        Visit(Amaranth);
        _client.Until(() => User.Instance.Trade.GetTradeItemInfos(Amaranth) is { Count: > 0 });
        var price = TradeRoute.In(Amaranth).Paid(User.Instance.Trade.GetTradeItemInfos(Amaranth)!.Find(good =>
            good.ItemKind == Ale)!.CurPricePerUnit);
        SendBytes(b => b.GS_TRADE_ITEM_BUY_REQ(Me.Fleets[0].Id, Amaranth, [Ale], [20], [price]));
        _client.Until(() => Me.Fleets[0].Goods.Count == 1);
        WareHouseCityInfoDlg2.OpenList();
        _client.Run(1);
        _client.Until(() => User.Instance.Trade.Quotes.GetQuotesTradingCityInfo(Amaranth)?.GetQuotesTradeItem(Ale) is { CurPricePerUnit: > 0 });
        Assert.True(TradeRoute.SellPriceOf(User.Instance.Trade.Quotes.GetQuotesTradingCityInfo(Amaranth)!.GetQuotesTradeItem(Ale)!) < price);
    }

    /// <summary>Whether the player is shown how to sell where his fleet lies.</summary>
    static bool LessonBegins() => !TutorialContent.Make(55)!.CancelChecker.Exists(holds => holds());

    static TradeCityGridItem? Row(int good) => UIFormManager.Instance.FindUIForm<TradeCityDlg>()?.Node.AllBelow<TradeCityGridItem>()
        .FirstOrDefault(row => row.Node.On && row.Record.Kind == good);

    void Take(int good, int count)
    {
        _client.Until(() => Row(good) != null);
        _client.Run(0.5f);
        for (; count > 0; count--) _client.Tap(Row(good)!.GetGameObject(TradeCityGridItem.Components.Button_Plus)!);
    }

    [Fact]
    public void The_slider_of_a_good_ends_where_the_warehouse_is_full()
    {
        const int Left = 10;
        Visit(Amaranth);
        SetSail();
        Me.Warehouse.Add(new() { Id = 1, Kind = Ale,
            Count = (int)(User.Instance.GetWareHouseMaxAmount() / TableTradeItemInfo.Instance.Get(Ale)!.Volume) - Left });
        SendBytes<Fb.GS_WAREHOUSE_ITEM_GET_REQ>();
        Visit(Amaranth);
        _client.Tap("Button_Buy");
        _client.Until(() => Row(Ale) != null);
        Row(Ale)!.GetGameObject(TradeCityGridItem.Components.Slider_Quantity)!.Get<Engine.Slider>()!.Value = 1;
        _client.Run(0.5f);
        Tap<TradeCityDlg>(TradeCityDlg.Components.Button_Sell);
        _client.Until(() => Me.Fleets[0].Goods is [{ Count: Left }]);
    }
}
