namespace GaleHarbour;

/// <summary>Items that are exchanged for others to choose from.</summary>
public sealed class NrSwapItemInfo : ISetRow
{
    public int Kind;
    public List<Item> NeedItems = [], RewardItems = [];
    public int SelectCount;

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref NeedItems, Bad.Skips).To(ref RewardItems, Bad.Skips).To(ref SelectCount);
}
