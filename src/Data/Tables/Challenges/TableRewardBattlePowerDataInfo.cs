namespace GaleHarbour;

/// <summary>The rewards for battle power.</summary>
public sealed class TableRewardBattlePowerDataInfo : KeyTable<TableRewardBattlePowerDataInfo, int, NrBattlePowerRewardInfo>
{
    TableRewardBattlePowerDataInfo() : base(row => row.rwdKind, Duplicates.KeepFirst) { }

    public List<int> GetKeyArray() => [.. Rows.Keys];
}
