using System.Globalization;

namespace GaleHarbour;

/// <summary>The guild's notices, those that the player has not read among them, and its log.</summary>
public sealed class GuildBoard
{
    const string ReadNotices = "READED_GUILD_NOTICE";

    readonly List<GuildNotice> m_GuildNoticeList = [];
    readonly List<GuildLog> m_GuildLogList = [];
    /// <summary>Notices that the player has read on this device.</summary>
    readonly List<long> m_NoticeIDList = [];
    int m_NewNoticeCount;

    /// <summary>The latest first.</summary>
    public IReadOnlyList<GuildNotice> GetGuildNoticeList() => m_GuildNoticeList;
    public int GetNewNoticeCount() => m_NewNoticeCount;
    public int GetIndexOfGuildNotice(long noticeID) => m_GuildNoticeList.FindIndex(notice => notice.noticeID == noticeID);
    public bool IsNewNotice(long noticeID) => !m_NoticeIDList.Contains(noticeID);

    public void AddGuildNoticeBoardList(Fb.GS_GUILD_NOTICE_BOARD_LIST_GET_ACK ack)
    {
        foreach (var notice in ack.NoticeList) AddNoticeBoard(notice);
        SortNoticeList();
    }

    public void AddNoticeBoard(Fb.GUILD_NOTICE notice)
    {
        if (GetIndexOfGuildNotice(notice.NoticeID) < 0) m_GuildNoticeList.Add(new(notice));
    }

    /// <summary>Keeps the latest, and counts those that the player has not read.</summary>
    public void SortNoticeList()
    {
        m_GuildNoticeList.Sort((a, b) => b.noticeID.CompareTo(a.noticeID));
        if (m_GuildNoticeList.Count > GuildLimits.Notices) m_GuildNoticeList.RemoveRange(GuildLimits.Notices, m_GuildNoticeList.Count - GuildLimits.Notices);
        CheckNewNotice([.. m_GuildNoticeList.Select(notice => notice.noticeID)]);
    }

    /// <summary>What hangs on the board now: marks of other notices are dropped.</summary>
    public void CheckNewNotice(IReadOnlyCollection<long> noticeIDs)
    {
        m_NoticeIDList.RemoveAll(id => !noticeIDs.Contains(id));
        m_NewNoticeCount = noticeIDs.Count(IsNewNotice);
    }

    public void DeleteNoticeBoard(long noticeID)
    {
        if (GetIndexOfGuildNotice(noticeID) is not (>= 0 and var index)) return;
        m_GuildNoticeList.RemoveAt(index);
        if (m_NoticeIDList.Remove(noticeID)) SaveNoticeIDPrefs();
    }

    public void ReadNoticePrefs(long noticeID)
    {
        if (!IsNewNotice(noticeID)) return;
        m_NoticeIDList.Add(noticeID);
        m_NewNoticeCount--;
        SaveNoticeIDPrefs();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.GuildInfoUpdated, 0);
    }

    public void LoadNoticeIDPrefs()
    {
        m_NoticeIDList.Clear();
        foreach (var piece in Prefs.GetText(ReadNotices).Split(','))
            if (long.TryParse(piece, CultureInfo.InvariantCulture, out var id)) m_NoticeIDList.Add(id);
    }

    void SaveNoticeIDPrefs()
    {
        Prefs.Set(ReadNotices, string.Concat(m_NoticeIDList.Select(id => $"{id},")));
        Prefs.Flush();
    }

    // ---- log

    /// <summary>The latest first.</summary>
    public IReadOnlyList<GuildLog> GetGuildLogList() => m_GuildLogList;
    public GuildLog? GetLatestGuildLog() => m_GuildLogList.Find(line => line.logText != "");

    public void AddGuildLogList(Fb.GS_GUILD_LOG_GET_ACK ack)
    {
        foreach (var log in ack.LogList) AddGuildLog(log);
        SortGuildLogList();
    }

    /// <summary>Pages may overlap.</summary>
    public void AddGuildLog(Fb.GUILD_LOG? log)
    {
        if (log != null && !m_GuildLogList.Exists(known => known.logID == log.LogID)) m_GuildLogList.Add(new(log));
    }

    public void SortGuildLogList() => m_GuildLogList.Sort((a, b) => (b.time, b.logID).CompareTo((a.time, a.logID)));

    public void OnLanguageChange_GuildLog()
    {
        foreach (var log in m_GuildLogList) log.SetLogText();
    }

    public void Clear()
    {
        m_GuildNoticeList.Clear();
        m_NoticeIDList.Clear();
        m_NewNoticeCount = 0;
        m_GuildLogList.Clear();
    }
}
