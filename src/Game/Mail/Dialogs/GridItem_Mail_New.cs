namespace GaleHarbour;

/// <summary>A mail in the list. A tap opens it beneath: what it says, what lies in it, and what to do with it.</summary>
public sealed class GridItem_Mail_New : Row<GridItem_Mail_New_Info>
{
    public enum Components
    {
        Button_Mail, Sprite_Letter, Sprite_New, Sprite_Gift, Check_Box, Sprite_Bar_choice_02, Label_Mail_Title, Label_Summary, Label_Time, Label_Explanation_00, Button_Receive, Button_Wastebasket_00,
        Gift_0, Gift_1, Gift_2, Gift_3, Gift_4, Gift_5, Gift_6, Gift_7, Sprite_Item_0, Sprite_Item_1, Sprite_Item_2, Sprite_Item_3, Sprite_Item_4, Sprite_Item_5, Sprite_Item_6, Sprite_Item_7,
        Label_Item_Name_0, Label_Item_Name_1, Label_Item_Name_2, Label_Item_Name_3, Label_Item_Name_4, Label_Item_Name_5, Label_Item_Name_6, Label_Item_Name_7,
        Label_Item_Number_0, Label_Item_Number_1, Label_Item_Number_2, Label_Item_Number_3, Label_Item_Number_4, Label_Item_Number_5, Label_Item_Number_6, Label_Item_Number_7,
        Sprite_Taken_0, Sprite_Taken_1, Sprite_Taken_2, Sprite_Taken_3, Sprite_Taken_4, Sprite_Taken_5, Sprite_Taken_6, Sprite_Taken_7,
    }

    const int Gifts = 8;   // more never fit into a mail

    public IMailTitle Title { get; private set; } = null!;

    MailboxDlg Box => Record.Box;
    IMailContents? Contents => User.Instance.mailBox.GetMailContents(Title.mailID);

    public override void BindControls() => BindControl<Components>();

    protected override void BindEvents()
    {
        BindButton(Components.Button_Mail, () =>
        {
            if (Box.IsSelecting) Box.Toggle(Title);
            else if (IsExtension) SetExtensionWindow(false);
            else if (Contents != null) SetExtensionWindow(true);
            else SendBytes(b => b.GS_MAIL_CONTENTS_GET_REQ(Title.mailID));
        });
        BindButton(Components.Button_Receive, Take);
        BindButton(Components.Button_Wastebasket_00, () =>
        {
            if (!Title.hasAppendings) Delete();
            else PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("UI_MAIL_DELETE_GIFT_CONFIRM_MESSAGE"), Text("UI_COMMON_CONFIRM_YES"), Delete, Text("UI_FACEBOOK_BUTTON_GET_GIFT"), Take);
        });
    }

    void Take()
    {
        MailboxDlg.Take([Title]);
    }

    void Delete()
    {
        MailboxDlg.Delete(Title.category, [Title]);
    }

    /// <summary>Opens the mail, whose text is there now.</summary>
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
        Title.RefreshTitle();
        foreach (var text in (Components[])[Components.Label_Mail_Title, Components.Label_Summary, Components.Label_Explanation_00])
            GetControl<Label>(text).MarkupOn = Title is not MailTitle_Personal;   // a player's letter must not look like the game's own
        SetText(Components.Label_Mail_Title, Title.title);
        SetText(Components.Label_Summary, Title.summary);
        var age = PublicUIMethod.GetRelativeTime(Title.sendTime);
        SetText(Components.Label_Time, age > 1 ? $"{PublicUIMethod.GetRelativeTimeString(Title.sendTime)} {Text("UI_MAIL_BEFORE")}" : Text("UI_MAIL_MOMENT"));
        SetActive(Components.Sprite_New, !Title.IsRead);
        SetActive(Components.Sprite_Gift, Title.hasAppendings);
        SetActive(Components.Sprite_Letter, !Box.IsSelecting);
        SetActive(Components.Check_Box, Box.IsSelecting);
        SetActive(Components.Sprite_Bar_choice_02, Box.IsSelected(Title));
    }

    protected override void UpdateExtWindowItem()
    {
        var gifts = Contents?.Appendings ?? [];
        SetText(Components.Label_Explanation_00, Contents?.Contents ?? "");
        SetActive(Components.Button_Receive, Title.hasAppendings);
        for (var i = 0; i < Gifts; i++)
        {
            var item = i < gifts.Count ? TableItemInfo.Instance.Get(gifts[i].ItemKind) : null;
            SetActive(Components.Gift_0 + i, item != null);
            if (item == null) continue;
            SetSprite(Components.Sprite_Item_0 + i, item.atlasName, item.itemIcon);
            SetText(Components.Label_Item_Name_0 + i, Text(item.itemName));
            SetText(Components.Label_Item_Number_0 + i, $"{gifts[i].ItemNum:N0}");
            SetActive(Components.Sprite_Taken_0 + i, !Title.hasAppendings);
        }
    }
}
