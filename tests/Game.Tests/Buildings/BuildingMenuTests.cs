using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>The ring of buttons over a building.</summary>
public sealed class BuildingMenuTests : IDisposable
{
    readonly TestClient _client = new(null, ownTables: true);

    public BuildingMenuTests()
    {
        const int Last = 20;   // the torpedo works could still grow by their own table
        _client.Server.Settle += player => player.Buildings.Add(new()
            { Id = 9002, Plate = 15, Kind = KIND_BUILD_TORPEDO, Level = Last });
        _client.Server.Settle += player => player.Buildings.Add(new() { Id = 9003, Plate = 9, Kind = KIND_BUILD_WATCHTOWER, Level = 2 });
        _client.Server.Settle += player => player.Buildings.Add(new() { Id = 9004, Plate = 39, Kind = KIND_BUILD_IRONMINE, Level = 1 });
        _client.Server.Settle += player => player.Items[SHIP_TIERUP_BLUEPRINT_KIND] = 1;
        _client.EnterPort("ann");
        _client.In(() => TableConstData.Instance.CONST_TORPEDO_MAX_BUILDING_LEVEL = Last);
    }

    public void Dispose() => _client.Dispose();

    List<string> MenuOf(TerritoryBuildingController building)
    {
        UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()?.Close();
        _client.Run(0.5f);
        building.Focus();
        _client.Until(() => UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true });
        _client.Run(0.5f);
        return Shown();
    }

    List<string> Shown() => [.. Enumerable.Range(1, 6).Where(i => Node.FindActive($"Label_0{i}") != null)
        .Select(i => _client.Text($"Label_0{i}"))];

    [Fact]
    public void Every_building_offers_something_in_plain_words_where_nothing_covers_it()
    {
        foreach (var building in TerritoryController.Instance!.getAllBuilding().Values
            // those only have a sign
            .Where(building => building.BuildingData is { IsLocked: false, kind: not (KIND_BUILD_SHIPWRECK or KIND_BUILD_SECONDBAGGAGE) })
            .ToArray())
        {
            var menu = MenuOf(building);
            Assert.NotEmpty(menu);
            Assert.All(menu, text => Assert.True(text.Length > 0 && !text.Contains('_'),
                $"Building {building.BuildingData!.kind} offers '{text}'"));
            CheckIsWhole();
        }
        Assert.Contains("Harvest", MenuOf(TerritoryController.Instance.GetBuildingController_ByKind(KIND_BUILD_IRONMINE)!));
    }

    [Fact]
    public void At_the_end_of_the_port_the_whole_menu_is_on_the_screen()
    {
        MenuOf(TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_WATCHTOWER)!);
        Assert.NotNull(Node.FindActive("Label_04"));
        CheckIsWhole();
    }

    /// <summary>All names can be read, and all buttons tapped.</summary>
    void CheckIsWhole()
    {
        foreach (var i in Enumerable.Range(1, 6).Where(i => Node.FindActive($"Label_0{i}") != null))
        {
            var (name, button) = (Node.FindActive($"Label_0{i}")!, Node.FindActive($"Button_0{i}")!);
            var (box, eye) = (Widget.BoundsOf(name)!.Value, UiCamera.Of(name.Layer)!.Camera);
            Assert.InRange(eye.WorldToScreen(name.ToWorld(new(box.X, box.Y, 0))).X, 0, Display.Width);
            Assert.InRange(eye.WorldToScreen(name.ToWorld(new(box.X + box.Width, box.Y, 0))).X, 0, Display.Width);
            Assert.True(FormAt(name) is null or MainBuildSelectDlg, $"{FormAt(name)} covers {_client.Text(name.Name)}");
            Assert.IsType<MainBuildSelectDlg>(FormAt(button));

            UIForm? FormAt(Node place) => eye.WorldToScreen(place.Pos) is var at ? UiCamera.At(new(at.X, at.Y))?.GetAbove<UIForm>() : null;
        }
    }

    [Fact]
    public void The_lord_stops_for_the_player_and_offers_the_presents_of_the_day()
    {
        var lord = TerritoryUnit_MyLord.Instance!;
        lord.Movement.MoveRandomPositon();
        _client.Run(1);
        lord.OnClick();
        _client.Run(4);
        Assert.Equal(["Daily presents", "Events"], Shown());
        Assert.False(lord.Movement.IsPlay);
        _client.Tap("Button_01");
        _client.Until(() => lord.Movement.IsPlay, 60);
    }

    [Fact]
    public void Who_is_led_to_the_lord_sees_which_button_is_meant()
    {
        Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE)!.i32Level = 40;
        GameFramework.Instance.contentStateFlag = 1L << GameDefine.CONTENT_SEAOFDEATH;
        GameMain.Instance.Run(PublicMethod.CoSetMyLordCameraPos());
        _client.Run(4);
        var menu = UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!;
        Assert.NotEmpty(menu.ButtonWith("icon_DeathSea")!.AllBelow<Fx>());
        Assert.Empty(menu.ButtonWith("icon_DailyCheck")!.AllBelow<Fx>());
    }

    [Fact]
    public void What_is_ready_is_fetched_before_anything_new_begins()
    {
        var (barracks, ann) = (TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_BARRACK)!,
            _client.Server.State.Players[0]);
        Assert.Equal(["Details", "Upgrade", "Train"], MenuOf(barracks));
        Territory.Instance.Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE.ARMY_TYPE, 1, 2, barracks.BuildingData!.posIndex, false);
        _client.Run(1);
        Assert.Equal(["Details", "Speed up", "Train"], MenuOf(barracks));
        _client.Until(() => Territory.Instance.Results.ContainsArmyTypeWorkRewardStandby(), 60);
        Assert.Equal(["Details", "Call the troops"], MenuOf(barracks));

        var troops = ann.Troops[1];
        _client.Tap("Button_02");
        _client.Run(1);
        Assert.Equal(troops + 2, ann.Troops[1]);
        Assert.Equal(["Details", "Upgrade", "Train"], MenuOf(barracks));
    }

    [Fact]
    public void What_needs_no_free_hands_is_offered_beside_other_work()
    {
        var (yard, castle) = (TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_SHIPYARD)!,
            TerritoryController.Instance.GetBuildingController_ByKind(KIND_BUILD_CASTLE)!);
        Territory.Instance.Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE.SHIP_TYPE, 1, 1, yard.BuildingData!.posIndex, false);
        _client.Run(1);
        Assert.Equal(["Details", "Speed up", "Build ships", "Draw plans"], MenuOf(yard));

        castle.BuildingData!.Durability = 1;
        Territory.Instance.Results.WorkRewardStandbyDic[77] =
            new() { IDX = 77, TARGET_IDX = castle.BuildingData.idx, COMMANDTYPE = (byte)eCOMMAND_TYPE.CRAFT_MATERIAL };
        Assert.Contains("Repair", MenuOf(castle));
    }

    [Fact]
    public void A_castle_on_fire_is_saved_from_its_menu_before_it_has_lost_anything()
    {
        var ann = _client.Server.State.Players[0];
        var (castle, now) = (ann.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!, Server.LocalServer.Now);
        Server.Work fire = new() { Id = 9100, Type = eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE, Start = now, End = now + 600 };
        ann.Works.Add(fire);
        _client.Server.Sessions[0].Send(b => b.GS_BUILDING_DURABILITY_SET_NFY(BuildID: castle.Id,
            BuildDurability: castle.Durability, WorkID: fire.Id,
            WorkType: (sbyte)fire.Type, StartTime: fire.Start, CompleteTime: fire.End));
        _client.Until(() => Territory.Instance.Works.GetWorkIDX_FireDurabilityType() > 0);
        var menu = MenuOf(TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_CASTLE)!);
        _client.Tap($"Button_0{menu.IndexOf("Repair") + 1}");
        _client.Tap("Button_Extinguish");
        _client.Until(() => Territory.Instance.Works.GetWorkIDX_FireDurabilityType() < 0);
        Assert.DoesNotContain(fire, ann.Works);
    }

    [Fact]
    public void A_refusal_leaves_the_menu_open()
    {
        Assert.Contains("Upgrade", MenuOf(TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_TORPEDO)!));
        _client.Tap("Button_02");
        _client.Run(1);
        Assert.Contains("Level 20 is the last", _client.Text("PopUpAlarmDlg"));
        Assert.True(UIFormManager.Instance.isShow<MainBuildSelectDlg>());
    }

    [Fact]
    public void The_menu_of_a_ship_comes_back_when_all_ships_are_laid_out_anew()
    {
        var ship = User.Instance.Ships._dicShipInfo.Keys.First();
        TerritoryController.Instance!.GetShipController(ship)!.Focus();
        _client.Until(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        var menu = Shown();
        Territory.Instance.ClearTerritoryShip();
        _client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<MainBuildSelectDlg>());
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Run(2);
        Assert.Equal(menu, Shown());
    }
}
