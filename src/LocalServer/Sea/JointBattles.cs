using System.Numerics;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

/// <summary>
/// Allies who sail against the same port, building or city, each with a fleet of his own: whoever is there first waits for those who
/// come soon, and they fight side by side.
/// </summary>
public sealed class JointBattles(LocalServer server)
{
    const byte Sails = (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE, Fights = (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON;
    /// <summary>So long a fleet waits for others, and so much longer whenever its lord asks it to; but not for ever.</summary>
    const int Patience = 120, MostPatience = 600;
    /// <summary>Neighbours who come along when they are asked to, and how many of them now and then do so by themselves.</summary>
    const int Asked = 2, OneIn = 3, First = 3, Next = 4;

    static readonly string[] _promises =
        ["I know that harbour. Wait for me.", "On my way. Do not start without me.", "You take the left, I take whoever is left.",
            "I was bored anyway. Casting off.", "Leave one for me.", "Go in slowly. I am putting my boots on.",
            "I shall be the one with the flag upside down."];

    static bool IsAttack(Fleet fleet) => fleet is { Story: 0, Move: Sails or Fights, Command: eFIELD_COMMAND_TYPE.BATTLE_USER
        or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT or eFIELD_COMMAND_TYPE.TRADE_CITY };

    static bool IsAt(Fleet fleet, int x, int y) => (fleet.ToX, fleet.ToY) == (x, y);

    /// <summary>Everybody who is there to attack a place or on his way, in the order in which they have set out.</summary>
    internal Captain[] Against(int x, int y) =>
        [.. Captain.Of(server, fleet => IsAttack(fleet) && IsAt(fleet, x, y)).OrderBy(captain => captain.Fleet.Id)];

    /// <summary>How long a fleet that has just arrived waits before it fights.</summary>
    internal long Wait(long lord, Fleet fleet)
    {
        var allies = Against(fleet.ToX, fleet.ToY)
            .Where(other => other.Fleet != fleet && server.Alliances.AreAllies(lord, other.Id)).ToArray();
        if (Array.Find(allies, ally => !ally.Fleet.GoesOut && ally.March?.With is null or 0) is { } first)
            return first.Fleet.End - fleet.End;
        return Voyage.FightSeconds + allies.Where(ally => ally.Fleet.GoesOut && ally.Fleet.End <= fleet.End + Patience)
            .Select(ally => ally.Fleet.End - fleet.End).DefaultIfEmpty().Max();
    }

    /// <summary>It lies before its target, but has not begun to fight: it can still be called home.</summary>
    internal static bool IsWaiting(Fleet fleet) =>
        IsAttack(fleet) && fleet.Move == Fights && fleet.End - LocalServer.Now > Voyage.FightSeconds;

    /// <summary>
    /// Who fights along when the first does; strangers who are there for reasons of their own only if it is their moment, too.
    /// </summary>
    internal Captain[] Side(Captain first) =>
    [
        first, .. Against(first.Fleet.ToX, first.Fleet.ToY).Where(other => other.Fleet != first.Fleet && other.Fleet.Move == Fights
            && other.Fleet.Command == first.Fleet.Command && (server.Alliances.AreAllies(first.Id, other.Id)
                || first.Fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_USER && other.Fleet.End <= first.Fleet.End + Voyage.FightSeconds)),
    ];

    /// <summary>Neighbours have fought; they have no reason to stay.</summary>
    internal void SendHome(Captain[] side, March? but = null)
    {
        foreach (var one in side)
            if (one.March != null && one.March != but) server.Marches.TurnBack(one.March);
    }

    /// <summary>A fleet lies there and its lord wants more to come.</summary>
    internal void WaitLonger(Player lord, Fleet fleet)
    {
        var now = LocalServer.Now;
        var end = Math.Min(now + Patience, fleet.Start + MostPatience);
        if (fleet.Move != Fights || end <= fleet.End) return;
        foreach (var one in Side(new(lord.Uid, fleet, server.SessionOf(lord), null)))
        {
            (one.Fleet.End, one.Fleet.Whole) = (end, end - one.Fleet.Start);
            one.Tell(server);
        }
    }

    // ---- neighbours who come along

    /// <summary>Allies who live near enough follow a player's fleet: whenever he asks, and now and then where he can use them.</summary>
    internal void Follow(Alliance alliance, Player lord, Fleet fleet, int strength, bool isAsked)
    {
        if (!isAsked && server.Chance.Next(OneIn) > 0 || !IsAttack(fleet)) return;
        var (to, late) = ((fleet.ToX, fleet.ToY), fleet.End + (isAsked ? Patience : Patience / 4));
        var near = alliance.Members.Keys.Select(Neighbours.HomeOf).OfType<SeaThing>()
            .Where(home => server.Marches.AreHome(home)
                && LocalServer.Now + First + Marches.Seconds(Neighbours.AtSea(home, Math.Max(home.Level, strength)), to) <= late)
            .OrderBy(home => Vector2.Distance(new(home.X, home.Y), new(to.ToX, to.ToY))).Take(isAsked ? Asked : 1);
        foreach (var (i, home) in near.ToArray().Index())
            server.SessionOf(lord).At<PromiseDesk>()
                .Give(Promise.Deed.SailAlong, First + Next * i, home.Id, fleet.Id, Math.Max(home.Level, strength));
    }

    internal void SailAlong(Player lord, Fleet fleet, SeaThing home, int strength)
    {
        if (!IsAttack(fleet) || !server.Marches.AreHome(home)) return;
        server.Marches.Send(home, strength, (fleet.ToX, fleet.ToY),
            server.State.Players.Find(player => player.LiesAt(fleet.ToX, fleet.ToY))?.Uid ?? 0,
            fleet.Command, eFIELD_MOVE_GOTO.GOTO_BATTLE, with: lord.Uid);
        if (server.Alliances.Of(lord.Uid) is { } alliance && server.Chat.Find(home.Id) is { } ally)
            server.Chat.SayToAllies(alliance, ally, server.Gossip.Pick(_promises));
    }

    /// <summary>Seconds until the lord whom a neighbour follows will fight there; 0 when he has thought better of it.</summary>
    internal long Left(March march)
    {
        var fleet = Array.Find(Against(march.Fleet.ToX, march.Fleet.ToY), captain => captain.Id == march.With)?.Fleet;
        return fleet == null ? 0 : Math.Max(1, fleet.End - LocalServer.Now) + (fleet.GoesOut ? Voyage.FightSeconds : 0);
    }
}
