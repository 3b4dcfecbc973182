using GaleHarbour.Server;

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
        client.In(() => { GuildMainQuestionDlg.OpenAbout(GuildMainQuestionDlg.Subject.Alliance); return true; });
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

    static Node Row<T>() where T : InfinityGridItem => Node.FindActive("UI Root")!.AllBelow<T>().First(row => row.Node.OnInScene).Node;
}
