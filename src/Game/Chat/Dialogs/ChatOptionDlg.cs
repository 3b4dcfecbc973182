namespace GaleHarbour;

/// <summary>What the player can do with a line of the chat, and with whoever said it.</summary>
public sealed class ChatOptionDlg : UIForm
{
    public enum Components
    {
        Label_Name, Button_Translation, Button_Copy, Button_Block, Button_Lord_Info, Button_Talk, Label_Translation, Label_Copy,
        Label_Block, Back_Collider,
    }

    ChatItem _item = null!;

    CHAT_INFO Chat => _item.Chat;

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Close);
        Does(Components.Button_Translation, First);
        Does(Components.Button_Copy, () => _item.Copy());
        Does(Components.Button_Lord_Info, () => GuildLordInfoDlg.OpenOf(Chat.UserIDSender));
        Does(Components.Button_Talk, () =>
            UIFormManager.Instance.FindUIForm<ChatSystemDlg>()
                ?.StartPersonalChat(Chat.UserIDSender, Chat.GuildNameSender, Chat.LordNameSender));
        BindButton(Components.Button_Block, () =>
        {
            _item.Block();
            Close();
        });
    }

    void Does(Components button, Action call) => BindButton(button, () =>
    {
        call();
        Close();
    });

    public void SetChatItem(ChatItem item)
    {
        _item = item;
        SetText(Components.Label_Name,
            PublicUIMethod.MergeGuildAndLrodName(Chat.GuildNameSender, Markup.Escape(TableAINameInfo.Instance.Parse(Chat.LordNameSender))));
        SetText(Components.Label_Translation, Text(Chat.ChatType switch
        {
            eCHAT_TYPE.MAIL_SHARE => "UI_MAIL_SHARE_SHOW_REPORT_BUTTON",
            eCHAT_TYPE.COORD_SHARE => "UI_BOOKMARK_MOVE",
            _ when !SwitchesAll => "UI_CHAT_TRANSLATE_TAG",
            _ => User.Instance.IsAutoTranslateChat ? "UI_CHAT_OPTION_LANGUAGE_AUTO_TRANS_OFF" : "UI_CHAT_OPTION_LANGUAGE_AUTO_TRANS_ON",
        }));
        SetText(Components.Label_Copy, Text("UI_CHAT_COPY_TAG"));
        var isBlocked = BlockList.Instance.HasBlocked(Chat.UserIDSender);
        SetText(Components.Label_Block, Text(isBlocked ? "UI_OPTION_BLOCK_CANCEL" : "UI_CHAT_BLOCK_MESSAGE_TAG"));
        var isShared = Chat.ChatType is eCHAT_TYPE.MAIL_SHARE or eCHAT_TYPE.COORD_SHARE;
        SetActive(Components.Button_Translation, isShared || Chat.TransMessage != "" && !Chat.IsMine);
        SetActive(Components.Button_Copy, !isShared && Chat.ChatType
            is not (eCHAT_TYPE.CHATTYPE_EQUIPMENT_REFORGE or eCHAT_TYPE.CHATTYPE_PACKAGE_NOTICE_EQUIP));
        foreach (var button in (Components[])[Components.Button_Lord_Info, Components.Button_Talk, Components.Button_Block])
            SetActive(button, !Chat.IsMine);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Where many talk, translations are wanted for all lines or for none; the game knows them in these languages.</summary>
    bool SwitchesAll => Chat.TransMessage != "" && ChatManager.Instance.CurrentCategory.Category is eCHAT_CATEGORY.GENERAL or eCHAT_CATEGORY.GUILD
        && (eLANGUAGE_CODE)Language.Instance.GetLanguageCode() is eLANGUAGE_CODE.KOR or eLANGUAGE_CODE.ENG or eLANGUAGE_CODE.JPN;

    void First()
    {
        var facts = new ChatFacts(Chat);
        if (Chat.ChatType == eCHAT_TYPE.MAIL_SHARE) _item.OpenReport();
        else if (Chat.ChatType == eCHAT_TYPE.COORD_SHARE) ChatItem.GoTo(((int)facts.Number(0), (int)facts.Number(1)));
        else if (SwitchesAll) _item.TranslateAll();
        else _item.Translate();
    }
}
