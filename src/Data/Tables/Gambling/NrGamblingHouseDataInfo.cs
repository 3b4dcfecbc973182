namespace GaleHarbour;

/// <summary>A game of the gambling house and what playing on costs.</summary>
public sealed class NrGamblingHouseDataInfo : ISetRow
{
    public int GambleKind;
    public short MaxPlayCount;
    public int CostID;
    public short CostBase, CostAdd;

    public void SetData(Row row) => row.Cells()
        .To(ref GambleKind).To(ref MaxPlayCount).To(ref CostID).To(ref CostBase).To(ref CostAdd);
}
