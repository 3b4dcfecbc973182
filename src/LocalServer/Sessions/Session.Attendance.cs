/*
 * Hands out the attendance presents in order of their day. Taken holds the time of each present
 * received, and its length is the index of the next one in Calendar. Read Attended rather than
 * Me.Attendance, since that is what replaces a finished calendar by a new one.
 */
namespace GaleHarbour.Server;

/// <summary>A present for each day on which the player comes, one after the other. Days that he misses cost none.</summary>
public sealed partial class Session
{
    static NrAttendDataInfo[] Calendar =>
        [.. TableAttendInfo.Instance.Keys.Cast<int>().Select(kind => TableAttendInfo.Instance.Get(kind)!).OrderBy(day => day.i16Day)];

    /// <summary>On the day after the last present the calendar begins anew.</summary>
    Attendance Attended =>
        Me.Attendance.Taken is [.., var last] taken && taken.Count >= Calendar.Length && WasYesterday(last)
            ? Me.Attendance = new() : Me.Attendance;

    bool MayAttend => Attended.Taken is not [.., var last] || WasYesterday(last);

    /// <summary>
    /// Either the day number has changed or, with MinutesOfADay set, that many minutes have passed.
    /// With 10 minutes, a present taken at 1000 frees the next at 1600.
    /// </summary>
    bool WasYesterday(long time) => time / OneDay < LocalServer.Now / OneDay
        || _server.MinutesOfADay > 0 && time + _server.MinutesOfADay * 60 <= LocalServer.Now;

    void GS_ATTENDANCE_INFO_REQ(Fb.GS_ATTENDANCE_INFO_REQ request) => SendAttendance();

    void SendAttendance()
    {
        var (calendar, taken) = (Calendar, Attended.Taken);
        // Days not yet taken go out as 0.
        Send(b => b.GS_ATTENDANCE_INFO_ACK(0, 0, (short)_server.MinutesOfADay, calendar.Select(day => day.i32Kind),
            calendar.Select((_, i) => taken.ElementAtOrDefault(i))));
    }

    void GS_ATTENDANCE_REWARD_REQ(Fb.GS_ATTENDANCE_REWARD_REQ request)
    {
        // Past the last present next is null, which matches no kind, so the request is refused.
        var (kind, next) = (request.AttendKind, Calendar.ElementAtOrDefault(Attended.Taken.Count));
        var result = Judge(next?.i32Kind != kind ? R_FAIL_COMMON_WRONG_REQ : MayAttend ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        List<int> items = [];
        if (result == 0)
        {
            Attended.Taken.Add(LocalServer.Now);
            items = Gain(next!.vecReward.Select(gift => Grown(gift.itemKind, gift.itemCnt)).Select(gift => new QuestReward(gift.Kind, gift.Count)));
        }
        Send(b => b.GS_ATTENDANCE_REWARD_ACK(result, kind, LocalServer.Now, ResultItemKind: items,
            ResultItemCount: items.Select(item => (int)Me.Items.GetValueOrDefault(item))));
        if (result != 0) return;
        SendStocks();
        TellNew(items);
    }
}
