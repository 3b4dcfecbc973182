namespace GaleHarbour;

/// <summary>The prizes of the darts at a level of the gambling house.</summary>
public sealed class NrGambleDartDataInfo : ISetRow
{
    public int BuildingLevel;
    /// <summary>What hitting sector 2, 4 or 6 multiplies the prize by.</summary>
    public readonly byte[] PrizeMultipliers = new byte[3];
    public short FreeCount;
    public int PackageID;

    public void SetData(Row row) => row.Cells()
        .To(ref BuildingLevel).To(PrizeMultipliers).To(ref FreeCount).To(ref PackageID);
}
