namespace GaleHarbour;

/// <summary>The buffs for the conquest of the Marentine sea.</summary>
public sealed class TableMarentineRewardInfo : KeyTable<TableMarentineRewardInfo, int, NrMarentineRewardInfo>
{
    TableMarentineRewardInfo() : base(row => row.rewardKind, Duplicates.Replace) { }

    /// <summary>Whom a buff is for: all players, or the guild that conquered it.</summary>
    public const int ForAll = 1, ForRulers = 2;

    public List<NrMarentineRewardInfo> GetListByTarget(int target) => [.. Rows.Values.Where(row => row.targetUser == target)];
}
