namespace GaleHarbour;

/// <summary>The buffs for the conquest of the Marentine sea.</summary>
public sealed class TableMarentineRewardInfo : KeyTable<TableMarentineRewardInfo, int, NrMarentineRewardInfo>
{
    TableMarentineRewardInfo() : base(row => row.rewardKind, Duplicates.Replace) { }

    /// <summary>1 for all players, 2 for the guild that conquered it.</summary>
    public List<NrMarentineRewardInfo> GetListByTarget(int target) => [.. Rows.Values.Where(row => row.targetUser == target)];
}
