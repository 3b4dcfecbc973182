using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Ships that the player looks forward to, and how they come.</summary>
public sealed class NewShipTests : IDisposable
{
    const int Deed = 1910;

    readonly TestClient _client = new();
    readonly Player _ann;
    Server.Ship _waiting = null!;

    public NewShipTests()
    {
        _client.Server.Settle = player =>
        {
            GrownPort.Settle(_client.Server.State, player);
            player.Items[Deed] = 1;
            player.Tutorials[22] = 1;   // she has been launched before, and nobody explains it
            for (var lesson = 1; lesson < 90; lesson++) player.Tutorials[lesson] = 1;
            var alliance = new Alliance { Id = _client.Server.State.NextId(), Name = "Anns", Tag = "ANN",
                Members = { [player.Uid] = new() { Rank = Alliances.Leader } } };
            _client.Server.State.Alliances.Add(alliance);
            player.Ships.Add(_waiting = Server.Ship.New(_client.Server.State, 2, -1));
            player.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_DOCK)!.Level = 8;
            player.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_CASTLE)!.Level = 8;
        };
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        _client.Run(2);
    }

    public void Dispose() => _client.Dispose();

    static bool HasScreen => UIFormManager.Instance.isShow<MainTopDlg>() && !UIFormManager.Instance.isShow<InputBlockDlg>();

    [Fact]
    public void What_was_done_for_the_ship_of_the_story_stays_done()
    {
        Assert.NotNull(TerritoryController.Instance!.GetShipPositionDummy(AwaitedShip.Berth)!.Node.GetBelow<MeshShow>());   // her ghost
        _client.Tap("Button_UniqueShip");
        _client.Until(() => _client.Text("Label_Progress") == "1/4");
        Territory.Instance.GetBuildInfo(GameDefine.KIND_BUILD_CASTLE)!.i32Level = 6;
        Assert.Equal(1, UniqueShipGoals.Next!.Met);
        _client.Tap("Button_Lack");   // she wants more ships
        _client.Run(1);
        Assert.Equal(GameDefine.KIND_BUILD_SHIPYARD, UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()?.BuildKind);
    }

    [Fact]
    public void Only_the_first_ship_of_a_kind_has_the_screen_for_herself_and_gives_it_back()
    {
        User.Instance.Ships.Send_GS_SHIP_LAUNCHING_REQ();
        _client.Run(1);
        Assert.False(HasScreen);
        _client.Until(() => HasScreen);
        _client.Until(() => User.Instance.Ships.GetShipFromShipID(_waiting.Id) is { isShipLaunched: true, m_launching: false });

        _waiting.Berth = -1;
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Run(1);
        User.Instance.Ships.Send_GS_SHIP_LAUNCHING_REQ();
        _client.Run(1);
        Assert.True(HasScreen);
    }

    [Fact]
    public void A_tap_on_a_finished_ship_opens_the_yard_where_she_stands()
    {
        var yard = TerritoryController.Instance!.GetBuildingController_ByKind(GameDefine.KIND_BUILD_SHIPYARD)!;
        GameCameraController.Instance!.SetPosition(yard.Node.Pos, true);
        TerritoryUnit.DestroyAllTerritoryUnit();
        _client.Run(1);
        var hull = yard.Model!.Find("DM_Ship")!.GetBelow<Engine.BoxShape>()!.Bounds;
        _client.Tap(Vector3.Lerp(hull.Center, hull.Max, 0.3f));
        _client.Until(() => UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true, BuildKind: GameDefine.KIND_BUILD_SHIPYARD });
    }

    [Fact]
    public void A_launched_ship_keeps_clear_of_those_that_lie_at_their_berths()
    {
        const float Clear = 4.8f;
        for (var berth = 0; berth < 9; berth++)
            if (!_ann.Ships.Exists(ship => ship.Berth == berth)) _ann.Ships.Add(Server.Ship.New(_client.Server.State, 5, berth));
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        var port = TerritoryController.Instance!;
        _client.Until(() => port.GetShipControllerArray().Length >= 9);
        var ship = port.GetShipControllerArray().MaxBy(one => one.ObjectDta!.Record!.m_posIndex)!;
        Assert.True(ShipLauncherController.ShipLauncherStart(ship, port.GetBuildingController_ByKind(GameDefine.KIND_BUILD_SHIPYARD)));
        var nearest = float.MaxValue;
        _client.Until(() =>
        {
            nearest = port.GetShipControllerArray().Where(other => other != ship)
                .Select(other => Vector3.Distance(ship.Node.Pos, other.Node.Pos))
                .Append(nearest).Min();
            return !ship.Node.Get<ShipLauncherController>()!.IsUnderWay;
        });
        Assert.InRange(nearest, Clear, float.MaxValue);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_ship_that_was_given_sails_in_and_lies_at_her_berth(bool whileAtSea)
    {
        if (whileAtSea)
        {
            _client.Tap("Button_Convert");
            _client.Until(() => FieldStage._InitComplete);
        }
        ItemUse.Use(TableItemInfo.Instance.Get(Deed)!, 1);
        _client.Until(() => User.Instance.Ships.GetShipFromShipID(_ann.Ships[^1].Id) is { isShipLaunched: true });
        if (whileAtSea) GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        var ship = User.Instance.Ships.GetShipFromShipID(_ann.Ships[^1].Id)!;
        var port = TerritoryController.Instance!;
        _client.Until(() => port.GetShipController(ship.shipUID)?.Node.Get<ShipLauncherController>() is { IsUnderWay: true });
        var model = port.GetShipController(ship.shipUID)!;
        Assert.NotEqual(port.GetBerth(ship.m_posIndex)!.Node.Pos, model.Node.Pos);
        _client.Until(() => HasScreen);
        Assert.Equal(port.GetBerth(ship.m_posIndex)!.Node.Pos, model.Node.Pos);
    }

    [Fact]
    public void A_ship_out_of_the_stories_is_seen_at_sea_before_she_berths()
    {
        _ann.Ships.Add(Server.Ship.New(_client.Server.State, (int)GameDefine.eUniqueShipKind.DARK_GULL, 100));
        Territory.Instance.Send_GS_SHIP_GET_REQ();
        _client.Run(1);
        PublicMethod.MovieShipGet((int)GameDefine.eUniqueShipKind.DARK_GULL, 100);
        _client.Until(UIFormManager.Instance.isShow<UniqueShipFilmDlg>);
        Assert.Contains("Dark Gull", _client.Text("Label_Text"));
        _client.Tap("Button_Intro_Skip");
        _client.Until(() => !UIFormManager.Instance.isShow<UniqueShipFilmDlg>());
        var (berth, gull) = (TerritoryController.Instance!.GetBerth(100)!.Node.Pos,
            TerritoryController.Instance.GetShipController(_ann.Ships[^1].Id)!);
        _client.Until(() => gull.Node.Pos != berth);
        _client.Until(() => HasScreen);
        Assert.Equal(berth, gull.Node.Pos);
    }

    [Fact]
    public void An_alliance_flies_the_colours_that_its_leader_gave_it()
    {
        var alliance = _client.Server.State.Alliances.First(alliance => alliance.Members.ContainsKey(_ann.Uid));
        ShipDialog.OpenFor<ShipColorDlg>(_ann.Ships[0].Id);
        _client.Tap("Button_Random");
        _client.Tap("Sprite_Guild_Color");
        _client.Until(() => alliance.Sails.Any(part => part > 0));
        _client.Tap("Button_Right");
        _client.Tap("Sprite_Guild_Color_02");
        _client.Tap("Button_Painting");
        _client.Until(() => _ann.Ships[1].Sails.SequenceEqual(alliance.Sails));
    }
}
