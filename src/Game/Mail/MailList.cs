namespace GaleHarbour;

/// <summary>The mails of one box as far as they are known, the newest first. The server gives them by the page.</summary>
public sealed class MailList(eMAIL_CATEGORY category)
{
    const int LongPage = 100;

    int Page => category == eMAIL_CATEGORY.NEW ? 10 : 15;

    readonly List<IMailTitle> _titles = [];

    /// <summary>How many there are on the server.</summary>
    public int TotalCount { get; set; }
    /// <summary>A page has come, if only an empty one.</summary>
    public bool IsKnown { get; private set; }
    public IReadOnlyList<IMailTitle> Titles => _titles;

    public IMailTitle? GetMailTitle(long mailID) => _titles.Find(title => title.mailID == mailID);

    public void AddMailTitle(IMailTitle title)
    {
        if (GetMailTitle(title.mailID) == null) _titles.Add(title);
    }

    public void SortMailTitleList() => _titles.Sort((a, b) => (b.sendTime, b.mailID).CompareTo((a.sendTime, a.mailID)));

    public void RemoveMailTitle(long mailID, bool IsSubCount = true)
    {
        if (_titles.RemoveAll(title => title.mailID == mailID) > 0 && IsSubCount) TotalCount = Math.Max(0, TotalCount - 1);
    }

    public void Clear()
    {
        _titles.Clear();
        TotalCount = 0;
        Oldest = 0;
        IsKnown = false;
        _wantsAll = false;
    }

    public void OnChangeCategory() => Send_Server_GetMailTitle(0, Page);
    public void QueryGetMoreMail() => Send_Server_GetMailTitle(Oldest, Page);

    /// <summary>After deletions: fetches what a page lacks.</summary>
    public void RecoveryMail()
    {
        var isShort = _titles.Count < Page && (category != eMAIL_CATEGORY.NEW || IsKnown && _titles.Count < TotalCount);
        if (isShort) Send_Server_GetMailTitle(Oldest, Page - _titles.Count);
    }

    bool _wantsAll;

    /// <summary>Fetches whatever is not known yet, page after page.</summary>
    public void QueryAll()
    {
        _wantsAll = true;
        Send_Server_GetMailTitle(Oldest, LongPage);
    }

    /// <summary>A page has come, down to this mail; 0 when there was none.</summary>
    public void HavePage(long oldest)
    {
        IsKnown = true;
        // The newest page comes again whenever the box is opened; what is known below it stays known.
        var isNews = oldest > 0 && (Oldest == 0 || oldest < Oldest);
        if (isNews) Oldest = oldest;
        if (oldest == 0) _wantsAll = false;
        else if (_wantsAll && isNews) QueryAll();
    }

    /// <summary>Asks on for a mail that lies below what has come, unless that has been asked already.</summary>
    public void QueryDownTo(long mailID)
    {
        if (IsKnown && mailID < Oldest && Oldest != _asked) QueryGetMoreMail();
    }

    long _asked;

    /// <summary>Where the next page begins. Older mails may be known from the box of new ones.</summary>
    public long Oldest { get; private set; }

    void Send_Server_GetMailTitle(long startMailID, int count)
    {
        _asked = startMailID;
        if (category == eMAIL_CATEGORY.NEW)
            SendBytes(b => b.GS_MAIL_NEW_LIST_GET_REQ(startMailID, count, startMailID == 0));
        else SendBytes(b => b.GS_MAIL_LIST_GET_REQ((byte)category, startMailID, (byte)count, startMailID == 0));
    }
}
