using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class WeeksWorkTests
{
    const int Day = 86400;

    [Fact]
    public void What_counts_today_fills_the_bar_pays_its_steps_and_ranks_for_the_week()
    {
        using var client = new TestClient();
        client.Server.Step(Day);   // a Wednesday: research counts
        client.EnterPort("ann");
        client.Run(2);
        var (ann, now) = (client.Server.State.Players[0], client.In(() => LocalServer.Now));
        for (var i = 0; i < 3; i++)
            ann.Works.Add(new() { Id = 90_000 + i, Type = eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE,
                Kind = TableRoyalSocietyInfo.Instance.GetAll().Values.First()[0]._kind,
                Count = 1, Start = now - 60, End = now });
        client.Run(1);
        Assert.True(EventManager.Instance.IsExistRewards());   // the sign over the lord

        DailyEventDlg.Visit();
        client.Until(() => UIFormManager.Instance.isShow<DailyEventDlg>());
        client.Run(1);
        Assert.Equal("150 points", client.Text("Label_My_Point_1"));
        Assert.Equal("My rank: 1", client.Text("Label_MyRanking"));
        var glasses = Inventory.Instance.GetItemKindNum(2000);
        for (var step = 0; step < 2; step++)
        {
            client.Tap(Node.FindActive("DailyEventDlg")!.AllBelow<GridItem_PointStep>().Single(row =>
                row.Record.State == PointStep.States.Reached
                && row.Record.To == (step == 0 ? 50 : 150)).GetGameObject(GridItem_PointStep.Components.Button_First_1)!);
            client.Run(1);
        }
        Assert.Equal(glasses + 2, Inventory.Instance.GetItemKindNum(2000));
        Assert.Equal(ann.Items[2000], Inventory.Instance.GetItemKindNum(2000));
        Assert.False(EventManager.Instance.IsExistRewards());

        client.Tap("Button_WeeklyRanking");
        client.Until(() => UIFormManager.Instance.isShow<EventRankDlg>());
        Assert.Contains(EventManager.RankingOf(0).Ranking.Rankers, ranker => ranker.UserID == ann.Uid && ranker.Value == 150);
    }
}
