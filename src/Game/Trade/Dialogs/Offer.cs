namespace GaleHarbour;

/// <summary>The city where goods of the warehouse are best sold, as far as the player knows.</summary>
public sealed record Offer(WAREHOUSE_TRADEITEM Parcel, QuotesTradeCity City, long Got)
{
    public int Profit => TradePrice.Profit(Parcel.BuyPrice, Got);

    /// <summary>None when no city is known to buy them.</summary>
    public static Offer? For(WAREHOUSE_TRADEITEM parcel) =>
        User.Instance.Trade.Quotes.Buyer(parcel.TradeItemKind, parcel.BuyPrice) is var (city, got) ? new(parcel, city, got) : null;
}
