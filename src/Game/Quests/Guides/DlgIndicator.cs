namespace GaleHarbour;

/// <summary>Points at the button that leads on, or opens the dialog at once.</summary>
public sealed class DlgIndicator(DlgIndicator.DLG_TYPE type) : IQuestHelper
{
    public enum DLG_TYPE { DLG_CONVERT, DLG_INVENTORY, DLG_MAIL, DLG_QUEST, DLG_LORD, DLG_GUILD, GUILD_CHAT, SHARE_MAIL, SHARE_TRADE_INFO }

    protected override bool BeginsInPort => false;

    public override void Help()
    {
        PublicUIMethod.MainUI(true);
        switch (type)
        {
            case DLG_TYPE.DLG_CONVERT when GameMain.IsFieldStage: PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FLEET_FREE_HINT")); break;
            case DLG_TYPE.DLG_CONVERT: Point<MainBottomDlg>("Button_Convert"); break;
            case DLG_TYPE.DLG_INVENTORY: Point<MainBottomDlg>("Button_Item"); break;
            case DLG_TYPE.DLG_MAIL: Point<MainBottomDlg>("Button_Mail"); break;
            case DLG_TYPE.DLG_QUEST: Point<MainBottomDlg>("Sprite_TalkBox", GuideArrowDlg.Side.Right); break;
            case DLG_TYPE.DLG_LORD: Point<MainTopDlg>("Button_UserPortrait", GuideArrowDlg.Side.Below); break;
            case DLG_TYPE.DLG_GUILD: Point<MainBottomDlg>("Button_Guild"); break;
            case DLG_TYPE.GUILD_CHAT: UIFormManager.Instance.OpenUIForm<ChatSystemDlg>()?.ChangePage(eCHAT_CATEGORY.GUILD); break;
            case DLG_TYPE.SHARE_MAIL: ShareReport(); break;
            case DLG_TYPE.SHARE_TRADE_INFO: UIFormManager.Instance.OpenUIForm<GuildCityInfoDlg>(); break;
        }
    }

    static void ShareReport()
    {
        if (User.Instance.mailBox.MailCount(eMAIL_CATEGORY.REPORT) == 0)
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_ERROR_ABSENCE_SHAREABLE_REPORT"));
        else MailboxDlg.Open(eMAIL_CATEGORY.REPORT, 0);
    }

    static void Point<T>(string button, GuideArrowDlg.Side from = GuideArrowDlg.Side.Above) where T : UIForm
    {
        if (UIFormManager.Instance.FindUIForm<T>()?.Node.Find(button) is { } target)
            UIFormManager.Instance.GetUIForm<GuideArrowDlg>()?.Guide(target, from);
    }
}
