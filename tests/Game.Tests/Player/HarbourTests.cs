using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class HarbourTests
{
    [Fact]
    public void A_player_founds_a_second_harbour_comes_back_and_gives_it_up()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var players = client.Server.State.Players;
        var first = players[0];
        // Which has been celebrated
        first.Buildings.First(building => building.Kind == GameDefine.KIND_BUILD_CASTLE).Level = User.Instance.LastDirectionLevel = 7;
        first.Navigators.Add(
            new() { Id = client.Server.State.NextId(), Kind = GameDefine.SHIP_MATE_KIND_ROOK_VANNOR, MetAt = 1, CameAt = 1 });
        SnapshotTests.Enter(client, again: true);

        var rig = GameCameraController.Instance!;
        var start = ((CamComponent_Territory)rig.GetCamComponent(GameCameraController.CamComponentType.Territory)!).StartPos;
        client.In(() => TerritoryController.Instance!.GetBuildingController_ByKind(GameDefine.KIND_BUILD_FORGE)!.Focus(onlymove: true));
        client.Run(1);
        Assert.NotEqual(start, rig.Node.Pos);
        Move(0);
        Assert.Equal(start, rig.Node.Pos);   // not where the other lord has looked
        Assert.False(HasNavigator());   // he serves the other lord
        Assert.Equal((2, first.Uid), (players.Count, players[1].Account));
        Assert.Equal(players[1].Uid, User.Instance.UID);
        Move(1);
        Assert.Equal(first.Uid, User.Instance.UID);
        client.Until(HasNavigator);

        Harbours();
        client.Tap("Button_Delete");
        client.Tap("Button_Yes");
        client.Run(1);
        Assert.Equal((1, 2), (players.Count, Rows().Count));

        bool HasNavigator() => User.Instance.Navigators._dicMateInfo.Values.Any(mate => mate.mateID > 0);

        void Harbours()
        {
            SendBytes<Fb.GS_TERRITORY_LIST_REQ>();
            client.Run(1);
        }

        List<GridItem_Lord> Rows() => [.. Node.FindActive("ManagementDlg")!.AllBelow<GridItem_Lord>()];

        void Move(int other)
        {
            var before = User.Instance.UID;
            Harbours();
            EventDirectionQueueManager.Instance.Add(new CastleLevelUpDirection());   // waits until the page has closed
            client.Tap(Rows()[1].Node.Find("Button_Blue")!);
            client.Run(0.5f);
            if (other == 0) client.Tap("Button_Yes");
            client.Until(() => User.Instance.UID != before && GameMain.IsTerritoryStage
                && GameFramework.Instance.FindLoginDlg() is not { Visible: true }, 120);
            client.Run(2);
            Assert.False(UIFormManager.Instance.isShow<FortressLevelUpDlg>());   // the other lord's castle has risen
        }
    }

    [Theory]
    [InlineData("Robin", 100)]
    [InlineData("R", 0)]
    [InlineData("[b]Rob", 0)]
    public void A_new_name_costs_what_the_screen_says_whatever_is_offered(string name, int price)
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(1);
        var me = client.Server.State.Players[0];
        var gold = me.Gold;
        SendBytes(b => b.GS_LORD_BASE_SET_REQ(GoldSub: 1, Name: name));
        client.Run(0.5f);
        Assert.Equal((price, price > 0 ? name : "ann"), ((int)(gold - me.Gold), me.Name));
    }
}
