namespace GaleHarbour;

/// <summary>The arena's ranking, what its places bring, and who was first before.</summary>
public sealed class BattleRankDlg : SeasonRanking
{
    const int Kind = 102;

    static readonly RankSet _arena = new(Kind, RankSet.Category.Lords, "UI_RANK_BATTLEFIELD", "UI_BATTLEFIELD_POINT_TITLE",
        "icon_MeridiaArena") { Shows = ShowDeck };

    static Meridia Arena => Meridia.Instance;

    /// <summary>While a season lasts, everybody may look at the ships of those who are ranked.</summary>
    static bool ShowDeck(RankingInfo who)
    {
        if (!Arena.IsSeason || Arena.Champions.Find(lord => lord.Id == who.UserID) is not { } champion) return false;
        BattleUserFightDlg.OpenFor(champion, fights: false);
        return true;
    }

    public static void OpenList() => Fetch(() => UIFormManager.Instance.OpenUIForm<BattleRankDlg>());

    static void Fetch(Action done) => Ask(b => b.GS_BATTLEGROUND_RANKING_REQ(), ack =>
    {
        _arena.Ranking.Rankers = [.. ack.Opponents.Where(lord => lord.UserID > 0).Select(lord =>
            new RankingInfo(lord.UserID, 0, lord.GuildName, lord.LordName, lord.LordImage, 0, lord.BattlePoint, lord.VipLevel)
                { Home = HomeOf(lord) })];
        _arena.Ranking.MyRank = Arena.Rank;
        done();
    });

    protected override RankSet Set => _arena;

    protected override IEnumerable<(int, int, IEnumerable<RewardItem>)> Rewards => Prizes;
    public static IEnumerable<(int Best, int Worst, IEnumerable<RewardItem> Items)> Prizes =>
        GD_Reward.Ref.m_table_reward.Select(row => (row.pvpRankMin, row.pvpLimitRank, row.items.AsEnumerable()));

    public static IEnumerable<RewardItem> PrizeFor(int rank) =>
        Prizes.FirstOrDefault(prize => rank >= prize.Best && rank <= prize.Worst).Items ?? [];

    protected override bool Runs => Arena.IsSeason;
    protected override string MyRank => Arena.RankText;
    protected override string TimeLeft => Arena.TimeLeft;
    protected override void AskRanking(Action done) => Fetch(done);

    protected override void AskFame(Action<IEnumerable<GridItem_LordList_BattleInfo>> done) =>
        Ask(b => b.GS_BATTLEGROUND_HALLOFFAME_REQ(), ack => done([.. ack.Opponents.Where(lord => lord.UserID > 0).Select(lord =>
            new GridItem_LordList_BattleInfo(lord.Season, PublicUIMethod.MergeGuildAndLrodName(lord.GuildName, lord.LordName),
                lord.LordImage, lord.BattlePoint, lord.VipLevel) { Home = HomeOf(lord) })]));

    static int? HomeOf(Fb.BATTLEGROUND_USER lord) => lord.GuildName == "" ? null : lord.GuildFlagID;
}
