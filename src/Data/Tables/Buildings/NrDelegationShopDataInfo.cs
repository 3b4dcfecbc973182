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

    /// <summary>Stocks cost more in a larger market.</summary>
    public long PriceAt(int discount, int market) =>
        (long)Math.Ceiling(tokenFluctuation[discount] * (itemKind is >= (int)eRESOURCE_TYPE.eBREAD and <= (int)eRESOURCE_TYPE.eGOLDMINE or 9
            ? market * buildingRatio : 1));

    public void SetData(Row row) => row.Cells()
        .To(ref shopItemKind).To(ref castleLevel).To(ref itemKind).To(ref itemQuantity).To(ref tokenKind)
        .To(tokenFluctuation).To(ref buildingRatio);
}
