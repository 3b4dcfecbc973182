using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

// What belongs to the account.
public sealed partial class NrReceiveGame
{
    void GS_USER_INFO_NFY(Fb.GS_USER_INFO_NFY nfy)
    {
        var user = User.Instance;
        user.Navigators.LastMateHireTime = user.Navigators.LastNormalMateIN = nfy.LastMateHireTime;
        (user.LastDirectionLevel, user.IsGuildChatFilter) = (nfy.LastDirectionLevel, nfy.IsGuildChatFilter);
    }

    void GS_USER_TUTORIAL_SET_ACK(Fb.GS_USER_TUTORIAL_SET_ACK ack)
    {
        if (ack.Result != 0) return;
        User.Instance.isReadTuto_Intro = (User.IntroStatus)ack.IsReadTutoIntro;
        User.Instance.battleRewardStart = ack.BattleReward;
    }

    void GS_SLEEP_ACCOUNT_STATUS_NFY(Fb.GS_SLEEP_ACCOUNT_STATUS_NFY nfy)
    {
        User.Instance.m_returnAccount = nfy.ReturnUser != 0;
        User.Instance.m_sleepAccount = nfy.Fund != 0;
        User.Instance.m_sleepExpireDate = nfy.ExpireDate;
    }

    /// <summary>Another lord: the client logs in again.</summary>
    void GS_PLAYUSER_CHANGE_ACK(Fb.GS_PLAYUSER_CHANGE_ACK ack)
    {
        const int WaitsForServer = 17;
        if (ack.Result != 0)
        {
            Refused(ack, ack.Result);
            KeepAliveSender.Instance.SetActive(true);
            return;
        }
        User.Instance.ForgetHarbour();
        User.Instance.buffController.CleanUpBuff();
        var login = CAutoRelogin.Instance;
        login.UseFullLoading = true;
        if (GameFramework.Instance.IsContentStateOn(WaitsForServer)) GameMain.Instance.Run(login.Cor_DisconnectFromChangeLord());
        else login.OnReloginFailed("the player comes as another lord");
    }

    /// <summary>Effects that the player shows for a rank; less than 0 leaves one as it is.</summary>
    void GS_RANK_EFFECT_UPDATE_ACK(Fb.GS_RANK_EFFECT_UPDATE_ACK ack)
    {
        var user = User.Instance;
        if (ack.IsleRankEffectKind >= 0) user.m_IsleRankEffectKind = ack.IsleRankEffectKind;
        if (ack.RankShipEffectKind >= 0) user.m_rankShipEffectKind = ack.RankShipEffectKind;
        if (PublicMethod.IsBattleRoyalServer()) (user.m_IsleRankEffectKind, user.m_rankShipEffectKind) = (0, 0);
        RunningWorks.PushWorksUpdated();
    }

    // ---- closing the account

    void GS_OUTMEMBER_COUNT_GET_ACK(Fb.GS_OUTMEMBER_COUNT_GET_ACK ack)
    {
        if (ack.Result == 0)
            AskToLeave("UI_COMMON_WARNING", string.Format(Text("UI_OPTION_LEAVE_GAME_CONFIRM_MESSAGE"), ack.Count), ExplainLeaving);
    }

    static void ExplainLeaving() => AskToLeave("UI_COMMON_NOTICE", Text("UI_OPTION_LEAVE_COMPLETE"), () =>
    {
        PublicSoundMethod.PlayClickCommon();
        if (GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SUBSCRIPTION))
            AskToLeave("UI_COMMON_NOTICE", Text("UI_OPTION_LEAVE_GAME_CONFIRM_MESSAGE_SUBSCRIPTION"), Leave);
        else Leave();
    }, oneButton: true);

    static void AskToLeave(string title, string text, Action yes, bool oneButton = false)
    {
        var message = new Builder().SetText(Text(title), text).SetButtonCB(answer => { if (answer == IMessageCB.ePositiveButton) yes(); });
        message.SetMessageType(Builder.MessageType.MessageType_OutMember);
        ImportantMessageBoxDlg.Show((oneButton ? message.SetOneButton() : message).Build());
    }

    static void Leave() => SendBytes(b => b.GS_OUTMEMBER_SET_REQ(SN: User.Instance.UserSN));

    void GS_OUTMEMBER_SET_ACK(Fb.GS_OUTMEMBER_SET_ACK ack)
    {
        if (ack.Result == 0) PublicMethod.WithdrawAndRestartGame();
        else PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_PROBLEM_SERVICE"));
    }
}
