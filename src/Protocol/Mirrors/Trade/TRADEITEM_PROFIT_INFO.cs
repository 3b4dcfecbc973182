namespace PROTOCOL.COMMON;

/// <summary>Where a good sells best, and for how much more.</summary>
public sealed class TRADEITEM_PROFIT_INFO
{
    public float profit;
    public int cityKind, TradeItemKind, TradeItemCount;
    public long BuyPrice;
    public int toCityKind;
}
