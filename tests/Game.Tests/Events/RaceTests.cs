using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class RaceTests
{
    const int Today = 2, Day = 86400;

    static int SomeResearch => TableRoyalSocietyInfo.Instance.GetAll().Values.First()[0]._kind;

    static TotalEvent3Dlg Page => UIFormManager.Instance.FindUIForm<TotalEvent3Dlg>()!;

    static Node FirstStep => Page.Node.AllBelow<GridItem_PointStep>().Single(row => row.Record.From == 0)
        .GetGameObject(GridItem_PointStep.Components.Button_First_1)!;

    /// <summary>The first day of the tests is a Tuesday: research counts.</summary>
    static void Learn(TestClient client, int times)
    {
        var (ann, now) = (client.Server.State.Players[0], client.In(() => LocalServer.Now));
        for (var i = 0; i < times; i++)
            ann.Works.Add(new() { Id = 90_000 + i, Type = eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, Kind = SomeResearch, Count = 1,
                Start = now - 60, End = now });
        client.Run(1);
    }

    [Fact]
    public void Who_takes_part_in_the_race_of_the_day_fetches_steps_rises_and_is_rewarded_on_the_next()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Tap("Button_ShopItem");
        client.Tap("Button_Event");
        client.Until(() => Page is { Visible: true });
        Assert.Equal("Ranked from 20 on", client.Text("Label_MyRanking"));

        Learn(client, 3);
        client.Until(() => client.Text("Label_My_Point") == "60 points");
        var wood = Inventory.Instance.GetItemKindNum(1200);
        client.Tap(FirstStep);
        client.Tap("Button_Confirm");
        client.Until(() => Inventory.Instance.GetItemKindNum(1200) == wood + 1);
        client.Tap(FirstStep);   // a step is paid once
        client.Run(0.5f);
        Assert.Equal("OK", client.Text("Label_Confirm"));
        client.Tap("Button_X");
        client.Run(1);

        client.Tap(Page.GetGameObject(TotalEvent3Dlg.Components.Button_Ranking)!);
        client.Until(() => UIFormManager.Instance.isShow<TotalEventRankDlg>());
        client.Run(1);
        Assert.Equal("My rank: 1", client.Text("Label_Detail_MyRank"));   // nobody is up so early
        client.Tap(UIFormManager.Instance.FindUIForm<TotalEventRankDlg>()!.GetGameObject(TotalEventRankDlg.Components.Button_Return)!);

        Learn(client, 9);
        var mails = client.Server.State.Players[0].Mails!.Count;
        client.Server.Step(Day);
        client.Run(2);
        Assert.NotEmpty(client.Server.State.Players[0].Mails!.Skip(mails).Single(mail => mail.Title == "SYSTEM_MAIL_RACE_TITLE").Present);
    }

    [Fact]
    public void A_new_house_counts_in_the_race_for_strength_though_troops_were_lost()
    {
        const int Thursday = 2 * Day, Strength = 15;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        ann.Troops[TableBarrackInfo.Instance.GetAll().Keys.First()] = 1000;
        client.Server.Step(Thursday);
        client.Until(() => ann.Scores.Exists(score => score.Id == Strength));
        ann.Troops.Clear();
        ann.Buildings[0].Level++;
        client.Until(() => ann.Scores.Single(score => score.Id == Strength).Points > 0);
    }

    [Fact]
    public void The_ranking_is_read_page_by_page_and_nobody_stands_in_it_twice()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.Step(Day * 0.9f);
        Learn(client, 2);
        TotalEventListDlg.OpenByGroupID(Today);
        client.Until(() => Page is { Visible: true });
        client.Tap(Page.GetGameObject(TotalEvent3Dlg.Components.Button_Ranking)!);
        client.Until(() => UIFormManager.Instance.isShow<TotalEventRankDlg>());
        var list =
            UIFormManager.Instance.FindUIForm<TotalEventRankDlg>()!.GetControl<InfinityGrid>(TotalEventRankDlg.Components.Grid_RankDetailList);
        for (var known = 0; known < list.DataList.Count;)
        {
            known = list.DataList.Count;
            list.JumpOnTarget(known - 1);
            client.Run(2);
            Learn(client, 1);   // meanwhile places shift
        }
        var lords = list.DataList.Cast<RankerPlace>().Select(place => place.Who.UserID).ToList();
        Assert.True(lords.Count > 30);
        Assert.Equal(lords.Distinct(), lords);
        Assert.Contains(User.Instance.UID, lords);
    }

    [Fact]
    public void A_refused_event_is_told_of_and_leaves_the_port_free()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        client.Server.Faults[ePACKET_ID.GS_COMBINE_COMP_DATA_REQ] = new(Result: R_FAIL_COMMON_WRONG_REQ);
        TotalEventListDlg.OpenByGroupID(Today);
        client.Until(() => !UIFormManager.Instance.isShow<TotalEventListDlg>() && !Waiting.Any);
        client.Tap("Button_ShopItem");
    }
}
