using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class RankingTests
{
    [Fact]
    public void A_player_sees_the_own_place_how_it_has_changed_and_who_leads()
    {
        const int ByLevel = 10, Before = 40;
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        var ann = client.Server.State.Players[0];
        (ann.Level, ann.Ranks[ByLevel]) = (99, Before);   // as of a day long ago
        ann.Shopping.PatronPoints = 1000;
        for (var times = 0; times < 2; times++)           // and it is the same when one comes back
        {
            client.Tap("Button_Ranking");
            client.Run(1);
            var list = UIFormManager.Instance.FindUIForm<RankMainDlg>()!;
            list.Node.AllBelow<DynamicGrid>()[0].MoveTo(8);
            client.Run(0.5f);
            var row = list.Node.AllBelow<GridItem_RankMainCategory>().First(row => row.Record.Kind == ByLevel).Node;
            Assert.Equal(("1", (Before - 1).ToString()), (Said(row, "Label_MyRankNum"), Said(row, "Label_ChangeNum")));

            client.Tap(row.Find("Button_RankList")!);
            client.Run(1);
            var first = Node.FindActive("RankDetailDlg")!.AllBelow<GridItem_RankTop>()[0];
            Assert.Equal((ann.Name, "99"), (Said(first.Node, "Label_UserName_Low"), Said(first.Node, "Label_MyNum_Low")));
            Assert.True(first.Node.Find("Sprite_VipLv_Portrait")!.On);   // a patron's frame
            client.Tap(Node.FindActive("RankDetailDlg")!.Find("Button_Return")!);
            client.Run(1);
            client.Tap(list.Node.Find("Button_Return")!);
            client.Run(1);
        }
    }

    static string Said(Node row, string label) => row.Find(label)!.Get<Label>()!.ProcessedText;
}
