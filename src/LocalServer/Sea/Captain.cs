namespace GaleHarbour.Server;

/// <summary>Whoever takes part in something at sea: a player or a neighbour, with his fleet.</summary>
/// <param name="Session">Of a player; none for a neighbour.</param>
sealed record Captain(long Id, Fleet Fleet, Session? Session, March? March)
{
    public ReportLord? Lord { get => field ??= Session?.At<RalliesDesk>().Aboard(Fleet) ?? Neighbours.AtSea(March!); init; }
    public Sight Seen => Session != null ? Sight.Of(Session.Player!, Fleet) : Sight.Of(Lord!, Fleet);
    /// <summary>Room for what is carried off.</summary>
    public long Room => Fleet.LeavesAll ? 0 : Fleet.Hold;

    /// <summary>Goes home, from wherever the fleet is.</summary>
    public void TurnBack(LocalServer server)
    {
        if (Session != null) Session.At<FleetsDesk>().TurnBack(Fleet);
        else server.Marches.TurnBack(March!);
    }

    /// <summary>Whoever is concerned hears how the fleet sails now.</summary>
    public void Tell(LocalServer server)
    {
        if (Session != null) Session.At<FleetsDesk>().Tell(Fleet);
        else server.Marches.Tell(March!);
    }

    /// <summary>All captains with a fleet of which that is so, players first.</summary>
    public static Captain[] Of(LocalServer server, Func<Fleet, bool> which) =>
    [
        .. from player in server.State.Players
           from fleet in player.Fleets
           where which(fleet)
           select new Captain(player.Uid, fleet, server.SessionOf(player), null),
        .. from march in server.Marches.All where which(march.Fleet) select new Captain(march.Lord, march.Fleet, null, march),
    ];
}
