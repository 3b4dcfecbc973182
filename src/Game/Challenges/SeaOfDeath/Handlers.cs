namespace GaleHarbour;

// The sea of death: the battle between servers in grades. Season, points and gold are the player's as in its other form.
public sealed partial class NrReceiveGame
{
    static void SetSeason(Fb.SEAOFDEATH_SEASON_INFO? season)
    {
        if (season != null)
            User.Instance.SetSeason(season.Season, season.StartTime, season.CompleteTime, season.ServerID, season.CurrentState);
    }

    void GS_SEAOFDEATH_SEASON_NFY(Fb.GS_SEAOFDEATH_SEASON_NFY news)
    {
        var state = (eSEAOFDEATH_SEASON_STATE)(news.SeasonInfo?.CurrentState ?? 0);
        TurnSeason(() => SetSeason(news.SeasonInfo), state switch
        {
            eSEAOFDEATH_SEASON_STATE.STATE_WAITING_BEFORE_START => 1,
            eSEAOFDEATH_SEASON_STATE.STATE_WAITING_JUSTBEFORE_START => 2,
            eSEAOFDEATH_SEASON_STATE.STATE_IN_PROGRESS_START => 3,
            eSEAOFDEATH_SEASON_STATE.STATE_END_BEFORE => 4,
            eSEAOFDEATH_SEASON_STATE.STATE_END_JUSTBEFORE => 5,
            _ => 0,
        }, state == eSEAOFDEATH_SEASON_STATE.STATE_END);
    }

    void GS_SEAOFDEATH_SEASON_ACK(Fb.GS_SEAOFDEATH_SEASON_ACK ack)
    {
        foreach (var season in ack.SeasonInfo) SetSeason(season);
        SeasChanged();
    }

    void GS_SEAOFDEATH_MAIN_INFO_ACK(Fb.GS_SEAOFDEATH_MAIN_INFO_ACK ack) => SetSeason(ack.SeasonInfo);

    void GS_SEAOFDEATH_GRADE_ACK(Fb.GS_SEAOFDEATH_GRADE_ACK ack)
    {
        User.Instance.m_SeaOfDeathGrade = ack.Grade;
        SeasChanged();
    }

    void GS_SEAOFDEATH_SEND_GOLD_ACK(Fb.GS_SEAOFDEATH_SEND_GOLD_ACK ack) => User.Instance.assets.Add(eAsset.Gold, ack.SendGold);
    void GS_SEAOFDEATH_RECEV_GOLD_ACK(Fb.GS_SEAOFDEATH_RECEV_GOLD_ACK ack) => User.Instance.assets.Add(eAsset.Gold, ack.SendGold);

    void GS_SEAOFDEATH_USER_UPDATEPOINT_ACK(Fb.GS_SEAOFDEATH_USER_UPDATEPOINT_ACK ack) => SetBattlePoints(ack.BattlePoint);
    void GS_SEAOFDEATH_USER_UPDATESTATUS_ACK(Fb.GS_SEAOFDEATH_USER_UPDATESTATUS_ACK ack) => SetBattleStatus(ack.CurStatus);

    void GS_SEAOFDEATH_CONTINUE_ACK(Fb.GS_SEAOFDEATH_CONTINUE_ACK ack)
    {
        User.Instance.assets.Add(eAsset.Gold, -ack.Gold);
        IntegratedServerOpenDlg.ShowUI((int)eSEAOFDEATH_SEASON_STATE.STATE_IN_PROGRESS);
    }

    /// <summary>Until a battle begins, the places of the last one stand.</summary>
    void GS_SEAOFDEATH_RANKINFO_GET_ACK(Fb.GS_SEAOFDEATH_RANKINFO_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        var ranking = Rankings.Get(eRANK_TYPE.SEAOFDEATH_RANK, ack.RankKind);
        ranking.MyRank = ack.UserRank;
        ranking.Rankers = [.. (SeaOfDeathSeason.HasFought ? ack.CurRankInfo : ack.PrevRankInfo).Select(RankingInfo.Of)];
        ranking.HallOfFame = [.. ack.HallOfFames.Select(RankingInfo.Of)];
        SeasRanking.Open((BATTLE_ROYAL_UI)ack.UIType);
    }
}
