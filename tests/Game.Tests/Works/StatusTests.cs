using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The list of all that goes on.</summary>
public sealed class StatusTests : IDisposable
{
    readonly TestClient _client = new();
    readonly Player _me;

    public StatusTests()
    {
        _client.Server.Settle += player => player.Buildings.Add(new()
            { Id = 9003, Plate = 9, Kind = GameDefine.KIND_BUILD_WATCHTOWER, Level = 2 });
        _client.EnterPort("ann");
        _me = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_fleet_under_way_is_listed_with_what_it_sails_to()
    {
        var monster = _client.Server.Sea.Nearest(_me.IsleX, _me.IsleY, thing => thing is { What: Occupancy.Monster, Level: 1 })!;
        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X, monster.Y).Send(_me.Ships[0].Id);
        SendBytes(b => b.GS_FIELD_COMMAND_TRADE_REQ(CityKind: 1, MoveType: (sbyte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_,
            ShipID: [_me.Ships[1].Id]));
        _client.Run(0.5f);
        _client.Tap("Button_Work");
        _client.Tap("Tap_Button_Work");
        _client.Run(1);
        string[] titles = [.. Node.FindActive("StatusDlg")!.AllBelow<WorkStatusRow>().Select(row => row.Record.Title)];
        Assert.Contains(titles, title => title.EndsWith(Texts.Text(TableMonsterInfo.Instance.Get(monster.Kind)!.MonsterName)));
        Assert.Contains("Under sail: Port Amaranth", titles);
    }

    [Fact]
    public void The_work_on_a_ship_that_has_sailed_leads_to_her_fleet()
    {
        var monster = _client.Server.Sea.Nearest(_me.IsleX, _me.IsleY, thing => thing is { What: Occupancy.Monster, Level: 1 })!;
        var ship = _me.Ships[0].Id;
        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X, monster.Y).Send(ship);
        _client.Run(0.5f);
        WorkStatus.Of(new WORK_INFO { COMMANDTYPE = (byte)eCOMMAND_TYPE.SHIP_UPGRADE, TARGET_IDX = ship, SHIP_ID = ship })!.Go();
        _client.Until(() => GameMain.IsFieldStage);
    }

    [Fact]
    public void A_fleet_that_lies_before_a_city_is_reached_by_the_menu_of_that_city()
    {
        SendBytes(b => b.GS_FIELD_COMMAND_TRADE_REQ(CityKind: 1, MoveType: (sbyte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_,
            ShipID: [_me.Ships[1].Id]));
        _client.Until(() => Traders.At(1) != null, 200);
        WorkStatus.Of(Traders.At(1)!).Go();
        _client.Until(() => Node.FindActive(nameof(MainFieldSelectDlg)) != null);
        _client.Run(0.5f);
        Assert.Equal("Port Amaranth", _client.Text("Label_Name"));
        _client.In(() => User.Instance.ForceMoveFieldStage(new(100, 0, 100)));
        _client.Run(1);
        Assert.Null(Node.FindActive(nameof(MainFieldSelectDlg)));
    }

    [Fact]
    public void Who_sails_against_the_player_comes_first_and_goes_when_he_is_there()
    {
        var foe = _client.Server.Sea.Nearest(_me.IsleX, _me.IsleY, thing => thing is { IsHarbour: true, Kind: >= 15 })!;
        var server = _client.Server;
        server.After(0, () => server.Marches.Send(foe, 5, _me, eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE, 20));
        _client.Run(1);
        Assert.True(_client.In(UIFormManager.Instance.IsStandBy));   // he takes minutes; what has been won meanwhile is told at once
        _client.Tap("Button_Work");
        _client.Run(1);
        Assert.Equal("Sailing against you", _client.Text("Label_Conditon"));
        _client.Until(() => Node.FindActive("Label_Conditon") == null, 200);
    }

    [Fact]
    public void A_lookout_who_was_granted_more_searches_is_not_done_for_the_day()
    {
        (long, long)? Searches() => _client.In(() => DailyActivity.All.First(row => row.Icon == "spyglass").Count);
        var server = _client.Server.Sessions[0];
        server.Send(b => b.GS_WATCHTOWER_EXTRA_SET_NFY(0, SearchCount: 3, FreeCount: 3));
        _client.Run(0.5f);
        Assert.Equal((3, 3), Searches());
        server.Send(b => b.GS_WATCHTOWER_EXTRA_SET_NFY(0, SearchCount: 3, FreeCount: 3, ExtraCount: 2));
        _client.Run(0.5f);
        Assert.Equal((3, 5), Searches());
    }

    [Fact]
    public void The_hunts_of_the_day_lead_to_a_monster_that_his_ships_can_beat()
    {
        User.Instance.KillMonsterLevel = 40;   // with allies
        var level = _client.In(() => PreyIndicator.Level(eMONSTER_CATEGORY.MONSTER_MONSTER));
        var prey = TableMonsterInfo.Instance.Get(level)!;
        var odds = _client.In(() => BattleForecast.Of(OwnShips.ForBattle(UnitOrganizationDlg2.BestFleet()), prey));
        Assert.True(odds > BattleForecast.Odds.Even, $"level {level}: {odds}");
    }
}
