namespace GaleHarbour.Server;

/// <summary>A present for each day of the month on which the player comes: the first time the first one, and so on.</summary>
public sealed partial class Session
{
    static NrAttendDataInfo[] Calendar =>
        [.. TableAttendInfo.Instance.Keys.Cast<int>().Select(kind => TableAttendInfo.Instance.Get(kind)!).OrderBy(day => day.i16Day)];

    /// <summary>Each month begins anew.</summary>
    Attendance Attended
    {
        get
        {
            var now = DateTimeOffset.FromUnixTimeSeconds(LocalServer.Now);
            var month = now.Year * 12 + now.Month;
            return Me.Attendance.Month == month ? Me.Attendance : Me.Attendance = new() { Month = month };
        }
    }

    bool MayAttend => Attended.Taken is not [.., var last]
        || last / OneDay < LocalServer.Now / OneDay || _server.MinutesOfADay > 0 && last + _server.MinutesOfADay * 60 <= LocalServer.Now;

    void GS_ATTENDANCE_INFO_REQ(Fb.GS_ATTENDANCE_INFO_REQ request) => SendAttendance();

    void SendAttendance()
    {
        var (calendar, taken) = (Calendar, Attended.Taken);
        Send(b => b.GS_ATTENDANCE_INFO_ACK(0, 0, (short)_server.MinutesOfADay, calendar.Select(day => day.i32Kind),
            calendar.Select((_, i) => taken.ElementAtOrDefault(i))));
    }

    void GS_ATTENDANCE_REWARD_REQ(Fb.GS_ATTENDANCE_REWARD_REQ request)
    {
        var (kind, next) = (request.AttendKind, Calendar.ElementAtOrDefault(Attended.Taken.Count));
        var result = Judge(next?.i32Kind != kind ? Refusal.Unknown : MayAttend ? Refusal.None : Refusal.Later);
        List<int> items = [];
        if (result == 0)
        {
            Attended.Taken.Add(LocalServer.Now);
            items = Gain(next!.vecReward.Select(gift => new QuestReward(gift.itemKind, gift.itemCnt)));
        }
        Send(b => b.GS_ATTENDANCE_REWARD_ACK(result, kind, LocalServer.Now, ResultItemKind: items,
            ResultItemCount: items.Select(item => (int)Me.Items.GetValueOrDefault(item))));
        if (result != 0) return;
        SendStocks();
        TellNew(items);
    }
}
