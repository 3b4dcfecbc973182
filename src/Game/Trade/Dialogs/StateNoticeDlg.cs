using System.Collections;

namespace GaleHarbour;

/// <summary>News from a war for a city, one line after the other. As soon as a dialog opens they make room.</summary>
[Form(Idle = true)]
public sealed class StateNoticeDlg : UIForm
{
    public enum Components { Alarm, Label_NoticeMessage }

    const float Stays = 4;
    const int Fresh = 30;

    static List<TradeCityAlarmStateNoticeInfo> News => User.Instance.Trade.listTradeCityAlarm;

    public override void Init()
    {
        IsStatic = true;
        ignoreDeviceEsc = true;
        ignoreOpenCheck = true;
    }

    protected override void Frame()
    {
        if (Closing) return;
        if (!UIFormManager.Instance.IsStandBy()) News.Clear();
        else if (IsActive(Components.Alarm)) return;
        else News.RemoveAll(news => news.alarmStartTime + Fresh < ServerClock.Now);
        if (News.Count == 0)
        {
            Close();
            return;
        }
        var next = News[0];
        News.RemoveAt(0);
        Run(Tell(next.alarmText));
    }

    IEnumerator Tell(string text)
    {
        SetText(Components.Label_NoticeMessage, text);
        SetActive(Components.Alarm, true);
        Node.Get<Cell>()?.Lay();
        yield return NoticeMotion.Pass(GetGameObject(Components.Alarm) ?? Node, Stays);
        SetActive(Components.Alarm, false);
    }
}
