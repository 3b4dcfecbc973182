namespace GaleHarbour;

/// <summary>The rewards of the sea of death.</summary>
public sealed class TableSeaOfDeathRewardInfo : KeyTable<TableSeaOfDeathRewardInfo, int, NrSeaOfDeathRankRewardInfo>
{
    TableSeaOfDeathRewardInfo() : base(row => row._rewardKind, Duplicates.Refuse) { }

    /// <summary>Where the lowest bracket of battle power begins.</summary>
    public int MIN_BP_CRITERION_VALUE =>
        Rows.Values.Where(row => row._rewardType == (int)NrSeaOfDeathRankRewardInfo.SeaOfDeathRewardType.BPReward)
        .Select(row => row._rewardCriterionMin).DefaultIfEmpty(int.MaxValue).Min();

    public List<NrSeaOfDeathRankRewardInfo> GetRewardList_RewardType(int type, int grade) =>
        [.. Rows.Values.Where(row => row._rewardType == type && row._serverKind == grade)];
}
