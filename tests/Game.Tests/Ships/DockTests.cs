using System.Numerics;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Ships at their berths, as a player sees and moves them.</summary>
public sealed class DockTests : IDisposable
{
    readonly TestClient _client = new();
    readonly Player _ann;

    static TerritoryController Port => TerritoryController.Instance!;

    public DockTests()
    {
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        _client.Until(() => Port.GetShipControllerArray().Length == _ann.Ships.Count && GameFramework.Instance.FindLoginDlg() == null);
        _client.Run(0.1f);
    }

    public void Dispose() => _client.Dispose();

    /// <summary>Which ship lies at each berth.</summary>
    static Dictionary<int, long> Berths() => Enumerable.Range(1, 151).Select(Port.GetShipPositionDummy).OfType<TerritoryShipEmptyDummy>()
        .Where(berth => berth.shipID > 0).ToDictionary(berth => berth.PosIndex, berth => berth.shipID);

    [Fact]
    public void Ships_lie_at_the_berths_that_the_server_names_and_leave_them_with_their_fleet()
    {
        Assert.Equal(_ann.Ships.ToDictionary(ship => ship.Berth + 1, ship => ship.Id), Berths());
        foreach (var ship in Port.GetShipControllerArray())
            Assert.Equal(Port.GetShipPositionDummyByShipID(ship.ShipID)!.Node.Pos, ship.Node.Pos);

        var (away, moved) = (_ann.Ships[0], _ann.Ships[1]);
        User.Instance.Ships.SetShipGroupID(away.Id, 7);
        Territory.Instance.MakeTerritoryShip(away.Id, away.Kind);
        moved.Berth = 4;
        _ann.Ships.Remove(away);
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Until(() => Berths().ContainsKey(5));
        Assert.Equal(new() { [5] = moved.Id, [3] = _ann.Ships[1].Id }, Berths());
        Assert.Null(Port.GetShipController(away.Id));
    }

    [Fact]
    public void Guides_point_at_the_best_ship_at_home_and_never_at_one_that_needs_repair_or_is_away()
    {
        var (user, ships) = (User.Instance, _ann.Ships);
        Assert.Equal((ships[2].Id, ships[0].Id), (user.Ships.GetGuideShipID(), user.Ships.findCheapestShip()?.shipUID));
        user.Ships.SetShipGroupID(ships[0].Id, 7);
        user.Ships.GetShipFromShipID(ships[2].Id)!.SetCurDurability(0);
        Assert.Equal((ships[1].Id, ships[1].Id), (user.Ships.GetGuideShipID(), user.Ships.findCheapestShip()?.shipUID));
    }

    /// <summary>Where a berth lies on the screen.</summary>
    static Vector2 At(int berth)
    {
        var at =
            GameCameraController.Instance!.GetCamera(GameCameraController.CameraLayerType.C1)!.WorldToScreen(Port.GetShipPositionDummy(berth)!.Node.Pos);
        return new(at.X, at.Y);
    }

    [Fact]
    public void The_ship_in_reserve_comes_to_the_berth_of_one_that_is_sold()
    {
        var (sold, waiting) = (_ann.Ships[0], _ann.Ships[2]);
        waiting.Berth = GameDefine.RESERVED_DOCK_SHIP_POSINDEX;
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Until(() => User.Instance.Ships.IsShipUnderReservedDock());
        SendBytes(b => b.GS_DOCK_SHIPSELL_REQ(ShipID: sold.Id));
        _client.Until(() => Berths().GetValueOrDefault(1) == waiting.Id);
        Assert.False(User.Instance.Ships.IsShipUnderReservedDock());
    }

    [Fact]
    public void Whoever_orders_a_navigator_or_a_crew_aboard_in_vain_reads_why()
    {
        void Refused(string why, long ship, int hands)
        {
            SendBytes(b => b.GS_SHIP_FREIGHT_SET_REQ(ShipFreight: [b.SHIP_FREIGHT(ship, FreightKind: 1, CurLoadage: hands)], ShipID: ship));
            _client.Until(() => Node.FindActive("PopUpAlarmDlg")?.GetBelow<Label>()?.ProcessedText.Contains(Texts.Text(why)) == true);
        }
        Refused("ERROR_SHIP_ORGANIZATION_BOARD", ship: 1, hands: 0);
        Refused("ERROR_SHIP_ORGANIZATION_CLASS", _ann.Ships[0].Id, hands: 1_000_000);
    }

    ShipManagementDlg Arrange()
    {
        var dialog = UIFormManager.Instance.OpenUIForm<ShipManagementDlg>()!;
        _client.Run(1);
        return dialog;
    }

    [Fact]
    public void A_ship_is_dragged_to_a_free_berth_or_changes_places_and_the_server_is_paid_for_it()
    {
        var (one, two, three) = (_ann.Ships[0].Id, _ann.Ships[1].Id, _ann.Ships[2].Id);
        Arrange();
        _client.Drag(At(1), At(5));
        _client.Drag(At(2), At(3));
        _client.Drag(At(5), At(5) + new Vector2(0, -400));   // no berth there: it comes back
        Assert.Equal(new() { [5] = one, [3] = two, [2] = three }, Berths());
        Assert.Equal([0, 1, 2], _ann.Ships.Select(ship => ship.Berth));

        var gold = _ann.Gold;
        _client.Tap("Button_Change");
        _client.Until(() => !PublicMethod.useBatchShip);
        Assert.Equal([4, 2, 1], _ann.Ships.Select(ship => ship.Berth));
        gold -= GD_ShipBatch.Ref.GetShipBatchInfo(User.Instance.Ships.MaxOwnerbleShipCount())!.needGold;
        Assert.Equal((gold, gold), (_ann.Gold, User.Instance.Gold));
        Assert.Equal(new() { [5] = one, [3] = two, [2] = three }, Berths());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Ships_go_back_when_the_player_leaves_or_the_server_refuses(bool refused)
    {
        var before = Berths();
        Arrange();
        _client.Drag(At(1), At(4));
        Assert.NotEqual(before, Berths());
        if (refused) _client.Server.Faults[ePACKET_ID.GS_SHIP_BATCH_REQ] = new(Result: 10000);
        _client.Tap(refused ? "Button_Change" : "Button_Return");
        _client.Until(() => !PublicMethod.useBatchShip);
        Assert.Equal(before, Berths());
        Assert.Equal([0, 1, 2], _ann.Ships.Select(ship => User.Instance.Ships.GetShipFromShipID(ship.Id)!.m_posIndex));
    }

    [Fact]
    public void A_berth_beyond_the_dock_s_level_and_the_place_of_a_ship_at_sea_or_at_war_take_nobody()
    {
        var ship = User.Instance.Ships.GetShipFromShipID(_ann.Ships[0].Id)!;
        PublicMethod.useBatchShip = true;
        User.Instance.Ships.SetShipGroupID(_ann.Ships[1].Id, 7);
        Assert.False(Port.MoveShip(ship, Port.GetShipPositionDummy(6)!));
        Assert.False(Port.MoveShip(ship, Port.GetShipPositionDummy(2)!));
        GuildBattleGround.Instance.guildDataMe.defMeDeckData = new() { Ships = [new() { UID = _ann.Ships[2].Id }] };
        Assert.False(Port.MoveShip(ship, Port.GetShipPositionDummy(3)!));
        Assert.False(Port.MoveShip(ship, Port.GetShipPositionDummy(13)!));   // the reserve opens when the dock is full
        foreach (var berth in (int[])[3, 4])
            User.Instance.Ships.AddShip(new(berth + 900, 1, 1, 0, 1, 0, "", 0, 0, 0) { m_posIndex = berth });
        Assert.True(Port.MoveShip(ship, Port.GetShipPositionDummy(13)!));
        Assert.Equal(GameDefine.RESERVED_DOCK_SHIP_POSINDEX, ship.m_posIndex);
    }

    [Fact]
    public void Who_looks_closely_at_a_ship_wakes_its_crew_for_upgrade_points()
    {
        var ship = Port.GetShipController(_ann.Ships[0].Id)!;
        _client.Until(() => ship.CrewRewardCount == 2);
        var look = Port.Node.Get<CamController_TerritoryShip>()!;
        look.ZoomIn(ship);
        _client.Run(2);
        _ann.Ships[1].Berth = 4;
        Territory.Instance.Send_GS_SHIP_GET_REQ();   // must not take the crew away
        _client.Run(1);
        _ann.Works.Add(new() { Id = 77, Type = GameDefine.eCOMMAND_TYPE.SHIP_UPGRADE, Target = ship.ShipID, Kind = 1, Count = 1,
            End = LocalServer.Now + 9999 });   // they sleep on while others work
        var sailor = ship.GetAnyCrew()!;
        _client.Tap(sailor.Node.Pos + new Vector3(0, 0.6f, 0));
        _client.Until(() => !sailor.RestMode);
        Assert.Equal((1, 5, 5),
            (ship.CrewRewardCount, _ann.Ships[0].CrewPoints,
                User.Instance.Ships.GetShipFromShipID(ship.ShipID)!.m_gainedUpgradePointByCrew));

        look.ZoomOut();
        _client.Until(() => Berths().ContainsKey(5));
        Assert.Equal((1, 1), (ship.CrewRewardCount, User.Instance.Ships.shipCrew_RewardCount));

        // Who sleeps on goes to sea with her, and comes home asleep.
        User.Instance.Ships.SetShipGroupID(_ann.Ships[0].Id, 7);
        Territory.Instance.MakeTerritoryShip(_ann.Ships[0].Id, _ann.Ships[0].Kind);
        User.Instance.Ships.SetShipGroupID(_ann.Ships[0].Id, 0);
        Territory.Instance.MakeTerritoryShip(_ann.Ships[0].Id, _ann.Ships[0].Kind);
        Assert.NotNull(Port.GetShipController(_ann.Ships[0].Id)!.GetAnyCrew());
    }

    [Fact]
    public void Two_fingers_bring_the_player_close_to_a_ship_and_away_again()
    {
        var rig = GameCameraController.Instance!;
        var ship = Port.GetShipController(_ann.Ships[0].Id)!;
        rig.SetMinZoom();
        rig.SetPosition(ship.Node.Pos, true);
        _client.Run(1);
        _client.Pinch(40, 400);
        Assert.Same(ship, CamController_TerritoryShip.TargetShipController);
        _client.Run(1.5f);
        _client.Pinch(500, 40);
        Assert.Null(CamController_TerritoryShip.TargetShipController);
    }

    [Fact]
    public void A_tap_beside_a_ship_leaves_the_close_look_at_her_and_one_on_her_deck_does_not()
    {
        var ship = Port.GetShipController(_ann.Ships[0].Id)!;
        Port.Node.Get<CamController_TerritoryShip>()!.ZoomIn(ship);
        _client.Run(2);
        _client.Tap(ship.Node.Pos + new Vector3(0, 0.5f, 0));
        _client.Run(0.5f);
        Assert.Same(ship, CamController_TerritoryShip.TargetShipController);
        _client.Tap(new Vector2(Display.Width / 2f, 60));
        _client.Until(() => CamController_TerritoryShip.TargetShipController == null);
    }

    /// <summary>She lies farther out than all others.</summary>
    [Fact]
    public void The_way_to_a_great_ship_ends_at_her_menu_however_near_the_camera_was()
    {
        const int darkGull = 301, roads = 100;
        var gull = Server.Ship.New(_client.Server.State, darkGull, roads);
        _ann.Ships.Add(gull);
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Until(() => Port.GetShipController(gull.Id) != null);
        GameCameraController.Instance!.SetMinZoom();
        _client.Run(1);
        Port.GetShipController(gull.Id)!.Focus();
        _client.Until(() => UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true } menu
            && _client.CanTap(menu.GetGameObject(MainBuildSelectDlg.Components.Button_01)!), 5);
        _client.Run(2);
        Assert.InRange(Vector3.Distance(GameCameraController.Instance.Node.Pos, Port.GetShipController(gull.Id)!.Node.Pos), 0, 1.5f);
    }

    [Fact]
    public void The_camera_comes_back_when_the_ship_vanishes_that_it_is_gliding_to()
    {
        var (ship, rig) = (Port.GetShipController(_ann.Ships[0].Id)!, GameCameraController.Instance!);
        var port = rig.GetCurComponent()!;
        var before = (port.ControllStock._ZOOM_MIN, port.ControllStock._ZOOM_MAX, port.BoundA);
        Port.Node.Get<CamController_TerritoryShip>()!.ZoomIn(ship);
        _client.Run(0.1f);
        Assert.True(rig.IsShipFocusMode);
        ship.Node.Destroy();
        _client.Run(1);
        Assert.Equal((false, false, before),
            (rig.IsShipFocusMode, rig.LOCK, (port.ControllStock._ZOOM_MIN, port.ControllStock._ZOOM_MAX, port.BoundA)));
    }

    [Fact]
    public void A_work_on_a_ship_shows_over_it_until_its_new_level_is_fetched()
    {
        var (ship, record) = (_ann.Ships[1], User.Instance.Ships.GetShipFromShipID(_ann.Ships[1].Id)!);
        foreach (var need in TableShipLevelUpRequirementInfo.Instance.Get(ship.Kind, 2)!.needItems) _ann.Items[(int)need.kind] = need.count;
        _ann.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_SHIPYARD)!.Level = 10;
        TerritoryShipHeadupDlg Headup() => TerritoryShipHeadupDlg.GetHeadupDlg(ship.Id)!;
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)eCOMMAND_TYPE.SHIP_LEVELUP_TYPE, ship.Kind, Cnt: 2, ShipID: ship.Id));
        _client.Until(() => Headup().IsFlag(TerritoryShipHeadupDlg.State.TIME_LEVELUP));
        _client.Run(0.1f);
        Assert.Equal(Layers.C4, Headup().Node.Layer);   // drawn after the flags of the other ships, which lie on that layer
        Assert.True(Headup().Visible);
        Assert.DoesNotContain("UI_SHIP_BUTTON_LEVEL_UP",
            ShipMenu.Of(Port.GetShipController(ship.Id)!.ObjectDta!).Select(button => button.Text));

        _client.Until(() => Headup().IsFlag(TerritoryShipHeadupDlg.State.WAIT_LV_UP), 2000);
        Assert.Equal((1, 1), (ship.Level, record.shipLevel));
        var load = record.buffedMaxLoadage;
        ShipMenu.Of(Port.GetShipController(ship.Id)!.ObjectDta!).Single(button => button.Text == "UI_SHIP_BUTTON_LEVEL_UP").Tap();
        _client.Until(() => record.shipLevel == 2);
        Assert.True(record.buffedMaxLoadage > load);
        Assert.True(Headup().IsFlag(TerritoryShipHeadupDlg.State.COMPLETE_LV_UP));
        _client.Run(15);
        Assert.False(Headup().IsFlag(TerritoryShipHeadupDlg.State.COMPLETE_LV_UP | TerritoryShipHeadupDlg.State.WAIT_LV_UP));
    }

    [Fact]
    public void A_ship_whose_new_level_waits_gets_fittings_as_soon_as_it_is_fetched()
    {
        var ship = _ann.Ships[1];
        User.Instance.assets.Set(eAsset.Gold, _ann.Gold = 10000);
        Work waiting = new() { Id = 77, Type = GameDefine.eCOMMAND_TYPE.SHIP_LEVELUP_TYPE, Target = ship.Id, Kind = ship.Kind, Count = 2 };
        _ann.Results.Add(waiting);
        _client.Server.Sessions[0].At<WorksDesk>().SendWaiting(waiting);
        _client.Run(1);
        ShipDialog.OpenFor<ShipUpgradeDlg>(ship.Id);
        _client.Run(1);
        _client.Tap(UIFormManager.Instance.FindUIForm<ShipUpgradeDlg>()!.Node.AllBelow<RequirementRow>()
            .Single(row => row.Record.Caption == "Her new level is waiting").Node);
        _client.Until(() => ship.Level == 2);
        _client.Run(1);
        _client.Tap("Button_Imm");
        _client.Until(() => ship.Upgrades.Count > 0);
    }

    [Fact]
    public void Level_after_level_can_be_had_at_once_while_the_dialog_stays()
    {
        var (ship, record) = (_ann.Ships[1], User.Instance.Ships.GetShipFromShipID(_ann.Ships[1].Id)!);
        _ann.Gold = 5000;
        _ann.Bread = 50000;
        _ann.Wood = 50000;
        _ann.Silver = 5000;
        User.Instance.assets.Set(_ann.Bread, _ann.Wood, _ann.Silver, _ann.Gold);
        var yard = _ann.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_SHIPYARD)!;
        yard.Level = 10;
        Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_SHIPYARD)!.i32Level = 10;
        const int OakRibs = 4;
        record.SetShipUpgradeInfo(OakRibs, ship.Upgrades[OakRibs] = 5);   // a share of her hull, so they gain with her
        ShipDialog.OpenFor<ShipLevelUp2Dlg>(ship.Id);
        foreach (var level in (int[])[2, 3])
        {
            _client.Run(1);
            var hull = record.buffedMaxDurability;
            var promised = UIFormManager.Instance.FindUIForm<ShipLevelUp2Dlg>()!.Node.AllBelow<BuildingDetailRow>()
                .First(row => row.Record.Icon == "icon_hp_heart").Record.Plus;
            _client.Tap("Button_ImmUpgrade");
            _client.Until(() => record.shipLevel == level);
            Assert.Equal((level, promised), (ship.Level, $"+{record.buffedMaxDurability - hull}"));
        }
    }

    [Fact]
    public void A_damaged_ship_is_mended_for_goods_and_her_troops_go_ashore_and_come_back()
    {
        var (ship, record) = (_ann.Ships[0], User.Instance.Ships.GetShipFromShipID(_ann.Ships[0].Id)!);
        const int Bunks = 8;
        ship.Durability /= 2;
        ship.Upgrades[Bunks] = 5;
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Until(() => !record.isShipPerfect);
        const int effect = 3000;   // it works on no ship, and so keeps none from being mended
        SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(ItemKind: effect, ItemNum: 1)));
        _client.Until(() => Territory.Instance.Works.GetWorkInfoByTargetIDX(0) != null);
        TerritoryObjectController.CurTerritoryObjectController = Port.GetShipController(ship.Id);
        var wood = _ann.Wood;
        UIFormManager.Instance.OpenUIForm<ShipRepairDlg>();
        _client.Tap("Button_Repair");
        _client.Until(() => record.isShipPerfect);
        Assert.Equal((ship.Row!.durability, User.Instance.Wood), (ship.Durability, _ann.Wood));
        Assert.True(_ann.Wood < wood);

        var (aboard, camp) = (ship.Crew[1], _ann.Troops.GetValueOrDefault(1));
        void Load(string button)
        {
            TerritoryObjectController.CurTerritoryObjectController = Port.GetShipController(ship.Id);
            UIFormManager.Instance.OpenUIForm<CrewOrganizationDlg>();
            _client.Run(1);
            _client.Tap(button);
            _client.Tap("Button_Save");
            _client.Run(1);
            Assert.Equal((ship.Crew[1], _ann.Troops[1]),
                (record.GetUnitCount(1), Territory.Instance.GetUnitCount(1, out var count) ? count : 0));
        }
        Load("Sprite_Minus");
        Assert.Equal((aboard - 1, camp + 1), (ship.Crew[1], _ann.Troops[1]));
        Load("Sprite_Plus");
        Assert.Equal((aboard, camp), (ship.Crew[1], _ann.Troops[1]));

        var power = record.ForBattle.FightingPower;
        Load("Sprite_Minus");
        Assert.True(record.ForBattle.FightingPower < power);
        Load("Button_Full");
        Assert.Equal(record.buffedCabin, ship.Crew.Values.Sum());
        Assert.True(record.buffedCabin > record.baseCabin);
        Assert.True(record.ForBattle.FightingPower > power);   // the camp has better ones
    }

    [Fact]
    public void Whoever_mans_a_ship_is_offered_no_troops_that_another_one_has_taken_meanwhile()
    {
        var ship = _ann.Ships[2];
        ship.Crew = new() { [1] = 1 };
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Until(() => User.Instance.Ships.GetShipFromShipID(ship.Id)!.GetUnitCount(1) == 1);
        ShipDialog.OpenFor<CrewOrganizationDlg>(ship.Id);
        _client.Run(1);
        _client.Tap("Button_Full");
        _ann.Troops = new() { [1] = 5, [2] = 0 };
        _client.Server.Sessions[0].Send(b => b.GS_SHIP_FREIGHT_SET_ACK(1, [], [b.UNIT(1, 5), b.UNIT(2, 0)], ShipID: _ann.Ships[1].Id));
        _client.Run(0.5f);
        _client.Tap("Button_Save");
        _client.Until(() => ship.Crew.Values.Sum() == 6);
    }

    [Fact]
    public void A_number_that_is_typed_for_some_troops_is_not_taken_for_others()
    {
        const int Mine = 3, New = 2;
        Camp(Mine);
        ShipDialog.OpenFor<CrewOrganizationDlg>(_ann.Ships[0].Id);
        _client.Run(1);
        _client.Tap(Field(Mine).Node);
        Field(Mine).SelectionStart = 0;
        Field(Mine).Insert("4999");
        Field(Mine).Submit();
        Assert.Equal(Row(Mine).Record.curFreightCrewCount.ToString(), Field(Mine).Value);   // no more than there is room for

        Camp(New, Mine);   // they take the place of the others, who move down
        Assert.Equal(("0", false), (Field(New).Value, Field(New).IsSelected));

        GridItem_CrewOraniztion Row(int kind) => Node.FindActive("CrewOrganizationDlg")!.AllBelow<GridItem_CrewOraniztion>()
            .Single(row => row.Record.crewKind == kind);
        TextInput Field(int kind) => Row(kind).GetControl<TextInput>(GridItem_CrewOraniztion.Components.Input_UseNum);
        void Camp(params int[] kinds)
        {
            _client.Server.Sessions[0].Send(b => b.GS_SHIP_FREIGHT_SET_ACK(1, [], kinds.Select(kind => b.UNIT(kind, 5000)),
                ShipID: _ann.Ships[1].Id));
            _client.Run(0.5f);
        }
    }

    [Fact]
    public void A_ship_gets_fittings_and_a_blessing_and_the_server_counts_the_same()
    {
        var (ship, record) = (_ann.Ships[0], User.Instance.Ships.GetShipFromShipID(_ann.Ships[0].Id)!);
        User.Instance.assets.Set(eAsset.Gold, _ann.Gold = 10000);
        TerritoryObjectController.CurTerritoryObjectController = Port.GetShipController(ship.Id);
        var (guns, points) = (record.buffedGunPowerToShip, record.RemainedUpgradePoint);
        UIFormManager.Instance.OpenUIForm<ShipUpgradeDlg>();
        _client.Run(1);
        for (var level = 1; level <= 5; level++)
        {
            _client.Tap("Button_Imm");
            _client.Until(() => record.GetShipUpgradeInfo(1)?.UpgradeLevel == level);
            _client.Run(0.5f);
        }
        Assert.Equal((5, points - 1000), (ship.Upgrades[1], record.RemainedUpgradePoint));
        Assert.True(record.buffedGunPowerToShip > guns);
        _client.Tap("Button_Reset");
        _client.Tap("Button_Yes");
        _client.Until(() => record.GetShipUpgradeInfo(1)!.UpgradeLevel == 4);
        _client.Run(1);
        Assert.Equal((4, points - 800, _ann.Gold), (ship.Upgrades[1], record.RemainedUpgradePoint, User.Instance.Gold));
        _client.Tap("Button_Return");
        _client.Run(1);

        UIFormManager.Instance.OpenUIForm<MeridiaDlg2>();
        _client.Run(1);
        foreach (var answer in (string[])["Button_Maintain", "Button_Change"])
        {
            _client.Tap("Button_MeridiaToken");
            _client.Until(() => record.GetGambleValuesForPercent() > 0);
            Assert.InRange(record.GetGambleValuesForPercent(), record.GetBlessingMinAmount() - 0.1, record.GetBlessingMaxAmount());
            _client.Run(0.5f);
            _client.Tap(answer);
            _client.Until(() => record.GetGambleValuesForPercent() == 0);
            Assert.Equal(answer == "Button_Change", record.GetBlessingValuesForPercent() > 0);
        }
        Assert.Equal(ship.Blessings,
            ship.Blessings.ToDictionary(blessing => blessing.Key, blessing => (int)record.GetBlessingUnitValue(blessing.Key)));
        Assert.Contains(ship.Blessings.Keys, stat => record.Stat((eSTAT_SHIP)stat).Bonus > 0);
        Assert.Equal((2, _ann.Gold), (ship.TimesBlessed, User.Instance.Gold));
    }

    [Fact]
    public void A_ship_that_was_a_gift_lies_at_the_dock()
    {
        const int deed = 1910;
        var deeds = Inventory.Instance.GetItemNum(deed);
        SendBytes(b => b.GS_ITEM_GETSHIP_USE_REQ(deed));
        _client.Until(() => Berths().ContainsKey(4));
        Assert.Equal((2, deeds - 1), (User.Instance.Ships.GetShipFromShipID(Berths()[4])!.shipKind, Inventory.Instance.GetItemNum(deed)));
    }

    [Fact]
    public void Who_sells_a_ship_keeps_her_crew_and_has_her_berth_free()
    {
        var (ship, camp, wood) = (_ann.Ships[1], _ann.Troops[1], _ann.Wood);
        _ann.Navigators.Add(new() { Id = 7001, Kind = TableShipMateInfo.Instance.GetAll().Keys.First(), Ship = ship.Id });
        TerritoryObjectController.CurTerritoryObjectController = Port.GetShipController(ship.Id);
        UIFormManager.Instance.OpenUIForm<MainDetailShipDlg2>();
        _client.Tap("Button_Sell");
        _client.Tap("Button_Yes");
        _client.Until(() => User.Instance.Ships.GetShipFromShipID(ship.Id) == null);
        Assert.DoesNotContain(ship.Id, Berths().Values);
        Assert.Equal(camp + ship.Crew[1], Territory.Instance.GetUnitCount(1, out var count) ? count : 0);
        Assert.Equal((wood + ship.Row!.woodCost / 2, _ann.Wood), (_ann.Wood, User.Instance.Wood));
        Assert.DoesNotContain(_ann.Navigators, mate => mate.Ship == ship.Id);
    }

    [Fact]
    public void A_ship_of_the_stories_is_good_for_those_who_sail_with_her()
    {
        var (session, gull) = (_client.Server.Sessions.First(session => session.Player == _ann),
            Server.Ship.New(_client.Server.State, (int)eUniqueShipKind.DARK_GULL, 100));
        int Armour(params Server.Ship[] fleet) => session.At<StrengthDesk>().AsLord(fleet).Ships[0][eSTAT_SHIP.STAT_SHIP_ARMOR];
        gull.Level = 10;
        Assert.True(Armour(_ann.Ships[0], gull) > Armour(_ann.Ships[0], _ann.Ships[1]));
    }

    [Fact]
    public void A_ship_is_named_and_her_sails_painted_as_she_shows_them_already()
    {
        var (ship, port) = (_ann.Ships[1], Port.GetShipController(_ann.Ships[1].Id)!);
        ParamSet Paint() => port.Node.AllBelow<MeshShow>(includeOff: true).First(mesh => mesh.Node.Name == "Sails").Material.Params;
        (Texture?, Texture?, Color, Color, Color) Sails() =>
            (Paint().GetTexture("_MaskTex"), Paint().GetTexture("_SymbolTex"), Paint().GetColor("_SailColor"),
                Paint().GetColor("_SailColor1"), Paint().GetColor("_SymbolColor"));
        TerritoryObjectController.CurTerritoryObjectController = port;
        UIFormManager.Instance.OpenUIForm<MainDetailShipDlg2>();
        _client.Tap("Button_NameChange");
        _client.Run(1);
        UIFormManager.Instance.FindUIForm<LordReNameDlg>()!.FindControl<TextInput>(LordReNameDlg.Components.Input_Name)!.Value = "Wet Hen";
        _client.Tap("Button_UseGold");
        _client.Until(() => User.Instance.Ships.GetShipFromShipID(ship.Id)!.shipName == "Wet Hen");
        _client.Run(1);
        Assert.Equal(("Wet Hen", _ann.Gold), (ship.Name, User.Instance.Gold));

        var plain = Sails();
        foreach (var (button, painted) in ((string, bool)[])[("Button_Return", false), ("Button_Painting", true)])
        {
            _client.Tap("Button_Color");
            _client.Tap("Button_Random");
            Assert.NotEqual(plain, Sails());
            _client.Tap(button);
            _client.Run(2);
            Assert.Equal(painted, plain != Sails());
            Assert.Equal(!painted, UIFormManager.Instance.isShow<MainDetailShipDlg2>());
            Assert.Equal(painted, ship.Sails.Length > 0);
        }
        var game = GameMain.Instance;
        Assert.Equal((game.sailTexures[ship.Sails[0]], game.symbolTexures[ship.Sails[1]], game.dyeColors[ship.Sails[2]].color,
            game.dyeColors[ship.Sails[3]].color, game.dyeColors[ship.Sails[4]].color), Sails());
    }

    [Fact]
    public void The_yard_builds_a_ship_that_the_player_launches_to_the_first_free_berth()
    {
        var bread = User.Instance.Bread;
        UIFormManager.Instance.OpenUIForm<MainShipyardDlg>();
        _client.Tap("Button_Built");
        _client.Until(() => User.Instance.Bread < bread);
        _client.Until(User.Instance.Ships.HaveLaunchingShip, 600);
        _client.Run(1);
        Assert.Empty(Territory.Instance.Works.WorkDic);
        var ship = _ann.Ships[3].Id;
        Assert.Equal((ship, false), (User.Instance.Ships.GetLaunchingCeremonyShip()?.shipUID, Berths().ContainsValue(ship)));

        BuildingMenu.Of(Port.GetBuildingController_ByKind(GameDefine.KIND_BUILD_SHIPYARD)!.BuildingData!)
            .Single(button => button.Icon == "icon_Launching").Tap();
        _client.Until(() => Berths().GetValueOrDefault(4) == ship);
        Assert.Null(User.Instance.Ships.GetLaunchingCeremonyShip());

        // The dock has one berth left, and one in reserve; then there is no room for another.
        _ann.Ships.Add(Server.Ship.New(_client.Server.State, 1, 4));
        _ann.Ships.Add(Server.Ship.New(_client.Server.State, 1, GameDefine.RESERVED_DOCK_SHIP_POSINDEX));
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Until(User.Instance.Ships.IsShipUnderReservedDock);
        UIFormManager.Instance.OpenUIForm<MainShipyardDlg>();
        _client.Run(1);
        Assert.True(UIFormManager.Instance.FindUIForm<MainShipyardDlg>()!.FindControl<GaleHarbour.Engine.Sprite>(MainShipyardDlg.Components.Button_Built)!.IsGrey);
    }
}
