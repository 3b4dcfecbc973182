using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The page on which a fleet is put together: its advice, and what it says beforehand.</summary>
public sealed class FleetChoiceTests : IDisposable
{
    readonly TestClient _client = new();

    Player Ann => _client.Server.State.Players[0];

    public void Dispose() => _client.Dispose();

    UnitOrganizationDlg2 ChooseFor(SeaThing there)
    {
        User.Instance.ForceMoveFieldStage(FieldType.PVP, new(there.X, 0, there.Y));
        _client.Until(() => FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(there.X, there.Y) != null);
        FieldObject.CurFieldObject = FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(there.X, there.Y);
        return UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>()!;
    }

    SeaThing Nearest(Func<SeaThing, bool> which) => _client.Server.Sea.Nearest(Ann.IsleX, Ann.IsleY, which)!;

    [Fact]
    public void From_a_rich_place_comes_home_what_was_told()
    {
        _client.EnterPort("ann");
        ChooseFor(Nearest(thing => thing.Level == 1 && Server.Sea.BonusOf(thing, LocalServer.Now) > 0 && _client.Server.Gatherer(thing) == null));
        _client.Tap("Button_Best");
        var told = _client.Text("Label_Odds");
        _client.Tap("Button_Sailing");
        _client.Until(() => Ann.Catches.Count > 0, 1500);
        Assert.StartsWith($"Gathers {Ann.Catches[0].Amount:N0} in ", told);
    }

    [Fact]
    public void Whoever_drives_others_away_is_told_of_what_they_have_not_taken_yet()
    {
        _client.EnterPort("ann");
        var (spot, home) = (Nearest(thing => thing is { What: Occupancy.Resource, Level: 1 }), Nearest(thing => thing.IsHarbour));
        March stranger = null!;
        _client.Server.After(0, () => stranger = _client.Server.Marches.Send(home, 20, (spot.X, spot.Y), 0,
            eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, eFIELD_MOVE_GOTO.GOTO_RESOURCE));
        _client.Until(() => stranger is { Fleet.IsGathering: true }, 120);
        Assert.Equal(_client.Server.Sea.Left(spot), stranger.Fleet.Aim);   // he means to leave nothing
        ChooseFor(spot);
        _client.Tap("Button_Best");
        Assert.DoesNotContain("Gathers 0", _client.Text("Label_Odds"));
    }

    [Fact]
    public void A_full_fleet_is_chosen_anew_where_better_ships_wait()
    {
        var settle = _client.Server.Settle!;
        _client.Server.Settle = player =>
        {
            settle(player);
            player.Ships = [.. Enumerable.Range(0, 6).Select(berth => Server.Ship.New(_client.Server.State, berth < 5 ? 1 : 3, berth))];
        };
        _client.EnterPort("ann");
        var form = ChooseFor(Nearest(thing => thing is { What: Occupancy.Monster, Level: 1 }));
        foreach (var ship in Ann.Ships.Take(5)) form.Toggle(new(ship.Id));
        Assert.False(form.IsSelected(Ann.Ships[5].Id));
        _client.Tap("Button_Best");
        Assert.True(form.IsSelected(Ann.Ships[5].Id));
    }

    [Fact]
    public void Whoever_would_sink_at_the_first_shot_stays_at_home_unless_no_other_ship_is_left()
    {
        var settle = _client.Server.Settle!;
        _client.Server.Settle = player =>
        {
            settle(player);
            foreach (var ship in player.Ships) ship.Durability = 20;
            player.Ships[1].Durability = player.Ships[1].Row!.durability;
        };
        _client.EnterPort("ann");
        var form = ChooseFor(Nearest(thing => thing is { What: Occupancy.Monster, Level: 1 }));
        _client.Tap("Button_Best");
        Assert.Equal([false, true, false], Ann.Ships.Select(ship => form.IsSelected(ship.Id)));
        User.Instance.Ships.UpdateShipInfo(Ann.Ships[1].Id, 20);
        _client.Tap("Button_Best");
        Assert.All(Ann.Ships, ship => Assert.True(form.IsSelected(ship.Id)));
    }
}
