using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class RaidTests
{
    [Fact]
    public void A_hostile_ship_is_sunk_by_the_rampart_and_leaves_something_once()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        client.Until(() => TerritoryUnit_EmpireShip.GetEmpireShip(0) != null, 100);
        var (raider, kind, before) = (TerritoryUnit_EmpireShip.GetEmpireShip(0)!, ann.Raiders[0], ann.Items.Values.Sum());
        for (var shot = 0; shot < (kind + 3) / 4; shot++)
        {
            Assert.False(raider.IsDead);
            raider.OnClick();
            raider.OnClick();   // the cannons are still being loaded
            client.Run(6);
        }
        client.Until(() => TerritoryUnit_EmpireShip.GetEmpireShip(0) == null);
        Assert.Equal((0, before + 1), (ann.Raiders[0], ann.Items.Values.Sum()));
        Assert.Equal(0, User.Instance.empireEvent_ShipKind[0]);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    [InlineData(30)]
    public void Raiders_keep_a_ships_length_from_every_berth_that_can_be_taken(int dockLevel)
    {
        const float ShipLength = 8;
        using var client = new TestClient();
        client.EnterPort("ann");
        var port = TerritoryController.Instance!;
        client.In(() =>
        {
            Territory.Instance.GetBuildInfo(KIND_BUILD_DOCK)!.i32Level = dockLevel;
            Array.Fill(User.Instance.empireEvent_ShipKind, 1);
            TerritoryUnit_EmpireShip.UpdateUnits();
        });
        TerritoryUnit_EmpireShip[] raiders =
            [.. Enumerable.Range(0, TerritoryUnit_EmpireShip.Slots).Select(slot => client.In(() => TerritoryUnit_EmpireShip.GetEmpireShip(slot)!))];
        var berths = Enumerable.Range(1, User.Instance.Ships.MaxOwnerbleShipCount()).Append(RESERVED_DOCK_SHIP_POSINDEX + 1)
            .Concat(Enumerable.Range(UNIQUE_SHIP_POSINDEX + 1, SHIP_OWN_UNIQUE_MAX)).Distinct()
            .Select(number => port.GetShipPositionDummy(number)!.Node).ToList();
        client.Until(() =>
        {
            foreach (var raider in raiders)
                foreach (var berth in berths)
                    Assert.True(Vector3.Distance(raider.Node.Pos, berth.Pos) >= ShipLength, $"{raider.rewardSlotIndex} at {berth.Name}");
            return !raiders.Any(raider => raider.IsMoving);
        }, 60);
    }

    [Fact]
    public void A_shot_that_lands_after_the_player_has_left_the_port_is_not_there_when_he_comes_back()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var port = client.In(() => TerritoryController.Instance!.territoryUnitRoot);
        client.In(() =>
        {
            CannonShot.Fire(port, port.Pos + new Vector3(20, 0, 0), speed: 2, arc: 3);
            GameMain.Instance.ChangeStage(typeof(FieldStage));
        });
        client.Run(16);
        Assert.DoesNotContain(port.Kids, kid => kid.Name.StartsWith("FX_"));
    }

    [Fact]
    public void The_reward_for_a_sunk_ship_is_claimed_again_when_its_answer_was_lost()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var (server, ann) = (client.Server, client.Server.State.Players[0]);
        client.Until(() => TerritoryUnit_EmpireShip.GetEmpireShip(0) != null, 100);
        long Held() => client.In(() => ann.Items.Keys.Sum(Inventory.Instance.GetItemKindNum));
        var (kind, before) = (ann.Raiders[0], Held());
        server.Faults[ePACKET_ID.GS_EMPIRE_EVENT_REWARD_ACK] = new(Drop: true);
        client.In(() =>
        {
            TerritoryUnit_EmpireShip.GetEmpireShip(0)!.TakeDamage(100);
            return 0;
        });
        client.Until(() => ann.Raiders[0] == 0);
        (ann.Raiders[0], server.Faults[ePACKET_ID.GS_EMPIRE_EVENT_REWARD_ACK]) = (kind, Server.Fault.None);

        server.Sessions[0].Send(b => b.GS_ALL_EMPIRE_EVENT_NFY());   // she is no longer among those that are there
        client.Until(() => Held() > before);
        Assert.Null(client.In(() => TerritoryUnit_EmpireShip.GetEmpireShip(0)));
    }

    [Fact]
    public void What_raiders_broke_is_mended_the_rampart_for_goods_and_the_castle_bit_by_bit()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var state = client.Server.State.Players[0];
        Server.Building Find(int kind) => state.Buildings.Find(building => building.Kind == kind)!;
        var (rampart, castle) = (Find(GameDefine.KIND_BUILD_RAMPART), Find(GameDefine.KIND_BUILD_CASTLE));
        TerritoryBuilding Shown(Server.Building building) =>
            TerritoryController.Instance!.GetBuildingController_ByKind(building.Kind)!.BuildingData!;
        var (broken, whole, wood) = (rampart.Durability, castle.Durability, state.Wood);
        UIFormManager.Instance.OpenUIForm<WallRepairDlg>();
        client.Tap("Button_Repair");
        client.Until(() => Shown(rampart).Durability > broken, 600);
        Assert.Equal((Shown(rampart).GetCurrentBuildingInfo()!.Durability, rampart.Durability),
            (rampart.Durability, Shown(rampart).Durability));
        Assert.True(state.Wood < wood);

        Shown(castle).Durability = castle.Durability = whole / 2;
        UIFormManager.Instance.OpenUIForm<CastleDurabilityDlg>();
        client.Tap("Button_Repair");
        client.Until(() => Shown(castle).Durability == whole / 2 + whole / 10);
        client.Run(2);
        // The masons rest
        Assert.False(UIFormManager.Instance.FindUIForm<CastleDurabilityDlg>()!.FindControl<Button>(CastleDurabilityDlg.Components.Button_Repair)!.Enabled);

        // Who taps twice, because the answer is slow, pays once.
        var gold = state.Gold;
        client.Server.Faults[ePACKET_ID.GS_BUILDING_DURABILITY_REPAIR_ACK] = new(Delay: 1);
        var button = Node.FindActive("Button_Extinguish")!;
        var at = UiCamera.Of(button.Layer)!.Camera.WorldToScreen(button.Pos);
        client.Tap("Button_Extinguish");
        client.Drag(new(at.X, at.Y), new(at.X, at.Y));
        client.Until(() => Shown(castle).Durability == whole);
        client.Run(1.5f);
        Assert.Equal((gold - 100, gold - 100), (state.Gold, User.Instance.Gold));
    }

    [Fact]
    public void Masons_mend_what_has_burnt_so_far_though_the_fire_goes_on()
    {
        const int burning = 500;
        using var client = new TestClient();
        client.EnterPort("ann");
        var (ann, now) = (client.Server.State.Players[0], Server.LocalServer.Now);
        Server.Work fire = new() { Id = 9100, Type = GameDefine.eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE, Start = now - burning,
            End = now + 900 };
        var castle = ann.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_CASTLE)!;
        var whole = castle.Durability;
        ann.Works.Add(fire);
        SendBytes(b => b.GS_BUILDING_DURABILITY_REPAIR_REQ(2));
        client.Until(() => castle.MendedAt >= now);
        fire.End = Server.LocalServer.Now;
        client.Until(() => !ann.Works.Contains(fire));
        Assert.InRange(castle.Durability, whole - burning / 10, whole);

        client.Server.After(0, client.Server.Sessions[0].At<Server.ThreatsDesk>().Burn);
        client.Until(() => ann.Burns);
        SendBytes(b => b.GS_BUILDING_DURABILITY_REPAIR_REQ(3));   // gold puts it out, also for who looks on from the sea
        client.Until(() => !ann.Burns);
    }

    [Fact]
    public void The_next_raider_comes_while_the_one_before_still_goes_down()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Until(() => TerritoryUnit_EmpireShip.GetEmpireShip(0) != null, 100);
        TerritoryUnit_EmpireShip.GetEmpireShip(0)!.TakeDamage(100);
        client.Run(0.5f);
        client.Server.Sessions[0].Send(b => b.GS_EMPIRE_EVENT_NFY(RewardSlotIndex: 0, ShipKind: 1));
        client.Run(5);
        Assert.False(TerritoryUnit_EmpireShip.GetEmpireShip(0)!.IsDead);
    }

    [Fact]
    public void What_happened_while_the_player_was_at_sea_is_seen_when_he_comes_home()
    {
        using var client = new TestClient();
        client.EnterSea("ann");
        var ann = client.Server.State.Players[0];
        var rampart = ann.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_RAMPART)!;
        client.Server.Sessions[0].Send(b => b.GS_BUILDING_DURABILITY_SET_NFY(rampart.Id, rampart.Kind, BuildDurability: 1, RepairTime: 77,
            WorkType: (sbyte)GameDefine.eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE, WorkID: 900, StartTime: 10, CompleteTime: 20));
        ann.NextBarrels = 0;
        client.Run(1);

        client.Tap("Button_Convert");
        client.Until(() => GameMain.IsTerritoryStage && TerritoryStage._InitComplete);
        client.Run(1);
        var port = TerritoryController.Instance!;
        Assert.Equal(1, port.GetBuildingController_ByKind(GameDefine.KIND_BUILD_RAMPART)!.BuildingData!.Durability);
        Assert.NotNull(port.GetBuildingController_ByKind(GameDefine.KIND_BUILD_RAMPART)!.Model!.Find("DM_FX_Fire03")!.Kids.FirstOrDefault());
        Assert.Equal(ann.Barrels, port.territoryUnitRoot.AllBelow<TerritoryUnit_LightHouseBox>().Count);
        Assert.Equal((77, 20), (Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_CASTLE)!.accelerate_start,
            Territory.Instance.Works.GetWorkInfo(900)!.COMPLETETIME));
    }
}
