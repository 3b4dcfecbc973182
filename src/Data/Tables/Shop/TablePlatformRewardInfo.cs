namespace GaleHarbour;

/// <summary>The rewards for actions on the social platform.</summary>
public sealed class TablePlatformRewardInfo : KeyTable<TablePlatformRewardInfo, int, NrPlatformRewardInfo>
{
    TablePlatformRewardInfo() : base(row => row.rewardItemID, Duplicates.Refuse) { }

    public List<NrPlatformRewardInfo> GetList() => [.. Rows.Values];
}
