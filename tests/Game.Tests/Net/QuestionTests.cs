using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class QuestionTests
{
    static bool WheelTurns => UIFormManager.Instance.isShow<LoadingMarkDlg>();
    static bool ListIsOpen => UIFormManager.Instance.isShow<BookmarkDlg>();

    static void Ask() => BookmarkDlg.OpenList(BookmarkInfo.BookmarkType.Mark);

    [Fact]
    public void An_answer_that_is_lost_leaves_no_wheel_turning_and_can_be_asked_for_again()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.Faults[ePACKET_ID.GS_BOOKMARK_LIST_GET_ACK] = new(Drop: true);
        Ask();
        Ask();   // a second tap adds no second wait
        client.Run(2);
        Assert.True(WheelTurns);
        client.Run(9);
        Assert.False(WheelTurns || ListIsOpen);
        Assert.Contains("cannot be reached", client.Text("PopUpAlarmDlg"));

        client.Server.Faults[ePACKET_ID.GS_BOOKMARK_LIST_GET_ACK] = Fault.None;
        Ask();
        client.Run(1);
        Assert.True(ListIsOpen && !WheelTurns);
    }

    [Fact]
    public void A_connection_that_ends_ends_the_wait_for_its_answers()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.Faults[ePACKET_ID.GS_BOOKMARK_LIST_GET_ACK] = new(Cut: true);
        Ask();
        client.Until(() => NetFB.Instance is { isConnected: true } && !WheelTurns, 8);
        Assert.False(ListIsOpen);
    }

    [Fact]
    public void A_refusal_without_a_handler_of_its_own_is_told()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.Faults[ePACKET_ID.GS_OUTMEMBER_COUNT_GET_REQ] = new(Result: R_FAIL_NOT_OPEN_CONTENT);
        var (granted, failed) = (false, false);
        Questions.Ask(b => b.GS_OUTMEMBER_COUNT_GET_REQ(), _ => granted = true, () => failed = true);
        client.Run(1);
        Assert.Equal((false, true, false), (granted, failed, WheelTurns));
        Assert.Contains(client.Logged, line => line.Contains("GS_OUTMEMBER_COUNT_GET_ACK refuses"));
    }
}
