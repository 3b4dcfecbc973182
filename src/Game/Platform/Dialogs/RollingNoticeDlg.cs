/*
 * Rolls announcements across a bar, taking them from the publisher's web list and from the game
 * server. Both sources land in shared lists, from which MergeData derives what rolls and which
 * event news is unread. One timer fetches the web list and another lets each rolling notice check
 * the clock, while the coroutine Roll asks Next for a notice that is due and moves it over the
 * bar. The static methods work on the lists alone and need no open form.
 */
using System.Collections;

namespace GaleHarbour;

/// <summary>Announcements that roll over the port, one after the other. Some come again and again, others once in their interval.</summary>
[Form(Kept = true, Stays = true, BesideOthers = true, Idle = true, InFilms = true, LeavesBlock = true)]
public sealed class RollingNoticeDlg : UIForm
{
    public enum Components { RootUI, Widget, Sprite_backbar, Label_NoticeMessage }

    /// <summary>What is known, whether the form is there or not.</summary>
    sealed class Notices
    {
        /// <summary>
        /// Web, Server and Read are the sources; Rolling and Events are derived from them. Whoever
        /// changes a source has to call MergeData, or the derived lists stay as they were.
        /// </summary>
        public readonly List<_NoticeInfo> Web = [], Server = [], Rolling = [], Events = [];
        public readonly HashSet<long> Read = [];
    }

    const float FirstAsk = 30, AskEvery = 90, Speed = 75, Fades = 0.3f;

    static readonly PerWorld<Notices> _notices = new(() => new());
    static Notices All => _notices.Value;

    /// <summary>
    /// Place of the last notice tried in Rolling; -1 lets the first step land on 0.
    /// </summary>
    int NoticeIndex = -1;

    /// <summary>News of events that the player has not read at the notice board.</summary>
    public static string[] UnreadEvents => [.. All.Events.Select(notice => notice.content)];

    public static void ClearAll()
    {
        All.Web.Clear();
        All.Server.Clear();
        All.Read.Clear();
        MergeData();
    }

    /// <summary>What the game server announces takes the place of what it did before.</summary>
    public static void SetServerNotices(IEnumerable<_NoticeInfo> notices)
    {
        All.Server.Clear();
        All.Server.AddRange(notices);
        MergeData();
    }

    public static void SetReadEvents(IEnumerable<long> ids)
    {
        All.Read.Clear();
        All.Read.UnionWith(ids);
        MergeData();
    }

    /// <summary>The player has looked at the news of events.</summary>
    public static void SendRollingExpcetion()
    {
        // A list of its own, taken before MergeData empties Events; the request below still needs
        // the ids.
        var read = All.Events.ConvertAll(notice => notice.idx);
        All.Read.UnionWith(read);
        MergeData();
        SendBytes(b => b.GS_ROLLING_READ_SET_REQ(User.Instance.UID, read));
    }

    /// <summary>
    /// Rebuilds both derived lists from nothing. Web notices roll whatever their type, server
    /// notices only with type 0 or 1, and event news is kept until its idx is in Read.
    /// </summary>
    static void MergeData()
    {
        All.Rolling.Clear();
        All.Rolling.AddRange(All.Web);
        All.Rolling.AddRange(All.Server.FindAll(notice => notice.noticeType is 0 or 1));
        All.Events.Clear();
        All.Events.AddRange(All.Server.FindAll(notice => notice.noticeType == GameDefine.NOTICE_OF_EVENT
            && !All.Read.Contains(notice.idx)));
    }

    public override void Init()
    {
        IsStatic = true;
        GetGameObject(Components.Sprite_backbar)!.GetOrAdd<Panel>().IsClipping = true;
        // Roll counts on both settings: with the pivot at the left, the label's position is its
        // left edge, and free resizing keeps a long text on one full width.
        var label = GetControl<Label>(Components.Label_NoticeMessage);
        (label.Overflow, label.Pivot) = (Overflow.ResizeFreely, Pivot.Left);
    }

    public override void OpenInitialize()
    {
        Call(CheckRollingNotice, FirstAsk, AskEvery);
        Call(UpdateIntervalCheck, 1, 1);
    }

    /// <summary>What rolled when the form was closed, as at signing out, is over.</summary>
    public override void Open()
    {
        // Has to be read before base.Open. If the form was already in the scene, its Roll is still
        // at work, and a second one would move the same label.
        var rolls = Node.OnInScene;
        base.Open();
        if (rolls) return;
        SetActive(Components.RootUI, false);
        Run(Roll());
    }

    /// <summary>Nothing rolls over the title and the film.</summary>
    static bool CanShow => !GameMain.IsStartStage && !UIFormManager.Instance.isShow<IntroDlg>()
        && GameFramework.Instance.FindLoginDlg() is not { Visible: true };

    void CheckRollingNotice()
    {
        if (!CanShow) return;
        var answer = WebRequestHelper.Get<NormalNotice>(KestroURL.NoticeURL + Language.Instance.GetKestroLanguageCode());
        answer.WhenDone(() =>
        {
            if (answer.Result?.result is { } news)
            {
                var now = news.notice.FindAll(notice => notice.frequency_time == GameDefine.NOTICE_ROLLING
                    && PublicMethod.CheckPlatform(notice.platform));
                // A notice with the same idx and the same text takes over from the known one
                // through GoOn; a changed text counts as new. This has to happen before Web is
                // cleared, while the old entries can still be found.
                foreach (var notice in now)
                    if (All.Web.Find(known => known.idx == notice.idx && known.content == notice.content) is { } known) notice.GoOn(known);
                All.Web.Clear();
                All.Web.AddRange(now);
                MergeData();
            }
        });
    }

    void UpdateIntervalCheck()
    {
        var now = ServerClock.Utc;
        foreach (var notice in All.Rolling) notice.Check(now);
    }

    /// <summary>
    /// Goes round the list once at most, starting after the last place. With three notices and
    /// NoticeIndex 2 it tries 0, 1, 2. An empty list skips the loop, so there is no division by
    /// zero, and after the list has shrunk the remainder brings the index back into range.
    /// </summary>
    _NoticeInfo? Next()
    {
        for (var i = 0; i < All.Rolling.Count; i++)
        {
            NoticeIndex = (NoticeIndex + 1) % All.Rolling.Count;
            if (All.Rolling[NoticeIndex] is not { IsDue: true } notice) continue;
            notice.intervalCheck = false;
            return notice;
        }
        return null;
    }

    IEnumerator Roll()
    {
        Node.Get<Cell>()!.Lay();   // the view cuts off only now
        var (panel, label, half) =
            (Node.Get<Panel>()!, GetControl<Label>(Components.Label_NoticeMessage), GetControl<Cell>(Components.Sprite_backbar).Size.X / 2);
        while (true)
        {
            // CanShow is asked first, because Next clears the flag of the notice it returns; the
            // other way round, a notice could be used up without being shown.
            if (!CanShow || Next() is not { } notice)
            {
                yield return Wait.RealSec(1);
                continue;
            }
            label.Text = notice.content;
            // From the right edge until the text's end has passed the left one. A bar of 600 and a
            // text of 400 give 300 to -700, which is 1000 units or about 13 seconds at Speed 75.
            // The width is read after the new text is set.
            var (from, to) = (half, -half - label.PrintedSize.X);
            label.Node.LocalPos = new(from, 0, 0);
            SetActive(Components.RootUI, true);
            panel.Alpha = 0;
            Tween.Fade(panel, 1, Fades).RealTime();
            yield return Wait.RealSec(Fades);
            // When the title or a film appears, the roll breaks off and goes straight to fading
            // out.
            for (var x = from; x > to && CanShow; x -= Speed * Clock.RawDelta)
            {
                label.Node.LocalPos = new(x, 0, 0);
                yield return null;
            }
            Tween.Fade(panel, 0, Fades).RealTime();
            yield return Wait.RealSec(Fades);
            SetActive(Components.RootUI, false);
        }
    }
}
