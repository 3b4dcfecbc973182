namespace GaleHarbour;

// What members tell each other of the prices in the cities.
public sealed partial class NrReceiveGame
{
    void GS_GUILD_QUOTES_TRADE_GET_ACK(Fb.GS_GUILD_QUOTES_TRADE_GET_ACK ack)
    {
        MyGuild.Quotes.InitQuotesTradeCityInfo(withCities: true);
        foreach (var city in ack.QuotesTradeCity) MyGuild.Quotes.SetQuotesTradingCityInfo(city.CityKind, city.DepartureTime,
            city.UpLoadUserName);
        NoteGoods(MyGuild.Quotes, ack.QuotesTradeItem);
    }

    void GS_GUILD_QUOTES_TRADE_UPLOAD_ACK(Fb.GS_GUILD_QUOTES_TRADE_UPLOAD_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.QuotesTradeCity is not { } city) return;
        MyGuild.Quotes.SetQuotesTradingCityInfo(city.CityKind, city.DepartureTime, city.UpLoadUserName);
        NoteGoods(MyGuild.Quotes, ack.QuotesTradeItem);
    }

    void GS_GUILD_QUOTES_TRADE_DOWNLOAD_ACK(Fb.GS_GUILD_QUOTES_TRADE_DOWNLOAD_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.QuotesTradeCity is not { } city) return;
        User.Instance.Trade.Quotes.SetQuotesTradingCityInfo(city.CityKind, city.DepartureTime);
        NoteGoods(User.Instance.Trade.Quotes, ack.QuotesTradeItem);
    }

    static void NoteGoods(QuoteBook book, Records<Fb.QUOTES_TRADEITEM> goods)
    {
        foreach (var good in goods)
            book.GetQuotesTradingCityInfo(good.CityKind)?.SetQuotesTradeItemInfo(good.TradeItemKind, good.CurRemainAmount,
                good.CurPricePerUnit);
        TellTrade();
    }
}
