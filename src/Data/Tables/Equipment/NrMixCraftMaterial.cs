namespace GaleHarbour;

/// <summary>What the materials put in count for, by their number.</summary>
public sealed class NrMixCraftMaterial : ISetRow
{
    public int Kind;
    public readonly int[] TierValue = new int[8], TierMatValue = new int[3];

    public void SetData(Row row) => row.Cells().To(ref Kind).To(TierValue).To(TierMatValue);
}
