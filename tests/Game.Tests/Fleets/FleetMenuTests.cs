using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

public class FleetMenuTests
{
    [Fact]
    public void A_tap_on_a_ship_at_sea_opens_the_menu_that_calls_her_home()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var (me, sea) = (client.Server.State.Players[0], FieldMapManager.Get(FieldType.PVP)!);
        me.BeatenLevel = 1;
        var monster = client.Server.Sea.Nearest(me.IsleX, me.IsleY, thing => thing is { What: Occupancy.Monster, Level: 2 })!;
        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X, monster.Y).Send(me.Ships[0].Id,
            me.Ships[1].Id);
        client.Run(5);   // clear of the isle
        var (gold, id) = (User.Instance.Gold, me.Fleets.Single().Id);
        var fleet = sea.GetFleetCommand(id)!;
        Assert.Equal("1", client.Text("Label_NoticeNumber"));

        GameCameraController.Instance!.SetPosition(fleet.uiDummy.Pos, true);
        client.Run(0.3f);
        client.Tap(fleet.Node.AllBelow<ShipAniController>().First().Node.Pos);
        client.Run(0.6f);
        // Signs over monsters have one of that name
        client.Tap(UIFormManager.Instance.FindUIForm<FleetSelectDlg>()!.GetGameObject(FleetSelectDlg.Components.Button_Menu2)!);
        client.Tap("Button_Buy");
        client.Run(0.5f);
        Assert.Equal(FleetState.Return, fleet.fleetState);
        Assert.True(User.Instance.Gold < gold);
        client.Run(12);
        Assert.Empty(Fleets.Mine);
        Assert.All(User.Instance.Ships._dicShipInfo.Values, ship => Assert.False(ship.isShipSailing));
        Assert.Null(sea.GetFleetCommand(id));   // a neighbour's may sail with the same model now
    }

    [Fact]
    public void Ships_smoke_and_the_foremost_bears_the_winner_s_light_also_when_they_are_called_home()
    {
        const int Light = WINNERS_LIGHT_ITEM_KIND;
        using var client = new TestClient();
        client.EnterSea("captain");
        var me = client.Server.State.Players[0];
        (me.BeatenLevel, me.Ships[0].Durability) = (1, me.Ships[0].Row!.durability / 2);
        me.Works.Add(new() { Id = 77, Type = eCOMMAND_TYPE.ITEM_PERIOD_USE, Kind = Light, End = Server.LocalServer.Now + 9000 });
        var monster = client.Server.Sea.Nearest(me.IsleX, me.IsleY, thing => thing is { What: Occupancy.Monster, Level: 2 })!;
        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X, monster.Y).Send(me.Ships[0].Id,
            me.Ships[1].Id);
        client.Run(1);
        AreSeen();
        SendBytes(b => b.GS_WORK_FIELD_RETURN_REQ(me.Fleets.Single().Id, 4000, 0));
        client.Run(0.5f);
        AreSeen();

        void AreSeen()
        {
            var ships = Fleets.Mine.Single().Looks.OrderByDescending(ship => ship._shipKind).ToArray();
            Assert.Equal(Light, ships[0]._shipRankEffectKind);
            Assert.Equal([1, 0.5f], ships.Select(ship => ship._shipSailInfo.durabilityRatio));
        }
    }

    [Fact]
    public void The_camera_stays_where_the_player_is_led_after_it_has_followed_a_fleet()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var (me, rig) = (client.Server.State.Players[0], GameCameraController.Instance!);
        me.BeatenLevel = 1;
        var monster = client.Server.Sea.Nearest(me.IsleX, me.IsleY, thing => thing is { What: Occupancy.Monster, Level: 2 })!;
        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X, monster.Y).Send(me.Ships[0].Id);
        client.Run(2);
        var asked = new Vector3(me.IsleX + 40, 0, me.IsleY);
        foreach (var lead in (Action[])[() => User.Instance.ForceMoveFieldStage(asked),
            () => CamController_FieldObjectFinder.Instance.Focus((short)asked.X, (short)asked.Z, false)])
        {
            rig.SetFieldFleetCommand(FieldMapManager.Get(FieldType.PVP)!.GetFleetCommand(me.Fleets.Single().Id)!);
            client.Run(1);
            Assert.True(Vector3.Distance(asked, rig.CamGroundPosition) > 20);
            lead();
            client.Run(3);
            Assert.Equal(0, Vector3.Distance(asked, rig.CamGroundPosition), 0.5f);
        }
    }

    [Fact]
    public void A_fleet_whose_landing_was_never_heard_of_is_asked_after()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        client.Tap("Button_Fleet0");
        var me = client.Server.State.Players[0];
        me.BeatenLevel = 1;
        var monster = client.Server.Sea.Nearest(me.IsleX, me.IsleY, thing => thing is { What: Occupancy.Monster, Level: 1 })!;
        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X, monster.Y).Send(me.Ships[0].Id,
            me.Ships[1].Id);
        client.Run(1);
        client.Server.Faults[ePACKET_ID.GS_WORK_FIELD_COMPLETE_NFY] = new(Drop: true);
        client.Until(() => me.Fleets.Count == 0, 120);
        Assert.NotEmpty(Fleets.Mine);
        client.Run(12);
        Assert.Empty(Fleets.Mine);
        Assert.All(User.Instance.Ships._dicShipInfo.Values, ship => Assert.False(ship.isShipSailing));
    }
}
