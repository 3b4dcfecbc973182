namespace GaleHarbour;

/// <summary>A gift for a navigator at some levels.</summary>
public sealed class NrShipMateGiftInfo : ISetRow
{
    [Refers<TableShipMateInfo>] public int mateKind;
    public int mateLvMin, mateLvMax;
    public List<Item> giftItems = [];
    public long addExp;

    public void SetData(Row row) => row.Cells()
        .To(ref mateKind).To(ref mateLvMin).To(ref mateLvMax).To(ref giftItems).To(ref addExp);
}
