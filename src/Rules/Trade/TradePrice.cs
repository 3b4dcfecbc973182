namespace GaleHarbour;

/// <summary>
/// What a trader pays and gets for a good. The city takes its share of a price, and so does the alliance that holds the city.
/// </summary>
/// <param name="Toll">What that alliance takes, in percent.</param>
public readonly record struct TradePrice(IBuyer Trader, int City, int Toll)
{
    /// <summary>All prices move once in so many seconds.</summary>
    public const int Steps = 300;

    long Taxes(long price)
    {
        var tax = Trader.Buffed(eBUFF_STAT_KIND.TRADE_TAX, TableTradeCityInfo.Instance.Get(City)?.Tax ?? 0);
        return Revise.FarFromZero(price * (tax * 0.01)) + (price * Toll + 99) / 100;
    }

    /// <summary>For one, when the city sells it at that price.</summary>
    public long Paid(long price) => Revise.FarFromZero(Trader.Buffed(eBUFF_STAT_KIND.TRADE_DISCOUNT, price + Taxes(price)));
    /// <summary>For one, when the city buys it at that price. For what it makes itself it never gives more than it asks.</summary>
    public long Got(int good, long price) => Math.Clamp(price - Taxes(price), 0, Makes(City, good) ? Paid(price) : long.MaxValue);

    /// <summary>The city makes it, and so has it on sale.</summary>
    public static bool Makes(int city, int good)
    {
        const byte Made = 1;
        return TableTradeCityInfo.Instance.Get(city)?.Get(good)?.TradeItemState == Made;
    }

    /// <summary>All that a sale brings: a skilled trader makes more of a profit.</summary>
    public long Earned(long cost, long got) => got <= cost ? got
        : cost + Revise.FarFromZero(Trader.Buffed(eBUFF_STAT_KIND.TRADE_AMOUNT_EARN_SILVER, got - cost));

    /// <summary>In percent of what a good cost.</summary>
    public static int Profit(long paid, long got) => paid > 0 ? (int)MathF.Round((got - paid) / (float)paid * 100) : 0;

    /// <summary>The room that goods take, in a hold or a warehouse.</summary>
    public static int Room(IEnumerable<(int Kind, long Count)> goods) =>
        (int)Math.Ceiling(goods.Sum(good => (TableTradeItemInfo.Instance.Get(good.Kind)?.Volume ?? 0) * (double)Math.Max(0, good.Count)));
}
