namespace GaleHarbour;

// Requests that belong to no other subject.
public sealed partial class User
{
    public void Send_CS_GS_DAILY_INIT_NFY() => Pending.Do();
    public void Send_GS_USER_TUTORIAL_SET_REQ_Intro(sbyte value) => Pending.Do();
    public void Send_GS_USER_TUTORIAL_SET_REQ(sbyte value) => Pending.Do();
    public void SendGS_SEAOFDEATH_MAIN_INFO_REQ() => Pending.Do();
    public void Send_GS_SEAOFDEATH_GRADE_REQ() => Pending.Do();
    public void SendGS_BATTLEROYAL_CONTINUE_REQ() => Pending.Do();
    public void ShowBattleRoyalRechargeGoldUI() => Pending.Do();
    public void SendGS_GUILD_WORK_SUPPORT_LIST_REQ(int uiType) => Pending.Do();
    public void SendGS_GUILD_WORK_SUPPORT_REQ() => Pending.Do();
    public void Send_GS_GUILD_LIST_REQ(bool skipOpenGuildList) => Pending.Do();
    public void Send_GS_GUILD_CHAT_FILTER_SET_REQ() => Pending.Do();
    public void SendGS_OptionUpdate_Req(bool need_update_agree_time_nightpush, bool need_update_agree_time_adpush) => Pending.Do();
    public void SendGS_OPTION_GET_REQ() => Pending.Do();
    public void SendGS_SOCIAL_LOGIN_STATUS_REQ() => Pending.Do();
    public void SendGS_PLATFORM_INFO_UPDATE_REQ(string platformID) => Pending.Do();
    public void SendGS_WORK_REWARD_REQ(long workID) => Pending.Do();
    public void SendGS_UNIT_DELETE_REQ(int unitKind, int subCount) => Pending.Do();
    public void SendGS_FORGE_DELETE_REQ(int itemKind, int subCount) => Pending.Do();
    public void Send_GS_CHECK_SKILL_INFO_REQ() => Pending.Do();
    public void SendGS_AD_WATCH_COUNT_SET_REQ() => Pending.Do();
    public void NewMailCountNoti() => Pending.Do();
}
