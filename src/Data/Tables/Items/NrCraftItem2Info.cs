namespace GaleHarbour;

/// <summary>What the embassy makes of other items, and what it gives back when that is called off.</summary>
public sealed class NrCraftItem2Info : ISetRow
{
    public int buildkind;
    public short level, Index;
    public List<Item> needItems = [], rewardItems = [], cancelItems = [];
    public long reqTimeSec;
    public int accelationValue;

    public void SetData(Row row) => row.Cells()
        .To(ref buildkind).To(ref level).To(ref Index).To(ref needItems, Bad.Skips).To(ref rewardItems, Bad.Skips)
        .To(ref cancelItems, Bad.Skips).To(ref reqTimeSec).To(ref accelationValue);
}
