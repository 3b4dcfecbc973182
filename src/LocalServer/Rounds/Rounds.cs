namespace GaleHarbour.Server;

/// <summary>
/// The turn of the clock: all that comes round again ends and begins here. It is the first thing that happens in a second, so nobody
/// ever meets a day or a season that is over.
/// </summary>
sealed class Rounds
{
    readonly IRound[] _all;
    long _at;

    public Rounds(LocalServer server)
    {
        Festivities = new(server);
        Orders = new(server);
        Arena = new(server);
        Cave = new(server);
        // A harbour that is a guest elsewhere has its days there; all else goes on at home.
        _all = server.IsAbroad ? [new Days(server)] : [Festivities, Orders, Arena, Cave, server.Wars, server.Contest, new Days(server)];
    }

    public Festivities Festivities { get; }
    public OrderRounds Orders { get; }
    public ArenaSeasons Arena { get; }
    public CaveSeasons Cave { get; }

    internal void Update()
    {
        if (LocalServer.Now != _at) Turn();
    }

    /// <summary>Also for somebody who has just come: his first day begins.</summary>
    internal void Turn()
    {
        _at = LocalServer.Now;
        foreach (var round in _all) LocalServer.Guard(round.Turn);
    }
}
