namespace GaleHarbour;

/// <summary>One good bought in a city and sold in another: what the player pays and gets, with taxes.</summary>
public sealed record TradeRoute(QUOTES_TRADEITEM_INFO Buy, QUOTES_TRADEITEM_INFO Sell)
{
    public long BuyPrice => In(Buy.CityKind).Paid(Buy.CurPricePerUnit);
    public long SellPrice => SellPriceOf(Sell);

    /// <summary>What is left of a price when a good is sold for it.</summary>
    public static long SellPriceOf(QUOTES_TRADEITEM_INFO quote) => In(quote.CityKind).Got(quote.TradeItemKind, quote.CurPricePerUnit);

    /// <summary>In percent of what the good cost.</summary>
    public int Profit => TradePrice.Profit(BuyPrice, SellPrice);

    /// <summary>The player's prices in a city.</summary>
    public static TradePrice In(int city) =>
        new(Buyer.Me, city, User.Instance.Trade.GetTradeCity(city) is { OccupationGuildID: > 0 } held ? held.OccupationTax : 0);
}
