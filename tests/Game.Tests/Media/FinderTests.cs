using GaleHarbour.Engine;
using static GaleHarbour.CamController_FieldObjectFinder;

namespace GaleHarbour.Tests;

public class FinderTests
{
    [Fact]
    public void A_search_ends_with_the_cell_a_refusal_or_the_players_patience()
    {
        using var port = new TestPort();
        port.Enter();
        List<(bool, short, short)> told = [];
        void Find() => CamController_FieldObjectFinder.Instance.Find(OBJECT_FIND_TARGET.MONSTER, 15, eMONSTER_CATEGORY.MONSTER_RAID,
            (found, x, y) => told.Add((found, x, y)));

        Find();
        Find();   // waits for the first
        port.Client.Run(0.2f);
        var request = Fb.GS_WATCHTOWER_SEARCH_SET_REQ.GetRootAsGS_WATCHTOWER_SEARCH_SET_REQ(port.Net.Received()
            .Single(message => message.Id == ePACKET_ID.GS_WATCHTOWER_SEARCH_SET_REQ).Body);
        Assert.Equal((0, 2001, 2300, 15), (request.ObjectType, request.Kind[0], request.Kind[1], request.Level));
        port.Net.Send(b => b.GS_WATCHTOWER_SEARCH_SET_ACK(ResultGold: 7));
        port.Client.Run(0.2f);
        Find();
        port.Net.Send(b => b.GS_WATCHTOWER_SEARCH_SET_ACK(Result: -1, CellX: 3));
        port.Client.Run(0.2f);
        Find();
        port.Client.Run(11);
        Assert.Equal([(true, 0, 0), (false, -1, -1), (false, -1, -1)], told);
        Assert.Equal(7, User.Instance.Gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]   // the player goes home while the camera is on its way
    public void The_camera_of_the_sea_is_given_back_after_it_has_shown_a_find(bool leaves)
    {
        using var port = new TestPort();
        port.Enter();
        QuestManager.Instance.AddQuest(TableConstData.Instance.CONST_SAIL_OPEN_QUEST, isLast: false);
        var rig = GameCameraController.Instance!;
        var sea = rig.GetCamComponent(GameCameraController.CamComponentType.Field)!;
        var before = sea.ControllStock;
        CamController_FieldObjectFinder.Instance.Focus(3, 5, false);
        port.Client.Until(() => rig.LOCK);
        if (leaves) GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        port.Client.Run(6);
        Assert.Equal((false, before._moveSmoothTime, before._zoomSmoothTime),
            (rig.LOCK, sea.ControllStock._moveSmoothTime, sea.ControllStock._zoomSmoothTime));
    }
}
