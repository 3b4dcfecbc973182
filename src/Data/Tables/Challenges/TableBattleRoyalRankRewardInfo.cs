namespace GaleHarbour;

/// <summary>The rewards of the battle royal.</summary>
public sealed class TableBattleRoyalRankRewardInfo : KeyTable<TableBattleRoyalRankRewardInfo, int, NrBattleRoyalRankRewardInfo>
{
    TableBattleRoyalRankRewardInfo() : base(row => row._rewardKind, Duplicates.Refuse) { }

    public List<NrBattleRoyalRankRewardInfo> GetRewardList_RewardType(NrBattleRoyalRankRewardInfo.BattleRoyalRewardType type) =>
        [.. Rows.Values.Where(row => row._rewardType == (int)type)];
}
