namespace GaleHarbour.Server;

/// <summary>What one sea hears of another: who rules it, since when it is settled, how far its lords have come.</summary>
public sealed record SeaNews(int Server, string Ruler, string Tag, string Lord, long Settled, short Flag, int Highest)
{
    static readonly (string Ruler, string Tag, int Year, int Month, short Flag, int Highest)[] _others =
    [
        ("The Patient Eels", "EEL", 2025, 3, 3, 28), ("Tide and Regret", "SIGH", 2025, 6, 7, 24),
        ("The Second Breakfast", "JAM", 2025, 8, 9, 30),
        ("Nobody's Fault", "NOPE", 2025, 11, 11, 19), ("The Brass Herrings", "HERR", 2026, 2, 5, 22),
    ];

    /// <summary>The seas from which lords come to the contest. The first of each sea leads its alliance.</summary>
    public static IEnumerable<SeaNews> Others =>
        _others.Select((sea, i) => new SeaNews(Foreigners.SeaOf(i), sea.Ruler, sea.Tag, Foreigners.NameOf(i),
            new DateTimeOffset(sea.Year, sea.Month, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds(), sea.Flag, sea.Highest));

    /// <summary>Whoever holds most cities rules it; of equals the stronger alliance.</summary>
    public static SeaNews Of(LocalServer home)
    {
        var (alliances, cities) = (home.Alliances, home.Cities);
        var ruler = alliances.All.MaxBy(alliance => (cities.All.Count(city => city.Holder == alliance.Id),
            alliances.Members(alliance).Sum(each => (long)each.Person.Power)));
        return new(home.Id, ruler?.Name ?? "", ruler?.Tag ?? "", ruler == null ? "" : alliances.LeaderOf(ruler)?.Name ?? "",
            alliances.All.Select(alliance => alliance.Founded).DefaultIfEmpty(LocalServer.Now).Min(), ruler?.NationalFlag ?? 1,
            Math.Max(Person.AllNeighbours.Max(lord => lord.Level), home.State.Lords.Select(me => me.Castle.Level).DefaultIfEmpty().Max()));
    }
}
