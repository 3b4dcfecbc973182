namespace GaleHarbour;

// Toasts, message boxes and standard notices.
public static partial class PublicUIMethod
{
    /// <summary>A short notice that takes the place of those waiting; the second queues behind them.</summary>
    public static void SetPopUpAlarmMsg(string message, bool bPlaySFX = false) => Toast?.Set(message, bPlaySFX: bPlaySFX);
    public static void AddPopUpAlarmMsg(string message, bool bPlaySFX = false) => Toast?.Add(message, bPlaySFX: bPlaySFX);
    public static void SetPopUpAlarmMsg_NoneBBCode(string message, bool bPlaySFX = false) =>
        Toast?.Set(message, useBBCode: false, bPlaySFX: bPlaySFX);
    public static void ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS() => SetPopUpAlarmMsg(Text("ERROR_NOT_DEVELOPMENT_CONTENTS"));
    public static void ShowAlarmUnsupportedFuncByBattleRoyal() => SetPopUpAlarmMsg(Text("ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_ACTION"));

    static PopUpAlarmDlg? Toast => UIFormManager.Instance.OpenUIForm<PopUpAlarmDlg>();

    public static MessageBoxDlg? SetMessageBox(string title, string contents, string buttonYes = "", Action? onOK = null,
        string buttonNo = "", Action? onNo = null, MessageBoxDlg.DlgTypeFlag addFlag = MessageBoxDlg.DlgTypeFlag.None,
        Action? onExit = null)
    {
        var forms = UIFormManager.Instance;
        var box = forms.isShow<MessageBoxDlg>() ? forms.OpenUIForm<MessageBoxSecondDlg>() : forms.OpenUIForm<MessageBoxDlg>();
        box?.Set(title, contents, buttonYes, onOK, buttonNo, onNo, addFlag, onExit);
        return box;
    }

    public static MessageBoxDlg? SetShipSaleMessageBox(string title, string contents, string buttonYes, Action? onOK,
        string buttonNo, Action? onNo)
    {
        var box = UIFormManager.Instance.OpenUIForm<MessageBoxDlg>();
        box?.SetShipSale(title, contents, buttonYes, onOK, buttonNo, onNo);
        return box;
    }

    public static void Show_SERVER_CHANGE_FAIL_NOT_RECIEVE_EVENT_REWARD() =>
        UIFormManager.Instance.OpenUIForm<MessageBoxSecondDlg>()?.Set(Text("UI_COMMON_INFO"),
            Text("UI_FESTIVAL_EVENT_RANKING_GET_REWARD_SERVER_MOVE"),
        Text("UI_QUEST_BUTTON_MOVE"), () => MoveToTerritory(() => UIFormManager.Instance.FindUIForm<MainTopDlg>()?.ShowCombineGroupIcon()));

    /// <summary>The player has lost everything in the battle royal: he may go on for gold, or without a choice goes back to sea.</summary>
    public static void BattleRoyalServerContinue(int reason)
    {
        var (title, text) =
            (Text("UI_COMMON_NOTICE"),
                Text(User.Instance.BattleRoyalPoint < 1 ? "UI_COMBINE_SERVER_BATTLE_NOTICE_GETOUT_01"
                    : "UI_COMBINE_SERVER_BATTLE_NOTICE_GETOUT_02"));
        if (UIFormManager.Instance.OpenUIForm<MessageBoxDlg>() is not { } box) return;
        if (reason != 0)
        {
            box.Set(title, text, Text("UI_COMMON_CONFIRM_CHECK"), LeaveForSea, onExit: LeaveForSea);
            return;
        }
        var price = TableConstData.Instance.CONST_BATTLEROYAL_CONTINUE_GOLD;
        if (GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH)
            && TableSeaOfDeathConditionInfo.Instance.GetFromServerID(User.Instance.m_ServerID) is { } row) price = row._revivalGold;
        box.SetPurchase(title, Text("UI_COMBINE_SERVER_BATTLE_NOTICE_STAY", text), price, eRESOURCE_TYPE.eGOLDMINE,
            Text("UI_COMBINE_SERVER_BATTLE_BUTTON_STAY"), User.Instance.SendGS_BATTLEROYAL_CONTINUE_REQ);
    }

    static void LeaveForSea()
    {
        if (GameMain.Instance.mainStage != "TerritoryStage") return;
        PublicSoundMethod.PlayChangeStage(PublicSoundMethod.NEXT_STAGE.FIELD);
        if (!User.Instance.CheckCanMoveToField()) return;
        GameCameraController.Instance?.StopMoveForce();
        GameMain.Instance.ChangeStage(typeof(FieldStage));
    }

    /// <summary>Offers to tell the guild of a place on the sea map.</summary>
    public static void ShareCoord(short x, short y, Action? closeFunc = null)
    {
        if (!PublicMethod.IsValidCoordPosition(x, y))
        {
            PublicSoundMethod.PlayClickFail();
            SetPopUpAlarmMsg(Text("ERROR_COORDINATE_NONVALID"));
            return;
        }
        PublicSoundMethod.PlayClickCommon();
        if (!User.Instance.HasGuild())
        {
            SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_BOOKMARK_SHARE_FAIL_NOT_JOIN_GUILD"), Text("UI_GUILD_CHAT_JOIN_GUILD"), () =>
            {
                PublicMethod.Find_GuildList();
                closeFunc?.Invoke();
            }, Text("UI_COMMON_CONFIRM_CANCEL"));
            return;
        }
        SetMessageBox(Text("UI_COORDINATE_NOTICE_TITLE"), Text("UI_BOOKMARK_SHARE_CONFIRM_MESSAGE"),
            Caption.Translate("Share"), () =>
        {
            SendBytes(b => b.GS_CHAT_GUILD_SEND_REQ(ChatType: (byte)eCHAT_TYPE.COORD_SHARE, Message: "", Param: $"{x}&{y}"));
            closeFunc?.Invoke();
        }, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    public static void OpenHelpDlg(string infoTitle, string description, string iconSpriteName) =>
        OpenHelpDlg(infoTitle, description, "", iconSpriteName);
    public static void OpenHelpDlg(string infoTitle, string description, string atlasName, string iconSpriteName) =>
        UIFormManager.Instance.GetUIForm<RumHelpDlg>()?.OpenAnswer(infoTitle, description, atlasName, iconSpriteName);
}
