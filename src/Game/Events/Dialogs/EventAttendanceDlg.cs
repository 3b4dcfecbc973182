/*
 * Shows an attendance calendar whose days and state live in UserDataMgr. Visit asks the server and
 * opens the dialog only while the event runs. Open draws the banner, fills the rows through
 * Refresh, scrolls to the current day and starts UpdateTime, which keeps the countdowns and the
 * frame of the ready day current until CloseProcess stops it. Taking a present happens in the
 * row's own box, which comes back through Shown to call Stamp here.
 */
namespace GaleHarbour;

/// <summary>A calendar with a present for each day on which the player comes.</summary>
public class EventAttendanceDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_Question, Texture_BaseBanner, Label_Period, Label_CurrentAttendance, Sprite_RoundGauge, Label_RestTime,
        Grid_DayItem,
    }

    Rows<UserDataMgr.UserData> _days = null!;

    static UserDataMgr Calendar => UserDataMgr.Instance;

    /// <summary>The calendar that the player looks at: by itself, or as a page.</summary>
    public static EventAttendanceDlg? Shown => UIFormManager.Instance.FindUIForm<TotalEvent5Dlg>() is { Visible: true } page ? page
        : UIFormManager.Instance.FindUIForm<EventAttendanceDlg>();

    public static void Visit() => Ask(b => b.GS_ATTENDANCE_INFO_REQ(), _ =>
    {
        if (Calendar.OnEvent) UIFormManager.Instance.OpenUIForm<EventAttendanceDlg>();
        else PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FESTIVAL_EVENT_TIME_OUT_NOTICE"));
    });

    public override void BindUIControls() => _days = BindList<GridItem_AttendDay, UserDataMgr.UserData>(Components.Grid_DayItem);

    public override void BindUIEvents() => BindButton(Components.Button_Question,
        () => PublicUIMethod.OpenHelpDlg(Text("NOTICE_SPECIAL_DAILY_REWARD_TITLE"), Text("NOTICE_SPECIAL_DAILY_REWARD"), "gift"));

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible) return;
        // An event that ends while the calendar is open closes it at the next update.
        if (Calendar.OnEvent) Refresh();
        else Close();
    }

    public override void Open()
    {
        base.Open();
        EventPicture.Show(GetControl<Picture>(Components.Texture_BaseBanner), Calendar.GetCurData()?.Row?.strImage ?? "", 0);
        if (UIFormManager.Instance.FindUIForm<MainTopDlg>() is { } bar && Calendar.GetCurData()?.Row is { } row)
            bar.Set_NewSpecialEvent(TableConstUIData.Instance.CONST_WEB_ATTEND_ORDERNUM, $"{row.i64StartDate}");
        Refresh();
        // The rows must have been filled by Refresh before the list can scroll to one of them.
        if (Calendar.GetCurData() is { } today) _days.JumpOnTarget(today);
        CancelCall(UpdateTime);
        Call(UpdateTime, 0, 1);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCall(UpdateTime);
    }

    public override void Refresh()
    {
        _days.SetData(Calendar.Days, toStart: false);
        var taken = Calendar.Days.Count(day => day.IsTaken);
        SetText(Components.Label_CurrentAttendance, $"{taken} / {Calendar.Days.Count}");
        // The floor of 1 avoids a division by zero when there are no days: 0 / 1 leaves the gauge
        // empty. With 7 of 28 taken it stands at 0.25.
        SetSlider(Components.Sprite_RoundGauge, taken / (float)Math.Max(1, Calendar.Days.Count));
    }

    void UpdateTime()
    {
        var today = Calendar.GetCurData();
        // Without a current day the end counts as 0.
        var ends = ServerClock.UtcLeft(today?.Row?.i64EndDate ?? 0);
        SetText(Components.Label_Period, string.Format(Text("UI_EVENT_TIME_PROGRESSING"), PublicMethod.TimeToString(ends)));
        // "is" binds tighter than "!=", so this compares the label's state with whether it should
        // show: some time left, but no more than LongRun. Only a change gets inside, so the layout
        // is not redone at each tick.
        if (IsActive(Components.Label_Period) != ends is > 0 and <= PeriodEventDlg.LongRun)
        {
            SetActive(Components.Label_Period, !IsActive(Components.Label_Period));
            Node.Get<Cell>()?.Lay();
        }
        // There is a wait only if today's present is taken and today is not the last day;
        // otherwise 0, which leaves the text empty unless a present is ready.
        var waits = today is { IsTaken: true } && today != Calendar.Days[^1] ? Calendar.NextTurn(today) - ServerClock.Utc : 0;
        SetText(Components.Label_RestTime, today is { IsTaken: false } ? Text("UI_DAILYBONUS_READY")
            : waits > 0 ? string.Format(Text("UI_DAILYBONUS_NEXT"), PublicMethod.TimeToString(waits)) : "");
        // Day change moves the ready day without any event, so each tick marks the rows again.
        foreach (var row in _days.Grid.Rows.OfType<GridItem_AttendDay>()) row.Mark();
    }

    /// <summary>A present has been taken: its day gets the stamp.</summary>
    public void Stamp(int kind) => _days.Grid.Rows.OfType<GridItem_AttendDay>().FirstOrDefault(row => row.Record.Kind == kind)?.Stamp();
}
