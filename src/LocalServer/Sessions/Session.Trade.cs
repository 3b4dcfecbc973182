/*
 * Runs trade voyages from loading to homecoming. A request moves parcels from the warehouse into a
 * fleet; BeginTrading anchors it before the city, where the buy and sell handlers work on it;
 * EndTrading makes the automatic sales and turns it home, and StoreGoods hands over what it
 * carries. The fleet's Value[0] holds the city throughout, and Anchored checks requests against
 * it. Silver from sales stays with the fleet until StoreGoods, while purchases are paid at once
 * from the player's own.
 */
using static GaleHarbour.GameDefine.eTRADE_ALARM_REASON;

namespace GaleHarbour.Server;

// Trade with the cities: goods go aboard at home or in a city, and what they bring comes home with the fleet.
public sealed partial class Session
{
    /// <summary>So long a fleet lies before a city; then its captain sails home by himself.</summary>
    const int LayDays = 3600;
    /// <summary>
    /// The Move value of a fleet lying before a city. BeginTrading sets it, and buying, selling and
    /// withdrawing all depend on it.
    /// </summary>
    const byte AtAnchor = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_WAIT_TARADE_CITY;

    Markets Markets => _server.Markets;
    TradePrice PriceIn(int city) => new(Orderer, city, Towns.TollOf(city));

    static int Room(IEnumerable<Parcel> goods) => TradePrice.Room(goods.Select(parcel => (parcel.Kind, (long)parcel.Count)));

    /// <summary>What the warehouse holds; 0 before it is open.</summary>
    int WarehouseRoom =>
        Me.Buildings.Find(building => building is { Kind: KIND_BUILD_WAREHOUSE,
            Status: not (BuildStatus.Locked or BuildStatus.ReadyToUnlock or BuildStatus.Building) }) is not { } house ? 0
        : (int)Revise.FarFromZero(Buffed(Row(house)?.value[0] ?? 0, eBUFF_STAT_KIND.AMOUNT_WAREHOUSE_CAPACITY));

    SeaThing? CityAt(int city) => Towns.PlaceOf(city);

    /// <summary>
    /// Null unless the fleet is the player's own, lies at anchor and was sent to this very city.
    /// The market handlers take null as having no access.
    /// </summary>
    Fleet? Anchored(long id, int city) =>
        Me.Fleets.Find(fleet => fleet.Id == id && fleet.Move == AtAnchor && fleet.Value[0] == city);

    // ---- the voyage

    int MayTrade(SeaThing? target)
    {
        // Rest runs before Stamina is read, so the comparison sees whatever it changes. The
        // stamina itself is taken later, by Tire, once the voyage is accepted.
        if (target is not { What: Occupancy.TradeCity }) return R_FAIL_EMPTY_BLOCK;
        if (Me.Fleets.Exists(fleet => IsBound(fleet, target))) return R_FAIL_SAILING_ALREADY;
        Rest();
        return Me.Stamina < TableConstData.Instance.CONST_STAMINA_SAILING_FOR_TRADING ? VoyageResult.LacksStamina : R_OK;
    }

    void GS_FIELD_COMMAND_TRADE_REQ(Fb.GS_FIELD_COMMAND_TRADE_REQ request)
    {
        // Ids below 1, repeated ids and ids without a ship drop out here, so the checks below
        // judge the ships that remain.
        Ship[] ships = [.. request.ShipID.Where(id => id > 0).Distinct().Select(ShipOf).OfType<Ship>()];
        List<(Parcel From, int Count, bool SellsItself)> load = [];
        // A parcel that is not in the warehouse is skipped, which leaves load shorter than
        // TradeID; that difference alone makes the request fail below.
        for (var i = 0; i < request.TradeID.Count; i++)
        {
            var id = request.TradeID[i];
            if (Me.Warehouse.Find(parcel => parcel.Id == id) is { } parcel)
                load.Add((parcel, request.TradeItemCount[i], request.AutoTrade[i]));
        }
        var (target, takes) = (CityAt(request.CityKind), request.MoveType == (sbyte)eFIELD_MOVE_GOTO.GOTO_BATTLE);
        var mine = Buffs();
        var hold = ships.Sum(ship => (long)Stat(StatsOf(ship, mine), eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE));
        // The first failing check decides the answer. Parcels must be distinct, because 6 and 6
        // out of a parcel of 10 would each pass the count check but take 12 together. A fleet that
        // comes to trade needs a warehouse for its return, one that comes to take the city does
        // not. A missing city must be refused here too, since Muster below takes target as
        // present.
        var result = Judge(request.StoryID > 0 || load.Count != request.TradeID.Count
            || load.Exists(x => x.Count < 1 || x.Count > x.From.Count)
            || load.DistinctBy(x => x.From.Id).Count() != load.Count
            || TradePrice.Room(load.Select(x => (x.From.Kind, (long)x.Count))) > hold
                ? R_FAIL_COMMON_WRONG_REQ : takes && ships.Length > MostShips(beforeCity: true) ? R_FAIL_LIMIT_SHIP_COUNT
                : takes && MayTake(target) is not 0 and var peace ? peace : !takes && WarehouseRoom == 0 ? VoyageResult.LacksWarehouse
                : MaySail(eFIELD_COMMAND_TYPE.TRADE_CITY, ships, target));
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: (sbyte)eFIELD_COMMAND_TYPE.TRADE_CITY, Value: [0]));
            return;
        }
        // From here on the voyage is certain and state changes; a refused request has left stamina
        // and warehouse goods as they were.
        Tire(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_TRADING);
        var fleet = Muster(eFIELD_COMMAND_TYPE.TRADE_CITY, ships, target!);
        fleet.Value[0] = target!.Kind;
        // Split lowers the counts in the warehouse itself. Emptied parcels are removed after the
        // loop, otherwise they would stay behind with a count of 0.
        foreach (var (from, count, sells) in load) fleet.Goods.Add(Split(from, count, sells));
        Me.Warehouse.RemoveAll(parcel => parcel.Count < 1);
        if (takes) BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_RALLY_CITY);
        Begin(fleet, (byte)(takes ? eFIELD_MOVE_GOTO.GOTO_BATTLE : eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_), fleet.Journey);
        if (takes) HaveCompany(fleet, isAsked: false);
    }

    /// <summary>
    /// Takes count pieces out of a parcel and keeps their price and origin. The whole parcel keeps
    /// its id; a part gets a new one, so that ids stay distinct: 4 out of 10 leaves 6 under the old
    /// id and 4 under the new. The caller must remove a parcel that is left at 0.
    /// </summary>
    Parcel Split(Parcel from, int count, bool sells)
    {
        var whole = from.Count == count;
        from.Count -= count;
        return new()
        {
            Id = whole ? from.Id : _server.State.NextId(), Kind = from.Kind, Count = count, Price = from.Price,
            City = from.City, At = from.At,
            SellsItself = sells,
        };
    }

    void BeginTrading(Fleet fleet)
    {
        // A fleet that came to take the city goes another way and never drops anchor as a trader
        // here.
        if (fleet.Move == (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE)
        {
            BeginTaking(fleet);
            return;
        }
        var city = (int)fleet.Value[0];
        Learn(city);
        Begin(fleet, AtAnchor, LayDays);
        Push(() => Send(b => b.GS_TRADE_FAIL_ACK((int)eTRADE_ALARM_REASON_ARRIVE_CITY, city)));
    }

    /// <summary>The fleet leaves the city. What the player has not sold himself is sold now, if that brings a profit.</summary>
    void EndTrading(Fleet fleet)
    {
        var (city, silver) = ((int)fleet.Value[0], 0L);
        var price = PriceIn(city);
        // The list is copied because Sell removes emptied parcels from Goods. The price is asked
        // anew for every parcel, after the sales before it have reached the market. Prices are per
        // piece and must be beaten: bought at 100, a parcel goes at 101 but stays aboard at 100.
        foreach (var parcel in fleet.Goods.Where(parcel => parcel.SellsItself).ToArray())
            if (price.Got(Markets.Pays(city, parcel.Kind)) is var got && got > parcel.Price)
                silver += Sell(fleet, parcel, parcel.Count, got);
        if (silver > 0) Push(() => Send(b => b.GS_TRADE_FAIL_ACK((int)eTRADE_ALARM_REASON_TRADE_AUTOMATIC_SALE, city, silver)));
        Learn(city);
        // Called back early, the stay ends now; if its end has already passed, that earlier time
        // is kept.
        fleet.End = Math.Min(fleet.End, LocalServer.Now);
        SailHome(fleet);
    }

    void GS_FIELD_COMMAND_WITHDRAW_TRADE_REQ(Fb.GS_FIELD_COMMAND_WITHDRAW_TRADE_REQ request)
    {
        var id = request.ShipGroupID;
        if (Me.Fleets.Find(fleet => fleet.Id == id) is { Move: AtAnchor } trading && Judge(R_OK) == 0) EndTrading(trading);
        else Send(b => b.GS_FIELD_COMMAND_ACK(R_FAIL_ALREADY_WITHDRAW, Value: [0]));
    }

    /// <summary>
    /// Brings the voyage's goods and silver to the player. The fleet's own lists are not cleared,
    /// so a second call for the same fleet would credit them twice.
    /// </summary>
    void StoreGoods(Fleet fleet)
    {
        Me.Warehouse.AddRange(fleet.Goods);
        Me.Silver += fleet.Silver;
    }

    // ---- the market

    void SendMarket(int city, Fleet? fleet) => Send(b => b.GS_TRADE_ITEM_GET_ACK(city, fleet?.Id ?? 0, Room(fleet?.Goods ?? []),
        Freight, fleet == null ? [] : Goods(b, city)));

    /// <summary>All goods at sea will come home to the warehouse, unless they are sold.</summary>
    int Freight => Room(Me.Fleets.SelectMany(fleet => fleet.Goods));

    /// <summary>
    /// A city without a market row yields an empty list.
    /// </summary>
    IEnumerable<Offset<Fb.TRADEITEM>> Goods(FlatBufferBuilder b, int city) => Markets.Row(city)?.dictValues.Keys.Select(good =>
        b.TRADEITEM(good, Markets.Left(city, good), Markets.Price(city, good), Markets.Sells(city, good))) ?? [];

    void GS_TRADE_ITEM_GET_REQ(Fb.GS_TRADE_ITEM_GET_REQ request)
    {
        var (city, fleet) = (request.CityKind, Anchored(request.ShipGroupID, request.CityKind));
        // Without a fleet at anchor there nothing is learned, and SendMarket lists no goods.
        if (fleet != null) Learn(city);
        SendMarket(city, fleet);
    }

    void GS_SHIPGROUP_TRADE_GET_REQ(Fb.GS_SHIPGROUP_TRADE_GET_REQ request)
    {
        var (city, id, shows) = (request.CityKind, request.ShipGroupID, request.ShowUI);
        var fleet = Me.Fleets.Find(fleet => fleet.Id == id);
        // What the city pays is told just while the fleet is at anchor; under way it is 0. An
        // unknown fleet gives an empty list.
        Send(b => b.GS_SHIPGROUP_TRADE_GET_ACK(city, id, fleet?.Goods.Select(parcel => b.SHIPGROUP_TRADEINFO(id,
            (int)eFIELD_COMMAND_TYPE.TRADE_CITY,
            parcel.Id, parcel.Kind, parcel.Count, parcel.Price, parcel.City, fleet.Move == AtAnchor ? Markets.Pays(city, parcel.Kind) : 0))
            ?? [],
            Room(fleet?.Goods ?? []), Freight, shows));
    }

    /// <summary>Nobody pays another price than the one that he has seen.</summary>
    void TellNewPrices(eTRADE_ALARM_REASON reason, int city) =>
        Send(b => b.GS_TRADE_FAIL_ACK((int)reason, city, TradeItem: Goods(b, city)));

    /// <summary>
    /// Sells count pieces at got silver each. Earned is given the totals paid and received: 10
    /// pieces bought at 100 and sold at 120 go in as 1000 and 1200. The sale is booked before
    /// Bring, so that the books use the price from before this delivery. Callers check the count,
    /// and must not be walking through fleet.Goods.
    /// </summary>
    long Sell(Fleet fleet, Parcel parcel, int count, long got)
    {
        var (city, silver) = ((int)fleet.Value[0], PriceIn((int)fleet.Value[0]).Earned(parcel.Price * count, got * count));
        parcel.Count -= count;
        if (parcel.Count < 1) fleet.Goods.Remove(parcel);
        fleet.Silver += silver;
        Me.Traded += silver;
        Towns.Book(city, count, Markets.Pays(city, parcel.Kind));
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
        // As with loading, an unknown parcel shows up as a shorter list and a parcel named twice
        // is refused, since each entry is checked against the full count.
        if (fleet == null || sold.Count == 0 || sold.Count != request.TradeID.Count || sold.DistinctBy(x => x.What.Id).Count() != sold.Count
            || sold.Exists(x => x.Count < 1 || x.Count > x.What.Count || Markets.Price(city, x.What.Kind) == 0) || Judge(R_OK) != 0)
        {
            Send(b => b.GS_TRADE_FAIL_ACK((int)eTRADE_ALARM_REASON_ITEMCOUNT_SHORTTAGE, city));
            return;
        }
        // Every price is compared before the first sale, so a single outdated one stops the whole
        // request with nothing sold.
        if (sold.Exists(x => x.Price != price.Got(Markets.Pays(city, x.What.Kind))))
        {
            TellNewPrices(eTRADE_ALARM_REASON_DEFFERENT_QUOTES_SELL, city);
            return;
        }
        var silver = sold.Sum(x => Sell(fleet, x.What, x.Count, x.Price));   // the agreed price holds for all of it
        Learn(city);
        Count(eEVENTCONDITION_TYPE.TRADE, city, 1);
        Send(b => b.GS_TRADE_ITEM_SELL_ACK(silver, city, TotalTradingCount: sold.Sum(x => x.Count), TotalTradingPrice: (int)silver));
    }

    void GS_TRADE_ITEM_BUY_REQ(Fb.GS_TRADE_ITEM_BUY_REQ request)
    {
        var city = request.CityKind;
        var (fleet, price) = (Anchored(request.ShipGroupID, city), PriceIn(city));
        (int Kind, int Count, long Price)[] wanted =
            [.. Enumerable.Range(0, request.TradeItemKind.Count)
                .Select(i => (request.TradeItemKind[i], request.TradeItemCount[i], request.TradeItemPrice[i]))];
        // Prices are compared first, even without a fleet. An empty order passes here and is
        // refused below.
        if (Array.Exists(wanted, x => x.Price != price.Paid(Markets.Price(city, x.Kind))))
        {
            TellNewPrices(eTRADE_ALARM_REASON_DEFFERENT_QUOTES_BUY, city);
            return;
        }
        var (cost, room) = (wanted.Sum(x => x.Price * x.Count), TradePrice.Room(wanted.Select(x => (x.Kind, (long)x.Count))));
        // Pay stands last because it takes the silver; each other condition must already hold. The
        // goods must fit the fleet's hold and also the warehouse, counting all goods at sea: with
        // room for 1000, 600 stored and 300 at sea, 100 more may be bought.
        var why = fleet == null || wanted.Length == 0 || wanted.DistinctBy(x => x.Kind).Count() != wanted.Length || Judge(R_OK) != 0
                || Array.Exists(wanted, x => x.Count < 1 || !Markets.Sells(city, x.Kind) || x.Count > Markets.Left(city, x.Kind))
                || room + Room(fleet.Goods) > fleet.Hold || room + Freight + Room(Me.Warehouse) > WarehouseRoom
            ? eTRADE_ALARM_REASON_ITEMCOUNT_SHORTTAGE
            : Pay(new(Silver: cost)) != 0 ? eTRADE_ALARM_REASON_SILVER_SHORTTAGE : eTRADE_ALARM_REASON_DEFAULT;
        if (why != eTRADE_ALARM_REASON_DEFAULT)
        {
            Send(b => b.GS_TRADE_FAIL_ACK((int)why, city));
            return;
        }
        foreach (var (kind, count, paid) in wanted)
        {
            // The price per piece is kept with the parcel, as later sales reckon their profit from
            // it.
            fleet!.Goods.Add(new() { Id = _server.State.NextId(), Kind = kind, Count = count, Price = paid, City = city,
                At = LocalServer.Now });
            // Booked before Buy, while the market still stands at the price that was checked.
            Towns.Book(city, count, Markets.Price(city, kind));
            Markets.Buy(city, kind, count);
        }
        Learn(city);
        Count(eEVENTCONDITION_TYPE.TRADE, city, 1);
        Send(b => b.GS_TRADE_ITEM_BUY_ACK(Me.Silver, city, Goods(b, city), TotalTradingCount: wanted.Sum(x => x.Count),
            TotalTradingPrice: (int)cost));
    }

    void GS_WAREHOUSE_ITEM_GET_REQ(Fb.GS_WAREHOUSE_ITEM_GET_REQ request) => Send(b => b.GS_WAREHOUSE_ITEM_GET_ACK(
        Me.Warehouse.Select(parcel => b.WAREHOUSE_ITEM(parcel.Id, parcel.Kind, parcel.Count, parcel.At, parcel.Price, parcel.City))));

    // ---- prices that the player knows

    /// <summary>The player has seen the prices of a city and keeps them.</summary>
    void Learn(int city)
    {
        // A newer quote replaces the old one for that city; a city without a market row leaves the
        // quotes untouched.
        if (Markets.Row(city) != null) Me.Quotes[city] = Markets.Quote(city, LocalServer.Now);
    }

    static IEnumerable<Offset<Fb.QUOTES_TRADECITY>> Quoted(FlatBufferBuilder b, IEnumerable<KeyValuePair<int, Quote>> quotes) =>
        quotes.Select(city => b.QUOTES_TRADECITY(city.Key, city.Value.At));
    /// <summary>
    /// One entry for each good of each city, to go with the one per city from Quoted. A good with
    /// no known stock is sent as 0 left.
    /// </summary>
    static IEnumerable<Offset<Fb.QUOTES_TRADEITEM>> Prices(FlatBufferBuilder b, IEnumerable<KeyValuePair<int, Quote>> quotes) =>
        quotes.SelectMany(city => city.Value.Prices.Select(good =>
            b.QUOTES_TRADEITEM(city.Key, good.Key, city.Value.Left.GetValueOrDefault(good.Key), good.Value)));

    void GS_QUOTES_TRADE_GET_REQ(Fb.GS_QUOTES_TRADE_GET_REQ request)
    {
        var asked = request.Dummy;   // 0 opens the list of prices
        Send(b => b.GS_QUOTES_TRADE_GET_ACK(Quoted(b, Me.Quotes), Prices(b, Me.Quotes), asked));
    }

    /// <summary>A newsletter tells today's prices of all cities.</summary>
    void ReadNews(NrItemDataInfo item)
    {
        Spend(item.itemKind, 1);
        // Cities without a place at sea or without goods are passed over. The answer names the
        // cities just refreshed, but carries all quotes the player holds, older ones included.
        int[] cities = [.. TableTradeCityInfo.Instance.Keys.Cast<int>().Where(city => CityAt(city) != null && Markets.Row(city)!.dictValues.Count > 0)];
        foreach (var city in cities) Learn(city);
        Send(b => b.GS_QUOTES_TRADE_SET_ACK(cities, Quoted(b, Me.Quotes), Prices(b, Me.Quotes), 1, item.itemKind));
        Used(item.itemKind, 1, []);
    }
}
