namespace GaleHarbour;

// Coming back after a lost connection, and taking leave.
public sealed partial class NrReceiveGame
{
    /// <summary>The models stay; only what has changed meanwhile is taken over.</summary>
    void GS_RECONNECT_DATA_NFY(Fb.GS_RECONNECT_DATA_NFY now)
    {
        var user = User.Instance;
        user.IsAssaulting = false;
        TakeSkillsAnew(now);
        if (now.LordInfo.Count > 0 && now.LordInfo[0] is { } lord) user.SetLordInfo(lord);
        user.assets.Set(eAsset.Honor, now.HonorPoint);
        if (now.GambleData is { } gamble) user.GambleData.Set(gamble);
        if (!GameMain.IsStoryStage) user.Story.SetStory(now.Story, now.ClearedStory);   // there the step is asked for
        user.TutorialStatus = now.TutorialStatus;
        if (now.NumOfDate > 0) user.DailyBonus.SetDailyBonus(now.NumOfweek, now.NumOfday, now.NumOfDate, now.NumOfServerDate);
        user.Baggage_2ND_RewardTime = now.Baggage2NDRewardTime;
        Territory.Instance.TakeReconnectData(now);
        TakeReconnectQuests(now);
        foreach (var (kind, status) in now.NewTutorialKinds.Zip(now.NewTutorialStatus))
            TutorialManager.Instance.UpdateTutoServerInfo(kind, status);
        (user.KillMonsterLevel, user.KillMerchantLevel) = (now.KillMonsterLevel, now.KillMerchantLevel);
        user.SetSeason(now.BattleRoyalSeasonInfo);

        Send_GS_SCENE_POSITION_NFY();
        if (GameMain.IsTerritoryStage) Territory.PushBuildingUpdated(0);
        else FieldMapManager.RequestFieldData();
        // Its answer may have been lost
        if (user is { ShipWreckRewardIndex: > 0, m_sendShipWreckReward: true }) user.Send_GS_SHIPWRECK_EVENT_REWARD_GET_REQ();
        UIFormManager.Instance.Relogin_Refresh();
    }

    /// <summary>Tells the server where the player is.</summary>
    static void Send_GS_SCENE_POSITION_NFY()
    {
        var place = GameMain.IsTerritoryStage ? eSCENE_TYPE.SCENE_TERRITORY : GameMain.IsFieldStage ? eSCENE_TYPE.SCENE_FIELD : default;
        if (GameMain.IsStoryStage) StoryField.Instance.Enter();
        else SendBytes(b => b.CS_GS_SCENE_POSITION_NFY((short)place));
    }

    void GS_DISCONNECT_ACK(Fb.GS_DISCONNECT_ACK ack) => CAutoRelogin.Instance.OnDisconnected();
}
