namespace GaleHarbour;

/// <summary>What ranks get on the mermaid isle.</summary>
public sealed class NrMermaidEventRewardInfo : ISetRow
{
    public int Level, RankMin, RankMax;
    [Filled] public List<RewardItem> rwdItemData = [];

    public void SetData(Row row) => row.Cells().To(ref Level).To(ref RankMin).To(ref RankMax).To(ref rwdItemData);
}
