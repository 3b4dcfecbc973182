namespace GaleHarbour;

// What the server tells everybody: which contents are open, and messages of its operators.
public sealed partial class NrReceiveGame
{
    void GS_CONTENT_STATE_FLAG_NFY(Fb.GS_CONTENT_STATE_FLAG_NFY nfy)
    {
        GameFramework.Instance.contentStateFlag = nfy.ContentStateFlag;
        if (!GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_KESTROTRACKER)) HXRPlugin.UseKestroTracker = false;
    }

    /// <summary>How far castles and lords may grow, and what may be researched. Open menus would go on showing the old limits.</summary>
    void GS_CONTENTS_LIMIT_NFY(Fb.GS_CONTENTS_LIMIT_NFY nfy)
    {
        var game = GameFramework.Instance;
        if ((game.contentsLimitKind, game.contentsLimitCastleLv, game.contentsLimitLordLv) == (nfy.Kind, nfy.CastleLV, nfy.LordLv)
            && game.royalCategory.SequenceEqual(nfy.RoyalSocietyCategory)) return;   // told again after a broken connection
        Open<RoyalSocietyDlg>()?.Close();
        Open<MainBuildSelectDlg>()?.Close();
        game.contentsLimitKind = nfy.Kind;
        game.contentsLimitCastleLv = nfy.CastleLV;
        game.contentsLimitLordLv = nfy.LordLv;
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

    void GS_FAIL_SEND_MESSAGE_ACK(Fb.GS_FAIL_SEND_MESSAGE_ACK ack)
    {
        const int TooFast = -100;
        if (ack.Result != TooFast) return;
        LogRefusal(ack, ack.Result);
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_CHAT_TOO_FAST"));
    }

    // ---- operators

    /// <summary>Pictures that the player has sent away for today come again.</summary>
    void GS_GM_COMMAND_NFY(Fb.GS_GM_COMMAND_NFY nfy)
    {
        if (nfy.Command != "resetbanner") return;
        ImageNoticeDlg.ResetTimeChecker();
        PopUpSwypeBannerDlg.ResetTimeChecker();
    }

    void GS_GM_GUILD_COOLTIME_INIT_ACK(Fb.GS_GM_GUILD_COOLTIME_INIT_ACK ack)
    {
        if (ack.Result == 0) GuildManager.Instance.GetGuild().GetMemberInfoFromPersonID(User.Instance.UID)?.ClearCoolTimes();
    }

    void GS_GM_GUILDPOINT_SET_ACK(Fb.GS_GM_GUILDPOINT_SET_ACK ack)
    {
        if (ack.Result != 0 || !User.Instance.HasGuild()) return;
        GuildManager.Instance.GetGuild().SetGuildHonor(ack.HonorPoint);
        GuildManager.Instance.GetGuild().SetRelocationPoint(ack.RelocationPoint);
    }

    void GS_GM_PLUNDER_EQUIPITEM_TIME_CHANGE_NFY(Fb.GS_GM_PLUNDER_EQUIPITEM_TIME_CHANGE_NFY nfy)
    {
        if (nfy.PlunderEquipInfo.Count == 0) return;
        var changed = new PLUNDER_EQUIP_INFO(nfy.PlunderEquipInfo[0]!);
        if (Territory.Instance.Plunder.GetWorkPlunderEquipInfo(changed._EquipItem._id) is not { } known) return;
        known.COMPLETETIME = changed.COMPLETETIME;
        RunningWorks.PushWorksUpdated();
    }

    void GS_GM_PAYING_LV_GET_NFY(Fb.GS_GM_PAYING_LV_GET_NFY nfy)
    {
        if (nfy.Result == 0)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), nfy.PayingLv.ToString(), Text("UI_COMMON_CONFIRM_CHECK"));
    }

    void GS_GMCOMMAND_USER_ASSET_SET_NFY(Fb.GS_GMCOMMAND_USER_ASSET_SET_NFY nfy) =>
        User.Instance.assets.Set(nfy.Bread, nfy.Wood, nfy.Silver, nfy.Gold);
}
