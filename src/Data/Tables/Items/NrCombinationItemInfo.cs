namespace GaleHarbour;

/// <summary>Items that combine into another.</summary>
public sealed class NrCombinationItemInfo : ISetRow
{
    public int Kind;
    public List<Item> NeedItems = [], RewardItems = [];
    public int SelectCount;

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref NeedItems, Bad.Skips).To(ref RewardItems, Bad.Skips).To(ref SelectCount);
}
