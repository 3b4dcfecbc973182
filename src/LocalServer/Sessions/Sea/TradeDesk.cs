using static GaleHarbour.GameDefine.eTRADE_ALARM_REASON;

namespace GaleHarbour.Server;

/// <summary>The warehouse, the markets of the cities, and what the player knows of their prices.</summary>
sealed partial class TradeDesk : Desk
{
    Markets Markets => Server.Markets;
    TradePrice PriceIn(int city) => new(At<StrengthDesk>().Orderer, city, Server.Cities.TollOf(city));

    static int Room(IEnumerable<Parcel> goods) => TradePrice.Room(goods.Select(parcel => (parcel.Kind, (long)parcel.Count)));

    /// <summary>What the warehouse holds; 0 before it is open.</summary>
    int WarehouseRoom =>
        Me.Buildings.Find(building => building is { Kind: KIND_BUILD_WAREHOUSE,
            Status: not (BuildStatus.Locked or BuildStatus.ReadyToUnlock or BuildStatus.Building) }) is not { } house ? 0
        : (int)At<StrengthDesk>().Whole(house.Row?.Room ?? 0, eBUFF_STAT_KIND.AMOUNT_WAREHOUSE_CAPACITY);

    Fleet? Anchored(long id, int city) =>
        Me.Fleets.Find(fleet => fleet.Id == id && fleet.Move == AtAnchor && fleet.City == city);

    /// <summary>The fleet leaves the city. What the player has not sold himself is sold now, if that brings a profit.</summary>
    internal void SellRest(Fleet fleet)
    {
        var (city, silver) = (fleet.City, 0L);
        var (price, sold) = (PriceIn(city), new List<string>());
        foreach (var parcel in fleet.Goods.Where(parcel => parcel.SellsItself).ToArray())
            if (price.Got(parcel.Kind, Markets.Pays(city, parcel.Kind)) is var got && got > parcel.Price)
            {
                sold.Add($"{parcel.Count:N0}\u00a0{Named(TableTradeItemInfo.Instance.Get(parcel.Kind)?.Name).ToLowerInvariant()}");
                silver += Sell(fleet, parcel, parcel.Count, got);
            }
        Learn(city);
        MailFact where = new(Markets.Row(city)?.Name ?? "", IsKey: true);
        if (silver == 0)
        {
            if (fleet.Goods.Exists(parcel => parcel.SellsItself))
                At<MailDesk>().TellAway("SYSTEM_MAIL_IN_VAIN_TITLE", "SYSTEM_MAIL_SALE_NOTHING", where);
            return;
        }
        At<MailDesk>().TellAway("SYSTEM_MAIL_SALE_TITLE", "SYSTEM_MAIL_SALE_TEXT", where, new(string.Join(", ", sold)), new($"{silver:N0}"));
        Push(() => Send(b => b.GS_TRADE_FAIL_ACK((int)eTRADE_ALARM_REASON_TRADE_AUTOMATIC_SALE, city, silver)));

        static string Named(string? key) => NTextManager.Instance.GetText(key);
    }

    internal void Store(Fleet fleet)
    {
        Me.Warehouse.AddRange(fleet.Goods);
        Me.Silver += fleet.Silver;
    }

    // ---- the market

    void SendMarket(int city, Fleet? fleet) => Send(b => b.GS_TRADE_ITEM_GET_ACK(city, fleet?.Id ?? 0, Room(fleet?.Goods ?? []),
        Freight, fleet == null ? [] : Goods(b, city)));

    /// <summary>All goods at sea will come home to the warehouse, unless they are sold.</summary>
    int Freight => Room(Me.Fleets.SelectMany(fleet => fleet.Goods));

    IEnumerable<Offset<Fb.TRADEITEM>> Goods(FlatBufferBuilder b, int city) => Markets.Row(city)?.dictValues.Keys.Select(good =>
        b.TRADEITEM(good, Markets.Left(city, good), Markets.Price(city, good), Markets.Sells(city, good))) ?? [];

    void GS_TRADE_ITEM_GET_REQ(Fb.GS_TRADE_ITEM_GET_REQ request)
    {
        var (city, fleet) = (request.CityKind, Anchored(request.ShipGroupID, request.CityKind));
        if (fleet != null) Learn(city);
        SendMarket(city, fleet);
    }

    void GS_SHIPGROUP_TRADE_GET_REQ(Fb.GS_SHIPGROUP_TRADE_GET_REQ request)
    {
        var (city, id, shows) = (request.CityKind, request.ShipGroupID, request.ShowUI);
        var fleet = Me.Fleets.Find(fleet => fleet.Id == id);
        Send(b => b.GS_SHIPGROUP_TRADE_GET_ACK(city, id, fleet?.Goods.Select(parcel => b.SHIPGROUP_TRADEINFO(id,
            (int)eFIELD_COMMAND_TYPE.TRADE_CITY, TradeID: parcel.Id, TradeItemKind: parcel.Kind, TradeItemCount: parcel.Count,
            BuyPrice: parcel.Price, CityKind: parcel.City, CityBuyPrice: fleet.Move == AtAnchor ? Markets.Pays(city, parcel.Kind) : 0))
            ?? [],
            Room(fleet?.Goods ?? []), Freight, shows));
    }

    /// <summary>Nobody pays another price than the one that he has seen.</summary>
    void TellNewPrices(eTRADE_ALARM_REASON reason, int city) =>
        Send(b => b.GS_TRADE_FAIL_ACK((int)reason, city, TradeItem: Goods(b, city)));

    long Sell(Fleet fleet, Parcel parcel, int count, long got)
    {
        var (city, silver) = (fleet.City, PriceIn(fleet.City).Earned(parcel.Price * count, got * count));
        if (got > parcel.Price && !fleet.HasProfit)   // a voyage counts once, however often one haggles
        {
            fleet.HasProfit = true;
            Count(eEVENTCONDITION_TYPE.TRADE, city, 1);
        }
        parcel.Count -= count;
        if (parcel.Count < 1) fleet.Goods.Remove(parcel);
        fleet.Silver += silver;
        Me.Traded += silver;
        Server.Cities.Book(city, count, Markets.Pays(city, parcel.Kind));
        Markets.Bring(city, parcel.Kind, count);
        return silver;
    }

    void GS_TRADE_ITEM_SELL_REQ(Fb.GS_TRADE_ITEM_SELL_REQ request)
    {
        var city = request.CityKind;
        var (fleet, price) = (Anchored(request.ShipGroupID, city), PriceIn(city));
        List<(Parcel What, int Count, long Price)> sold = [];
        for (var i = 0; i < request.TradeID.Count; i++)
        {
            var id = request.TradeID[i];
            if (fleet?.Goods.Find(parcel => parcel.Id == id) is { } parcel)
                sold.Add((parcel, request.TradeItemCount[i], request.TradeItemPrice[i]));
        }
        if (fleet == null || sold.Count == 0 || sold.Count != request.TradeID.Count || sold.DistinctBy(x => x.What.Id).Count() != sold.Count
            || sold.Exists(x => x.Count < 1 || x.Count > x.What.Count || Markets.Price(city, x.What.Kind) == 0) || Judge(R_OK) != 0)
        {
            Send(b => b.GS_TRADE_FAIL_ACK((int)eTRADE_ALARM_REASON_ITEMCOUNT_SHORTTAGE, city));
            return;
        }
        if (sold.Exists(x => x.Price != price.Got(x.What.Kind, Markets.Pays(city, x.What.Kind))))
        {
            TellNewPrices(eTRADE_ALARM_REASON_DEFFERENT_QUOTES_SELL, city);
            return;
        }
        var silver = sold.Sum(x => Sell(fleet, x.What, x.Count, x.Price));   // the agreed price holds for all of it
        Learn(city);
        Send(b => b.GS_TRADE_ITEM_SELL_ACK(silver, city, TotalTradingCount: sold.Sum(x => x.Count), TotalTradingPrice: (int)silver));
    }

    void GS_TRADE_ITEM_BUY_REQ(Fb.GS_TRADE_ITEM_BUY_REQ request)
    {
        var city = request.CityKind;
        var (fleet, price) = (Anchored(request.ShipGroupID, city), PriceIn(city));
        (int Kind, int Count, long Price)[] wanted =
            [.. Enumerable.Range(0, request.TradeItemKind.Count)
                .Select(i => (request.TradeItemKind[i], request.TradeItemCount[i], request.TradeItemPrice[i]))];
        if (Array.Exists(wanted, x => x.Price != price.Paid(Markets.Price(city, x.Kind))))
        {
            TellNewPrices(eTRADE_ALARM_REASON_DEFFERENT_QUOTES_BUY, city);
            return;
        }
        var (cost, room) = (wanted.Sum(x => x.Price * x.Count), TradePrice.Room(wanted.Select(x => (x.Kind, (long)x.Count))));
        var why = fleet == null || wanted.Length == 0 || wanted.DistinctBy(x => x.Kind).Count() != wanted.Length || Judge(R_OK) != 0
                || Array.Exists(wanted, x => x.Count < 1 || !Markets.Sells(city, x.Kind) || x.Count > Markets.Left(city, x.Kind))
                || room + Room(fleet.Goods) > At<StrengthDesk>().HoldOf(Me.ShipsOf(fleet)) || room + Freight + Room(Me.Warehouse) > WarehouseRoom
            ? eTRADE_ALARM_REASON_ITEMCOUNT_SHORTTAGE
            : Pay(new(Silver: cost)) != 0 ? eTRADE_ALARM_REASON_SILVER_SHORTTAGE : eTRADE_ALARM_REASON_DEFAULT;
        if (why != eTRADE_ALARM_REASON_DEFAULT)
        {
            Send(b => b.GS_TRADE_FAIL_ACK((int)why, city));
            return;
        }
        foreach (var (kind, count, paid) in wanted)
        {
            fleet!.Goods.Add(new() { Id = Server.State.NextId(), Kind = kind, Count = count, Price = paid, City = city,
                At = LocalServer.Now });
            Server.Cities.Book(city, count, Markets.Price(city, kind));
            Markets.Buy(city, kind, count);
        }
        Learn(city);
        Send(b => b.GS_TRADE_ITEM_BUY_ACK(Me.Silver, city, Goods(b, city), TotalTradingCount: wanted.Sum(x => x.Count),
            TotalTradingPrice: (int)cost));
    }

    void GS_WAREHOUSE_ITEM_GET_REQ(Fb.GS_WAREHOUSE_ITEM_GET_REQ request) => Send(b => b.GS_WAREHOUSE_ITEM_GET_ACK(
        Me.Warehouse.Select(parcel => b.WAREHOUSE_ITEM(parcel.Id, parcel.Kind, parcel.Count, parcel.At, parcel.Price, parcel.City))));

    // ---- prices that the player knows

    /// <summary>The player has seen the prices of a city and keeps them.</summary>
    internal void Learn(int city)
    {
        if (Markets.Row(city) != null) Me.Quotes[city] = Markets.Quote(city, LocalServer.Now);
    }

    static IEnumerable<Offset<Fb.QUOTES_TRADECITY>> Quoted(FlatBufferBuilder b, IEnumerable<KeyValuePair<int, Quote>> quotes) =>
        quotes.Select(city => b.QUOTES_TRADECITY(city.Key, city.Value.At));
    internal static IEnumerable<Offset<Fb.QUOTES_TRADEITEM>> Prices(FlatBufferBuilder b, IEnumerable<KeyValuePair<int, Quote>> quotes) =>
        quotes.SelectMany(city => city.Value.Prices.Select(good =>
            b.QUOTES_TRADEITEM(city.Key, good.Key, city.Value.Left.GetValueOrDefault(good.Key), good.Value)));

    void GS_QUOTES_TRADE_GET_REQ(Fb.GS_QUOTES_TRADE_GET_REQ request)
    {
        var asked = request.Dummy;   // 0 opens the list of prices
        Send(b => b.GS_QUOTES_TRADE_GET_ACK(Quoted(b, Me.Quotes), Prices(b, Me.Quotes), asked));
    }

    /// <summary>A newsletter tells today's prices of all cities.</summary>
    internal void ReadNews(NrItemDataInfo item)
    {
        Spend(item.itemKind, 1);
        int[] cities =
            [.. TableTradeCityInfo.Instance.Keys.Cast<int>()
                .Where(city => Server.Cities.PlaceOf(city) != null && Markets.Row(city)!.dictValues.Count > 0)];
        foreach (var city in cities) Learn(city);
        Send(b => b.GS_QUOTES_TRADE_SET_ACK(cities, Quoted(b, Me.Quotes), Prices(b, Me.Quotes), 1, item.itemKind));
        At<BagDesk>().Used(item.itemKind, 1, []);
    }
}
