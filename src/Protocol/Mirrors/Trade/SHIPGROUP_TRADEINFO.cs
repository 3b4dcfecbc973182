namespace PROTOCOL.COMMON;

/// <summary>What a trading fleet carries, and where to.</summary>
public sealed class SHIPGROUP_TRADEINFO
{
    public long ShipGroupID, TradeID;
    public int CommandType, TradeItemKind, TradeItemCount;
    public long m_i64BuyPrice;
    public int m_i32CityKind;
    public long m_i64TradeCityPricePerUnit;
    public bool m_bAutoTrade;

    public void Set(Fb.SHIPGROUP_TRADEINFO table)
    {
        ShipGroupID = table.ShipGroupID;
        TradeID = table.TradeID;
        CommandType = table.CommandType;
        TradeItemKind = table.TradeItemKind;
        TradeItemCount = table.TradeItemCount;
        m_i64BuyPrice = table.BuyPrice;
        m_i32CityKind = table.CityKind;
        m_i64TradeCityPricePerUnit = table.CityBuyPrice;
    }
}
