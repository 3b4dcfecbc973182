using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class PeopleTests
{
    static int Inhabited() =>
        TerritoryController.Instance!.Node.AllBelow<StateAnim>().Count(figure => figure.Node.Name.StartsWith("T_Troops_Pirate_G"));

    [Fact]
    public void New_troops_march_to_a_camp_that_grows_with_them()
    {
        using var port = new TestPort((1, KIND_BUILD_CASTLE, 4), (2, KIND_BUILD_BARRACK, 1));
        port.Enter();
        Assert.Equal((0, 0), (TerritoryTroopsController.ObjectCount, Inhabited()));
        var units = TerritoryController.Instance!.territoryUnitRoot;
        int Marching() => units.AllBelow<TerritoryUnit_MovingUnit>().Count;

        Territory.Instance.Results.TakeTroops(eCOMMAND_TYPE.ARMY_TYPE, 1, 31);
        Assert.Equal((2, 6), (TerritoryTroopsController.ObjectCount, Inhabited()));
        Assert.Equal(5, Marching());
        port.Client.Run(4);
        var mesh = WalkMesh.Now!;
        Assert.All(units.AllBelow<TerritoryUnit_MovingUnit>(),
            unit => Assert.True(mesh.Nearest(unit.Node.Pos, 0.5f, WalkArea.Walkable, out _, out _)));
        port.Client.Until(() => Marching() == 0);
    }

    [Fact]
    public void Recruits_drill_while_troops_are_trained()
    {
        using var port = new TestPort((2, KIND_BUILD_BARRACK, 1));
        port.Enter();
        var barracks = TerritoryController.Instance!.GetBuildingController(2)!;
        int Recruits() => TerritoryController.Instance!.territoryUnitRoot.AllBelow<TerritoryUnit_TrainingUnit>().Count;
        barracks.SetWorking(new() { IDX = 5, KIND = 1, COMMANDTYPE = (byte)eCOMMAND_TYPE.ARMY_TYPE, STARTTIME = 1,
            COMPLETETIME = long.MaxValue });
        port.Client.Run(0.2f);
        Assert.Equal(3, Recruits());
        barracks.ChangeStateNormal();
        port.Client.Run(0.2f);
        Assert.Equal(0, Recruits());
    }

    /// <summary>Whoever is out over the water stands on a pier, which is 1.5 wide.</summary>
    static void StandsDry(System.Numerics.Vector3 at)
    {
        var (right, far) = ((at.X - at.Z) * MathF.Sqrt(0.5f), (at.X + at.Z) * MathF.Sqrt(0.5f));
        if (far < -6.2f)
            Assert.True(new[] { -5f, 5, 15 }.Min(pier => MathF.Abs(right - pier)) < 0.72f, $"{right} to the right, {far} away");
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(7, true)]    // the basin lies between
    [InlineData(0, true)]    // to the cave
    public void Troops_reach_ships_and_cave_and_nobody_walks_on_water(int dock, bool sails)
    {
        using var port = new TestPort((2, KIND_BUILD_BARRACK, 1));
        port.Enter();
        if (dock > 0) TerritoryUnit_MovingUnit.BeginTroopsPlaceToDock(1, 4, dock - 1, 0);
        else TerritoryUnit_MovingUnit.BeginPointToCave(1, 4, TerritoryUnit_MovingUnit.moveCaveType.BARRACK);

        var (sailed, last, mesh) = (false, System.Numerics.Vector3.Zero, WalkMesh.Now!);
        port.Client.Until(() =>
        {
            var units = TerritoryController.Instance!.territoryUnitRoot.AllBelow<TerritoryUnit_MovingUnit>();
            foreach (var unit in units)
            {
                var boat = unit.Kind == KIND_OBJ.Pirate_Boat;
                sailed |= boat;
                Assert.True(mesh.Nearest(unit.Node.Pos, 0.5f, boat ? WalkArea.Water : WalkArea.Walkable, out _, out _),
                    $"{unit.Kind} at {last = unit.Node.Pos}");
                if (boat) continue;
                StandsDry(last = unit.Node.Pos);
            }
            return units.Count == 0 && last != default;
        }, 120);
        port.Client.Run(1);
        Assert.Equal(sails, sailed);
        if (dock > 0)
            Assert.InRange(System.Numerics.Vector3.Distance(last,
                TerritoryController.Instance!.SpawnPoints!.GetSpawnPoint($"Point_Dock{dock}")!.Pos), 0, 1);
    }

    [Fact]
    public void People_stroll_where_the_player_sees_them_and_again_after_a_voyage()
    {
        using var port = new TestPort();
        port.Enter();
        var marsh = TerritoryUnit_Marsh.Instance!;
        var start = marsh.Node.Pos;
        port.Client.Run(15);
        Assert.Equal(start, marsh.Node.Pos);   // no camera looks at the port yet

        for (var i = 0; i < 500; i++)
        {
            Assert.True(PublicMethod.RandomPointOnNavMesh(new(-8, 0, -8), 12, out var place, WalkArea.Walkable));
            StandsDry(place);
        }

        GameCameraController.Instance!.SetCurComponent(GameCameraController.CamComponentType.Territory);
        port.Client.Until(() => marsh.Node.Pos != start);
        GameMain.Instance.ChangeStage(typeof(FieldStage));
        port.Client.Run(2);
        port.Enter();
        start = marsh.Node.Pos;
        port.Client.Until(() => marsh.Node.Pos != start);
    }

    /// <summary>The land goes on to the left of what the camera can look at.</summary>
    [Fact]
    public void Whoever_strolls_about_can_be_found_and_asked()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var rook = TerritoryUnit_Rook.Instance!;
        rook.Movement.StopAll();
        var farthest = rook.Node.Pos;
        for (var i = 0; i < 300; i++)
        {
            if (!rook.Movement.MoveRandomPositon()) continue;
            farthest = rook.Movement.Way.Append(farthest).MinBy(place => place.X - place.Z);
            rook.Movement.MoveToFinish();
        }
        rook.Node.Pos = farthest;
        rook.Focus();
        client.Run(1);
        var menu = UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!;
        Assert.True(client.CanTap(menu.GetGameObject(MainBuildSelectDlg.Components.Button_01)!), $"Nobody can ask him at {farthest}");
    }

    /// <summary>Joins an alliance and waits for the first of its members to come.</summary>
    static TerritoryUnit_GuildMember Invite(TestClient client)
    {
        client.EnterPort("ann");
        client.Tap("Button_Guild");
        client.Until(() => UIFormManager.Instance.isShow<GuildListDlg>());
        GuildInfoDlg.OpenCard(GuildManager.Instance.GetGuildInfoList().Find(guild => guild._nickname == "FOX")!._id);
        client.Run(1);
        client.Tap(UIFormManager.Instance.FindUIForm<GuildInfoDlg>()!.GetGameObject(GuildInfoDlg.Components.Button_GuildMake)!);
        client.Until(() => User.Instance.HasGuild());
        client.Until(() => TerritoryUnit_GuildMember.GetGuildMember(0) != null, 60);
        return TerritoryUnit_GuildMember.GetGuildMember(0)!;
    }

    [Fact]
    public void An_ally_who_is_carried_to_a_field_brings_in_the_harvest()
    {
        using var client = new TestClient();
        var visitor = Invite(client);
        UIFormManager.Instance.FindUIForm<GuildListDlg>()?.Close();
        var (ann, farm) = (client.Server.State.Players[0], TerritoryController.Instance!.GetBuildingController_ByKind(KIND_BUILD_FARM)!);
        visitor.Movement.StopAll();
        visitor.Node.Pos = farm.Node.Pos - new System.Numerics.Vector3(5, 0, 5);
        client.In(() => farm.Focus(onlymove: true));
        client.Run(1);
        var (bread, camera) = (ann.Bread, GameCameraController.Instance!.Node.Pos);

        client.Drag(OnScreen(visitor.Node.Pos + new System.Numerics.Vector3(0, 0.6f, 0)), OnScreen(farm.Node.Pos));
        client.Until(() => ann.Visitors[0] == 0);
        client.Run(1);
        Assert.True(visitor.Movement.IsGoodBye);   // he still waves
        client.Until(() => TerritoryUnit_GuildMember.GetGuildMember(0) == null, 5);
        Assert.True(ann.Bread > bread && ann.Bread == User.Instance.Bread);
        Assert.InRange(System.Numerics.Vector3.Distance(camera, GameCameraController.Instance.Node.Pos), 0, 1);

        static System.Numerics.Vector2 OnScreen(System.Numerics.Vector3 place)
        {
            var at = GameCameraController.Instance!.GetCamera(GameCameraController.CameraLayerType.C1)!.WorldToScreen(place);
            return new(at.X, at.Y);
        }
    }

    [Fact]
    public void An_ally_who_visits_leaves_a_present_and_goes()
    {
        using var client = new TestClient();
        var visitor = Invite(client);
        var ann = client.Server.State.Players[0];
        var before = ann.Items.Values.Sum();
        Assert.True(TerritoryUnit_GuildMember.FocusFirstMember());
        client.Until(() => visitor.HasItemReward, 120);
        visitor.OnClick();
        visitor.OnClick();
        client.Until(() => TerritoryUnit_GuildMember.GetGuildMember(0) == null);
        Assert.Equal((before + 1, 0), (ann.Items.Values.Sum(), ann.Visitors[0]));
    }

    [Fact]
    public void Who_leaves_his_alliance_is_left_by_its_visitors()
    {
        using var client = new TestClient();
        Invite(client);
        SendBytes(b => b.GS_GUILD_MEMBER_LEAVE_REQ(User.Instance.GUILDID, User.Instance.UID));
        client.Until(() => !User.Instance.HasGuild());
        Assert.Null(TerritoryUnit_GuildMember.GetGuildMember(0));
        Assert.Empty(client.Server.State.Players[0].Visitors);
    }

    [Fact]
    public void A_castle_level_that_makes_no_sense_costs_no_time()
    {
        using var port = new TestPort((1, KIND_BUILD_CASTLE, 10_000_000));
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.False(StoryScriptManager.Instance.HasScript());
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    [Fact]
    public void Who_has_something_to_say_has_a_sign_over_his_hat()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        client.Until(() => TerritoryUnit_Marsh.Instance != null && StoryScriptManager.Instance.HasScript() && ann.StoryLevel == 4);
        client.Run(1);   // signs are looked at each second
        TapSign(TerritoryUnit_Marsh.Instance!);
        client.Run(0.5f);
        Assert.False(StoryScriptManager.Instance.HasScript());
        for (var line = 0; line < 3; line++)
        {
            client.Run(0.5f);
            client.Tap(UIFormManager.Instance.FindUIForm<Guide_BoxDlg>()!.GetGameObject(Guide_BoxDlg.Components.Back_Collider)!);
        }
        client.Until(() => ann.StoryGifts != 0);
        client.Run(0.5f);
        var told = TableStoryQuestInfo.Instance.Get(4)![0];   // the next time he says something else
        Assert.DoesNotContain(StoryScriptManager.Instance.Read(present: true)!, line => line == told.dialog2 || line == told.dialog3);

        // Leaders of alliances look for members where there is none.
        TerritoryUnit_GuildMaster[] Masters() => [.. TerritoryController.Instance!.territoryUnitRoot.AllBelow<TerritoryUnit_GuildMaster>()];
        client.Until(() => Masters().Length > 0);
        var leader = client.In(() => client.Server.Alliances.LeaderOf(client.Server.Alliances.Find(Masters()[0].guildUID)!)!);
        Assert.Equal($"Lord_{leader.Face:00}", Masters()[0].Node.Name);   // in the likeness of his portrait
        TapSign(Masters()[0]);
        client.Until(() => UIFormManager.Instance.isShow<GuildInvitationPopUpDlg>());
        client.Tap("Button_join");
        client.Until(() => User.Instance.HasGuild() && Masters().Length == 0);

        static void TapSign(TerritoryUnit person)   // two may stand in line
        {
            var sign = HeadupDlg.GetHeadup(person.Node)!;
            Assert.True(sign.Visible);
            sign.GetBindButton(HeadupDlg.Components.Button_Icon)!(sign.GetGameObject(HeadupDlg.Components.Button_Icon)!);
        }
    }
}
