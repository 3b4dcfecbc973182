namespace GaleHarbour;

/// <summary>The rewards of the tower's stages, by season.</summary>
public sealed class TableTowerOfChallengeRewardInfo : GroupTable<TableTowerOfChallengeRewardInfo, int, NrTableTowerOfChallengeRewardInfo>
{
    TableTowerOfChallengeRewardInfo() : base(row => row.Season) { }

    public List<NrTableTowerOfChallengeRewardInfo>? GetListBySeason(int Season) => Groups.OfSeason(Season);

    public List<NrTableTowerOfChallengeRewardInfo> GetStageRewards(int Season, int stage) =>
        GetListBySeason(Season)?.FindAll(row => row.stageKind == stage) ?? [];

    public NrTableTowerOfChallengeRewardInfo? GetStageRewards(int Season, int Kind, int Grade) =>
        GetStageRewards(Season, Kind).Find(row => row.Grade == Grade);
}
