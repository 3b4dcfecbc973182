namespace GaleHarbour;

/// <summary>What the player can do with a line of the chat, and with whoever said it.</summary>
public sealed class ChatOptionDlg : UIForm
{
    public enum Components
    {
        Label_Name, Button_Translation, Button_Copy, Button_Block, Button_Lord_Info, Button_Talk, Label_Translation, Label_Copy,
        Label_Block, Back_Collider,
    }

    /// <summary>The line itself: its row shows another one as soon as somebody speaks.</summary>
    CHAT_INFO Chat { get; set; } = null!;

    ChatSystemDlg _window = null!;

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Close);
        Does(Components.Button_Translation, First);
        Does(Components.Button_Copy, Copy);
        Does(Components.Button_Lord_Info, () => GuildLordInfoDlg.OpenOf(Chat.UserIDSender));
        Does(Components.Button_Talk, () =>
            UIFormManager.Instance.FindUIForm<ChatSystemDlg>()
                ?.StartPersonalChat(Chat.UserIDSender, Chat.GuildNameSender, Chat.LordNameSender));
        BindButton(Components.Button_Block, () =>
        {
            Block();
            Close();
        });
    }

    void Does(Components button, Action call) => BindButton(button, () =>
    {
        call();
        Close();
    });

    public void SetChat(CHAT_INFO chat, ChatSystemDlg window)
    {
        (Chat, _window) = (chat, window);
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
    bool SwitchesAll => Chat.TransMessage != ""
        && ChatManager.Instance.CurrentCategory.Category is eCHAT_CATEGORY.GENERAL or eCHAT_CATEGORY.GUILD
        && (eLANGUAGE_CODE)Language.Instance.GetLanguageCode() is eLANGUAGE_CODE.KOR or eLANGUAGE_CODE.ENG or eLANGUAGE_CODE.JPN;

    void First()
    {
        var facts = new ChatFacts(Chat);
        if (Chat.ChatType == eCHAT_TYPE.MAIL_SHARE) OpenReport(Chat);
        else if (Chat.ChatType == eCHAT_TYPE.COORD_SHARE) ChatItem.GoTo(((int)facts.Number(0), (int)facts.Number(1)));
        else if (SwitchesAll) TranslateAll();
        else
        {
            Chat.IsToggleTrans = !Chat.IsToggleTrans;   // the translation, or again what was written
            _window.ShowAgain();
        }
    }

    public static void OpenReport(CHAT_INFO chat)
    {
        var facts = new ChatFacts(chat);
        SendBytes(b => b.GS_MAIL_SHARE_GET_REQ(chat.UserIDSender, (byte)facts.Number(1), facts.Number(0), MailType: (byte)facts.Number(2)));
    }

    /// <summary>Words go to the clipboard; a piece of equipment can be shown on from here.</summary>
    void Copy()
    {
        if (Chat.ChatType == eCHAT_TYPE.EQUIP) _window.PassOn(Chat);
        else App.Clipboard = Chat.ChatType == eCHAT_TYPE.NORMAL ? Chat.Message : Markup.Strip(Chat.GetWords(""));
    }

    void Block()
    {
        var (list, isBlocked) = (BlockList.Instance, BlockList.Instance.HasBlocked(Chat.UserIDSender));
        PublicSoundMethod.PlayBlockSound(!isBlocked);
        if (isBlocked) SendBytes(b => b.GS_BLOCKUSER_REMOVE_REQ([Chat.UserIDSender]));
        else list.Send_GS_BLOCKUSER_SET_REQ(new(Chat.UserIDSender, Chat.GuildNameSender, Chat.LordNameSender, Chat.LordImage,
            Chat.LordLevel, Chat.VipLevel));
    }

    /// <summary>From now on every line is shown in the player's language where that is known, or none is.</summary>
    void TranslateAll()
    {
        var all = User.Instance.IsAutoTranslateChat = !User.Instance.IsAutoTranslateChat;
        ChatManager.Instance.ResetTranslations(ChatManager.Instance.CurrentCategory.Category);
        PublicUIMethod.SetPopUpAlarmMsg(Text(all ? "UI_CHAT_AUTOMATIC_TRANSLATION_ON" : "UI_CHAT_AUTOMATIC_TRANSLATION_OFF"));
        _window.ShowAgain();
    }
}
