namespace GaleHarbour;

/// <summary>The rewards for high ranks, by item.</summary>
public sealed class TableSpecialRewardInfo : KeyTable<TableSpecialRewardInfo, int, NrSpecialRewardInfo>
{
    TableSpecialRewardInfo() : base(row => row.kind, Duplicates.Refuse) { }
}
