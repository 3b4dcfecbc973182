namespace GaleHarbour;

/// <summary>The prices in the trade cities as one party knows them: the player, the server's public, or a guild.</summary>
public sealed class QuoteBook
{
    const int PlainCities = 60;

    readonly Dictionary<int, QuotesTradeCity> _cities = [];

    /// <summary>When a newsletter has told of all cities.</summary>
    public long ToldAt;
    /// <summary>Another newsletter would tell the same.</summary>
    public bool IsNew => ToldAt / TradePrice.Steps == ServerClock.Now / TradePrice.Steps;

    public QuotesTradeCity? GetQuotesTradingCityInfo(int cityKind) => _cities.GetValueOrDefault(cityKind);

    /// <summary>The nearest city first.</summary>
    public List<QuotesTradeCity> ByDistance => [.. _cities.Values.OrderBy(city => city.Distance)];
    public List<QuotesTradeCity> ByKind => [.. _cities.Values.OrderBy(city => city.CityKind)];

    /// <summary>Forgets all prices; with <paramref name="withCities"/> every city stays in the book, its prices unknown.</summary>
    public void InitQuotesTradeCityInfo(bool withCities)
    {
        _cities.Clear();
        if (!withCities) return;
        foreach (var row in TableTradeCityInfo.Instance.GetAll().Values.Where(row => row.Kind is >= 1 and <= PlainCities)
            .OrderBy(row => row.Kind))
        {
            var city = SetQuotesTradingCityInfo(row.Kind, 0)!;
            foreach (var good in row.dictValues.Keys) city.SetQuotesTradeItemInfo(good, 0, 0);
        }
    }

    /// <summary>Notes when a city's prices were seen; null for one that is on no map.</summary>
    public QuotesTradeCity? SetQuotesTradingCityInfo(int cityKind, long refreshTime, string userName = "")
    {
        if (TableTradeCityInfo.Instance.Get(cityKind) == null) return null;
        if (!_cities.TryGetValue(cityKind, out var city)) _cities[cityKind] = city = new(cityKind);
        (city.RefreshTime, city.UploadUserName) = (refreshTime, userName);
        return city;
    }

    /// <summary>
    /// Where a good is best sold, and what one gets there: a profit nearby beats a slightly larger one at the other end of the sea.
    /// </summary>
    public (QuotesTradeCity City, long Got)? Buyer(int goodKind, long cost, int except = 0) => _cities.Values
        .Where(city => city.CityKind != except && city.GetQuotesTradeItem(goodKind) is { CurPricePerUnit: > 0 })
        .Select(city => ((QuotesTradeCity City, long Got)?)(city, TradeRoute.SellPriceOf(city.GetQuotesTradeItem(goodKind)!)))
        .MaxBy(offer => TradePrice.Profit(cost, offer!.Value.Got) is > 0 and var profit ? profit / (1.0 + offer.Value.City.Distance)
            : offer.Value.Got - cost);

    /// <summary>Where a good brings most, as a multiple of what it cost; city 0 when none buys it.</summary>
    public (int CityKind, float Profit) GetTradeItemHighestProfitCityKind(int goodKind, long cost) =>
        _cities.Values.Select(city => (city.CityKind, Profit: city.GetTradeItemProfit(goodKind, cost))).Where(offer => offer.Profit > 0)
            .OrderByDescending(offer => offer.Profit).FirstOrDefault();
}
