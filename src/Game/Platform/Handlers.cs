/*
 * Turns the operators' announcements from the game server into what RollingNoticeDlg takes: the
 * notices themselves, and the ids from the read list.
 */
namespace GaleHarbour;

// What the operators announce through the game server.
public sealed partial class NrReceiveGame
{
    void GS_ROLLING_MESSAGE_NFY(Fb.GS_ROLLING_MESSAGE_NFY news)
    {
        // Entries without text are left out; the list is handed over even when it stays empty.
        var notices = new List<_NoticeInfo>();
        foreach (var entry in news.Contents)
            if (entry.Message is { Length: > 0 } text)
                notices.Add(new() { idx = entry.NoticeIdx, content = text, start_date = entry.StartTime, end_date = entry.EndTime,
                    noticeType = entry.NoticeType, interval = entry.Interval, intervalTurn = -1 });
        RollingNoticeDlg.SetServerNotices(notices);
    }

    void GS_ROLLING_READ_LIST_GET_ACK(Fb.GS_ROLLING_READ_LIST_GET_ACK read)
    {
        long[] ids = [.. read.NoticeIdxs];
        RollingNoticeDlg.SetReadEvents(ids);
    }
}
