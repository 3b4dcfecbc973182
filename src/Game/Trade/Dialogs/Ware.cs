namespace GaleHarbour;

/// <summary>Goods on a city's market, with the price that the player pays or gets for one, and how many he has chosen.</summary>
public sealed class Ware
{
    /// <summary>The parcel that it comes from; 0 for the city's own goods.</summary>
    public long Id { get; private init; }
    public int Kind { get; private init; }
    public int Most { get; private init; }
    /// <summary>How many the player can choose of what he buys: what there is room for, but always one, so that he reads what is full.</summary>
    public int Limit { get; private set; } = int.MaxValue;
    public long Price { get; private init; }
    /// <summary>What the player has paid for one that he sells.</summary>
    public long Bought { get; private init; }
    public int Count;

    /// <summary>Where else it is best sold, and what one gets there.</summary>
    public (int City, long Got) Best { get; private init; }

    /// <summary>In percent: of what is sold here, or of what is bought here and sold where it brings most.</summary>
    public int Profit => Id > 0 ? TradePrice.Profit(Bought, Price) : TradePrice.Profit(Price, Best.Got);

    /// <param name="room">What is left beside all that is chosen already.</param>
    /// <returns>Whether that changes anything.</returns>
    public bool LimitTo(int room)
    {
        var (before, volume) = (Limit, TableTradeItemInfo.Instance.Get(Kind)?.Volume ?? 0);
        var more = volume > 0 ? (int)(Math.Max(0, room) / volume) : Most;
        Limit = Math.Clamp(Count + more, 1, Math.Max(1, Most));
        return Limit != before;
    }

    public static Ware OfCity(TRADEITEM_INFO good, int city)
    {
        var price = TradeRoute.In(city).Paid(good.CurPricePerUnit);
        return new() { Kind = good.ItemKind, Most = (int)good.CurRemainAmount, Price = price,
            Best = BestElsewhere(good.ItemKind, price, city) };
    }

    public static Ware OfFleet(SHIPGROUP_TRADEINFO parcel, int city) => new()
    {
        Id = parcel.TradeID, Kind = parcel.TradeItemKind, Most = parcel.TradeItemCount, Bought = parcel.m_i64BuyPrice,
        Price = TradeRoute.In(city).Got(parcel.TradeItemKind, parcel.m_i64TradeCityPricePerUnit),
        Best = BestElsewhere(parcel.TradeItemKind, parcel.m_i64BuyPrice, city),
    };

    static (int, long) BestElsewhere(int good, long cost, int here) =>
        User.Instance.Trade.Quotes.Buyer(good, cost, here) is var (city, got) ? (city.CityKind, got) : default;
}
