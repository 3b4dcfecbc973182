namespace GaleHarbour;

// Toasts, message boxes and standard notices.
public static partial class PublicUIMethod
{
    /// <summary>A short notice that takes the place of those waiting; the second queues behind them.</summary>
    public static void SetPopUpAlarmMsg(string message, bool bPlaySFX = false) => Toast?.Set(message, bPlaySFX: bPlaySFX);
    public static void AddPopUpAlarmMsg(string message, bool bPlaySFX = false) => Toast?.Add(message, bPlaySFX: bPlaySFX);
    public static void SetPopUpAlarmMsg_NoneBBCode(string message, bool bPlaySFX = false) => Toast?.Set(message, useBBCode: false, bPlaySFX: bPlaySFX);
    public static void ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS() => SetPopUpAlarmMsg(Text("ERROR_NOT_DEVELOPMENT_CONTENTS"));
    public static void ShowAlarmUnsupportedFuncByBattleRoyal() => SetPopUpAlarmMsg(Text("ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_ACTION"));

    static PopUpAlarmDlg? Toast => UIFormManager.Instance.OpenUIForm<PopUpAlarmDlg>();

    public static MessageBoxDlg? SetMessageBox(string title, string contents, string buttonYes = "", Action? onOK = null, string buttonNo = "", Action? onNo = null, MessageBoxDlg.DlgTypeFlag addFlag = MessageBoxDlg.DlgTypeFlag.None, Action? onExit = null)
    {
        var forms = UIFormManager.Instance;
        var box = forms.isShow<MessageBoxDlg>() ? forms.OpenUIForm<MessageBoxSecondDlg>() : forms.OpenUIForm<MessageBoxDlg>();
        box?.Set(title, contents, buttonYes, onOK, buttonNo, onNo, addFlag, onExit);
        return box;
    }

    public static MessageBoxDlg? SetShipSaleMessageBox(string title, string contents, string buttonYes, Action? onOK, string buttonNo, Action? onNo) => Pending.Value<MessageBoxDlg>();

    public static void Show_SERVER_CHANGE_FAIL_NOT_RECIEVE_EVENT_REWARD() => Pending.Do();
    public static void BattleRoyalServerContinue(int reason) => Pending.Do();
    /// <summary>Offers to tell the guild of a place on the sea map.</summary>
    public static void ShareCoord(short x, short y, Action? closeFunc = null) => Pending.Do();
    public static void OpenHelpDlg(string infoTitle, string description, string iconSpriteName) => OpenHelpDlg(infoTitle, description, "", iconSpriteName);
    public static void OpenHelpDlg(string infoTitle, string description, string atlasName, string iconSpriteName) =>
        UIFormManager.Instance.GetUIForm<RumHelpDlg>()?.OpenAnswer(infoTitle, description, atlasName, iconSpriteName);
    public static void ShowMateLevelupPopup(long mateID, long skillKind, int prevSkillLv, int newSkillLv, Action? endCallback) => Pending.Do();
    public static void openBattleGroundPopup() => Pending.Do();
}
