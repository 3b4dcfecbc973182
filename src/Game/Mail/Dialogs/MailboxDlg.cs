namespace GaleHarbour;

/// <summary>The player's mail: what is new, and all by box.</summary>
public sealed partial class MailboxDlg : UIForm
{
    public enum Components
    {
        Button_Return, New, Report, Message, Notice, Sprite_New_On, Sprite_Report_On, Sprite_Message_On, Sprite_Notice_On, Sprite_New_Off, Sprite_Report_Off, Sprite_Message_Off, Sprite_Notice_Off,
        Sprite_New_Back_00, Label_Number_00, Grid_MailboxDlg_New, Label_Empty,
        Button_CheckBar, Label_CheckBar, Label_CheckBar_Done, Button_SelectAll, Button_Present, Button_Wastebasket,
    }

    const int Tabs = (int)eMAIL_CATEGORY.GUILD_BOARD;

    Rows<GridItem_Mail_New_Info> mailGrid = null!;

    public eMAIL_CATEGORY Category { get; private set; } = eMAIL_CATEGORY.END;

    static MailBox Mails => User.Instance.mailBox;

    public override void BindUIControls()
    {
        BindControl<Components>();
        mailGrid = BindList<GridItem_Mail_New, GridItem_Mail_New_Info>(Components.Grid_MailboxDlg_New);
        mailGrid.Grid.SetLimitOverCallback(null, () => Mails.QueryGetMoreMail(Category));
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindSelection();
        for (var i = 0; i < Tabs; i++)
        {
            var category = (eMAIL_CATEGORY)i;
            BindButton(Components.New + i, clicked =>
            {
                TellLesson(clicked);
                ChangeCategory(category);
            });
        }
    }

    public override void Open()
    {
        base.Open();
        SetNewMailCount();
        ChangeMode(false);
        ChangeCategory(eMAIL_CATEGORY.NEW);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        Category = eMAIL_CATEGORY.END;
    }

    public void ChangeCategory(eMAIL_CATEGORY nextCategory)
    {
        if (nextCategory == Category) return;
        Category = nextCategory;
        _selected.Clear();
        for (var i = 0; i < Tabs; i++)
        {
            SetActive(Components.Sprite_New_On + i, i == (int)Category);
            SetActive(Components.Sprite_New_Off + i, i != (int)Category);
        }
        SetActive(Components.Label_Empty, false);   // not before the server has answered
        mailGrid.SetData([]);
        Fill(toStart: true);
        Mails.OnChangeCategory(Category);
    }

    /// <summary>Asks again for what is in view.</summary>
    public void Reload()
    {
        Refresh();
        Mails.OnChangeCategory(Category);
    }

    public override void Relogin_Refresh() => Reload();

    public void AckMailList(eMAIL_CATEGORY category)
    {
        if (category != Category) return;
        Fill(toStart: false);
        ShowWhetherEmpty();
    }

    void Fill(bool toStart)
    {
        var shown = mailGrid.ToDictionary(row => row.Title);
        var open = shown.Keys.Where(title => shown[title].IsExtension && Mails.GetTitle(title.mailID) == title);   // being read, thus no longer new
        mailGrid.SetData(Mails.GetTitles(Category).Union(open).OrderByDescending(title => (title.sendTime, title.mailID)).Select(title => shown.GetValueOrDefault(title) ?? new(this, title)).ToArray(), toStart);
    }

    /// <summary>Deleted mails go; one that is no longer new stays in view until the player turns to another box.</summary>
    public override void Refresh()
    {
        base.Refresh();
        mailGrid.SetData(mailGrid.Where(row => Mails.GetTitle(row.Title.mailID) != null).ToArray(), toStart: false);
        ShowWhetherEmpty();
    }

    void ShowWhetherEmpty()
    {
        SetActive(Components.Label_Empty, mailGrid.Count == 0);
        ShowSelection();
        Node.Get<Cell>()?.Lay();
    }

    public void SetNewMailCount()
    {
        var count = Mails.MailCount(eMAIL_CATEGORY.NEW);
        SetActive(Components.Sprite_New_Back_00, count > 0);
        SetText(Components.Label_Number_00, count > 99 ? "99+" : count.ToString());
    }

    /// <summary>The text of a mail has come.</summary>
    public void ShowContents(long mailID) => mailGrid.Grid.Rows.Cast<GridItem_Mail_New>().FirstOrDefault(row => row.Title.mailID == mailID)?.Show();
}
