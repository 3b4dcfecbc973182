using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

public class SecretOrderTests
{
    [Fact]
    public void A_castle_that_is_grown_enough_has_orders_at_once_and_those_that_begin_are_marked()
    {
        using var client = new TestClient();
        client.Server.Settle = player =>
        {
            GrownPort.Settle(client.Server.State, player);
            player.Buildings[0].Level = 16;
            player.Works.Add(new() { Id = 77, Type = eCOMMAND_TYPE.EXTEND_TYPE, Kind = KIND_BUILD_CASTLE, Target = player.Buildings[0].Id,
                Start = LocalServer.Now, End = LocalServer.Now + 20 });
        };
        client.EnterPort("ann");
        var orders = QuestManager.Instance.NewSecretMissionList;
        Assert.Null(orders.GetCurrentMissionInfo(SECRETMISSION_TYPE.SECRET_MISSION_NORMAL));
        client.Until(() => orders.GetCurrentMissionInfo(SECRETMISSION_TYPE.SECRET_MISSION_NORMAL) != null);

        orders.UpdateNotifyConfirmData(ServerClock.Now);   // the player has looked
        client.Run(2);
        Assert.Null(Node.FindActive("Notice_EventYellowDot2"));
        client.Server.Step(SecretOrdersDesk.StartOf((int)SECRETMISSION_TYPE.SECRET_MISSION_NORMAL) - LocalServer.Now);
        client.Until(() => Node.FindActive("Notice_EventYellowDot2") != null, 100);
    }

    [Fact]
    public void Deeds_earn_points_a_reached_step_is_paid_once_and_the_place_comes_by_mail()
    {
        using var client = new TestClient();
        SecretOrders orders = null!;
        client.Server.Settle = player =>
        {
            GrownPort.Settle(client.Server.State, player);
            player.Buildings[0].Level = 17;
            var start = Server.LocalServer.Now / 360 * 360 + 60 - 360;   // those ask for wood, among other things
            player.Orders.Add(orders = new() { Type = 3, Start = start, End = start + 900, Points = 25, ScoredAt = start + 1,
                Deeds = { [(int)eEVENTCONDITION_TYPE.COLLECT_WOOD] =
                    GrownGoal.At(17, (int)eEVENTCONDITION_TYPE.COLLECT_WOOD, 3000) - 1 } });
        };
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        client.Tap("Button_SecretRequest");
        client.Until(() => UIFormManager.Instance.isShow<SecretRequestDlg2>());
        client.Run(1);
        Assert.Equal("25", client.Text("Label_My_Point_1"));

        var mill = ann.Buildings.Find(building => building.Kind == KIND_BUILD_LUMBERMILL)!;
        SendBytes(b => b.GS_PRODUCTION_REQ(BIDXCOLLECT: mill.Id));
        client.Run(2);
        Assert.Equal("30", client.Text("Label_My_Point_1"));

        var before = ann.Items.Values.Sum();
        client.Tap("Button_First_1");
        client.Tap("Button_Confirm");
        client.Run(1);
        SendBytes(b => b.GS_SECRET_EVENT_POINT_REWARD_SET_REQ(3, 1));   // a second time
        SendBytes(b => b.GS_SECRET_EVENT_POINT_REWARD_SET_REQ(3, 2));   // not reached
        client.Run(1);
        Assert.Equal((before + 1, 1), (ann.Items.Values.Sum(), orders.Paid.Count));

        orders.Points = 500;
        SecretRequestDlg2.AskRanking(SECRETMISSION_TYPE.SECRET_MISSION_ADDITIONAL);
        client.Run(1);
        Assert.True(int.Parse(client.Text("Label_RankChang")) > 0);   // since he opened the page

        client.Run(10);   // the top bar has told of the step by now
        var place = client.Text("Label_MyRanking");
        client.Server.Sessions.First().At<SecretOrdersDesk>().TellNewOrders();   // others come and go
        for (var i = 0; i < 60; i++)
        {
            client.Run(1 / 30f);
            Assert.Equal((place, false), (client.Text("Label_MyRanking"), Node.FindActive("Sprite_Speech") != null));
        }
        orders.End = Server.LocalServer.Now;
        client.Run(3);
        Assert.Contains(ann.Mails!, mail => mail.Title == "SYSTEM_MAIL_ORDERS_TITLE" && mail.HasPresent);
    }
}
