namespace GaleHarbour;

/// <summary>The rewards for actions on the social platform.</summary>
public sealed class TablePlatformRewardInfo : KeyTable<TablePlatformRewardInfo, int, NrPlatformRewardInfo>
{
    /// <summary>So many of them thank for linking the account, the first ones; the others are for friends who were invited.</summary>
    public const int ForLinking = 2;
    public const int MostInvited = 25;

    TablePlatformRewardInfo() : base(row => row.rewardItemID, Duplicates.Refuse) { }

    public List<NrPlatformRewardInfo> GetList() => [.. Rows.Values];
}
