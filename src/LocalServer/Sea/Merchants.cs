using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>
/// The neighbours trade, too: they sail to where a good is made, then to where it is wanted, and talk about what they got.
/// </summary>
sealed class Merchants(LocalServer server)
{
    /// <summary>Seconds until another one sets out, and how many are under way at most.</summary>
    const int Soon = 20, Late = 60, Most = 8;
    /// <summary>Each trades with the cities nearest to his harbour, in one of so many ships; the others guard it.</summary>
    const int Near = 5, OneOf = 3;

    const byte Buys = (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_AI_BUY, Sells = (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_AI_SELL,
        Homeward = (byte)eFIELD_MOVE_RETURN.RETURN_AI_TARADE_CITY;

    /// <summary>A neighbour with a good that he buys in one city for another.</summary>
    sealed class Run(Person who, SeaThing home, int good, int to)
    {
        public readonly Person Who = who;
        public readonly SeaThing Home = home;
        public readonly ReportLord Lord = TradersOf(home);
        public readonly int Good = good, To = to;
        public int Count;
        public Fleet Fleet = new();
    }

    readonly List<Run> _runs = [];
    bool _begun;

    internal IEnumerable<Sight> AtSea => _runs.Select(run => Sight.Of(run.Lord, run.Fleet));

    /// <summary>The last of his ships: small errands take the first ones.</summary>
    static ReportLord TradersOf(SeaThing home) => Neighbours.AtSea(home, home.Level) is var lord
        ? lord with { Ships = lord.Ships[^((lord.Ships.Length + 1) / OneOf)..] } : lord;

    internal IEnumerable<long> ShipsOf(long lord) =>
        _runs.Where(run => run.Who.Id == lord).SelectMany(run => run.Lord.Ships).Select(ship => ship.Uid);

    internal IEnumerable<long> Dues => _runs.Select(run => run.Fleet.End);

    internal void Begin()
    {
        if (_begun) return;
        _begun = true;
        for (var i = 0; i < Most / 2; i++) SetOut();
        server.After(Soon, Live);
    }

    void Live()
    {
        server.After(server.Chance.Next(Soon, Late), Live);
        if (_runs.Count < Most && server.Watching.Any()) SetOut();
    }

    void SetOut()
    {
        var who = Person.AllNeighbours[server.Chance.Next(Person.AllNeighbours.Count)];
        if (Neighbours.HomeOf(who.Id) is not { } home || !server.Marches.AreHome(home) || ShipsOf(who.Id).Any()
            || TradersOf(home).Ships.Length == 0) return;
        int[] cities = [.. server.Cities.All.Select(city => city.Kind)
            .OrderBy(city => Vector2.Distance(Quay(city), new(home.X, home.Y))).Take(Near)];
        (int From, int To, int Good)[] deals =
        [
            .. from made in cities
               from good in Markets.Row(made)!.dictValues.Keys
               where Markets.Sells(made, good)
               from wanted in cities
               where Markets.Row(wanted)!.Get(good) != null && !Markets.Sells(wanted, good)
               select (made, wanted, good),
        ];
        if (deals.Length == 0) return;
        var (from, to, what) = deals[server.Chance.Next(deals.Length)];
        var run = new Run(who, home, what, to);
        _runs.Add(run);
        Sail(run, from, Buys);
    }

    Vector2 Quay(int city) => server.Sea.Map.GetTradePortPosition(city);

    void Sail(Run run, int city, byte move)
    {
        var (home, quay) = (run.Home, Quay(city));
        run.Fleet = new()
        {
            Id = server.State.NextId(), Command = eFIELD_COMMAND_TYPE.TRADE_CITY, FromX = home.X, FromY = home.Y, ToX = (int)quay.X,
            ToY = (int)quay.Y,
            End = LocalServer.Now, Way = SeaRoute.Find(server.Sea.Map, new(home.X, home.Y, home.Size), new((int)quay.X, (int)quay.Y, 1)),
            Journey = Voyage.Seconds(run.Lord, new(home.X, home.Y), quay),
        };
        run.Fleet.City = city;
        Go(run, move);
    }

    void Go(Run run, byte move)
    {
        run.Fleet.Begin(move, run.Fleet.Journey);
        var seen = Sight.Of(run.Lord, run.Fleet);
        foreach (var session in server.Sessions)
            if (session.At<SeaDesk>().Sees(run.Fleet)) session.At<FleetsDesk>().SendFleet(seen);
    }

    internal void Update()
    {
        foreach (var run in _runs.ToArray())
            if (run.Fleet.End <= LocalServer.Now) Arrive(run);
    }

    void Arrive(Run run)
    {
        var (fleet, city, markets) = (run.Fleet, run.Fleet.City, server.Markets);
        switch (fleet.Move)
        {
            case Buys:   // a part of what there is, so that players always find some
                run.Count = (int)Math.Min(markets.Left(city, run.Good), markets.Left(run.To, run.Good)) / server.Chance.Next(3, 7);
                server.Cities.Book(city, run.Count, markets.Price(city, run.Good));
                markets.Buy(city, run.Good, run.Count);
                fleet.Crates = run.Count;   // one sees that the hold is full
                Go(run, Homeward);
                break;
            case Sells:
                var got = markets.Pays(city, run.Good);
                server.Cities.Book(city, run.Count, got);
                markets.Bring(city, run.Good, run.Count);
                if (run.Count > 1) server.Gossip.Sold(run.Who, run.Count, run.Good, got, city);
                run.Count = 0;
                Go(run, Homeward);
                break;
            default:
                foreach (var session in server.Sessions)
                    if (session.At<SeaDesk>().Sees(fleet)) session.At<FleetsDesk>().ForgetFleet(fleet);
                if (run.Count > 0) Sail(run, run.To, Sells);
                else _runs.Remove(run);
                break;
        }
    }
}
