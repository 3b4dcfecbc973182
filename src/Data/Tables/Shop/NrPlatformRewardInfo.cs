namespace GaleHarbour;

/// <summary>What an action on the social platform gives.</summary>
public sealed class NrPlatformRewardInfo : ISetRow
{
    public int rewardItemID, rewardType, rewardKind;
    public List<RewardItem> items = [];
    public int bread, wood, iron, silver, gold, stamina;
    [TextKey] public string title = "", helpDesc = "";

    public void SetData(Row row) => row.Cells()
        .To(ref rewardItemID).To(ref rewardType).To(ref rewardKind).To(ref items).To(ref bread).To(ref wood)
        .To(ref iron).To(ref silver).To(ref gold).To(ref stamina).To(ref title).To(ref helpDesc);
}
