using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>What hangs over the buildings, as a player reads and touches it.</summary>
public class SignTests
{
    static TerritoryBuildingController Of(int kind) => TerritoryController.Instance!.GetBuildingController_ByKind(kind)!;
    static HeadupDlg Over(int kind) => HeadupDlg.GetBuildingHeadup(kind)!;

    static Vector2 OnScreen(Node node)
    {
        var at = UiCamera.Of(node.Layer)!.Camera.WorldToScreen(node.Pos);
        return new(at.X, at.Y);
    }

    static Rect Covers(Cell words)
    {
        var (middle, corner) = (OnScreen(words.Node), UiCamera.Of(words.Node.Layer)!.Camera.WorldToScreen(
            words.Node.ToWorld(new(words.Size / 2, 0))));
        return Rect.Between(2 * middle - new Vector2(corner.X, corner.Y), new(corner.X, corner.Y));
    }

    [Fact]
    public void A_finger_that_sweeps_over_the_fields_harvests_all_of_them()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        client.In(() => Of(GameDefine.KIND_BUILD_FARM).Focus(onlymove: true));
        client.Until(() => ((HeadupDlg_Resource)Over(GameDefine.KIND_BUILD_FARM)).IsFlag(BuildingHeadupDlg.State.HARVEST)
            && ((HeadupDlg_Resource)Over(GameDefine.KIND_BUILD_LUMBERMILL)).IsFlag(BuildingHeadupDlg.State.HARVEST), 90);
        client.Run(2);
        var (bread, wood, camera) = client.In(() => (User.Instance.Bread, User.Instance.Wood, GameCameraController.Instance!.Node.Pos));
        Vector2 Icon(int kind) => client.In(() => OnScreen(Over(kind).GetGameObject(HeadupDlg.Components.Button_Icon)!));
        client.Drag(Icon(GameDefine.KIND_BUILD_FARM), Icon(GameDefine.KIND_BUILD_LUMBERMILL));
        client.Until(() => User.Instance.Bread > bread && User.Instance.Wood > wood, 3);
        Assert.StartsWith("+", client.Text("ResourceCount"));
        client.Run(2);
        Assert.Equal(camera, client.In(() => GameCameraController.Instance!.Node.Pos));

        // A tap on the building itself does the same an hour later, and opens no menu.
        var farm = client.In(() => Of(GameDefine.KIND_BUILD_FARM).BuildingData!);
        client.Server.State.Players[0].Buildings.Find(building => building.Id == farm.idx)!.ProductionStart -= 3600;
        client.In(() => Territory.Instance.SetProductionStartTime(farm.posIndex, ServerClock.Now - 3600));
        client.Until(() => ((HeadupDlg_Resource)Over(GameDefine.KIND_BUILD_FARM)).IsFlag(BuildingHeadupDlg.State.HARVEST));
        bread = client.In(() => User.Instance.Bread);
        client.In(TerritoryUnit.DestroyAllTerritoryUnit);   // nobody strolls past the farm
        client.Tap(client.In(() => Of(GameDefine.KIND_BUILD_FARM).Node.Pos + new Vector3(0, 1, 0)));
        client.Until(() => User.Instance.Bread > bread, 3);
        Assert.False(client.In(() => UIFormManager.Instance.isShow<MainBuildSelectDlg>()));
    }

    [Fact]
    public void The_plate_counts_down_and_the_flag_tells_what_the_player_can_pay()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        const int kind = GameDefine.KIND_BUILD_CASTLE;
        bool Marked() => client.In(() => Of(kind).LevelFlagDlg!.Node.Find("FX_Territory_UpgradeMark") != null);
        Assert.True(Marked());
        var stock = client.In(() => User.Instance.Bread);
        client.In(() => User.Instance.assets.Set(eAsset.Bread, 0));
        client.Run(0.1f);
        Assert.False(Marked());
        client.In(() => User.Instance.assets.Set(eAsset.Bread, stock));
        client.Run(0.1f);
        Assert.True(Marked());
        client.In(() => Of(kind).DestroyLevelFlagDlg());
        client.Run(0.1f);
        client.In(() => Of(kind).UpdateLevelFlag());
        client.Run(0.1f);
        Assert.True(Marked());

        client.In(() => Of(kind).ShowUpgradeDlg(true));
        client.Tap("Button_Upgrade");
        client.Run(1.5f);
        var plate = client.In(() => Over(kind)._CastleInfoDlg!);
        Assert.True(plate.IsProgressEnabled());
        client.In(() => UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>());   // it needs the room of the workers
        client.Run(0.5f);
        var (time, worker) = (client.Text("Label_ProgressTime"), client.Text("Label_Time1"));
        client.Run(2);
        Assert.True(string.CompareOrdinal(client.Text("Label_ProgressTime"), time) < 0);
        Assert.True(string.CompareOrdinal(client.Text("Label_Time1"), worker) < 0);
        client.Until(() => Of(kind).BuildingData!.status == TerritoryBuilding.Status.NORMAL, 300);
        client.Run(1.5f);
        Assert.False(plate.IsProgressEnabled());
        Assert.Equal($"{client.In(() => Of(kind).BuildingData!.Level)}",
            client.In(() => Of(kind).LevelFlagDlg!.GetText(N3DLevelFlag.Components.Label_Level)));
    }

    [Fact]
    public void A_new_ship_stands_on_the_slipway_until_the_player_launches_it()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        const int yard = GameDefine.KIND_BUILD_SHIPYARD;
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)eCOMMAND_TYPE.SHIP_TYPE, 1, 0, 1, 3));
        bool Waits() => ((BuildingHeadupDlg)Over(yard)).IsFlag(BuildingHeadupDlg.State.LAUNCHING_CEREMONY);
        client.Until(Waits, 900);
        var ship = User.Instance.Ships.GetLaunchingCeremonyShip()!;
        Assert.Null(TerritoryController.Instance!.GetShipController(ship.shipUID));
        Assert.NotEmpty(Of(yard).Model!.Find("DM_Ship")!.Kids.ToArray());

        var button = Over(yard).GetGameObject(HeadupDlg.Components.Button_Icon)!;
        Over(yard).GetBindButton(HeadupDlg.Components.Button_Icon)!(button);
        client.Until(() => TerritoryController.Instance!.GetShipController(ship.shipUID) != null, 5);
        client.Run(0.5f);
        Assert.False(Waits());
        Assert.Empty(Of(yard).Model!.Find("DM_Ship")!.Kids.ToArray());

        var (afloat, berth) =
            (TerritoryController.Instance!.GetShipController(ship.shipUID)!, TerritoryController.Instance!.GetBerth(ship.m_posIndex)!);
        Assert.True(ship.m_launching && Vector3.Distance(afloat.Node.Pos, berth.Node.Pos) > 2);
        client.Until(() => !ship.m_launching, 30);
        Assert.Equal(berth.Node.Pos, afloat.Node.Pos);
    }

    [Fact]
    public void The_notice_board_can_be_read_while_the_camera_rests_on_the_castle()
    {
        using var client = new TestClient();
        ((HeadlessBackend)Display.Backend).Resize(480, 900);
        client.EnterPort("admiral");
        client.In(() => Of(GameDefine.KIND_BUILD_CASTLE).Focus(onlymove: true));
        client.Run(2);
        var board = client.In(() => Over(GameDefine.KIND_BUILD_NOTICEBOARD));
        client.In(() => board.GetGameObject(HeadupDlg.Components.Dialogue)!.On = true);
        client.Run(0.5f);
        var chat = Node.FindActive("Button_chatback01")!.Get<Cell>()!;
        var (news, line) = client.In(() => (Covers(board.Bubble!), Covers(chat)));
        Assert.InRange(news.Y, line.Top, line.Top + news.Height);
    }

    [Fact]
    public void Who_walks_past_the_notice_board_has_his_name_beside_its_news_its_name_and_its_menu()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        const int kind = GameDefine.KIND_BUILD_NOTICEBOARD;
        client.In(() => Of(kind).Focus(onlymove: true));
        client.Run(1);
        var walker = client.In(() => TerritoryController.Instance!.territoryUnitRoot.AllBelow<TerritoryWalker>()[0]);
        client.In(walker.Movement.StopAll);
        client.In(() => walker.ShowName(true));
        for (var step = -4; step <= 4; step++)
        {
            client.In(() =>
            {
                Over(kind).GetGameObject(HeadupDlg.Components.Dialogue)!.On = true;
                walker.Movement.Stop();
                walker.Node.Pos = Of(kind).Node.Pos + new Vector3(step, 0, -step / 2f);
            });
            client.Run(0.1f);
            Assert.False(client.In(() => IsOn(Over(kind).Bubble!)), $"{step}");
        }

        client.In(() =>
        {
            Over(kind).GetGameObject(HeadupDlg.Components.Dialogue)!.On = false;
            Over(kind).GetGameObject(HeadupDlg.Components.Icon)!.On = true;
            walker.Node.Pos = Of(kind).Node.Pos;
        });
        client.Run(0.1f);
        Assert.False(client.In(() => IsOn(Over(kind).ShownSign!)));

        client.In(() =>
        {
            Over(kind).Hide();   // it has no news, only a name
            Over(kind).ShowNameTween(true);
            var plate = walker.CastleInfoDlg!;
            walker.Node.Pos += Over(kind).ShownName!.Node.Pos - plate.ShownName!.Node.Pos + plate.Node.Up * plate.Raised;
        });
        client.Run(0.1f);
        Assert.NotEqual(0, client.In(() => walker.CastleInfoDlg!.Raised));
        Assert.False(client.In(() => IsOn(Over(kind).ShownName!)));

        client.In(() =>
        {
            Over(kind).ShowNameTween(false);
            Over(kind)._CastleInfoDlg!.EnableProgressbar();
            var plate = walker.CastleInfoDlg!;
            walker.Node.Pos += Over(kind).ShownBar!.Node.Pos - plate.ShownName!.Node.Pos + plate.Node.Up * plate.Raised;
        });
        client.Run(0.5f);
        Assert.False(client.In(() => IsOn(Over(kind).ShownBar!)));

        client.In(() => MainBuildSelectDlg.OpenOver(Of(kind)));
        client.Until(() => !IsRead(), 1);   // he would walk below the menu's buttons
        client.In(() => UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>());
        client.Until(IsRead, 1);

        bool IsRead() => walker.CastleInfoDlg!.ShownName!.Node.OnInScene;
        bool IsOn(Cell words) => Covers(walker.CastleInfoDlg!.ShownName!).Cut(Covers(words)) is { Width: > 0, Height: > 0 };
    }
}
