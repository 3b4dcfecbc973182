namespace GaleHarbour;

/// <summary>A mail in the list. A tap opens it beneath: what it says, what lies in it, and what to do with it.</summary>
public sealed partial class GridItem_Mail_New : Row<GridItem_Mail_New_Info>
{
    public enum Components
    {
        Button_Mail, Sprite_Letter, Sprite_New, Sprite_Gift, Button_Notice_lock, Check_Box, Sprite_Bar_choice_02, Label_Mail_Title,
            Label_Summary, Label_Time, Label_Del_Time,
        Blocks, Button_Wastebasket_00, Button_Cierre_00, Button_Reply_00,
    }

    /// <summary>What the post offers flashes until it is paid.</summary>
    TweenRef? _flash;

    public IMailTitle Title { get; private set; } = null!;

    MailboxDlg Box => Record.Box;
    IMailContents? Contents => User.Instance.mailBox.GetMailContents(Title.mailID);

    protected override void BindEvents()
    {
        BindButton(Components.Button_Mail, () =>
        {
            if (Box.IsSelecting) Box.Toggle(Title);
            else if (IsExtension) SetExtensionWindow(false);
            else OpenMail();
        });
        BindButton(Components.Button_Wastebasket_00, Click_Wastebasket);
        BindButton(Components.Button_Cierre_00, () => SendBytes(b => b.GS_MAIL_KEEP_SET_REQ(Title.mailID, !Title.IsKeep)));
        BindButton(Components.Button_Reply_00, Click_Share);
    }

    /// <summary>A mail opens when its contents are there; of a battle its report, too.</summary>
    public void OpenMail()
    {
        var (title, box) = (Title, Box);
        if (Contents is not null and not MailContents_Battle { flatBattleData: null })
        {
            Show();
            return;
        }
        if (title is MailTitle_Shop { CashPackKind: not 0 and var package, IsBilling: false })
        {
            User.Instance.KestroShop.AskForPurse();
            if (User.Instance.PackageShop.GetbyKind(package) == null) HttpRequest.RequestMailPackageListInfo([package]);
        }
        Ask(b => b.GS_MAIL_CONTENTS_GET_REQ(title.mailID), ack =>
        {
            if (ack.Contents == null)   // its time was over a moment ago
            {
                User.Instance.mailBox.RemoveMail(title.mailID);
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SAILING_TARGET_GONE"));
            }
            else if (title.mailType.IsBattleMail() && title is MailTitle_Battle { titleInfo: var fought })
                Ask(b => b.GS_BATTLE_DATA_GET_REQ(title.mailID, fought.BattleID), _ => box.ShowContents(title.mailID));
            else box.ShowContents(title.mailID);
        });
    }

    /// <summary>Opens the mail, whose contents are there now.</summary>
    public void Show()
    {
        SetExtensionWindow(true);
        ShowTitle();
    }

    protected override void Show(GridItem_Mail_New_Info info)
    {
        Title = info.Title;
        ShowTitle();
    }

    void ShowTitle()
    {
        foreach (var text in (Components[])[Components.Label_Mail_Title, Components.Label_Summary])
            GetControl<Label>(text).MarkupOn = Title is not MailTitle_Personal;   // a player's letter must not look like the game's own
        SetText(Components.Label_Mail_Title, Title.title);
        SetText(Components.Label_Summary, Title.summary);
        SetText(Components.Label_Time, Title is not MailTitle_Battle ? PublicUIMethod.GetAge(Title.sendTime)
            : $"{PublicUIMethod.GetAge(Title.sendTime)} ({string.Format(Text("UI_TIME_START_CHECK_UTC"), $"{DateTimeOffset.FromUnixTimeSeconds(Title.sendTime):MM.dd HH:mm}")})");
        ShowTimeLeft(ServerClock.UtcLeft(Title.expireTime), isOffer: Title is MailTitle_Shop { IsBilling: false });
        SetSprite(Components.Sprite_Letter, IconOf(Title));
        SetSpriteGray(Components.Sprite_Letter, Title.IsRead);
        SetActive(Components.Sprite_New, !Title.IsRead);
        SetActive(Components.Sprite_Gift, Title.hasAppendings);
        SetActive(Components.Button_Notice_lock, Title.IsKeep);
        var canBeTicked = Box.IsSelecting && Title.CheckableItem;
        SetActive(Components.Sprite_Letter, !canBeTicked);
        SetActive(Components.Check_Box, canBeTicked);
        SetActive(Components.Sprite_Bar_choice_02, Box.IsSelected(Title));
    }

    void ShowTimeLeft(long left, bool isOffer)
    {
        SetText(Components.Label_Del_Time,
            string.Format(Text("UI_MAIL_EXPIRE_TIME_FORMAT"), PublicUIMethod.GetPressedTime(left), PublicUIMethod.GetTimeUnit(left)));
        SetActive(Components.Label_Del_Time, !Title.IsKeep);
        SetTextColor(Components.Label_Del_Time, isOffer ? Theme.Accent : Theme.Dim);
        if (isOffer == _flash is { Active: true } || FindControl<Label>(Components.Label_Del_Time) is not { } label) return;
        _flash?.Kill();
        label.Alpha = 1;
        if (isOffer) _flash = Tween.Fade(label, 0.3f, 0.7f).Loops(-1, pingPong: true);
    }

    static string IconOf(IMailTitle title) => title switch
    {
        MailTitle_Battle { mailType: eMAIL_TYPE.MAIL_TYPE_TORPEDO } => "torpedo",
        MailTitle_Battle { IsAttacker: false } => "shield",
        MailTitle_Battle => "swords",
        MailTitle_Recon => "spyglass",
        MailTitle_Guild => "flag",
        MailTitle_System or MailTitle_Shop => "scroll",
        _ => "letter",
    };

    /// <summary>Shows a place that a mail names.</summary>
    public static void GoTo(BookmarkInfo place)
    {
        if (!place.IsOnMap || User.Instance.CheckCanMoveToField()) UIFormManager.Instance.CloseUIForm<MailboxDlg>();
        place.GoThere();
    }
}
