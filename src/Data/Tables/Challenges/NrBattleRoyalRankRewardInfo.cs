namespace GaleHarbour;

/// <summary>What a rank or a battle power gets in the battle royal.</summary>
public sealed class NrBattleRoyalRankRewardInfo : ISetRow
{
    public int _rewardKind, _rewardType, _rewardCriterionMin, _rewardCriterionMax;
    public List<RewardItem> _listPVPRankRewards = [];

    public void SetData(Row row) => row.Cells()
        .To(ref _rewardKind).To(ref _rewardType).To(ref _rewardCriterionMin).To(ref _rewardCriterionMax)
        .To(ref _listPVPRankRewards, Bad.IsZero);

    public enum BattleRoyalRewardType { RankReward = 1, BPReward }
}
