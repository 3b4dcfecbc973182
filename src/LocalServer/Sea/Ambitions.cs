namespace GaleHarbour.Server;

/// <summary>
/// The neighbours play on while the days pass, each in his own way: he raises his castle until he is as strong beside the strongest player
/// as he wants to be. His fleets, his places in rankings and what he gains in races all follow from that one level.
/// </summary>
sealed class Ambitions
{
    const int HighestCastle = 40;
    /// <summary>
    /// What the first and the last in his own eyes want to be, as a part of the strongest player's level. Lords who come later find
    /// their equals among the last.
    /// </summary>
    const double Proud = 1, Modest = 0.25;

    readonly LocalServer _server;

    public Ambitions(LocalServer server)
    {
        _server = server;
        if (!server.IsAbroad) SeaLife.Grow(LevelOf);
    }

    State State => _server.State;
    int LevelOf(SeaThing home) => State.Castles.GetValueOrDefault(home.Kind, home.Level);

    /// <summary>
    /// Each has his own hour, once a day, and gains one level at most: so one who leaps ahead is caught up with slowly.
    /// In a harbour from the days when neighbours stood still they do it all at once.
    /// </summary>
    internal void Update()
    {
        var (last, now) = (State.NeighboursTurn, LocalServer.Now / (OneDay / Neighbours.Count));
        if (last == now) return;
        State.NeighboursTurn = now;
        var strongest = Person.LevelOf(State.Lords.Select(lord => StrengthDesk.Powers.Of(lord).All).DefaultIfEmpty().Max());
        var grown = new HashSet<int>();
        for (var turn = Math.Max(last, now - Neighbours.Count) + 1; turn <= now; turn++)
        {
            var who = (int)(turn % Neighbours.Count);
            var (level, aim) = (Person.AllNeighbours[who].Level, (int)Math.Min(HighestCastle, Math.Round(strongest * PrideOf(who))));
            if (level < aim && grown.Add(who)) State.Castles[who] = last == 0 ? aim : level + 1;
        }
        if (grown.Count == 0) return;
        SeaLife.Grow(LevelOf);
        foreach (var home in SeaLife.All.Where(thing => thing.IsHarbour && grown.Contains(thing.Kind)))
        {
            _server.Sea.Grow(home);
            _server.ShowIsle(home.Id);
        }
    }

    /// <summary>Evenly spread, and no matter where somebody lives.</summary>
    static double PrideOf(int who)
    {
        const int Apart = 43;
        return Modest + (Proud - Modest) * (who * Apart % Neighbours.Count) / (Neighbours.Count - 1);
    }
}
