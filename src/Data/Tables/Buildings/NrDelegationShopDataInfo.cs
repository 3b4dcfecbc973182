namespace GaleHarbour;

/// <summary>Something that the trading delegation sells.</summary>
public sealed class NrDelegationShopDataInfo : ISetRow
{
    public int shopItemKind, castleLevel;
    [Refers<TableItemInfo>] public int itemKind;
    public int itemQuantity;
    public short tokenKind;
    /// <summary>The price without and with each discount.</summary>
    public readonly int[] tokenFluctuation = new int[4];
    public double buildingRatio;

    public void SetData(Row row) => row.Cells()
        .To(ref shopItemKind).To(ref castleLevel).To(ref itemKind).To(ref itemQuantity).To(ref tokenKind)
        .To(tokenFluctuation).To(ref buildingRatio);
}
