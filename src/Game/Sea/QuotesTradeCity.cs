namespace GaleHarbour;

/// <summary>The prices of one trade city as somebody last saw them.</summary>
public sealed class QuotesTradeCity
{
    public readonly Dictionary<int, QUOTES_TRADEITEM_INFO> m_dicTradeItemInfo = [];
    public int m_fDistance;

    public void SetQuotesTradingCityInfo(int cityKind, int position_X, int position_Y, long refreshTime, float tradingTax, long guildID, string userName) => Pending.Do();
    public void SetQuotesTradeItemInfo(int CityKind, int TradeItemKind, long CurRemainAmount, long CurPricePerUnit) => Pending.Do();
    public float GetTradeItemProfit(WAREHOUSE_TRADEITEM good) => Pending.Value<float>();
    public float GetTradeItemProfit(QUOTES_TRADEITEM_INFO good) => Pending.Value<float>();
}
