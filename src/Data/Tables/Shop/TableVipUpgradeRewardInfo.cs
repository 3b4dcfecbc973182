namespace GaleHarbour;

/// <summary>The rewards of the VIP groups.</summary>
public sealed class TableVipUpgradeRewardInfo : KeyTable<TableVipUpgradeRewardInfo, int, NrVipUpgradeRewardInfo>
{
    TableVipUpgradeRewardInfo() : base(row => row.GroupIdx, Duplicates.Refuse) { }
}
