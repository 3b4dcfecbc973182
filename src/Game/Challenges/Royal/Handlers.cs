namespace GaleHarbour;

// The battle between servers: its season, the gold that goes along, points and places.
public sealed partial class NrReceiveGame
{
    static void SeasChanged() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.BattleRoyalUpdated, 0);

    void GS_BATTLEROYAL_SEASON_ACK(Fb.GS_BATTLEROYAL_SEASON_ACK ack) => User.Instance.SetSeason(ack.SeasonInfo);

    /// <summary>Each turn of a season is told once; its end also closes the battle for who is there.</summary>
    void GS_BATTLEROYAL_SEASON_NFY(Fb.GS_BATTLEROYAL_SEASON_NFY news)
    {
        const int LastTold = 5;
        var state = news.SeasonInfo?.CurrentState ?? 0;
        TurnSeason(() => User.Instance.SetSeason(news.SeasonInfo), state <= LastTold ? state : 0,
            state == (int)eBATTLEROYAL_SERVER_STATE.STATE_END);
    }

    /// <param name="notice">Which notice tells of it; 0 for none.</param>
    static void TurnSeason(Action store, int notice, bool isOver)
    {
        if (!SeasRanking.IsOpen) return;
        var season = User.Instance.m_SeaOfDeathSeasonInfo;
        var before = season.CurrentState;
        store();
        if (season.CurrentState == before) return;
        if (notice > 0)
            UserNoticeQueueManager.Instance.Register(new(UserNoticeInfo.NoticeType.Battle_Royal,
                Text($"UI_COMBINE_SERVER_BATTLE_CHAT_NOTIES_0{notice}")));
        else if (isOver && PublicMethod.IsBattleRoyalServer()) IntegratedServerOpenDlg.ShowUI(season.CurrentState);
    }

    void GS_BATTLEROYAL_SEND_GOLD_ACK(Fb.GS_BATTLEROYAL_SEND_GOLD_ACK ack) => User.Instance.assets.Add(eAsset.Gold, ack.SendGold);
    void GS_BATTLEROYAL_RECEV_GOLD_ACK(Fb.GS_BATTLEROYAL_RECEV_GOLD_ACK ack) => User.Instance.assets.Add(eAsset.Gold, ack.SendGold);

    void GS_BATTLEROYAL_USER_UPDATEPOINT_ACK(Fb.GS_BATTLEROYAL_USER_UPDATEPOINT_ACK ack) => SetBattlePoints(ack.BattlePoint);

    static void SetBattlePoints(long points)
    {
        User.Instance.BattleRoyalPoint = points;
        SeasChanged();
    }

    void GS_BATTLEROYAL_USER_UPDATESTATUS_ACK(Fb.GS_BATTLEROYAL_USER_UPDATESTATUS_ACK ack) => SetBattleStatus(ack.CurStatus);

    /// <summary>Whoever was in the battle and is out of it is asked whether he stays.</summary>
    static void SetBattleStatus(int status)
    {
        const eBATTLE_ROYAL_CHAR_STATUS Out = eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT;
        var before = User.Instance.BattleUserStatus;
        User.Instance.BattleUserStatus = (eBATTLE_ROYAL_CHAR_STATUS)status;
        SeasChanged();
        if (PublicMethod.IsBattleRoyalServer() && before is eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_APPLY
            or eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_CONTINUE && User.Instance.BattleUserStatus == Out
            && (GameMain.IsTerritoryStage || GameMain.IsFieldStage || GameMain.IsFieldMapStage || GameMain.IsWorldMapStage))
            PublicUIMethod.BattleRoyalServerContinue(1);
    }

    void GS_BATTLEROYAL_CONTINUE_ACK(Fb.GS_BATTLEROYAL_CONTINUE_ACK ack)
    {
        User.Instance.assets.Add(eAsset.Gold, -ack.Gold);
        IntegratedServerOpenDlg.ShowUI((int)eBATTLEROYAL_SERVER_STATE.STATE_IN_PROGRESS);
    }

    void GS_BATTLEROYAL_ISLE_BRPOINT_NFY(Fb.GS_BATTLEROYAL_ISLE_BRPOINT_NFY news) =>
        FieldMapManager.Get(FieldType.PVP)?.fManager.UpdateBattleRoyalPoint(news.PositionX, news.PositionY, news.BattleroyalPoint);

    void GS_BATTLEROYAL_RANKINFO_GET_ACK(Fb.GS_BATTLEROYAL_RANKINFO_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        var (ranking, server) = (Rankings.Get(eRANK_TYPE.BATTLEROYAL_RANK, ack.RankKind), User.Instance.m_SeaOfDeathSeasonInfo.ServerID);
        ranking.MyRank = ack.UserRank;
        ranking.Rankers = [.. ack.CurRankInfo.Select(ranker => RankingInfo.Of(ranker, server))];
        ranking.HallOfFame = [.. ack.HallOfFames.Select(ranker => RankingInfo.Of(ranker, server))];
        SeasRanking.Open((BATTLE_ROYAL_UI)ack.UIType);
    }
}
