using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Neighbours who sail against the player's port: the watchtower's alarm, and the ways to meet them.</summary>
public sealed class WatchtowerTests : IDisposable
{
    const int Truce = 3002;

    readonly TestClient _client = new();
    readonly Player _me;

    public WatchtowerTests()
    {
        _client.Server.Settle += player => (player.Items[Truce], player.Troops[1]) = (1, 400);
        _client.EnterPort("ann");
        _me = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    /// <param name="strength">The level that their ships are as strong as.</param>
    March Raiders(int strength)
    {
        var foe = _client.Server.Sea.Nearest(_me.IsleX, _me.IsleY, thing => thing is { IsHarbour: true, Kind: >= 15 })!;
        March march = null!;
        _client.Server.After(0, () => march = _client.Server.Marches.Send(foe, strength, _me, eFIELD_COMMAND_TYPE.BATTLE_USER,
            eFIELD_MOVE_GOTO.GOTO_BATTLE, 150));
        _client.Until(() => Node.FindActive("Button_Alarm") != null);
        return march;
    }

    /// <summary>That of the last battle; other letters may come at any time.</summary>
    string Report => _me.Mails!.Last(mail => mail.Head.Contains("\"IsWin\":")).Head;

    long Bread => _client.In(() => User.Instance.assets.Get(eAsset.Bread));

    [Fact]
    public void Raiders_whom_nobody_meets_leave_a_burning_port_and_a_report_that_tells_the_truth()
    {
        (_me.Bread, _me.Troops) = (100_000, new() { [1] = 10 });
        _me.Ships.ForEach(ship => ship.Crew.Clear());
        Raiders(12);
        _client.Until(() => _me.BurnsUntil > 0, 180);
        _client.Run(1);
        Assert.True(_me.Bread < 100_000);
        Assert.Equal(_me.Bread, Bread);
        Assert.Equal(_me.Troops.GetValueOrDefault(1), _client.In(() => Territory.Instance.GetUnitCount(1, out var left) ? left : 0));
        Assert.Contains("\"IsWin\":false", Report);
        Assert.Null(_client.In(() => Node.FindActive("Button_Alarm")));
    }

    [Fact]
    public void Allies_who_are_asked_come_in_time_and_fight()
    {
        var alliance = _client.Server.Alliances.All.First();
        _client.Server.Alliances.Join(alliance, Person.Of(_me));
        // Or its leader may raise a truce, or the raider join it, and they turn back
        (alliance.Honour, alliance.LeastLevel) = (0, 99);
        (_me.Bread, _me.Troops) = (100_000, new() { [1] = 10 });
        _me.Ships.ForEach(ship => ship.Crew.Clear());
        // Whoever comes for a rally does not guard the port
        foreach (var ally in alliance.Members.Keys.Select(Neighbours.HomeOf).OfType<SeaThing>().Take(3).ToArray())
            _client.Server.After(0, () => _client.Server.Marches.Send(ally, 1, (_me.IsleX, _me.IsleY), _me.Uid,
                eFIELD_COMMAND_TYPE.RALLY, eFIELD_MOVE_GOTO.GOTO_RALLY_POINT, about: 1));
        var raiders = Raiders(5);
        long[] sailed = [.. raiders.Fleet.Ships];
        _client.Tap("Button_Alarm");
        _client.Tap("Button_Help");
        _client.Until(() => _client.Server.Marches.HelpersOf(_me).Count() > 1, 140);
        _client.Until(() => raiders.Fleet.GoesHome, 180);
        Assert.Contains("\"IsWin\":true", Report);
        Assert.Equal(0, _me.BurnsUntil);
        Assert.Empty(raiders.Fleet.Ships);   // what has sunk does not sail home
        _client.Until(() => !_client.Server.Marches.All.Contains(raiders), 300);
        Assert.Empty(_client.Server.Marches.PortOf(Neighbours.HomeOf(raiders.Lord)!).Lord.Ships.Select(ship => ship.Uid).Intersect(sailed));
    }

    /// <summary>The tower's level lets see only that they come, or their ships too, or all.</summary>
    [Theory, InlineData(1, false, false), InlineData(Lookout.SeesShips, true, false), InlineData(Lookout.SeesCrews, true, true)]
    public void A_high_watchtower_makes_out_the_ships_that_come(int level, bool ships, bool crews)
    {
        _me.Buildings.Add(new() { Kind = KIND_BUILD_WATCHTOWER, Level = level });
        Raiders(5);
        _client.Tap("Button_Alarm");
        _client.Tap("Button_Ships");
        _client.Run(1);
        var seen = Node.FindActive("Grid_ShipList")?.AllBelow<GridItem_WatchShip>().ToArray() ?? [];
        Assert.Equal((ships, crews), (seen.Length > 0, seen.Any(row => row.Record.GetUnitCount() > 0)));
        if (!ships) Assert.StartsWith($"From level {Lookout.SeesShips} on", _client.Text("PopUpAlarmDlg"));
    }

    /// <summary>Those of the fifth level would sink a small fleet, but not beat the camp.</summary>
    [Theory, InlineData(2, "Your harbour will hold.", true), InlineData(5, "Your harbour will hold.", true)]
    [InlineData(30, "Too strong for your harbour.", false)]
    public void What_the_alarm_says_of_a_raid_comes_true(int strength, string told, bool holds)
    {
        _me.Buildings.Add(new() { Kind = KIND_BUILD_WATCHTOWER, Level = Lookout.SeesCrews });
        Raiders(strength);
        _client.Tap("Button_Alarm");
        _client.Run(1);
        Assert.Equal(told, _client.Text("Label_Odds").Replace('\n', ' '));
        _client.Until(() => _client.Server.State.Battles.Count > 0, 180);
        _client.Run(1);
        Assert.Contains($"\"IsWin\":{(holds ? "true" : "false")}", Report);
    }

    [Fact]
    public void From_the_port_the_player_looks_at_raiders_and_follows_them()
    {
        var raiders = Raiders(5);
        _client.Tap("Button_Alarm");
        _client.Tap("Button_Coordinate");
        _client.Until(() => GameCameraController.Instance?.FieldFleetCommand?.Fleet.Id == raiders.Fleet.Id);
        var home = Neighbours.HomeOf(raiders.Lord)!;   // defended with what has stayed there
        Assert.Equal(Neighbours.PortOf(home).Lord.Ships.Select(ship => ship.Uid).Except(raiders.Fleet.Ships),
            _client.Server.Sessions[0].At<AttacksDesk>().PortAt(home.X, home.Y)!.Lord.Ships.Select(ship => ship.Uid));
    }

    [Fact]
    public void A_truce_turns_raiders_round()
    {
        var raiders = Raiders(5);
        _client.Tap("Button_Alarm");
        _client.Tap("Button_Truce");
        _client.Tap("Button_Use");
        _client.Until(() => raiders.Fleet.GoesHome);
        _client.Until(() => Node.FindActive("Button_Alarm") == null);
        Assert.Empty(_client.Server.State.Battles);
    }

    [Fact]
    public void Ships_that_are_called_home_are_there_in_time()
    {
        _me.Items[4000] = 5;
        var spot = _client.Server.Sea.Nearest(_me.IsleX, _me.IsleY, thing => thing.What == Occupancy.Resource)!;
        SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
            ShipIDX: FieldOrder.Ten(_me.Ships.Select(ship => ship.Id)), EndX: spot.X, EndY: spot.Y));
        _client.Until(() => _me.Fleets is [{ IsGathering: true }]);
        Raiders(5);
        _client.Tap("Button_Alarm");
        _client.Tap("Button_Recall");
        _client.Until(() => _me.Fleets.Count == 0, 140);
    }

    [Fact]
    public void The_server_puts_right_what_the_client_has_wrong_and_can_send_the_player_away()
    {
        var (server, ship) = (_client.Server.Sessions.Single(), _me.Ships[0]);
        void Put(short what, params long[] values) => server.Send(b => b.GS_WT_USER_MEM_UPDATE_ACK(what, values));
        Put(1, 700, 600, 0, 500, 400);
        Put(2, 1, 33);
        Put(3, ship.Id, 0, 0, 12);
        Put(6, KIND_BUILD_RAMPART, 0, 7);
        _client.Until(() => User.Instance.Gold == 400);
        var mine = User.Instance;
        Assert.Equal((700, 600, 500), (mine.assets.bread, mine.assets.wood, mine.assets.silver));
        Assert.Equal((33, 12, 7), (Territory.Instance.GetUnitData(1)!.i32Cnt, mine.Ships.GetShipFromShipID(ship.Id)!.baseCurDurability,
            Territory.Instance.GetBuildInfo(KIND_BUILD_RAMPART)!.durability));

        server.Send(b => b.GS_WT_USER_KICK_ACK());
        _client.Until(() => UIFormManager.Instance.FindUIForm<ImportantMessageBoxDlg>() is { Visible: true });
        _client.Run(15);   // longer than a lost connection takes to come back
        Assert.False(NetFB.Instance!.isConnected);
    }
}
