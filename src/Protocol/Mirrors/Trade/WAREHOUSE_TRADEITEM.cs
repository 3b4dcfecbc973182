namespace PROTOCOL.COMMON;

/// <summary>Trade goods in the warehouse.</summary>
public sealed class WAREHOUSE_TRADEITEM
{
    public long TradeID;
    public int TradeItemKind;
    public long BuyPrice;
    public int TradeItemCount, BuyTradeCityKind;
    public long BuyTimeUTC;

    public void Set(Fb.WAREHOUSE_ITEM table)
    {
        TradeID = table.TradeID;
        TradeItemKind = table.TradeItemKind;
        BuyPrice = table.BuyPrice;
        TradeItemCount = table.TradeItemCount;
        BuyTradeCityKind = table.BuyCityKind;
        BuyTimeUTC = table.BuyTime;
    }
}
