namespace GaleHarbour.Server;

/// <summary>
/// What the cities sell and buy, and for how much. Prices go up and down with the hours, a little
/// each few minutes; whoever buys much of a good
/// makes it dearer, who brings much makes it cheaper, until the city has got over it.
/// </summary>
sealed class Markets(State state)
{
    const double Cheap = 0.75, Dear = 1.25;
    const int Recovery = 3600, Goods = 1000;

    public static NrTradeCityDataInfo? Row(int city) => TableTradeCityInfo.Instance.Get(city);

    /// <summary>The city makes it, and so has it on sale.</summary>
    public static bool Sells(int city, int good) => TradePrice.Makes(city, good);

    /// <summary>How many the city has, or still wants.</summary>
    public long Left(int city, int good) => Math.Max(0, Whole(city, good) - Moved(city, good));

    /// <summary>Where harbours have grown, cities have more for them: a voyage stays worth its time.</summary>
    long Whole(int city, int good) => (long)((Row(city)?.Get(good)?.TradeItemAmount ?? 0)
        * GrownGift.MoreAt(state.Lords.Select(lord => lord.Castle.Level).DefaultIfEmpty().Max()));

    /// <summary>
    /// What a good costs where it is on sale, and brings where it is wanted, before taxes; 0 for what the city does not trade.
    /// </summary>
    public long Price(int city, int good) => Price(city, good, Moved(city, good));

    /// <summary>What the city gives for a good. Nobody earns by selling back what he has just made dear.</summary>
    public long Pays(int city, int good) => Price(city, good, Sells(city, good) ? 0 : Moved(city, good));

    /// <summary>What a visitor remembers. What he has made dear himself will have its price again when he comes back.</summary>
    public Quote Quote(int city, long at)
    {
        var goods = Row(city)?.dictValues.Keys.ToArray() ?? [];
        return new() { At = at, Prices = goods.ToDictionary(good => good, good => Pays(city, good)),
            Left = goods.ToDictionary(good => good, good => Left(city, good)) };
    }

    long Price(int city, int good, long moved)
    {
        if (Row(city) is not { } row || row.Get(good) == null || TableTradeItemInfo.Instance.Get(good) is not { } goods) return 0;
        var made = Sells(city, good);
        var rush = moved / (double)Math.Max(1, Whole(city, good));
        var mood = Math.Clamp(Weather(city, good) + (made ? rush : -rush), -1, 1);
        return Math.Max(1, (long)Math.Round(goods.Cost * (made ? Cheap : Dear) * (1 + mood * row.Fluctuations / 100)));
    }

    /// <summary>Between -1 and 1: two slow waves that seldom meet, another pair for each good of each city.</summary>
    static double Weather(int city, int good)
    {
        var (hours, seed) = (LocalServer.Now / TradePrice.Steps * TradePrice.Steps / 3600.0, city * 37 + good * 11);
        return 0.6 * Math.Sin(hours * (1.1 + seed % 7 * 0.13) + seed) + 0.4 * Math.Sin(hours * (2.3 + seed % 5 * 0.21) + seed * 1.7);
    }

    /// <summary>Units that traders have bought or brought, as far as the city has not got over it.</summary>
    long Moved(int city, int good)
    {
        if (!state.Stalls.TryGetValue(Key(city, good), out var stall)) return 0;
        var over = Whole(city, good) * (LocalServer.Now - stall.At) / Recovery;
        return Math.Max(0, stall.Moved - over);
    }

    public void Buy(int city, int good, long count) => Move(city, good, count);
    /// <summary>What the city makes itself only fills its stocks again.</summary>
    public void Bring(int city, int good, long count) => Move(city, good, Sells(city, good) ? -count : count);

    void Move(int city, int good, long count) =>
        state.Stalls[Key(city, good)] = new() { Moved = Math.Max(0, Moved(city, good) + count), At = LocalServer.Now };

    static int Key(int city, int good) => city * Goods + good;
}
