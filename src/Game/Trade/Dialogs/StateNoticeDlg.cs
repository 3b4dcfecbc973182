namespace GaleHarbour;

/// <summary>News from a war for a city: up to three lines, each for a few seconds.</summary>
public sealed class StateNoticeDlg : UIForm
{
    public enum Components { Alarm_1, Alarm_2, Alarm_3, Label_NoticeMessage_1, Label_NoticeMessage_2, Label_NoticeMessage_3 }

    const int Lines = 3, Seconds = 5;

    static List<TradeCityAlarmStateNoticeInfo> News => User.Instance.listTradeCityAlarm;

    public override eGameEvent[] updateEventIDs => [eGameEvent.TradeUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => ShowStateNoticeInfo();

    public override void BindUIControls() => BindControl<Components>();
    public override void Init() => (IsStatic, ignoreDeviceEsc, ignoreOpenCheck) = (true, true, true);

    public override void Open()
    {
        base.Open();
        Call(ShowStateNoticeInfo, 0, 1);
    }

    void ShowStateNoticeInfo()
    {
        if (!Visible || Closing) return;
        News.RemoveAll(news => news.alarmStartTime + Seconds < ServerClock.Now);
        if (News.Count == 0)
        {
            Close();
            return;
        }
        for (var i = 0; i < Lines; i++)
        {
            SetActive(Components.Alarm_1 + i, i < News.Count);
            if (i < News.Count) SetText(Components.Label_NoticeMessage_1 + i, News[i].alarmText);
        }
        Node.Get<Cell>()?.Lay();
    }
}
