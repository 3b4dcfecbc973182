namespace GaleHarbour;

/// <summary>The rewards of the nightmare seasons.</summary>
public sealed class TableTowerOfChallengeNightmareSeasonRewardInfo
    : GroupTable<TableTowerOfChallengeNightmareSeasonRewardInfo, int, NrTowerOfChallengeNightmareSeasonRewardInfo>
{
    TableTowerOfChallengeNightmareSeasonRewardInfo() : base(row => row.season) { }

    public List<NrTowerOfChallengeNightmareSeasonRewardInfo>? Get(int season) => Groups.OfSeason(season);

    public NrTowerOfChallengeNightmareSeasonRewardInfo? Get(int season, int index) => Get(season)?.ElementAtOrDefault(index);

    public List<RewardItem>? GetRewards(int season, int rank) =>
        Get(season)?.Find(row => row.rankMin <= rank && rank <= row.rankMax)?.rewards;
}
