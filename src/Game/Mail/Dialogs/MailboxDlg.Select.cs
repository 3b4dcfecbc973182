namespace GaleHarbour;

// Several mails at once: choose them, take what lies in them, delete them.
public sealed partial class MailboxDlg
{
    readonly HashSet<IMailTitle> _selected = [];

    /// <summary>What comes from now on is chosen, too, as far as the box goes.</summary>
    bool _selectsAll;

    public bool IsSelecting { get; private set; }
    public bool IsSelected(IMailTitle title) => _selected.Contains(title);

    IEnumerable<IMailTitle> Shown => mailGrid.Select(row => row.Title);

    void BindSelection()
    {
        BindButton(Components.Button_CheckBar, () => ChangeMode(!IsSelecting));
        BindButton(Components.Button_SelectAll, () =>
        {
            _selectsAll = !Shown.Where(title => title.CheckableItem).All(_selected.Contains);
            _selected.Clear();
            if (_selectsAll) Mails.QueryAll(Category);
            ShowSelection();
        });
        BindButton(Components.Button_Present, () => Take([.. Chosen.Where(title => title.hasAppendings)]));
        BindButton(Components.Button_Wastebasket, DeleteSelectedMail);
    }

    /// <summary>Those that are still there, in the order of the list.</summary>
    IMailTitle[] Chosen => [.. Shown.Where(_selected.Contains)];

    void ChangeMode(bool isSelect)
    {
        (IsSelecting, _selectsAll) = (isSelect, false);
        _selected.Clear();
        mailGrid.Grid.CloseExtensionWindows();
        foreach (var button in (Components[])[Components.Button_SelectAll, Components.Button_Present, Components.Button_Wastebasket])
            SetActive(button, isSelect);
        SetActive(Components.Button_writing, !isSelect);
        SetActive(Components.Label_CheckBar, !isSelect);
        SetActive(Components.Label_CheckBar_Done, isSelect);
        Node.Get<Cell>()?.Lay();
        ShowSelection();
    }

    public void Toggle(IMailTitle title)
    {
        _selectsAll = false;
        if (!_selected.Remove(title) && title.CheckableItem) _selected.Add(title);
        ShowSelection();
    }

    void ShowSelection()
    {
        if (_selectsAll) _selected.UnionWith(Shown.Where(title => title.CheckableItem));
        mailGrid.RefreshRows();
        Grey(Components.Button_Present, !Chosen.Any(title => title.hasAppendings));
        Grey(Components.Button_Wastebasket, Chosen.Length == 0);
    }

    /// <summary>Mails that go once their presents are taken.</summary>
    readonly HashSet<IMailTitle> _leaving = [];

    /// <param name="deletes">Nothing of them is wanted but what lies in them.</param>
    public static void Take(IMailTitle[] mails, bool deletes = false)
    {
        if (mails.Length == 0) return;
        if (deletes) UIFormManager.Instance.FindUIForm<MailboxDlg>()?._leaving.UnionWith(mails);
        SendBytes(b => b.GS_MAIL_APPENDING_GET_REQ(mails.Select(title => title.mailID)));
    }

    void DeleteEmptied()
    {
        foreach (var title in _leaving.Where(title => !title.hasAppendings).ToArray())
        {
            _leaving.Remove(title);
            Delete(title.category, [title]);
        }
    }

    /// <param name="category">The box that is filled up afterwards.</param>
    public static void Delete(eMAIL_CATEGORY category, IMailTitle[] mails)
    {
        if (mails.Length > 0) SendBytes(b => b.GS_MAIL_DELETE_REQ((byte)category, mails.Select(title => title.mailID)));
    }

    /// <summary>Mails that still hold something, those that the player keeps, and what a quest needs stay; he is asked, or told.</summary>
    void DeleteSelectedMail()
    {
        var all = Chosen;
        var needed = Mails.NeededOf(all);
        var rest = Array.FindAll(all, title => !needed.Contains(title));
        var free = Array.FindAll(rest, title => !title.hasAppendings && !title.IsKeep && title.CashPackKind == 0);
        if (needed.Length > 0) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_ERROR_QUEST_MAIL_DELETE"));
        if (free.Length == rest.Length) Delete(Category, free);
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("UI_MAIL_DELETE_ALL_CONFIRM_MESSAGE"),
                Caption.Translate("Delete"), () => Delete(Category, free), Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
