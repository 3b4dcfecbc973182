namespace PROTOCOL.COMMON;

/// <summary>The quotation of one good in one city.</summary>
public sealed class QUOTES_TRADEITEM_INFO
{
    public int CityKind, TradeItemKind;
    public long CurRemainAmount, CurPricePerUnit;

    public void Set(Fb.QUOTES_TRADEITEM table)
    {
        CityKind = table.CityKind;
        TradeItemKind = table.TradeItemKind;
        CurRemainAmount = table.CurRemainAmount;
        CurPricePerUnit = table.CurPricePerUnit;
    }
}
