using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>The neighbours' fleets at sea: where they are bound for, what they do there, and who hears of it.</summary>
public sealed class Marches(LocalServer server)
{
    const byte Fighting = (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON, Homeward = (byte)eFIELD_MOVE_RETURN.RETURN_COMMON,
        Staying = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_FLEET_SUPPORT, Waiting = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT;
    const int FightSeconds = 6;
    /// <summary>So long helpers stay at a port.</summary>
    const int Stay = 900;

    public List<March> All => server.State.Marches;

    public IEnumerable<March> HelpersOf(Player player) => All.Where(march => march.Player == player.Uid && march.Fleet.Move == Staying);
    public March? AttackOn(Player player) => All.Find(march => march.Player == player.Uid && IsAttack(march) && !march.Fleet.GoesHome);
    public static bool IsAttack(March march) => march.Fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_USER;

    /// <summary>A neighbour sets out for a player's port.</summary>
    /// <param name="least">The journey takes so many seconds at least.</param>
    /// <param name="rally">It gathers there with others.</param>
    public March Send(SeaThing home, int strength, Player to, eFIELD_COMMAND_TYPE command, eFIELD_MOVE_GOTO move, long least = 0,
        long rally = 0)
    {
        var lord = Neighbours.AtSea(home, strength);
        var fleet = new Fleet
        {
            Id = server.State.NextId(), Ships = [.. lord.Ships.Select(ship => ship.Uid)], Command = command,
            FromX = home.X, FromY = home.Y, ToX = to.IsleX, ToY = to.IsleY, Hold = Neighbours.Hold(lord), End = LocalServer.Now,
            Way = SeaRoute.Find(server.Sea.Map, new(home.X, home.Y, home.Size), new(to.IsleX, to.IsleY, Sea.IsleSize)),
            Journey = Math.Max(least, Seconds(lord, to)),
        };
        fleet.Value[0] = rally;
        var march = new March { Lord = home.Id, Player = to.Uid, Strength = strength, Fleet = fleet };
        All.Add(march);
        Begin(march, (byte)move, fleet.Journey);
        return march;
    }

    /// <summary>How long a neighbour needs to a player's port.</summary>
    public static long Seconds(ReportLord lord, Player to) => Voyage.Seconds(Vector2.Distance(new(lord.X, lord.Y), new(to.IsleX, to.IsleY)),
        lord.Ships.Select(ship => (double)ship[eSTAT_SHIP.STAT_SHIP_SAIL_SPEED]));

    /// <summary>The next leg begins where the last one has ended.</summary>
    internal void Begin(March march, byte move, long seconds)
    {
        march.Fleet.Begin(move, seconds);
        Tell(march);
    }

    internal void SailHome(March march) => Begin(march, Homeward, march.Fleet.Journey);

    /// <summary>Turns round where it is, and needs as long for the way back.</summary>
    internal void TurnBack(March march)
    {
        var fleet = march.Fleet;
        if (fleet.GoesHome) return;
        if (fleet.GoesOut)
        {
            var share = fleet.Share(LocalServer.Now);
            (fleet.Way, fleet.Journey) = (SeaRoute.Until(fleet.Way, share), (long)Math.Ceiling(fleet.Journey * share));
        }
        fleet.End = LocalServer.Now;
        SailHome(march);
    }

    void Tell(March march)
    {
        foreach (var session in server.Sessions)
        {
            if (session.Sees(march.Fleet) && Sight.Of(march) is { } seen) session.SendFleet(seen);
            if (session.Player?.Uid == march.Player) session.Watch(march);
        }
    }

    /// <summary>Ends the legs that are over.</summary>
    internal void Update()
    {
        foreach (var march in All.ToArray())
            while (march.Fleet.End <= LocalServer.Now && !server.Rallies.Leads(march.Fleet) && All.Contains(march))
                if (server.State.Players.Find(player => player.Uid == march.Player) is { } player) End(march, player);
                else All.Remove(march);
    }

    void End(March march, Player player)
    {
        var (fleet, found) = (march.Fleet, (march.Fleet.ToX, march.Fleet.ToY) == (player.IsleX, player.IsleY));
        if (fleet.GoesHome)
        {
            All.Remove(march);
            foreach (var session in server.Sessions)
                if (session.Sees(fleet)) session.ForgetFleet(fleet);
        }
        else if (fleet.GoesOut && found && IsAttack(march) && !Session.HasTruce(player)) Begin(march, Fighting, FightSeconds);
        else if (fleet.GoesOut && found && fleet.Command == eFIELD_COMMAND_TYPE.RALLY)
            if (fleet.Value[0] == 0) Begin(march, Staying, Stay);
            else Begin(march, Waiting, 1);   // the rally goes on with it
        else
        {
            if (fleet.Move == Fighting) server.SessionOf(player).Defend(march);
            SailHome(march);
        }
    }
}
