namespace GaleHarbour.Server;

/// <summary>The neighbours trade, too: they buy where a good is made and sell it where it is wanted, and talk about it.</summary>
sealed class Merchants(LocalServer server)
{
    /// <summary>Seconds between two deals.</summary>
    const int Soon = 40, Late = 120;

    bool _begun;

    internal void Begin()
    {
        if (_begun) return;
        _begun = true;
        server.After(Soon, Live);
    }

    void Live()
    {
        server.After(server.Chance.Next(Soon, Late), Live);
        var (traders, cities) = (Person.AllNeighbours, server.Cities.All);
        if (cities.Count < 2) return;
        var (who, from) = (traders[server.Chance.Next(traders.Count)], cities[server.Chance.Next(cities.Count)].Kind);
        int[] made = [.. Markets.Row(from)!.dictValues.Keys.Where(good => Markets.Sells(from, good))];
        if (made.Length == 0) return;
        var good = made[server.Chance.Next(made.Length)];
        City[] wanting = [.. cities.Where(city => Markets.Row(city.Kind)?.Get(good) != null && !Markets.Sells(city.Kind, good))];
        if (wanting.Length == 0) return;
        Deal(who, from, wanting[server.Chance.Next(wanting.Length)].Kind, good);
    }

    /// <summary>A part of what there is, so that players always find some.</summary>
    void Deal(Person who, int from, int to, int good)
    {
        var markets = server.Markets;
        var count = (int)Math.Min(markets.Left(from, good), markets.Left(to, good)) / server.Chance.Next(3, 7);
        if (count < 1) return;
        server.Cities.Book(from, count, markets.Price(from, good));
        markets.Buy(from, good, count);
        var got = markets.Pays(to, good);
        server.Cities.Book(to, count, got);
        markets.Bring(to, good, count);
        server.Gossip.Sold(who, count, good, got, to);
    }
}
