namespace GaleHarbour.Server;

// Neighbours trade, too, and tell their allies what they have seen.
public sealed partial class Alliances
{
    const int ToldAgainAfter = 3 * 3600;

    /// <summary>Of each city somebody has heard something, but not always lately.</summary>
    internal void TellPrices(Alliance alliance)
    {
        Person[] traders = [.. Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        if (traders.Length == 0) return;
        foreach (var city in server.Cities.All)
        {
            if (alliance.Quotes.GetValueOrDefault(city.Kind) is { } known && LocalServer.Now - known.Quote.At < ToldAgainAfter
                || Markets.Row(city.Kind) == null) continue;
            alliance.Quotes[city.Kind] = new()
            {
                Who = traders[server.Chance.Next(traders.Length)].Name,
                Quote = server.Markets.Quote(city.Kind, LocalServer.Now - server.Chance.Next(ToldAgainAfter / 2)),
            };
        }
    }
}
