using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// Secret orders.
public sealed partial class NrReceiveGame
{
    static NewSecretMissionHelper Orders => QuestManager.Instance.NewSecretMissionList;

    void GS_SECRET_MISSION_POINT_INFOS_NFY(Fb.GS_SECRET_MISSION_POINT_INFOS_NFY nfy) => Orders.Take(nfy);

    /// <summary>How far the player is; the server then tells which rewards he has had.</summary>
    void GS_USER_NEW_SECRET_MISSION_INFO_LIST_NFY(Fb.GS_USER_NEW_SECRET_MISSION_INFO_LIST_NFY nfy) =>
        SendBytes<Fb.GS_SECRET_EVENT_POINT_REWARD_GET_REQ>();

    void GS_SECRET_MISSION_INFOS_NFY(Fb.GS_SECRET_MISSION_INFOS_NFY nfy)
    {
        Orders.TakePoints(nfy.MissionPointInfo);
        NewSecretMissionHelper.Tell();
    }

    /// <summary>New orders are out.</summary>
    void GS_SECRET_MISSION_CHANGE_BROADCAST_NFY(Fb.GS_SECRET_MISSION_CHANGE_BROADCAST_NFY nfy) =>
        SendBytes(b => b.GS_CURRENT_SECRET_MISSION_REQ());

    void GS_CURRENT_SECRET_MISSION_NFY(Fb.GS_CURRENT_SECRET_MISSION_NFY nfy)
    {
        Orders.TakeRuns(nfy.CurSecretMissionInfo);
        SecretRequestDlg2.AskRanking(Orders.Active, nfy.ShowUI == 1);
        SendBytes<Fb.GS_SECRET_EVENT_POINT_REWARD_GET_REQ>();
        if (nfy.ShowUI == 1 && Orders.Active == SECRETMISSION_TYPE.SECRET_MISSION_NONE)
            UIFormManager.Instance.OpenUIForm<SecretRequestDlg2>();
    }

    void GS_NEWSECRETMISSION_RANKERINFO_GET_ACK(Fb.GS_NEWSECRETMISSION_RANKERINFO_GET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        Orders.TakeRanking((SECRETMISSION_TYPE)ack.Type, ack.RankInfos, ack.PrevMyRank);
        if (ack.ShowUI == 1) UIFormManager.Instance.OpenUIForm<SecretRequestDlg2>();
        else NewSecretMissionHelper.Tell();
    }

    void GS_SECRET_EVENT_POINT_REWARD_SET_ACK(Fb.GS_SECRET_EVENT_POINT_REWARD_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        TakeItems(ItemTrace.VipBonus, ack.RewardItems);   // the player has seen them where he took them
        Orders.TakePaid(ack.RewardInfo, all: false);
        SoundReward();
    }

    void GS_SECRET_EVENT_POINT_REWARD_GET_ACK(Fb.GS_SECRET_EVENT_POINT_REWARD_GET_ACK ack)
    {
        if (!Refused(ack, ack.Result)) Orders.TakePaid(ack.RewardInfo, all: true);
    }
}
