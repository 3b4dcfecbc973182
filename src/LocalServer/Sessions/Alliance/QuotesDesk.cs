namespace GaleHarbour.Server;

/// <summary>
/// What members tell each other of the prices in the cities. Who tells something gets points, by which he learns from
/// the others.
/// </summary>
sealed class QuotesDesk : Desk
{
    const int Shared = 100, MostPoints = 1000;
    internal const int TradePoints = (int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_TRADE_UPLOAD;

    static Offset<Fb.GUILD_QUOTES_TRADECITY> ToldBy(FlatBufferBuilder b, Alliance mine, int city, SharedQuote quote) =>
        b.GUILD_QUOTES_TRADECITY(mine.Id, city, quote.Quote.At, quote.Who);

    void GS_GUILD_QUOTES_TRADE_GET_REQ(Fb.GS_GUILD_QUOTES_TRADE_GET_REQ request)
    {
        var shows = request.ShowUI;
        if (MyAlliance is not { } mine) return;
        Server.Alliances.TellPrices(mine);
        AddTradePoints(0);
        Send(b => b.GS_GUILD_QUOTES_TRADE_GET_ACK(mine.Quotes.Select(city => ToldBy(b, mine, city.Key, city.Value)),
            TradeDesk.Prices(b, mine.Quotes.Select(city => KeyValuePair.Create(city.Key, city.Value.Quote))), shows));
    }

    void AddTradePoints(int points)
    {
        Me.Counts[TradePoints] = Math.Min(MostPoints, Me.Counts.GetValueOrDefault(TradePoints) + points);
        Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(At<AccountDesk>().Limit(b, TradePoints)));
    }

    void GS_GUILD_QUOTES_TRADE_UPLOAD_REQ(Fb.GS_GUILD_QUOTES_TRADE_UPLOAD_REQ request)
    {
        var (mine, city) = (MyAlliance, request.CityKind);
        var own = Me.Quotes.GetValueOrDefault(city);
        var result = Judge(mine == null || own == null ? R_FAIL_COMMON_WRONG_REQ
            : mine.Quotes.GetValueOrDefault(city)?.Quote.At >= own.At ? R_FAIL_GUILD_QUOTES_UPLOAD_OLD : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_QUOTES_TRADE_UPLOAD_ACK(Result: result));
            return;
        }
        mine!.Quotes[city] = new() { Quote = own!, Who = Me.Name };
        AddTradePoints(Shared);
        Server.Alliances.Tell(mine, ally => ally.Send(b => b.GS_GUILD_QUOTES_TRADE_UPLOAD_ACK(ToldBy(b, mine, city, mine.Quotes[city]),
            TradeDesk.Prices(b, [KeyValuePair.Create(city, own!)]))));
    }

    void GS_GUILD_QUOTES_TRADE_DOWNLOAD_REQ(Fb.GS_GUILD_QUOTES_TRADE_DOWNLOAD_REQ request)
    {
        var city = request.CityKind;
        var told = MyAlliance?.Quotes.GetValueOrDefault(city)?.Quote;
        var knows = told != null && Me.Quotes.GetValueOrDefault(city)?.At >= told.At;
        var result = Judge(knows ? R_FAIL_GUILD_QUOTES_DOWNLOAD_OLD
            : told == null || Me.Counts.GetValueOrDefault(TradePoints) < GuildTerms.PriceOfPrices ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_QUOTES_TRADE_DOWNLOAD_ACK(Result: result));
            return;
        }
        Me.Quotes[city] = told!;
        AddTradePoints(-GuildTerms.PriceOfPrices);
        Send(b => b.GS_GUILD_QUOTES_TRADE_DOWNLOAD_ACK(b.QUOTES_TRADECITY(city, told!.At),
            TradeDesk.Prices(b, [KeyValuePair.Create(city, told)])));
    }
}
