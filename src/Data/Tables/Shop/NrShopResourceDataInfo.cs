namespace GaleHarbour;

/// <summary>A resource item for gold.</summary>
public sealed class NrShopResourceDataInfo : ISetRow
{
    [Refers<TableItemInfo>] public int itemKind;
    public int itemPrice, requireDepotLevel;

    public void SetData(Row row) => row.Cells().To(ref itemKind).To(ref itemPrice).To(ref requireDepotLevel);
}
