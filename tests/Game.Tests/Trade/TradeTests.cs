using Google.FlatBuffers;

namespace GaleHarbour.Tests;

public sealed class TradeTests : IDisposable
{
    const int City = 7, Linen = 3;

    readonly World.Back _world = new World().Enter();

    public TradeTests() => TableTests.Load<TableTradeCityInfo>($"{City},,1,1,0,5,0,0,0,,({Linen}:10:1),,,,,,,,,,1,,,,,.",
        "8,,1,1,0,5,0,0,0,,,,,,,,,,,,1,,,,,.");

    public void Dispose() => _world.Dispose();

    static QUOTES_TRADEITEM_INFO Quote(long price) => new() { CityKind = City, TradeItemKind = Linen, CurPricePerUnit = price };

    static void Hold(int tax, string? guild)
    {
        var b = new FlatBufferBuilder(64);
        var name = guild == null ? default : guild;
        b.Finish(b.TRADECITY(CityKind: City, OccupationGuildID: 5, OccupationTax: tax, OccupationGuildName: name).Value);
        User.Instance.Trade.SetTradeCityInfo(Fb.TRADECITY.GetRootAsTRADECITY(b.DataBuffer));
    }

    // The city takes 5 in a hundred, the guild that holds it 10; both shares are rounded up.
    [Theory]
    [InlineData(1000, 1400, false, 1050, 1330, 27)]
    [InlineData(1000, 1400, true, 1150, 1190, 3)]
    [InlineData(101, 101, true, 118, 84, -29)]
    [InlineData(0, 100, false, 0, 95, 0)]
    public void Taxes_come_on_top_of_what_is_paid_and_off_what_is_got(long buy, long sell, bool held, long pays, long gets, int profit)
    {
        if (held) Hold(10, "Gulls");
        var route = new TradeRoute(Quote(buy), Quote(sell));
        Assert.Equal((pays, gets, profit), (route.BuyPrice, route.SellPrice, route.Profit));
    }

    [Fact]
    public void A_name_that_is_not_sent_again_stays()
    {
        Hold(10, "Gulls");
        Hold(-3, null);
        Assert.Equal(("Gulls", 0),
            (User.Instance.Trade.GetTradeCity(City)!.OccupationGuildName, User.Instance.Trade.GetTradeCity(City)!.OccupationTax));
    }

    [Fact]
    public void The_book_finds_who_pays_most_and_forgets_old_prices()
    {
        var book = new QuoteBook();
        book.InitQuotesTradeCityInfo(withCities: true);
        Assert.Equal(default, book.GetTradeItemHighestProfitCityKind(Linen, 100));
        book.GetQuotesTradingCityInfo(City)!.SetQuotesTradeItemInfo(Linen, 10, 125);
        book.GetQuotesTradingCityInfo(8)!.SetQuotesTradeItemInfo(Linen, 10, 80);
        Assert.Equal((City, 1.25f), book.GetTradeItemHighestProfitCityKind(Linen, 100));
        book.InitQuotesTradeCityInfo(withCities: true);
        Assert.Equal(default, book.GetTradeItemHighestProfitCityKind(Linen, 100));
        Assert.Null(book.SetQuotesTradingCityInfo(99, 0));
    }
}
