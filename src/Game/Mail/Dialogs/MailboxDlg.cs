namespace GaleHarbour;

/// <summary>The player's mail: what is new, and all by box.</summary>
public sealed partial class MailboxDlg : UIForm
{
    public enum Components
    {
        Button_Return, New, Report, Message, Notice, Sprite_New_On, Sprite_Report_On, Sprite_Message_On, Sprite_Notice_On, Sprite_New_Off,
            Sprite_Report_Off, Sprite_Message_Off, Sprite_Notice_Off,
        Button_Share, Sprite_Share_On, Sprite_Share_Off, Sprite_New_Back_00, Label_Number_00, Grid_MailboxDlg_New, Label_Empty,
        Button_writing,
        Button_CheckBar, Label_CheckBar, Label_CheckBar_Done, Button_SelectAll, Button_Present, Button_Wastebasket,
    }

    /// <summary>By box.</summary>
    static readonly Components[] _boxes = [Components.New, Components.Report, Components.Message, Components.Notice,
        Components.Button_Share];

    Tabs<eMAIL_CATEGORY> _tabs = null!;

    /// <summary>The mail that is to be opened as soon as its box is there.</summary>
    long _wanted;

    Rows<GridItem_Mail_New_Info> mailGrid = null!;

    public eMAIL_CATEGORY Category { get; private set; } = eMAIL_CATEGORY.END;

    static MailBox Mails => User.Instance.mailBox;

    public override eGameEvent[] updateEventIDs => [eGameEvent.MailUpdated, eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if ((changes.GetValueOrDefault(eGameEvent.MailUpdated) & (long)eGameEvent.Mail_Cleared) != 0) Mails.OnChangeCategory(Category);
        DeleteEmptied();
        Refresh();
    }

    public override void BindUIControls()
    {
        mailGrid = BindList<GridItem_Mail_New, GridItem_Mail_New_Info>(Components.Grid_MailboxDlg_New);
        mailGrid.Grid.SetLimitOverCallback(null, () => Mails.QueryGetMoreMail(Category));
    }

    public override void BindUIEvents()
    {
        BindSelection();
        BindButton(Components.Button_writing, () => LetterWriteDlg.OpenFor(null));
        _tabs = BindTabs(() =>
        {
            TellLesson(_boxes[(int)_tabs.Chosen]);
            ChangeCategory(_tabs.Chosen);
        }, [.. _boxes.Select((box, i) => ((eMAIL_CATEGORY)i, (Enum)box, (Enum?)null))]);
    }

    public override void Open()
    {
        base.Open();
        SetNewMailCount();
        ChangeMode(false);
        ChangeCategory(eMAIL_CATEGORY.NEW);
    }

    /// <summary>Opens the mailbox at one mail, which is opened, too.</summary>
    public static void Open(eMAIL_CATEGORY category, long mailID)
    {
        if (UIFormManager.Instance.OpenUIForm<MailboxDlg>() is not { } box) return;
        box._wanted = mailID;
        box.ChangeCategory(category);
        box.OpenWanted();
    }

    void OpenWanted()
    {
        if (_wanted == 0) return;
        if (mailGrid.FirstOrDefault(row => row.Title.mailID == _wanted) is not { } mail)
        {
            Mails.QueryDownTo(Category, _wanted);
            return;
        }
        _wanted = 0;
        mailGrid.JumpOnTarget(mail);
        RowOf(mail.Title.mailID)?.OpenMail();
    }

    /// <summary>Brings the first such mail into view.</summary>
    public void TurnTo(Predicate<IMailTitle> fits)
    {
        if (mailGrid.FirstOrDefault(row => fits(row.Title)) is { } mail) mailGrid.JumpOnTarget(mail);
    }

    GridItem_Mail_New? RowOf(long mailID) => mailGrid.Grid.Rows.Cast<GridItem_Mail_New>().FirstOrDefault(row => row.Title.mailID == mailID);

    public override void CloseProcess()
    {
        base.CloseProcess();
        (Category, _wanted) = (eMAIL_CATEGORY.END, 0);
    }

    public void ChangeCategory(eMAIL_CATEGORY nextCategory)
    {
        if (nextCategory == Category) return;
        Category = nextCategory;
        _selectsAll = false;
        _selected.Clear();
        _tabs.Chosen = Category;
        mailGrid.SetData([]);
        Fill(toStart: true);
        Mails.OnChangeCategory(Category);
    }

    public override void Relogin_Refresh() => Mails.OnChangeCategory(Category);

    public override void Refresh()
    {
        base.Refresh();
        SetNewMailCount();
        Fill(toStart: false);
        OpenWanted();
    }

    /// <summary>Deleted mails go; one that is no longer new stays in view until the player turns to another box.</summary>
    void Fill(bool toStart)
    {
        var shown = mailGrid.ToDictionary(row => row.Title);
        var still = shown.Keys.Where(title => Mails.GetTitle(title.mailID) == title);
        mailGrid.SetData(Mails.GetTitles(Category).Union(still).OrderByDescending(title => (title.sendTime, title.mailID))
            .Select(title => shown.GetValueOrDefault(title) ?? new(this, title)).ToArray(), toStart);
        SetActive(Components.Label_Empty, mailGrid.Count == 0 && Mails.IsKnown(Category));
        ShowSelection();
        Node.Get<Cell>()?.Lay();
    }

    void SetNewMailCount()
    {
        var count = Mails.MailCount(eMAIL_CATEGORY.NEW);
        SetActive(Components.Sprite_New_Back_00, count > 0);
        SetText(Components.Label_Number_00, count > 99 ? "99+" : count.ToString());
    }

    /// <summary>The text of a mail has come.</summary>
    public void ShowContents(long mailID)
    {
        if (Alive && Mails.GetMailContents(mailID) != null) RowOf(mailID)?.Show();
    }
}
