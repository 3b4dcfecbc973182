namespace GaleHarbour;

/// <summary>What reaching a VIP group gives.</summary>
public sealed class NrVipUpgradeRewardInfo : ISetRow
{
    public int GroupIdx;
    [Filled] public List<RewardItem> rewardItem = [];
    [TextKey] public string BenefitTitle = "", BenefitContents = "", RewardTitle = "", RewardContents = "";

    public void SetData(Row row) => row.Cells()
        .To(ref GroupIdx).To(ref rewardItem).To(ref BenefitTitle).To(ref BenefitContents).To(ref RewardTitle)
        .To(ref RewardContents);
}
