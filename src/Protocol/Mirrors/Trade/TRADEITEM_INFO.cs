namespace PROTOCOL.COMMON;

/// <summary>A good that a city trades now.</summary>
public sealed class TRADEITEM_INFO
{
    public int ItemKind;
    public long CurRemainAmount, CurPricePerUnit;
    public bool CurItemState;

    public void Set(Fb.TRADEITEM table)
    {
        ItemKind = table.ItemKind;
        CurRemainAmount = table.CurRemainAmount;
        CurPricePerUnit = table.CurPricePerUnit;
        CurItemState = table.CurItemState;
    }
}
