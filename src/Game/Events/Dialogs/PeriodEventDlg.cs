namespace GaleHarbour;

/// <summary>The flotsam market: things that the player has for things that he would like, as long as it is held.</summary>
public class PeriodEventDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Button_Question, Label_EventInfo, Label_Event_Explanation, Grid_Event }

    public const long LongRun = 100 * OneDay;   // whoever stays that long does not say when he leaves

    Rows<NrPeriodEventItemInfo> _offers = null!;
    NrPeriodEventTimeInfo? _info;

    public override void BindUIControls() => _offers = BindList<GridItem_PeriodEvent, NrPeriodEventItemInfo>(Components.Grid_Event);

    public override void BindUIEvents() => BindButton(Components.Button_Question,
        () => PublicUIMethod.OpenHelpDlg(Text("UI_EVENT_COLLECT_TITLE_1"), Text("UI_EVENT_COLLECT_HELP"), "barrel"));

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated, eGameEvent.Items, eGameEvent.LimitsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible) _offers.RefreshRows();
    }

    public override void Open()
    {
        base.Open();
        _info = TablePeriodEventTimeInfo.Instance.Get(TablePeriodEventTimeInfo.Instance.Event_Progress_Check());
        if (_info == null)
        {
            Close();
            return;
        }
        if (UIFormManager.Instance.FindUIForm<MainTopDlg>() is { } bar)
        {
            bar.Set_NewSpecialEvent(TableConstUIData.Instance.CONST_PERIOD_EVENT_ORDERNUM, _info.eventstartTime.ToString());
            bar.UpdateCombineEventUI();
        }
        SetText(Components.Label_Title, Text(_info.eventTitle));
        SetText(Components.Label_EventInfo, Text(_info.eventContents));
        _offers.SetData(TablePeriodEventItemInfo.Instance.GetValueArray(_info.eventKind));
        CancelCall(UpdateTime);
        Call(UpdateTime, 0, 1);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCall(UpdateTime);
    }

    /// <summary>The market is over.</summary>
    protected virtual void CloseOrRefresh() => Close();

    void UpdateTime()
    {
        if (_info == null) return;
        long Left(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds - ServerClock.Utc;
        var (start, end, trade) = (Left(_info.eventstartTime), Left(_info.eventendTime), Left(_info.tradeitemTime));
        var (text, left) = end <= 0 && trade >= 1 ? ("UI_EVENT_TIME_GIFT", trade)
            : start <= 0 && end >= 1 ? ("UI_EVENT_TIME_PROGRESSING", end)
            : start >= 1 ? ("UI_EVENT_TIME_VIEW", start) : ("", 0);
        SetActive(Components.Label_Event_Explanation, left <= LongRun);
        if (text == "") CloseOrRefresh();
        else SetText(Components.Label_Event_Explanation, string.Format(Text(text), PublicMethod.TimeToString(left)));
    }
}
