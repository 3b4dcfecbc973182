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
        _client.Server.Settle += player => player.Items[Truce] = 1;
        _client.EnterPort("ann");
        _me = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    /// <param name="strength">The level that their ships are as strong as.</param>
    March Raiders(int strength)
    {
        var foe = _client.Server.Sea.Nearest(_me.IsleX, _me.IsleY, thing => thing is { What: Occupancy.Isle, Kind: >= 15 })!;
        March march = null!;
        _client.Server.After(0, () => march = _client.Server.Marches.Send(foe, strength, _me, eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE, 150));
        _client.Until(() => Node.FindActive("Button_Alarm") != null);
        return march;
    }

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
        Assert.Contains("\"IsWin\":false", _me.Mails!.Last().Head);
        Assert.Null(_client.In(() => Node.FindActive("Button_Alarm")));
    }

    [Fact]
    public void Allies_who_are_asked_come_in_time_and_fight()
    {
        var alliance = _client.Server.Alliances.All.First();
        _client.Server.Alliances.Join(alliance, Person.Of(_me));
        (_me.Bread, _me.Troops) = (100_000, new() { [1] = 10 });
        _me.Ships.ForEach(ship => ship.Crew.Clear());
        var raiders = Raiders(5);
        _client.Tap("Button_Alarm");
        _client.Tap("Button_Help");
        _client.Until(() => _client.Server.Marches.HelpersOf(_me).Count() > 1, 140);
        _client.Until(() => raiders.Fleet.GoesHome, 180);
        Assert.Contains("\"IsWin\":true", _me.Mails!.Last().Head);
        Assert.Equal(0, _me.BurnsUntil);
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
}
