/*
 * Picks from the publisher's notices those the player should read now and shows them in one
 * window, page by page. Ask starts the web request, filters the answer and queues a
 * NoticeDirection, whose Fill hands the list to the form. From then on ShowNext draws the head of
 * the queue and OnClick_Confirm removes it, until none is left and the form closes.
 */
namespace GaleHarbour;

/// <summary>The publisher's announcements in words, one after the other. Those that only roll over the port are not among them.</summary>
public sealed class NoticeMessageBoxDlg : UIForm
{
    public enum Components { Label_Title, Button_Close, Back_Collider, Label_NoticeMessage, Check_Box_Item, Button_Blue }

    readonly Queue<_NoticeInfo> _noticeInfos = [];

    /// <summary>
    /// Builds a new object at each read, so a mark has to be added and saved on one instance held
    /// in a local, as OnClick_Confirm does.
    /// </summary>
    static TodayTimeChecker Marks => new(nameof(NoticeMessageBoxDlg), 1);

    /// <summary>Once after each login, when the port is quiet.</summary>
    public static void Ask()
    {
        var answer = WebRequestHelper.Get<NormalNotice>(KestroURL.NoticeURL + Language.Instance.GetKestroLanguageCode());
        answer.WhenDone(() =>
        {
            if (answer.Result?.result is not { } news) return;
            var (marks, now) = (Marks, ServerClock.Utc);
            // Both ends of the period count: a notice from 100 to 200 still shows at exactly 200.
            var notices = news.notice.FindAll(notice => notice.frequency_time != GameDefine.NOTICE_ROLLING && notice.start_date <= now
                && now <= notice.end_date && PublicMethod.CheckPlatform(notice.platform) && !marks.Contains(notice.idx));
            if (notices.Count > 0) EventDirectionQueueManager.Instance.Add(new NoticeDirection(notices));
        });
    }

    sealed class NoticeDirection(List<_NoticeInfo> notices) : FormDirection<NoticeMessageBoxDlg>
    {
        protected override void Fill(NoticeMessageBoxDlg form) => form.SetNotice(notices);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Blue, OnClick_Confirm);

    void SetNotice(List<_NoticeInfo> notices)
    {
        _noticeInfos.Clear();
        foreach (var notice in notices) _noticeInfos.Enqueue(notice);
        ShowNext();
    }

    void ShowNext()
    {
        // Only peeks: the notice on the page stays at the head, so that OnClick_Confirm can still
        // take its idx for the mark.
        if (!_noticeInfos.TryPeek(out var notice))
        {
            Close();
            return;
        }
        SetText(Components.Label_Title, Text("UI_COMMON_NOTICE"));
        SetText(Components.Label_NoticeMessage, notice.content);
        // The next page uses the same box; a tick left in it would mark that notice too.
        GetControl<Toggle>(Components.Check_Box_Item).Set(false, notify: false);
    }

    void OnClick_Confirm()
    {
        if (!_noticeInfos.TryDequeue(out var read)) return;   // the page is closing
        if (GetControl<Toggle>(Components.Check_Box_Item).Value)
        {
            var marks = Marks;
            marks.AddTodayTime(read.idx);
            marks.Save();
        }
        ShowNext();
    }
}
