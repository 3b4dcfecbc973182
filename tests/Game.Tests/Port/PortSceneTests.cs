using GaleHarbour.Art;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class PortSceneTests
{
    [Fact]
    public void Everybody_can_walk_to_every_place_of_the_port_and_swim_to_the_shore()
    {
        using var _ = new World().Enter();
        Makers.Register();
        var port = Assets.Load<Node>("@TerritoryRoot")!.Clone();
        port.On = true;
        var mesh = WalkMesh.Now!;
        var start = port.Find("SpawnPoint_MyLord")!.Pos;

        var stranded = new List<string>();
        List<System.Numerics.Vector3> corners = [];
        foreach (var place in port.Find("Territory_SpawnPoints")!.Kids)
        {
            var swims = place.Name is "Point_Cave_Water" || place.Name.Contains("Boat");
            if (!mesh.Path(start, place.Pos, swims ? WalkArea.All : WalkArea.Walkable, corners)) stranded.Add(place.Name);
        }
        // Nor may a stroll lead nowhere.
        for (var part = 0f; part < 1; part += 0.01f)
            if (mesh.Random(WalkArea.Walkable, () => part, out var any) && !mesh.Path(start, any, WalkArea.Walkable, corners))
                stranded.Add($"{any}");
        Assert.Empty(stranded);
    }

    [Fact]
    public void The_port_stands_and_opens_even_when_a_building_fails()
    {
        using var port = new TestPort((1, KIND_BUILD_CASTLE, 4), (27, KIND_BUILD_FARM, 2), (99, KIND_BUILD_DOCK, 1),
            (2, KIND_BUILD_BARRACK, 1));
        port.Client.Expect("no plate 99");
        port.Enter();
        Assert.Equal([1, 2, 27], TerritoryController.Instance!.getAllBuilding().Keys.Order());
        Assert.Equal(4, TerritoryController.Instance!.GetBuildLevelFromKind(KIND_BUILD_CASTLE));
        Assert.Contains(port.Client.Logged, line => line.Contains("no plate 99"));
        Assert.Equal([ePACKET_ID.GS_CLIENT_LODING_FINISH_REQ, ePACKET_ID.CS_GS_SCENE_POSITION_NFY],
            port.Sent.Where(id => id is ePACKET_ID.GS_CLIENT_LODING_FINISH_REQ or ePACKET_ID.CS_GS_SCENE_POSITION_NFY).OrderDescending());
    }

    [Fact]
    public void The_way_to_a_building_ends_at_its_open_menu()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        GameMain.Instance.Run(PublicMethod.CoSetTargetCameraPos(KIND_BUILD_DEPOT, 0.2f, true));
        client.Until(() => UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true }, 5);
        Assert.Equal(KIND_BUILD_DEPOT, TerritoryBuildingController.CurBuildingController!.BuildingData!.kind);
    }

    [Fact]
    public void Shadows_are_seen_as_long_as_the_player_has_them_on()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(1);
        Assert.True(Shadows());
        OptionManager.Instance.OptionShadow = OptionToggle.Off;
        OptionManager.Instance.Apply_GraphicSetting();
        client.Run(0.1f);
        Assert.False(Shadows());

        static bool Shadows() => TerritoryController.Instance!.Node.AllBelow<MeshShow>().Exists(mesh => mesh is { IsSeen: true, Node.IsShadow: true });
    }

    [Fact]
    public void Rain_and_fire_are_heard_again_after_a_voyage()
    {
        using var client = new TestClient(null, hour: 100 * 24);   // in winter it snows
        client.Server.Settle = player =>
        {
            GrownPort.Settle(client.Server.State, player);
            player.House(KIND_BUILD_RAMPART)!.Durability = 1;
        };
        client.EnterPort("ann");
        client.Run(1);
        GameMain.Instance.IsSpecialWeather = true;
        Assert.Equal(["AMB_F_Burn", "AMB_T_Rain"], Heard());
        var cave = UIFormManager.Instance.OpenUIForm<CaveMainDlg2>()!;
        client.Run(1);
        Assert.DoesNotContain("AMB_T_Rain", Heard());
        cave.Close();
        client.Run(1);
        Assert.Equal(["AMB_F_Burn", "AMB_T_Rain"], Heard());
        client.Tap("Button_Convert");
        client.Until(() => FieldStage._InitComplete);
        Assert.Empty(Heard());
        client.Run(1);
        client.Tap("Button_Convert");
        client.Until(() => TerritoryStage._InitComplete);
        client.Run(1);
        Assert.Equal(["AMB_F_Burn", "AMB_T_Rain"], Heard());

        static IEnumerable<string> Heard() => ((Component[])[TerritoryController.Instance!, GameCameraController.Instance!])
            .SelectMany(place => place.Node.AllBelow<Speaker>(includeOff: true))
            .Where(speaker => speaker is { Playing: true, Clip.Name: "AMB_F_Burn" or "AMB_T_Rain" }).Select(speaker => speaker.Clip!.Name)
            .Order();
    }
}
