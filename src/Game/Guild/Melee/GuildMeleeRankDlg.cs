namespace GaleHarbour;

/// <summary>How the alliances stand in the alliance war, what the places will bring, and who won the seasons before.</summary>
public sealed class GuildMeleeRankDlg : SeasonRanking
{
    const int Kind = 103;

    static readonly RankSet _war = new(Kind, RankSet.Category.Guilds, "UI_ALLIANCE_BATTLE_BUTTON", "UI_WAR_FLAGS", "flag");

    static GuildBattleGround War => GuildBattleGround.Instance;

    public static void OpenList() => Fetch(() => UIFormManager.Instance.OpenUIForm<GuildMeleeRankDlg>());
    public static void OpenFame() => Fetch(() => UIFormManager.Instance.OpenUIForm<GuildMeleeRankDlg>()?.ShowFame());

    static void Fetch(Action done) => Ask(b => b.GS_GUILD_BATTLEGROUND_RANKING_REQ(), ack =>
    {
        _war.Ranking.Rankers =
        [
            .. from guild in ack.GuildInfos
               where guild.GuildID > 0
               select new RankingInfo(0, guild.GuildID, guild.GuildNickName, Markup.Escape(guild.GuildName),
                   (short)guild.GuildFlagID, (short)guild.GuildSymbolID, guild.TotalWinPoint, 0) { Home = guild.NationalFlagID },
        ];
        _war.Ranking.MyRank = War.myGuildRank;
        done();
    });

    protected override RankSet Set => _war;
    protected override IEnumerable<(int, int, IEnumerable<RewardItem>)> Rewards =>
        GD_GuildPVPReward.Ref.m_guild_table_reward.OrderBy(row => row.pvpRankMin)
            .Select(row => (row.pvpRankMin, row.pvpRankMax, row.items.AsEnumerable()));
    protected override string MyRank => War.GetMyRankText();
    protected override string TimeLeft => War.TimeLeft;
    protected override void AskRanking(Action done) => Fetch(done);

    protected override void AskFame(Action<IEnumerable<GridItem_LordList_BattleInfo>> done) =>
        Ask(b => b.GS_GUILD_BATTLEGROUND_HALL_OF_FAME_REQ(), ack => done(
        [
            .. from guild in ack.GuildInfos
               where guild.GuildID > 0
               let name = PublicUIMethod.MergeGuildAndLrodName(guild.GuildNickName, Markup.Escape(guild.GuildName))
               select new GridItem_LordList_BattleInfo(guild.Season, name, 0, guild.TotalWinPoint)
               {
                   Flag = (guild.GuildFlagID, guild.GuildSymbolID), Home = guild.NationalFlagID,
               },
        ]));
}
