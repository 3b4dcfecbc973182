namespace GaleHarbour;

/// <summary>A stamina or repair item for gold.</summary>
public sealed class NrShopStaminaDataInfo : ISetRow
{
    public int shopItemId;
    [Refers<TableItemInfo>] public int itemKind;
    public int itemCount, PriceType, itemPrice;

    public void SetData(Row row) => row.Cells()
        .To(ref shopItemId).To(ref itemKind).To(ref itemCount).To(ref PriceType).To(ref itemPrice);
}
