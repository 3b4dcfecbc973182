namespace GaleHarbour;

/// <summary>The chances of the ten tiers for material of a grade.</summary>
public sealed class NrManufactureRatio : ISetRow
{
    public int grade;
    public readonly int[] tratios = new int[10];

    public void SetData(Row row) => row.Cells().To(ref grade).To(tratios);

    /// <summary>The lowest tier that can come out; 0 when none can.</summary>
    public int GetMinTier() => Array.FindIndex(tratios, ratio => ratio > 0) + 1;

    public int GetMaxTier() => Array.FindLastIndex(tratios, ratio => ratio > 0) + 1;

    public int GetMaxRatio() => tratios.LastOrDefault(ratio => ratio > 0);
}
