namespace GaleHarbour;

/// <summary>How the lords stand in this season's nightmare.</summary>
public sealed class ChallengesRankingDlg : SeasonRanking
{
    const int Asked = 100, Kind = 101;

    static readonly RankSet _dreams = new(Kind, RankSet.Category.Lords, "UI_ABYSSAL_CAVE_STAGE_NIGHTMARE_RANKING",
        "UI_ABYSSAL_CAVE_STAGE_NIGHTMARE_SEASON", "skull");

    static ChallengeTower Tower => User.Instance.Tower;

    /// <summary>For the list of all rankings; only the first hundred places count.</summary>
    public static RankSet InAll => _dreams with
    {
        Source = new() { MyRank = Tower.TowerOfChallengeRank <= Asked ? Tower.TowerOfChallengeRank : 0,
            PrevRank = Tower.TowerOfChallengePrevRank },
        Opens = OpenList,
    };

    public static void OpenList() => Fetch(() => UIFormManager.Instance.OpenUIForm<ChallengesRankingDlg>());

    static void Fetch(Action done) => Ask(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_SEASON_RANK_GET_REQ(Asked), ack =>
    {
        var ranking = _dreams.Ranking;
        ranking.Rankers =
            [.. ack.Infos.Select(lord => new RankingInfo(lord.UserID, 0, lord.GuildNickName, lord.UserName, (short)lord.ImageID, 0,
                lord.Point, (short)lord.VipLevel) { Home = HomeOf(lord) })];
        ranking.MyRank = ranking.Rankers.FindIndex(lord => lord.UserID == User.Instance.UID) + 1;
        if (ranking.MyRank > 0) Tower.UpdateChallengeNightmareRank(ranking.MyRank);
        done();
    });

    protected override RankSet Set => _dreams;

    protected override IEnumerable<(int, int, IEnumerable<RewardItem>)> Rewards =>
        (TableTowerOfChallengeNightmareSeasonRewardInfo.Instance.Get(Tower.TowerOfChallengeSeason) ?? [])
            .Select(row => (row.rankMin, row.rankMax, row.rewards.AsEnumerable()));

    protected override string MyRank => Tower.TowerOfChallengeRank switch
    {
        < 1 => Text("UI_SECRET_MISSION_NO_RANK"),
        <= Asked and var mine => string.Format(Text("UI_DAILYEVENT_RANK_MY"), mine),
        _ => Text("UI_ABYSSAL_CAVE_STAGE_NIGHTMARE_RANKING_100_OVER"),
    };

    protected override string TimeLeft => string.Format(Text("UI_ABYSSAL_CAVE_SEASON_RESET"),
        PublicMethod.TimeToString(Math.Max(0, Tower.TowerOfChallengeSeasonInfo.CompleteTime - ServerClock.Utc)));

    protected override void AskRanking(Action done) => Fetch(done);

    protected override void AskFame(Action<IEnumerable<GridItem_LordList_BattleInfo>> done) =>
        Ask(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_HALLOFFAME_GET_REQ(), ack => done([.. ack.Infos.Select(lord =>
            new GridItem_LordList_BattleInfo(lord.Season, PublicUIMethod.MergeGuildAndLrodName(lord.GuildNickName, lord.UserName),
                lord.ImageID, lord.Point, lord.VipLevel) { Home = HomeOf(lord) })]));

    static int? HomeOf(Fb.TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO lord) => lord.GuildNickName == "" ? null : lord.GuildFlagID;
}
