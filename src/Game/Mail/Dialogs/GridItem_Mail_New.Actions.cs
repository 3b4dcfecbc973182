namespace GaleHarbour;

// What the player does with an opened mail.
public sealed partial class GridItem_Mail_New
{
    /// <summary>
    /// Mails that hold something, and kept ones, ask first. Until the answer comes, the row may have gone to another mail.
    /// </summary>
    void Click_Wastebasket()
    {
        var mail = Title;
        if (User.Instance.mailBox.NeededOf([mail]).Length > 0)
        {
            Refuse("UI_ERROR_QUEST_MAIL_DELETE");
            return;
        }
        PublicSoundMethod.PlayDeletion();
        if (Title.hasAppendings)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("UI_MAIL_DELETE_GIFT_CONFIRM_MESSAGE"),
                Caption.Translate("Delete"), () => Delete(mail),
                Text("UI_FACEBOOK_BUTTON_GET_GIFT"), () => MailboxDlg.Take([mail], deletes: true));
        else if (Title.IsKeep)
            PublicUIMethod.SetMessageBox("", Text("UI_MAIL_CONFIRM_DELETE"), Caption.Translate("Delete"), () => Delete(mail),
                Text("UI_COMMON_CONFIRM_CANCEL"));
        else Delete(mail);
    }

    static void Delete(IMailTitle mail) => MailboxDlg.Delete(mail.category, [mail]);

    void Click_Receive()
    {
        if (PublicMethod.IsBattleRoyalServer()) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_ACTION"));
        else
        {
            if (Contents?.Appendings is [{ ItemKind: var kind }] && TableItemInfo.Instance.Get(kind) is { itemType: 1, itemUseType: 1 })
                PublicSoundMethod.PlayUseItemSound(kind, bCheck: false);
            MailboxDlg.Take([Title]);
        }
    }

    static void Close() => UIFormManager.Instance.CloseUIForm<MailboxDlg>();

    /// <summary>Leads to the castle, also from the sea.</summary>
    static void View_Castle_Durability()
    {
        Close();
        TerritoryController.onCompleteBuilding = () =>
        {
            if (TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_CASTLE) is { } castle) castle.OnClick();
        };
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
    }

    static void GotoRook()
    {
        const int Story = 79;
        Close();
        if (GameMain.IsTerritoryStage) TutorialManager.Instance.AddTutorialForce(Story);
        else
        {
            TerritoryStage.onClickBuilding = () => TutorialManager.Instance.AddTutorialForce(Story);
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        }
    }

    // ---- sharing

    /// <summary>Battles of these kinds concern the whole server.</summary>
    static bool IsPublic(eMAIL_TYPE type) =>
        type is eMAIL_TYPE.MAIL_TYPE_BATTLEGROUND or eMAIL_TYPE.MAIL_TYPE_TOWEROFCHALLENGE or eMAIL_TYPE.MAIL_TYPE_GUILD_BATTLEGROUND;

    static bool IsPrivate(eMAIL_TYPE type) => type is eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL or eMAIL_TYPE.MAIL_TYPE_STORY_ISLE;

    static string Share => Caption.Translate("Share");

    void Click_Share()
    {
        var mail = Title;
        if (Title.category == eMAIL_CATEGORY.GUILD_BOARD) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NOT_SHARE_OTHER_MAIL"));
        else if (IsPrivate(Title.mailType)) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_BUTTON_MAIL_SHARE_NOTAVAILABLE"));
        else if (IsPublic(Title.mailType))
            PublicUIMethod.SetMessageBox(Share, Text("UI_MAIL_SHARE_CONFIRM_MESSAGE2"),
                Text("UI_SHARE_GUILDCHAT"), () => SendGuildChat_ShareMail(mail),
                Text("UI_SHARE_SERVERCHAT"), () => SendNationChat_ShareMail(mail), MessageBoxDlg.DlgTypeFlag.NoButtonGreen);
        else if (!User.Instance.HasGuild()) OfferGuild();
        else PublicUIMethod.SetMessageBox(Share, Text("UI_MAIL_SHARE_CONFIRM_MESSAGE"), Share, () => SendGuildChat_ShareMail(mail),
            Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    static void OfferGuild() => PublicUIMethod.SetMessageBox(Text("UI_MAIL_SHARE_FAIL_TITLE"), Text("UI_MAIL_SHARE_FAIL_NOT_JOIN_GUILD"),
        Text("UI_GUILD_CHAT_JOIN_GUILD"), PublicMethod.Find_GuildList);

    static void SendNationChat_ShareMail(IMailTitle mail)
    {
        ChatManager.Instance.SendChatToAll("", SharedMail.Write(mail), eCHAT_TYPE.MAIL_SHARE);
        if (IsPublic(mail.mailType)) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MAIL_SHARE_SERVER_NOTICE"));
    }

    static void SendGuildChat_ShareMail(IMailTitle mail)
    {
        if (!User.Instance.HasGuild())
        {
            OfferGuild();
            return;
        }
        ChatManager.Instance.SendChatToGuild("", SharedMail.Write(mail), eCHAT_TYPE.MAIL_SHARE);
        if (IsPublic(mail.mailType)) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MAIL_SHARE_GUILD_NOTICE"));
    }
}
