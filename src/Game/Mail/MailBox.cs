namespace GaleHarbour;

/// <summary>The player's mail by box; what is new stands in a box of its own, too.</summary>
public sealed partial class MailBox
{
    readonly MailList[] _lists = [.. Enumerable.Range(0, (int)eMAIL_CATEGORY.END).Select(category => new MailList((eMAIL_CATEGORY)category))];
    readonly Dictionary<long, IMailContents> _contents = [];

    MailList? ListOf(eMAIL_CATEGORY category) => _lists.ElementAtOrDefault((int)category);

    public IReadOnlyList<IMailTitle> GetTitles(eMAIL_CATEGORY category) => ListOf(category)?.Titles ?? [];
    public IMailTitle? GetTitle(long mailID) => _lists.Select(list => list.GetMailTitle(mailID)).FirstOrDefault(title => title != null);
    public IMailContents? GetMailContents(long mailID) => _contents.GetValueOrDefault(mailID);
    public int MailCount(eMAIL_CATEGORY category) => ListOf(category)?.TotalCount ?? 0;
    /// <summary>What scouts have told of a player's harbour, or of a cell, in so many seconds.</summary>
    public IMailTitle? GetReconMail(long userID, long seconds) => GetTitles(eMAIL_CATEGORY.REPORT).FirstOrDefault(title => title is MailTitle_Recon recon && recon.DidReconCityInTime(userID, seconds));
    public IMailTitle? GetReconMail(int cellX, int cellY, long seconds) => GetTitles(eMAIL_CATEGORY.REPORT).FirstOrDefault(title => title is MailTitle_Recon recon && recon.DidReconResourceInTime(cellX, cellY, seconds));
    public void RefreshNewCount(int newcount) => _lists[(int)eMAIL_CATEGORY.NEW].TotalCount = newcount;

    /// <summary>Adds what a page brought; a mail that is in two boxes is the same in both.</summary>
    public void AddMailTitles(IEnumerable<IMailTitle> titles, bool areNew)
    {
        foreach (var title in titles)
        {
            var known = GetTitle(title.mailID) ?? title;
            ListOf(title.category)?.AddMailTitle(known);
            if (areNew) _lists[(int)eMAIL_CATEGORY.NEW].AddMailTitle(known);
        }
        foreach (var list in _lists) list.SortMailTitleList();
        RefreshMailLists();
    }

    /// <summary>Keeps the text of an opened mail, which is no longer new unless something lies in it.</summary>
    public void AddMailContents(IMailTitle title, IMailContents contents)
    {
        _contents[contents.MailID] = contents;
        title.IsRead = true;
        if (!title.hasAppendings) RemoveNew(title.mailID);
    }

    public void GetAppending(long mailID)
    {
        if (GetTitle(mailID) is { } title) title.hasAppendings = false;
        RemoveNew(mailID);
    }

    void RemoveNew(long mailID) => _lists[(int)eMAIL_CATEGORY.NEW].RemoveMailTitle(mailID, IsSubCount: false);   // the server tells the count

    public void RemoveMail(long mailID)
    {
        foreach (var list in _lists) list.RemoveMailTitle(mailID);
        _contents.Remove(mailID);
    }

    /// <summary>Drops the mails whose time is over.</summary>
    void RefreshMailLists()
    {
        foreach (var mailID in _lists.SelectMany(list => list.Titles).Where(title => ServerClock.UtcLeft(title.expireTime) <= 0).Select(title => title.mailID).Distinct().ToArray()) RemoveMail(mailID);
    }

    // ---- asks the server

    public void OnChangeCategory(eMAIL_CATEGORY category) => ListOf(category)?.OnChangeCategory();
    public void QueryGetMoreMail(eMAIL_CATEGORY category) => ListOf(category)?.QueryGetMoreMail();
    public void RecoveryMail(eMAIL_CATEGORY category) => ListOf(category)?.RecoveryMail();

    /// <summary>Letters are asked for again when they are opened; their titles stay.</summary>
    public void RemoveMailContentsAll() => _contents.Clear();

    public void Clear()
    {
        foreach (var list in _lists) list.Clear();
        _contents.Clear();
    }
}
