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

    [Fact]
    public void A_house_that_is_pulled_down_and_built_again_counts_when_it_is_higher_than_before()
    {
        using var client = new TestClient();
        client.Server.Step(6 * Day);   // a Monday: what builders finish counts
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        var farm = ann.Buildings.Find(house => house.Kind == GameDefine.KIND_BUILD_FARM)!;
        farm.Level = 2;
        Finish(eCOMMAND_TYPE.REMOVE_TYPE);
        Assert.DoesNotContain(farm, ann.Buildings);

        ann.Buildings.Add(farm = new() { Id = 90_000, Kind = farm.Kind, Plate = farm.Plate });
        Finish(eCOMMAND_TYPE.BUILD_TYPE);
        Finish(eCOMMAND_TYPE.EXTEND_TYPE);
        Assert.Equal((2, 0), (farm.Level, Points()));
        Finish(eCOMMAND_TYPE.EXTEND_TYPE);
        Assert.Equal((3, 50), (farm.Level, Points()));

        Finish(eCOMMAND_TYPE.REMOVE_TYPE);
        ann.Buildings.Add(farm = new() { Id = 90_002, Kind = GameDefine.KIND_BUILD_LUMBERMILL, Plate = farm.Plate });
        Finish(eCOMMAND_TYPE.BUILD_TYPE);
        Assert.Equal(100, Points());   // nobody has built that one there before

        Finish(eCOMMAND_TYPE.REMOVE_TYPE);
        ann.Buildings.Add(farm = new() { Id = 90_003, Kind = GameDefine.KIND_BUILD_SILVERMINE, Plate = farm.Plate });
        Finish(eCOMMAND_TYPE.BUILD_TYPE);
        Assert.Equal(100, Points());   // but one kind after the other on one field is no more work

        long Points() => ann.Scores.Find(score => score.Id == 51)?.Points ?? 0;

        void Finish(eCOMMAND_TYPE order)
        {
            var now = client.In(() => LocalServer.Now);
            ann.Works.Add(new() { Id = 90_001, Type = order, Kind = farm.Kind, Target = farm.Id, Start = now - 60, End = now });
            client.Until(() => ann.Works.Count == 0);
        }
    }
}
