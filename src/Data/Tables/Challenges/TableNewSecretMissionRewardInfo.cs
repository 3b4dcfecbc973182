namespace GaleHarbour;

/// <summary>The rewards of secret missions.</summary>
public sealed class TableNewSecretMissionRewardInfo : KeyTable<TableNewSecretMissionRewardInfo, int, NrNewSecretMissionRewardInfo>
{
    TableNewSecretMissionRewardInfo() : base(row => row._rewardKind, Duplicates.Refuse) { }
}
