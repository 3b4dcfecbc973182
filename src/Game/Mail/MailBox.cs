namespace GaleHarbour;

/// <summary>The player's mail by box; what is new stands in a box of its own, too.</summary>
public sealed partial class MailBox
{
    readonly MailList[] _lists = [.. Enumerable.Range(0, (int)eMAIL_CATEGORY.END)
        .Select(category => new MailList((eMAIL_CATEGORY)category))];
    readonly Dictionary<long, IMailContents> _contents = [];

    MailList? ListOf(eMAIL_CATEGORY category) => _lists.ElementAtOrDefault((int)category);

    internal static void Changed(eGameEvent flags = 0) =>
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.MailUpdated, (long)flags);

    public IReadOnlyList<IMailTitle> GetTitles(eMAIL_CATEGORY category) => ListOf(category)?.Titles ?? [];
    public IMailTitle? GetTitle(long mailID) => _lists.Select(list => list.GetMailTitle(mailID)).FirstOrDefault(title => title != null);
    public IMailContents? GetMailContents(long mailID) => _contents.GetValueOrDefault(mailID);
    public int MailCount(eMAIL_CATEGORY category) => ListOf(category)?.TotalCount ?? 0;
    /// <summary>The server has answered what lies in a box.</summary>
    public bool IsKnown(eMAIL_CATEGORY category) => ListOf(category)?.IsKnown == true;

    /// <summary>The best of what the post offers and nobody has paid yet, or what goes first.</summary>
    public IMailTitle? GetFirstLeftTimeMailStore() => GetTitles(eMAIL_CATEGORY.NOTICE)
        .Where(title => title is MailTitle_Shop { IsBilling: false } && ServerClock.UtcLeft(title.expireTime) > 0)
        .OrderByDescending(title => User.Instance.PackageShop.GetbyKind(title.CashPackKind)?.Discount ?? 0)
        .ThenBy(title => (title.expireTime, title.mailID)).FirstOrDefault();

    public void NfyCount(eMAIL_CATEGORY category, int count)
    {
        _lists[(int)category].TotalCount = count;
        Changed();
    }

    /// <summary>What scouts have told of a player's harbour, or of a cell, in so many seconds.</summary>
    public IMailTitle? GetReconMail(long userID, long seconds) =>
        GetTitles(eMAIL_CATEGORY.REPORT).FirstOrDefault(title => title is MailTitle_Recon recon
            && recon.DidReconCityInTime(userID, seconds));
    public IMailTitle? GetReconMail(int cellX, int cellY, long seconds) =>
        GetTitles(eMAIL_CATEGORY.REPORT).FirstOrDefault(title => title is MailTitle_Recon recon
            && recon.DidReconResourceInTime(cellX, cellY, seconds));

    /// <summary>A harbour is known by its lord, since it may sail elsewhere; any other place by its cell.</summary>
    public IMailTitle? GetReconMail(in FieldObjBuilder there, long seconds) => there.occupancy is Occupancy.Isle or Occupancy.AssaultIsle
        ? GetReconMail(there.uid, seconds) : GetReconMail(there.x, there.y, seconds);

    /// <summary>A page of a box has come, down to this mail.</summary>
    public void AddPage(eMAIL_CATEGORY category, List<IMailTitle> titles, long oldest)
    {
        AddMailTitles(titles, areNew: category == eMAIL_CATEGORY.NEW);
        ListOf(category)?.HavePage(oldest);
    }

    /// <summary>Adds mails; a mail that is in two boxes is the same in both.</summary>
    public void AddMailTitles(IEnumerable<IMailTitle> titles, bool areNew)
    {
        foreach (var title in titles)
        {
            var known = GetTitle(title.mailID) ?? title;
            known.IsBilling = title.IsBilling;
            ListOf(title.category)?.AddMailTitle(known);
            if (areNew) _lists[(int)eMAIL_CATEGORY.NEW].AddMailTitle(known);
        }
        foreach (var list in _lists) list.SortMailTitleList();
        RefreshMailLists();
        Changed();
    }

    /// <summary>Keeps the contents of an opened mail, which is no longer new unless something lies in it.</summary>
    public void AddMailContents(IMailTitle title, IMailContents contents)
    {
        _contents[contents.MailID] = contents;
        title.IsRead = true;
        if (!title.hasAppendings) RemoveNew(title.mailID);
        Changed();
    }

    public void KeepSet(long mailID, bool keep)
    {
        if (GetTitle(mailID) is { } title) title.IsKeep = keep;
        Changed();
    }

    public void SetBilling(long mailID, bool billing)
    {
        if (GetTitle(mailID) is { } title) title.IsBilling = billing;
        Changed();
    }

    public void GetAppending(long mailID)
    {
        if (GetTitle(mailID) is { } title)
        {
            var list = _lists[(int)eMAIL_CATEGORY.NEW];
            if (!title.IsRead || title.hasAppendings) list.TotalCount = Math.Max(0, list.TotalCount - 1);
            (title.hasAppendings, title.IsRead) = (false, true);
        }
        RemoveNew(mailID);
        Changed();
    }

    // The server tells the count
    void RemoveNew(long mailID) => _lists[(int)eMAIL_CATEGORY.NEW].RemoveMailTitle(mailID, IsSubCount: false);

    public void RemoveMail(long mailID)
    {
        foreach (var list in _lists) list.RemoveMailTitle(mailID);
        _contents.Remove(mailID);
        Changed();
    }

    public void RemoveMailAll(eMAIL_CATEGORY category)
    {
        foreach (var title in GetTitles(category).ToArray()) RemoveMail(title.mailID);
    }

    /// <summary>Drops the mails whose time is over.</summary>
    void RefreshMailLists()
    {
        foreach (var mailID in _lists.SelectMany(list => list.Titles)
            .Where(title => !title.IsKeep && ServerClock.UtcLeft(title.expireTime) <= 0)
            .Select(title => title.mailID).Distinct().ToArray()) RemoveMail(mailID);
    }

    /// <summary>The quest in which a report is studied, and the lesson about one.</summary>
    const int LessonInReports = 949;
    public const int LessonOfDefence = 70;

    /// <summary>Those of the mails that a quest or a lesson still needs: one battle that can be watched is enough.</summary>
    public IMailTitle[] NeededOf(IReadOnlyCollection<IMailTitle> mails)
    {
        var taught = TutorialManager.Instance.Get(LessonOfDefence) == null ? []
            : mails.Where(title => title.mailType == eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL).ToArray();
        if (taught.Length > 0 || QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.PROCESSING, LessonInReports) == null
            || _lists.SelectMany(list => list.Titles).Any(title => CanBeWatched(title) && !mails.Contains(title))) return taught;
        return [.. mails.Where(CanBeWatched).OrderByDescending(title => title.mailID).Take(1)];
    }

    static bool CanBeWatched(IMailTitle title) => title is MailTitle_Battle { category: eMAIL_CATEGORY.REPORT,
        mailType: not (eMAIL_TYPE.MAIL_TYPE_TORPEDO or eMAIL_TYPE.MAIL_TYPE_BATTLE_POWER_GAP) };

    // ---- asks the server

    public void OnChangeCategory(eMAIL_CATEGORY category) => ListOf(category)?.OnChangeCategory();
    public void QueryGetMoreMail(eMAIL_CATEGORY category) => ListOf(category)?.QueryGetMoreMail();
    public void QueryAll(eMAIL_CATEGORY category) => ListOf(category)?.QueryAll();
    public void QueryDownTo(eMAIL_CATEGORY category, long mailID) => ListOf(category)?.QueryDownTo(mailID);
    public void RecoveryMail(eMAIL_CATEGORY category) => ListOf(category)?.RecoveryMail();

    /// <summary>The player has chosen another language.</summary>
    public void OnLanguageChange()
    {
        foreach (var title in _lists.SelectMany(list => list.Titles)) title.RefreshTitle();
    }

    /// <summary>The server has other mails than the client knows: they are asked for again. Notes stay.</summary>
    public void ClearMail()
    {
        foreach (var list in _lists) list.Clear();
        _contents.Clear();
        Changed(eGameEvent.Mail_Cleared);
    }

    public void Clear()
    {
        ClearMail();
        ClearReports();
    }
}
