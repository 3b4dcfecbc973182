namespace GaleHarbour;

// What the server tells everybody: which contents are open, and messages of its operators.
public sealed partial class NrReceiveGame
{
    void GS_CONTENT_STATE_FLAG_NFY(Fb.GS_CONTENT_STATE_FLAG_NFY nfy) => GameFramework.Instance.contentStateFlag = nfy.ContentStateFlag;

    /// <summary>How far castles and lords may grow, and what may be researched. Open menus would go on showing the old limits.</summary>
    void GS_CONTENTS_LIMIT_NFY(Fb.GS_CONTENTS_LIMIT_NFY nfy)
    {
        Open<RoyalSocietyDlg>()?.Close();
        Open<MainBuildSelectDlg>()?.Close();
        var game = GameFramework.Instance;
        (game.contentsLimitKind, game.contentsLimitCastleLv, game.contentsLimitLordLv) = (nfy.Kind, nfy.CastleLV, nfy.LordLv);
        game.royalCategory = [.. nfy.RoyalSocietyCategory];
    }

    void GS_MONTHLY_STATUS_NFY(Fb.GS_MONTHLY_STATUS_NFY nfy)
    {
        GameFramework.Instance.MonthlyStatus = nfy.MonthlyStatus;
        if (nfy.MonthlyStatus) return;
        Open<MainBuildSelectDlg>()?.Close();
        Open<RecommendPackageDlg>()?.Close();
    }

    void GS_DAY_CHANGE_BROADCAST_NFY(Fb.GS_DAY_CHANGE_BROADCAST_NFY nfy) => SendBytes<Fb.GS_GAMBLE_INIT_REQ>();

    void GS_CHAT_NOTICE_TIME_GET_NFY(Fb.GS_CHAT_NOTICE_TIME_GET_NFY nfy) => User.Instance.NoticeTime = nfy.ChatNoticeTime;

    void GS_MESSAGEBOX_NFY(Fb.GS_MESSAGEBOX_NFY nfy)
    {
        var (title, contents) = (nfy.Title, nfy.Contents);
        switch (nfy.Type)
        {
            case 0:
                ImportantMessageBoxDlg.Show(new ImportantMessageBoxDlg.Builder().SetText(title == "" ? Text("UI_COMMON_NOTICE") : title,
                    contents).SetPositiveButtonText(nfy.PositiveButtonName).SetOneButton().Build());
                break;
            case 1: PublicUIMethod.SetPopUpAlarmMsg(contents); break;
            case 2: PublicUIMethod.AddPopUpAlarmMsg(contents); break;
            case 3: UIFormManager.Instance.OpenUIForm<PopUpSetBuffDlg>()?.ShowBossAlarm(contents, title); break;
        }
    }

    // ---- operators

    void GS_GM_PAYING_LV_GET_NFY(Fb.GS_GM_PAYING_LV_GET_NFY nfy)
    {
        if (nfy.Result == 0) PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), nfy.PayingLv.ToString(), Text("UI_COMMON_CONFIRM_CHECK"));
    }

    void GS_GMCOMMAND_USER_ASSET_SET_NFY(Fb.GS_GMCOMMAND_USER_ASSET_SET_NFY nfy) =>
        User.Instance.assets.Set(nfy.Bread, nfy.Wood, nfy.Silver, nfy.Gold);
}
