namespace PROTOCOL.COMMON;

/// <summary>The quotation of one good in one city.</summary>
public sealed class QUOTES_TRADEITEM_INFO
{
    public int CityKind, TradeItemKind;
    public long CurRemainAmount, CurPricePerUnit;

    public void Set(Fb.QUOTES_TRADEITEM table) =>
        (CityKind, TradeItemKind, CurRemainAmount, CurPricePerUnit) =
            (table.CityKind, table.TradeItemKind, table.CurRemainAmount, table.CurPricePerUnit);
}
