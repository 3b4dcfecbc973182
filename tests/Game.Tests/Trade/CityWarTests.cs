using GaleHarbour.Server;
using static GaleHarbour.GameDefine.eTRADECITY_OCCUPATION;

namespace GaleHarbour.Tests;

/// <summary>Alliances fight for the cities, and the winner takes a toll.</summary>
public sealed class CityWarTests : IDisposable
{
    const int Saltmere = 2;

    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Wars_that_begin_together_are_told_as_one_and_not_over_a_battle()
    {
        _client.EnterPort("admiral");
        var (server, me) = (_client.Server, _client.Server.State.Players[0]);
        var mine = server.Alliances.All.First();
        server.Alliances.Join(mine, Person.Of(me));
        _client.Until(() => User.Instance.HasGuild());
        var fought = server.Battles.Fight(Practice.Of(3, false, 5).Attackers, Practice.Of(3, false, 6).Defenders);
        SendBytes(b => b.GS_BATTLE_DATA_GET_REQ(BattleID: fought.Sides.Id));
        _client.Until(() => GameMain.IsReplayBattleStage);
        foreach (var city in server.Cities.All.Take(5))
        {
            city.Holder = mine.Id;
            city.Stage = eTRADECITY_OCCUPATION_BATTLE_WAIT;
            city.Since = 0;
        }
        _client.Run(3);
        Assert.Null(Node.FindActive("Label_Description"));
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        _client.Until(() => Node.FindActive("Label_Description") != null);
        Assert.Contains("and 3 more", _client.Text("Label_Description"));
    }

    [Fact]
    public void An_alliance_that_has_held_its_city_celebrates_too()
    {
        _client.EnterPort("ann");
        var server = _client.Server;
        var mine = server.Alliances.All.First();
        server.Alliances.Join(mine, Person.Of(server.State.Players[0]));
        _client.Until(() => User.Instance.HasGuild());
        SendBytes(b => b.GS_TRADECITY_GET_REQ());
        _client.Until(() => User.Instance.Trade.GetTradeCity(Saltmere) != null);
        var city = server.Cities.Find(Saltmere)!;
        city.Holder = mine.Id;
        city.Stage = eTRADECITY_OCCUPATION_BATTLE_ACTION;
        city.Since = LocalServer.Now;
        city.NextFight = long.MaxValue;
        server.Step(Cities.Length(city.Stage) + 1);
        _client.Until(() => UIFormManager.Instance.isShow<PopupOccupyCityWinnerDlg>());
    }

    [Fact]
    public void The_books_of_a_city_show_the_last_days_also_when_no_player_has_traded_there()
    {
        _client.EnterPort("ann");
        var (server, city) = (_client.Server, _client.Server.Cities.Find(Saltmere)!);
        city.Holder = server.Alliances.All.First().Id;
        foreach (var day in city.Days) day.Day -= 30;
        TradeCityManageDlg.OpenFor(Saltmere);
        _client.Until(() => UIFormManager.Instance.isShow<TradeCityManageDlg>());
        Assert.Equal(("26 Dec", "01 Jan"), (_client.Text("Label_Day1"), _client.Text("Label_Day7")));
    }

    [Fact]
    public void Who_holds_cities_can_fight_for_the_next()
    {
        _client.EnterPort("ann");
        var server = _client.Server;
        var mine = server.Alliances.All.First();
        foreach (var city in server.Cities.All) city.Holder = city.Kind == Saltmere ? 0 : mine.Id;
        server.Alliances.Join(mine, Person.Of(server.State.Players[0]));
        _client.Until(() => User.Instance.HasGuild());
        SendBytes(b => b.GS_TRADECITY_GET_REQ());
        _client.Until(() => GuildManager.Instance.GetGuild().GetOccupationCityNum() > 2);
        Traders.Attack(Saltmere);
        _client.Until(() => UIFormManager.Instance.isShow<UnitOrganizationDlg2>());
    }

    /// <summary>Its favour is more of what the port yields, which client and server must reckon alike.</summary>
    [Fact]
    public void The_free_city_stands_by_whoever_holds_it_also_after_a_sign_in()
    {
        var server = _client.Server;
        server.Settle = player =>
        {
            GrownPort.Settle(server.State, player);
            var mine = server.Alliances.All.First();
            foreach (var city in server.Cities.All) city.Holder = city.Kind == GameDefine.BRACKHAVEN_PORT ? mine.Id : 0;
            server.Alliances.Join(mine, Person.Of(player));
        };
        _client.EnterPort("ann");
        _client.Until(() => GuildManager.Instance.GetGuild().CheckAppliedCityBuff(GameDefine.BRACKHAVEN_PORT));
    }

    /// <summary>Between them people talk.</summary>
    [Fact]
    public void Of_a_city_that_is_stormed_again_and_again_the_chat_keeps_only_the_last_news()
    {
        _client.EnterPort("ann");
        var (server, city) = (_client.Server, _client.Server.Cities.Find(Saltmere)!);
        var by = server.Alliances.All.First(alliance => alliance.Id != city.Inside);
        var leader = server.Alliances.LeaderOf(by)!;
        server.Alliances.Join(server.Alliances.Find(city.Inside)!, Person.Of(server.State.Players[0]));
        List<int> told = [];
        FlatBufferReceiver.Add<Fb.GS_TRADECITY_STATENOTICE_ALARM_ACK>(news => told.Add(news.State));
        for (var i = 0; i < 3; i++)
            server.After(0, () => server.Cities.Storm(city, by, leader, [new(leader.Id, new(), null, null) { Lord = Rivals.LordOf(leader, 1) }]));
        server.Step(1);
        var last = Assert.Single(server.Chat.Lines(GaleHarbour.Server.Chat.All), line => line.From == Saltmere);
        Assert.NotEmpty(last.Alliance);   // whose war it is
        _client.Until(() => told.Count == 3);
        Assert.Equal([3, 4, 4], told);   // who is in it hears that his alliance has held out, and held out again
    }

    [Theory]
    [InlineData(TradeDesk.AtAnchor, R_OK, VoyageResult.BoundThere), InlineData(CitiesDesk.InCity, VoyageResult.BoundThere, R_OK)]
    public void Traders_and_ships_of_war_keep_each_other_from_no_city(byte move, int fight, int trade)
    {
        _client.EnterPort("ann");
        var (server, me) = (_client.Server, _client.Server.State.Players[0]);
        server.Alliances.Join(server.Alliances.All.First(), Person.Of(me));
        var (city, quay) = (server.Cities.Find(Saltmere)!, server.Cities.PlaceOf(Saltmere)!);
        (city.Stage, city.Since, city.NextFight, city.Holder) = (eTRADECITY_OCCUPATION_BATTLE_ACTION, LocalServer.Now, long.MaxValue, 0);
        me.Fleets.Add(new() { Id = server.State.NextId(), Command = eFIELD_COMMAND_TYPE.TRADE_CITY, City = Saltmere, Move = move,
            ToX = quay.X, ToY = quay.Y, End = long.MaxValue });
        Assert.Equal((fight, trade), (Sail(0, eFIELD_MOVE_GOTO.GOTO_BATTLE), Sail(1, eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_)));

        int Sail(int ship, eFIELD_MOVE_GOTO way)
        {
            int? answer = null;
            FlatBufferReceiver.Add<Fb.GS_FIELD_COMMAND_ACK>(ack => answer ??= ack.Result);
            SendBytes(b => b.GS_FIELD_COMMAND_TRADE_REQ(CityKind: Saltmere, MoveType: (sbyte)way, ShipID: [me.Ships[ship].Id]));
            _client.Until(() => answer != null);
            return answer!.Value;
        }
    }

    [Fact]
    public void Who_comes_to_help_allies_in_a_harbour_fights_beside_them()
    {
        _client.EnterPort("ann");
        var (server, me, city) = (_client.Server, _client.Server.State.Players[0], _client.Server.Cities.Find(Saltmere)!);
        server.Alliances.Join(server.Alliances.Find(city.Inside)!, Person.Of(me));
        (city.Stage, city.Since, city.NextFight) = (eTRADECITY_OCCUPATION_BATTLE_ACTION, LocalServer.Now, long.MaxValue);
        me.Fleets.Add(new() { Id = server.State.NextId(), Command = eFIELD_COMMAND_TYPE.TRADE_CITY, City = Saltmere,
            Ships = [me.Ships[0].Id], Move = CitiesDesk.InCity, End = long.MaxValue });
        var (by, strong) = (server.Alliances.All.First(alliance => alliance.Id != city.Inside), 8);
        var leader = server.Alliances.LeaderOf(by)!;
        server.After(0, () => server.Cities.Storm(city, by, leader, [new(leader.Id, new(), null, null) { Lord = Rivals.LordOf(leader, strong) }]));
        server.Step(1);
        Assert.Equal(1, city.HeldOut);
        Assert.Equal(CitiesDesk.InCity, me.Fleets[0].Move);
    }

    [Fact]
    public void Who_is_given_up_takes_no_city()
    {
        _client.EnterPort("ann");
        var (server, me) = (_client.Server, _client.Server.State.Players[0]);
        var mine = server.Alliances.All.First();
        server.Alliances.Join(mine, Person.Of(me));
        var city = server.Cities.All.First(city => city.Holder != mine.Id);
        (city.Stage, city.Since, city.NextFight) = (eTRADECITY_OCCUPATION_BATTLE_ACTION, LocalServer.Now, long.MaxValue);
        (city.Challenger, city.Captain) = (mine.Id, me.Uid);
        me.Fleets.Add(new() { Id = server.State.NextId(), Command = eFIELD_COMMAND_TYPE.TRADE_CITY, City = city.Kind,
            Move = CitiesDesk.InCity, End = long.MaxValue });
        server.Step(1);
        Assert.Equal((mine.Id, me.Uid), (city.Challenger, city.Captain));
        server.After(0, () => server.GiveUp(me));
        server.Step(2);
        Assert.Equal((0, 0), (city.Challenger, city.Captain));
    }

    [Fact]
    public void Who_lies_in_the_harbour_when_the_war_ends_holds_the_city()
    {
        _client.Server.Settle += player =>
        {
            foreach (var ship in player.Ships)
            {
                ship.Kind = 12;
                ship.Durability = 20_000;
                ship.Crew = new() { [12] = 900 };
            }
        };
        _client.EnterPort("ann");
        var (server, me) = (_client.Server, _client.Server.State.Players[0]);
        var mine = new Alliance { Id = server.State.NextId(), Name = "The Gulls", Tag = "GULL",
            Members = { [me.Uid] = new() { Rank = Alliances.Leader } } };
        _ = server.Alliances.All;
        server.State.Alliances.Add(mine);
        var city = server.Cities.Find(Saltmere)!;
        city.Stage = eTRADECITY_OCCUPATION_BATTLE_ACTION;
        city.Since = LocalServer.Now;
        city.NextFight = long.MaxValue;
        User.Instance.GUILDID = mine.Id;

        _client.Tap("Button_Convert");
        _client.Until(() => FieldStage._InitComplete && User.Instance.Trade.GetTradeCity(Saltmere) is { IsAtWar: true });
        TradeRunTests.Look(_client, Saltmere);
        _client.Tap(MainFieldSelectDlg.Components.Button_Menu2.ToString());   // attack
        _client.Tap("Button_Best");
        _client.Tap("Button_Sailing");
        _client.Until(() => me.Fleets.Count == 1);
        var left = city.Since + Cities.Length(city.Stage) - LocalServer.Now;
        server.Step(me.Fleets[0].Journey + 10);
        _client.Until(() => User.Instance.Trade.GetTradeCity(Saltmere)!.OccupationTryGuildNickName == "GULL");

        server.Step(left - me.Fleets[0].Journey - 10);
        _client.Until(() => User.Instance.Trade.GetTradeCity(Saltmere) is { IsOurs: true, IsAtWar: false });
        Assert.True(me.Fleets[0].GoesHome);
        _client.Until(() => UIFormManager.Instance.isShow<PopupOccupyCityWinnerDlg>());
        _client.Run(1);
        _client.Tap("Button_Confirm");
        _client.Run(1);

        // Each trade brings its holder a share from now on.
        _client.In(() => { TexRateDlg.OpenFor(Saltmere, 0, _ => { }); return 0; });
        for (var i = 0; i < 5; i++) _client.Tap("Button_Plus");
        _client.In(() =>
        {
            var input = Node.FindActive("Input_TexRate")!.Get<TextInput>()!;
            input.Value = "a lot";   // is no number, so it stays at five
            input.Submit();
            return 0;
        });
        _client.Tap("Button_Confirm");
        _client.Until(() => city.Toll == 5);
        _client.Until(() => User.Instance.Trade.GetTradeCity(Saltmere)!.Log.Any(what => what.After == 5));
        var before = mine.Tax;
        server.Cities.Book(Saltmere, count: 10, price: 100);
        Assert.Equal(before + 50, mine.Tax);
        city.Days[^1].Day--;
        server.Cities.LastDays(city);   // others trade there on each day
        Assert.True(mine.Tax > before + 50);
    }
}
