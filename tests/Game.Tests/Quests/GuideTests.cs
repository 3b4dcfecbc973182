using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>Help that the player looks up, and help that comes to him.</summary>
public class GuideTests
{
    [Fact]
    public void The_guide_book_opens_at_each_subject_and_its_icon_can_be_put_away()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Tap("Button_GuideBook");
        client.Run(1);
        var first = TableGuideBookInfo.Instance.Get(1)!;
        client.Tap(Row<GridItem_GuideBook>());
        client.Run(1);
        Assert.Equal(NTextManager.Instance.GetText(first.content), client.Text("Label_Content").Replace('\n', ' '));
        UIFormManager.Instance.FindUIForm<GuideBookDetailDlg>()!.Close();
        client.Run(1);

        client.Tap("Button_RemoveIcon");
        client.Run(2);
        Assert.False(UIFormManager.Instance.FindUIForm<MainBottomDlg>()!.Node.Find("Button_GuideBook")!.On);
        Assert.Equal(NTextManager.Instance.GetText("UI_GUIDBOOK_MORE_OPTION_SETING_TIP"), client.Text("Label_Contents").Replace('\n', ' '));
        Assert.EndsWith("/hc/en-us/categories/115001190748-Game", GuideBookDlg.HelpCentre(eLANGUAGE_CODE.ITA));
    }

    [Fact]
    public void Help_about_the_alliance_leads_on_to_the_guide_book()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.In(() => GuildMainQuestionDlg.OpenAbout(GuildMainQuestionDlg.Subject.Alliance));
        client.Run(1);
        client.Tap("Button_More");
        client.Run(1);
        Assert.Equal("Alliances", client.Text("Label_SubTitle"));
    }

    [Fact]
    public void After_a_lost_fight_advice_comes_before_the_notes_and_leads_to_the_barracks()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var session = client.Server.Sessions.Single();
        session.Send(b => b.GS_MAIL_REPORT_HUNTING_NEW_NFY(1, b.MAILCONTENTS_HUNTING(1, LocalServer.Now, IsWin: false, MonsterKind: 1)));
        client.Run(2);
        client.Tap("Button_NoviceGuide");
        client.Run(2);
        client.Tap(Row<GridItem_NoviceGuide>());
        client.Tap("Button_Move");
        client.Run(3);
        Assert.Equal(GameDefine.KIND_BUILD_BARRACK, UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()!.BuildKind);
        UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();
        client.Run(1);
        Assert.NotNull(Node.FindActive("Button_ReportMail"));   // the notes wait until nothing stands in their place
    }

    [Theory]
    [InlineData(eEVENTCONDITION_TYPE.RECON, Occupancy.Isle)]
    [InlineData(eEVENTCONDITION_TYPE.RAID_BATTLE_JOIN, Occupancy.Monster, Occupancy.RaidMonster)]
    [InlineData(eEVENTCONDITION_TYPE.GUILD_RALLY_USER_ATTACK_WIN_OVER, Occupancy.GuildBuild_1x1, Occupancy.GuildBuild_2x2)]
    public void What_is_done_at_sea_is_shown_there(eEVENTCONDITION_TYPE quest, params Occupancy[] what)
    {
        using var client = new TestClient();
        client.EnterSea("ann");
        client.In(() => QuestHelpers.Choose(quest, 0, 1).Lead());
        client.Run(3);
        var at = GameCameraController.Instance!.CamGroundPosition;
        var there = FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject((int)MathF.Round(at.X), (int)MathF.Round(at.Z));
        Assert.Contains(there?.occupancy ?? Occupancy.Empty, what);
    }

    [Fact]
    public void Every_quest_leads_somewhere_or_says_why_not()
    {
        using var client = new TestClient();
        client.Server.Settle += player =>
        {
            player.Ships.Clear();
            player.Buildings.RemoveAll(building => building.Kind is KIND_BUILD_FARM or KIND_BUILD_LUMBERMILL or KIND_BUILD_SILVERMINE);
            player.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = 1;   // no forest can be cleared
            (player.Bread, player.Wood) = (0, 0);
        };
        client.EnterPort("ann");
        client.Run(2);
        List<string> silent = [];
        var (forms, camera) = (UIFormManager.Instance, GameCameraController.Instance!);
        foreach (var guide in Enum.GetValues<eEVENTCONDITION_TYPE>().Select(condition => QuestHelpers.Choose(condition, 0, 0))
            .Where(guide => guide is not (ToFieldIndicator or DlgIndicator))   // the sea and the bars are always there
            .DistinctBy(guide => (object?)(guide as BuildingIndicator)?.BuildingKind ?? guide))
        {
            camera.SetPosition(new Vector3(-20, 0, -20));
            client.Run(0.2f);
            var from = camera.CamGroundPosition;
            guide.Lead();
            client.Run(1);
            var told = forms.isShow<PopUpAlarmDlg>() || forms.isShow<GuideArrowDlg>() || forms.IsWorking();
            if (!told && Vector3.Distance(from, camera.CamGroundPosition) < 1) silent.Add(guide.GetType().Name);
            forms.CloseShowingDlg();
            forms.FindUIForm<PopUpAlarmDlg>()?.Close();
            forms.FindUIForm<GuideArrowDlg>()?.Close();
            client.Run(0.5f);
        }
        Assert.Empty(silent);
    }

    static Node Row<T>() where T : InfinityGridItem => Node.FindActive("UI Root")!.AllBelow<T>().First(row => row.Node.OnInScene).Node;
}
