using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>The daily roll-call: the more members answer it, the more everybody gets who is there.</summary>
public sealed class GuildAttendanceDlg : GuildForm
{
    public enum Components
    {
        Label_Title, Button_Return, Button_Request, Label_Request, Button_Attendance, Label_Attendance, Label_Here, Label_Reset,
        Grid_AttendanceList, Grid_Members,
    }

    Rows<NrGuildAttendanceReward> _tiers = null!;
    Rows<GuildMember> _members = null!;
    long _endOfDay, _called;

    static long Now => ServerClock.Utc;
    static GuildMember? Me => Mine.GetMemberInfoFromPersonID(User.Instance.UID);

    public static void OpenRoll() =>
        Ask(b => b.GS_GUILD_ATTENDANCETIME_GET_REQ(User.Instance.UID), _ => UIFormManager.Instance.OpenUIForm<GuildAttendanceDlg>());

    public override void BindUIControls()
    {
        _tiers = BindList<GridItem_AttendanceList, NrGuildAttendanceReward>(Components.Grid_AttendanceList);
        _members = BindList<GridItem_Members, GuildMember>(Components.Grid_Members);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Attendance, AnswerRoll);
        BindButton(Components.Button_Request, CallRoll);
    }

    public override void Open()
    {
        base.Open();
        Call(UpdateTime, 0, 1);
    }

    /// <summary>Who is here, the first before the last, and then who is missing; newcomers are called from their second day on.</summary>
    public override void Refresh()
    {
        _endOfDay = (Now / OneDay + 1) * OneDay;
        GuildMember[] called = [.. Mine.CreateGuildMemberList().Where(member => member.IsJoinedOverOneDay(Now))];
        var here = called.Where(member => member.AttendsOn(Now)).OrderBy(member => member.m_i64AttendanceTime).ToArray();
        _members.SetData([.. here, .. called.Except(here).OrderByDescending(member => member.m_eRank)]);
        _tiers.SetData([.. TableGuildAttendanceReward.Instance.GetAll().Values.OrderBy(tier => tier._attendanceMemberNum)]);
        SetText(Components.Label_Here, string.Format(Text("UI_ATTENDANCE_COUNT"), Mine.CountAttending(), Mine.GetMemberCount()));
        SetActive(Components.Button_Request, May(eGUILD_AUTH_CALL_ROLL));
        Grey(Components.Button_Attendance, Me?.AttendsOn(Now) != false);
        Node.Get<Cell>()?.Lay();
    }

    void UpdateTime()
    {
        if (_endOfDay <= Now) Refresh();
        SetText(Components.Label_Reset, PublicMethod.TimeToString(Math.Max(0, _endOfDay - Now)));
    }

    /// <summary>Nobody is called again at once.</summary>
    void CallRoll()
    {
        if (Now < _called + TableConstData.Instance.CONST_GUILD_ATTENDANCETIME_REQUSET_LIMIT) return;
        _called = Now;
        Ask(b => b.GS_GUILD_ATTENDANCETIME_REQUEST_REQ(User.Instance.UID), _ => { });
    }

    static void AnswerRoll()
    {
        if (Me?.IsJoinedOverOneDay(Now) != true) Refuse("MESSAGE_GUILD_ATTENDANCE_LIMIT_TIME");
        else Ask(b => b.GS_GUILD_MEMBER_ATTENDANCETIME_SET_REQ(User.Instance.UID, User.Instance.GUILDID),
            _ => PublicSoundMethod.PlayCheckSound());
    }
}
