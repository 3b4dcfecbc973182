namespace GaleHarbour;

/// <summary>
/// Short news of other players and of the player's standing. They are told one at a time, in the order in which they came.
/// </summary>
public sealed class UserNoticeQueueManager : NrTSingleton<UserNoticeQueueManager>
{
    UserNoticeQueueManager() { }

    readonly List<UserNoticeInfo> _noticeList = [];

    /// <summary>Another notice is told, or none any more.</summary>
    public event Action? Changed;

    public UserNoticeInfo? CurNoticeInfo { get; private set; }

    public void Register(UserNoticeInfo notice)
    {
        _noticeList.Add(notice);
        if (CurNoticeInfo == null) Next();
    }

    /// <summary>The current one has been told.</summary>
    public void Remove()
    {
        if (CurNoticeInfo != null) Next();
    }

    /// <summary>The player sees for himself.</summary>
    public void RemoveByType(UserNoticeInfo.NoticeType type) => _noticeList.RemoveAll(notice => notice.Type == type);

    public void Clear()
    {
        _noticeList.Clear();
        Remove();
    }

    void Next()
    {
        CurNoticeInfo = _noticeList.FirstOrDefault();
        if (CurNoticeInfo != null) _noticeList.RemoveAt(0);
        Changed?.Invoke();
    }
}
