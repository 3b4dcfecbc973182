namespace GaleHarbour;

/// <summary>One good bought in a city and sold in another: what the player pays and gets, with taxes.</summary>
public sealed record TradeRoute(QUOTES_TRADEITEM_INFO Buy, QUOTES_TRADEITEM_INFO Sell)
{
    public long BuyPrice => BuffAssistant.GetTotalOnUser_U(Buy.CurPricePerUnit + Taxes(Buy), eBUFF_STAT_KIND.TRADE_DISCOUNT);
    public long SellPrice => SellPriceOf(Sell);

    /// <summary>What is left of a price when a good is sold for it.</summary>
    public static long SellPriceOf(QUOTES_TRADEITEM_INFO quote) => quote.CurPricePerUnit - Taxes(quote);

    /// <summary>In percent of what the good cost.</summary>
    public int Profit => BuyPrice > 0 ? (int)MathF.Round((SellPrice - BuyPrice) / (float)BuyPrice * 100) : 0;

    /// <summary>The city takes its share of a price, and so does the guild that holds it.</summary>
    static long Taxes(QUOTES_TRADEITEM_INFO quote)
    {
        var own = BuffAssistant.GetTotalOnUser(TableTradeCityInfo.Instance.Get(quote.CityKind)?.Tax ?? 0, eBUFF_STAT_KIND.TRADE_TAX);
        var guild = User.Instance.GetTradeCity(quote.CityKind) is { OccupationGuildID: > 0 } city ? city.OccupationTax : 0;
        return PublicMethod.REVISE_REQUIRED(quote.CurPricePerUnit * (own * 0.01)) + PublicMethod.REVISE_REQUIRED(guild * quote.CurPricePerUnit * 0.01f);
    }
}
