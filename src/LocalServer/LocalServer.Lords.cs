namespace GaleHarbour.Server;

// All lords live alike, whether their players are there or not, and whoever looks at an isle sees how it stands.
public sealed partial class LocalServer
{
    /// <summary>The player's connection; for one who is away or still on his way into the port, a stand-in that hears nothing.</summary>
    internal Session SessionOf(Player player) => Here(player) ?? new(this, player);

    Session? Here(Player player) => _sessions.Find(session => session.Player == player && session.IsInPort);

    internal bool IsHere(Player player) => Here(player) != null;

    /// <summary>Ends what is over for them.</summary>
    void LiveOn()
    {
        foreach (var lord in State.Players.ToArray())
        {
            if (lord.LeftAt > 0 && lord.IsleX > 0 && !Accounts.MayComeBack(lord)) Guard(() => ClearAway(lord));
            else if (DuesOf(lord).Any(due => due <= Now)) Guard(SessionOf(lord).LiveOn);
        }
    }

    /// <summary>
    /// Tells whoever has a lord's isle in view how it stands now, player or neighbour. Call it wherever something has changed that shows
    /// there: truce, castle, name, face, alliance, what he has carried off.
    /// </summary>
    internal void ShowIsle(long lord)
    {
        if (State.Players.Find(player => player.Uid == lord) is { } player) ShowIsle(player);
        else if (Neighbours.HomeOf(lord) is { } home) TellSea(home.X, home.Y, session => session.At<SeaDesk>().SendThing(home));
    }

    /// <summary>Whether nobody may attack the port of a neighbour.</summary>
    internal bool HasTruce(SeaThing port) => Neighbours.HasTruce(port, Sea, Alliances.Of(port.Id));

    internal void ShowIsle(Player lord) => TellSea(lord.IsleX, lord.IsleY, session => session.At<SeaDesk>().SendIsle(lord));

    internal bool IsGone(Player lord) => lord.LeftAt > 0 || !State.Players.Contains(lord);

    /// <summary>Ends the connections of a lord, and tells who sits there.</summary>
    internal void SignOut(Player lord, Session? but = null)
    {
        foreach (var session in Everybody.Where(session => session != but && session.Player?.Uid == lord.Uid)) session.SignOut();
    }

    /// <summary>A lord is given up for good, and with him all that he has at sea.</summary>
    internal void GiveUp(Player lord)
    {
        SignOut(lord);
        ClearAway(lord);
        State.Players.Remove(lord);
    }

    void ClearAway(Player lord)
    {
        SessionOf(lord).At<IsleMovesDesk>().LeaveTheSea();
        var (x, y) = (lord.IsleX, lord.IsleY);
        if (x == 0) return;
        TellSea(x, y, session => session.At<SeaDesk>().SendIsleGone(x, y));
        (lord.IsleX, lord.IsleY) = (0, 0);
        Sea.Leave(x, y, Sea.IsleSize);
    }
}
