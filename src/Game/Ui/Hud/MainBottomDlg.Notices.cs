namespace GaleHarbour;

// News of others and of the player's standing: a line that comes and goes.
public sealed partial class MainBottomDlg
{
    const float NoticeTime = 5;

    static UserNoticeQueueManager Notices => UserNoticeQueueManager.Instance;

    void WatchNotices(bool watch)
    {
        Notices.Changed -= ShowUserNotice;
        if (watch) Notices.Changed += ShowUserNotice;
        ShowUserNotice();
    }

    /// <summary>While the bar is away the notice waits, and then begins anew.</summary>
    void ShowUserNotice()
    {
        CancelCall(EndNotice);
        var notice = Notices.CurNoticeInfo;
        SetActive(Components.UserNotice, notice != null);
        if (notice == null || !Visible || !Node.OnInScene) return;
        SetText(Components.Label_UserNotice, notice.Text);
        FitNotice();
        DoScale(Components.UserNotice, new(0.6f, 1, 1), Vector3.One, 0.3f, Ease.OutBack, null);
        if (notice.Type == UserNoticeInfo.NoticeType.GuildMember_Login)
            AudioManager.Instance.PlayUI(null, "SFX_C_Click02", AudioManager.ePlayType.OVERLAP);
        Call(EndNotice, NoticeTime);
    }

    /// <summary>One line or two: it grows upwards from the chat.</summary>
    void FitNotice()
    {
        const float foot = 240, least = 44, around = 10;
        if (FindControl<Cell>(Components.Label_UserNotice) is not { } words
            || FindControl<Cell>(Components.UserNotice) is not { Fixed: { } at } box) return;
        var height = Math.Max(least, words.HeightFor(words.Width) + around);
        (box.Height, box.Fixed) = (height, at with { Y = foot + height / 2 });
        Node.Get<Cell>()?.Lay();
    }

    void EndNotice() => Notices.Remove();
}
