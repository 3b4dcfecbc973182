namespace GaleHarbour;

/// <summary>The rewards for ranks of secret missions, by the type of the mission.</summary>
public sealed class TableNewSecretMissionRankRewardInfo
    : GroupTable<TableNewSecretMissionRankRewardInfo, int, NrNewSecretMissionRankRewardInfo>
{
    TableNewSecretMissionRankRewardInfo() : base(row => row._missionType) { }

    public List<NrNewSecretMissionRankRewardInfo>? Get(int type) => GetByKind(type);
}
