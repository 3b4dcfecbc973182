using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>The neighbours' fleets at sea: where they are bound for, what they do there, and who hears of it.</summary>
public sealed class Marches(LocalServer server)
{
    const byte AtHouse = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE_GUILD_OBJECT;
    const byte Fighting = (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON, Homeward = (byte)eFIELD_MOVE_RETURN.RETURN_COMMON,
        Gathering = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE, HomeLaden = (byte)eFIELD_MOVE_RETURN.RETURN_RESOURCE,
        Staying = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_FLEET_SUPPORT, Waiting = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT;
    /// <summary>So long helpers stay at a port.</summary>
    const int Stay = 900;

    static readonly string[] _cries =
        ["{foe} is sailing against me. Who will guard my harbour with me? {at}",
            "Sails on the horizon, and they are {foe}'s. Five minutes. Help! {at}",
            "{foe} is coming, and not for tea. Send ships to {at}!",
            "{foe} is on the way to my harbour. I have two chairs and one gun. {at}",
            "Would somebody stand beside me for five minutes? {foe} is coming to {at}.",
            "I can see {foe} from my window. Bring ships to {at}, I will bring the soup.",
            "They are at the buoy already. {foe}, to judge by the noise. {at}", "{foe} again. I had just painted the gate. {at}"];

    public List<March> All => server.State.Marches;

    readonly Dictionary<long, long> _sailed = [];

    /// <summary>When a neighbour last sent ships out, as far as anybody remembers.</summary>
    public long SailedAt(long lord) => _sailed.GetValueOrDefault(lord);

    public IEnumerable<March> HelpersOf(Player player) => All.Where(march => march.Player == player.Uid && march.Fleet.Move == Staying);
    public March? AttackOn(Player player) => All.Find(march => march.Player == player.Uid && IsAttack(march) && !march.Fleet.GoesHome);
    public static bool IsAttack(March march) => march.Fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_USER;
    /// <summary>Against what an alliance has built at sea.</summary>
    public static bool IsRaid(March march) => march.Fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT;

    /// <summary>A neighbour sets out for a port.</summary>
    /// <param name="player">Whose matter it is, if any player's.</param>
    /// <param name="least">The journey takes so many seconds at least.</param>
    /// <param name="about">The rally that gathers there, or the alliance whose building it is.</param>
    /// <param name="with">The lord whom he follows there.</param>
    public March Send(SeaThing home, int strength, (int X, int Y) to, long player, eFIELD_COMMAND_TYPE command, eFIELD_MOVE_GOTO move,
        long least = 0, long about = 0, long with = 0)
    {
        var march = Muster(home, strength, to, player, command);
        march.With = with;
        var fleet = march.Fleet;
        if (command == eFIELD_COMMAND_TYPE.RALLY) fleet.Rally = about;
        else fleet.Alliance = about;
        fleet.Journey = Math.Max(least, fleet.Journey);
        Begin(march, (byte)move, fleet.Journey);
        server.Murmurs.Say(home, IsGatherer(march) ? Murmurs.About.Fishing : Murmurs.About.War);
        return march;
    }

    public March Send(SeaThing home, int strength, Player to, eFIELD_COMMAND_TYPE command, eFIELD_MOVE_GOTO move, long least = 0) =>
        Send(home, strength, (to.IsleX, to.IsleY), to.Uid, command, move, least);

    /// <summary>A neighbour waits in his own port for those who sail with him.</summary>
    public void Lead(SeaThing home, int strength, Rally rally)
    {
        var march = Muster(home, strength, (rally.Fleet.ToX, rally.Fleet.ToY), 0, eFIELD_COMMAND_TYPE.RALLY);
        (march.Fleet.Rally, march.Fleet.Journey) = (rally.Id, 0);
        Begin(march, Waiting, rally.Gathering);
    }

    /// <summary>Now and then somebody sails against a neighbour near a player of his alliance, who may guard the port with him.</summary>
    internal void Trouble(Alliance alliance)
    {
        const int OneIn = 4, Warning = 300, Daring = 2, Near = 8;
        if (server.Watching.FirstOrDefault(player => alliance.Members.ContainsKey(player.Uid)) is not { } guest
            || All.Exists(march => march.Player == 0 && IsAttack(march)) || server.Chance.Next(OneIn) > 0) return;
        if (AllyNear(alliance, guest, Warning, home => !server.HasTruce(home)) is not { } victim
            || server.Chat.Find(victim.Id) is not { } ally) return;
        SeaThing[] foes = [.. SeaLife.All.Where(thing => thing.IsHarbour && !alliance.Members.ContainsKey(thing.Id)
            && !server.HasTruce(thing) && AreHome(thing))
            .OrderBy(home => Far(home, victim.X, victim.Y)).Take(Near)];
        if (foes.Length == 0) return;
        var foe = foes[server.Chance.Next(foes.Length)];
        // Some bring a friend; two of them are not stronger than one who dares it alone
        var friend = Array.Find(foes, other => other != foe && server.Alliances.Of(foe.Id)?.Members.ContainsKey(other.Id) == true);
        void SetOut(SeaThing home, long with) => Send(home, victim.Level + (friend == null ? Daring : -Daring), (victim.X, victim.Y), 0,
            eFIELD_COMMAND_TYPE.BATTLE_USER, eFIELD_MOVE_GOTO.GOTO_BATTLE, Warning, with: with);
        SetOut(foe, with: 0);
        if (friend != null) SetOut(friend, with: foe.Id);
        server.Chat.SayToAllies(alliance, ally, server.Gossip.Pick(_cries)
            .Replace("{foe}", server.Chat.Find(foe.Id)?.Name ?? "").Replace("{at}", $"{victim.X}:{victim.Y}"));
    }

    /// <summary>Any ally whom a player can reach in that time.</summary>
    internal SeaThing? AllyNear(Alliance alliance, Player guest, long seconds, Func<SeaThing, bool> which)
    {
        SeaThing[] near = [.. alliance.Members.Keys.Select(Neighbours.HomeOf).OfType<SeaThing>().Where(home => which(home)
            && Seconds(Neighbours.AtSea(home, home.Level), (guest.IsleX, guest.IsleY)) < seconds)];
        return near.Length == 0 ? null : near[server.Chance.Next(near.Length)];
    }

    /// <summary>
    /// Allies at home, in the order in which they are asked to sail with others: of those who can be there in time, first who has such
    /// ships himself; then the nearest.
    /// </summary>
    internal IEnumerable<SeaThing> Fittest(Alliance alliance, (int X, int Y) to, int strength, long seconds) =>
        alliance.Members.Keys.Select(Neighbours.HomeOf).OfType<SeaThing>().Where(AreHome)
            .OrderByDescending(home => Seconds(Neighbours.AtSea(home, Math.Max(home.Level, strength)), to) < seconds
                ? Math.Min(home.Level, strength) : int.MinValue)
            .ThenBy(home => Far(home, to.X, to.Y));

    static float Far(SeaThing home, int x, int y) => Vector2.Distance(new(home.X, home.Y), new(x, y));

    /// <summary>What a neighbour sails with: in a rally there is not room for all.</summary>
    internal static ReportLord Crew(SeaThing home, int strength, eFIELD_COMMAND_TYPE command) => Neighbours.AtSea(home, strength) is var lord
        && command == eFIELD_COMMAND_TYPE.RALLY ? lord with { Ships = [.. lord.Ships.Take(Rallies.Each)] } : lord;

    /// <summary>Whether a neighbour can send his ships out, but for those that trade.</summary>
    internal bool AreHome(SeaThing neighbour) => !All.Exists(march => march.Lord == neighbour.Id) && WrecksOf(neighbour.Id) == null;

    /// <summary>So long a neighbour needs to raise what has sunk: whoever has beaten his fleet finds him without it.</summary>
    internal const int Raising = 1800;

    Wrecks? WrecksOf(long neighbour) =>
        server.State.Wrecks.GetValueOrDefault(neighbour) is { } wrecks && wrecks.RaisedAt > LocalServer.Now ? wrecks : null;

    /// <param name="fleet">With which he has fought, where it was not for his port: what has sunk does not sail home.</param>
    internal void Sink(ReportLord neighbour, FoughtBattle battle, Fleet? fleet = null)
    {
        var wrecks = WrecksOf(neighbour.Uid) ?? new();
        wrecks.Ships.UnionWith(neighbour.Ships.Where(ship => battle.Sound(ship) <= 0).Select(ship => ship.Uid));
        if (wrecks.Ships.Count == 0) return;
        wrecks.RaisedAt = LocalServer.Now + Raising;
        server.State.Wrecks[neighbour.Uid] = wrecks;
        fleet?.Ships.RemoveAll(wrecks.Ships.Contains);
    }

    /// <summary>A neighbour's port as it is now: what he has at sea does not defend it, not even what has sunk there.</summary>
    internal Port PortOf(SeaThing neighbour)
    {
        var port = Neighbours.PortOf(neighbour);
        long[] away = [.. All.Where(march => march.Lord == neighbour.Id)
            .SelectMany(march => Crew(neighbour, march.Strength, march.Fleet.Command).Ships).Select(ship => ship.Uid)
            .Concat(server.Merchants.ShipsOf(neighbour.Id)).Concat(WrecksOf(neighbour.Id)?.Ships ?? [])];
        return away.Length == 0 ? port
            : port with { Lord = port.Lord with { Ships = [.. port.Lord.Ships.Where(ship => !away.Contains(ship.Uid))] } };
    }

    March Muster(SeaThing home, int strength, (int X, int Y) to, long player, eFIELD_COMMAND_TYPE command)
    {
        long[] trading = [.. server.Merchants.ShipsOf(home.Id)];
        var lord = Crew(home, strength, command);
        lord = lord with { Ships = [.. lord.Ships.Where(ship => !trading.Contains(ship.Uid))] };
        var march = new March
        {
            Lord = home.Id, Player = player, Strength = strength,
            Fleet = new()
            {
                Id = server.State.NextId(), Ships = [.. lord.Ships.Select(ship => ship.Uid)], Command = command, End = LocalServer.Now,
                FromX = home.X, FromY = home.Y, ToX = to.X, ToY = to.Y, Hold = Neighbours.Hold(lord), Journey = Seconds(lord, to),
                Way = SeaRoute.Find(server.Sea.Map, new(home.X, home.Y, home.Size),
                    new(to.X, to.Y, server.Sea.At(to.X, to.Y) is { IsBoss: true } boss ? boss.Size : Sea.IsleSize)),
            },
        };
        All.Add(march);
        _sailed[home.Id] = LocalServer.Now;
        return march;
    }

    /// <summary>How long a neighbour needs from home to somewhere.</summary>
    public static long Seconds(ReportLord lord, (int X, int Y) to) => Voyage.Seconds(lord, new(lord.X, lord.Y), new(to.X, to.Y));

    /// <summary>The next leg begins where the last one has ended.</summary>
    internal void Begin(March march, byte move, long seconds)
    {
        march.Fleet.Begin(move, seconds);
        Tell(march);
    }

    internal void SailHome(March march) => Begin(march, Homeward, march.Fleet.Journey);

    internal void TurnBack(March march)
    {
        if (march.Fleet.TurnRound()) SailHome(march);
    }

    internal void Tell(March march)
    {
        foreach (var session in server.Sessions)
        {
            if (session.At<SeaDesk>().Sees(march.Fleet) && Sight.Of(march) is { } seen) session.At<FleetsDesk>().SendFleet(seen);
            if (session.Player?.Uid == march.Player) session.At<WatchDesk>().Watch(march);
            if (IsAttack(march) || IsRaid(march)) session.At<AllianceNewsDesk>().TellNews(march);
        }
    }

    bool _begun;

    /// <summary>Ends the legs that are over.</summary>
    internal void Update()
    {
        if (!_begun && server.Watching.Any())
        {
            _begun = true;
            SendGatherer();
        }
        foreach (var robbers in All.Where(march => march.Fleet is { Drives: true, GoesOut: true } && PreyOf(march).Length == 0).ToArray())
        {
            robbers.Fleet.Drives = false;
            TurnBack(robbers);
        }
        foreach (var march in All.ToArray())
            if (march.Fleet.End <= LocalServer.Now && !server.Rallies.Leads(march.Fleet) && All.Contains(march))
                End(march, server.State.Players.Find(player => player.Uid == march.Player));
    }

    // ---- gathering

    /// <summary>Now and then a neighbour gathers where players see him, not where beginners look for their first fish.</summary>
    void SendGatherer()
    {
        const int Soon = 40, Late = 120, Most = 4, OneIn = 8;
        var luck = new Random((int)LocalServer.Now);   // of his own: the rest of the sea goes its way whether he sails or not
        server.After(luck.Next(Soon, Late), SendGatherer);
        if (luck.Next(OneIn) == 0) SendRobbers();
        if (All.Count(IsGatherer) >= Most || Tempting() is not { Length: > 0 } spots) return;
        var spot = spots[luck.Next(spots.Length)];
        if (Nearest(spot) is { } home)
            Send(home, home.Level, (spot.X, spot.Y), 0, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, eFIELD_MOVE_GOTO.GOTO_RESOURCE);
    }

    /// <summary>
    /// Pirates come for what a player gathers at a rich place, unless a truce flag flies there: about once a day, with a warning, and never
    /// stronger than what the fleets there would beat without losing a ship.
    /// </summary>
    public void SendRobbers()
    {
        const int Weaker = 3, Warning = 240, ShortPeace = 50_000, LongPeace = 90_000;
        if (All.Exists(march => march.Fleet.Drives)) return;
        var (player, spot) = (from lord in server.Watching
                              where lord.Castle.Level > BuildingsDesk.NewcomersCastle && lord.Watchtower > 0
                                  && lord.GathersInPeaceUntil <= LocalServer.Now
                              from fleet in lord.Fleets
                              where fleet.IsGathering && fleet.End > LocalServer.Now + Warning
                              let place = server.Sea.At(fleet.ToX, fleet.ToY)
                              where place is { What: Occupancy.Resource } && !server.IsInPeace(place)
                                  && TableFieldResourceInfo.Instance.Get(place.Kind)?.sacking == 1
                              select (lord, place)).FirstOrDefault();
        if (player == null || Nearest(spot, Neighbours.IsPirate) is not { } home) return;
        var strength = Beatable(home, Math.Min(home.Level, player.Castle.Level - Weaker), server.Gatherers(spot));
        if (strength < 1) return;
        player.GathersInPeaceUntil = LocalServer.Now + server.Chance.Next(ShortPeace, LongPeace);
        var march = Send(home, strength, (spot.X, spot.Y), player.Uid, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT,
            eFIELD_MOVE_GOTO.GOTO_RESOURCE, Warning);
        march.Fleet.Drives = true;
        Tell(march);
    }

    /// <summary>Whom robbers find there; nobody when the player has called his fleet home, or raised a truce flag.</summary>
    Captain[] PreyOf(March robbers)
    {
        if (server.Sea.At(robbers.Fleet.ToX, robbers.Fleet.ToY) is not { What: Occupancy.Resource } place || server.IsInPeace(place))
            return [];
        var holders = server.Gatherers(place);
        return Array.Exists(holders, holder => holder.Id == robbers.Player) ? holders : [];
    }

    /// <summary>The strongest of them whom those fleets would beat with all their ships afloat; 0 when there are none.</summary>
    int Beatable(SeaThing home, int most, Captain[] holders)
    {
        ReportLord[] there = [.. holders.Select(holder => holder.Lord!)];
        bool HoldOut(int strength) => BattleForecast.Tries(Neighbours.AtSea(home, strength), there)
            .All(battle => !battle.AttackerWins && there.All(lord => lord.Ships.All(ship => battle.Sound(ship) > 0)));
        var (beaten, wins) = (0, Math.Max(1, most + 1));
        while (wins - beaten > 1)
            if ((beaten + wins) / 2 is var strength && HoldOut(strength)) beaten = strength;
            else wins = strength;
        return beaten;
    }

    /// <summary>Where somebody may gather next: one place is as good as another.</summary>
    internal SeaThing[] Tempting()
    {
        const int Apart = 12, Seen = 30;
        return server.Watching.FirstOrDefault(player => player.IsleX > 0) is not { } guest ? []
            : [.. SeaLife.All.Where(thing => thing.What == Occupancy.Resource && Far(thing, guest.IsleX, guest.IsleY) < Seen
                && server.Sea.Left(thing) > 0 && server.Gatherer(thing) == null
                && !server.State.Players.Exists(player => player.Fleets.Exists(fleet => fleet.IsBoundFor(thing)))
                && !server.State.Players.Exists(player => Far(thing, player.IsleX, player.IsleY) < Apart))];
    }

    /// <summary>Who would sail there: the nearest whose ships are at home.</summary>
    internal SeaThing? Nearest(SeaThing spot, Func<SeaThing, bool>? which = null) => SeaLife.All
        .Where(thing => thing.What == Occupancy.Isle && server.Sea.IsThere(thing) && !server.HasTruce(thing)
            && AreHome(thing) && which?.Invoke(thing) != false)
        .MinBy(home => Far(home, spot.X, spot.Y));

    static bool IsGatherer(March march) => march.Fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT;

    internal void Gather(March march)
    {
        var fleet = march.Fleet;
        if (fleet.Drives && PreyOf(march) is { Length: > 0 } holders)
        {
            fleet.Drives = false;
            GatheringDesk.Contend(server, server.Sea.At(fleet.ToX, fleet.ToY)!, [new(march.Lord, fleet, null, march)], holders);
            return;
        }
        if (server.Sea.At(fleet.ToX, fleet.ToY) is not { What: Occupancy.Resource } spot || server.Gatherer(spot) != null
            || TableFieldResourceInfo.Instance.Get(spot.Kind) is not { } row)
        {
            SailHome(march);
            return;
        }
        fleet.Aim = Haul.Amount((eRESOURCE_TYPE)row.resourceType, fleet.Hold, server.Sea.Left(spot));
        Begin(march, Gathering, Haul.Seconds((eRESOURCE_TYPE)row.resourceType, fleet.Aim));
        server.TellSea(spot.X, spot.Y, session => session.At<SeaDesk>().SendThing(spot));
    }

    /// <summary>The hold is full, or somebody else wants to gather there.</summary>
    internal void EndGathering(March march)
    {
        var fleet = march.Fleet;
        if (server.Sea.At(fleet.ToX, fleet.ToY) is { What: Occupancy.Resource } spot)
        {
            var hold = Neighbours.AtSea(march) is { } lord ? Neighbours.Hold(lord) : 0;   // ships may have sunk, with their room
            var amount = Math.Min((long)(fleet.Aim * fleet.Share(LocalServer.Now)),
                Haul.Amount(GatheringDesk.ResourceOf(spot), hold, server.Sea.Left(spot)));
            server.Sea.Take(spot, amount);
            fleet.Place = spot.Kind;
            fleet.Catch = amount;
            fleet.Move = HomeLaden;
            server.TellSea(spot.X, spot.Y, session => session.At<SeaDesk>().SendThing(spot));
        }
        fleet.End = Math.Min(fleet.End, LocalServer.Now);
        Begin(march, HomeLaden, fleet.Journey);
    }

    /// <summary>A truce may have begun meanwhile, or the two lords have become allies.</summary>
    bool CanFight(March march, Player? player) => player != null
        ? player.Outing == null && !player.HasTruce && !server.Alliances.AreAllies(march.Lord, player.Uid)
        : server.Sea.At(march.Fleet.ToX, march.Fleet.ToY) is { } port && !server.HasTruce(port)
            && !server.Alliances.AreAllies(march.Lord, port.Id);

    void End(March march, Player? player)
    {
        var (fleet, found) = (march.Fleet, player == null ? march.Player == 0 : player.LiesAt(march.Fleet.ToX, march.Fleet.ToY));
        if (fleet.GoesHome)
        {
            All.Remove(march);
            foreach (var session in server.Sessions)
                if (session.At<SeaDesk>().Sees(fleet)) session.At<FleetsDesk>().ForgetFleet(fleet);
            if (Neighbours.HomeOf(march.Lord) is { } home) server.Murmurs.Say(home, Murmurs.About.Return);
        }
        else if (march.With != 0)
            if (server.JointBattles.Left(march) is > 0 and var left) Begin(march, Fighting, left + 1);
            else SailHome(march);
        else if (IsGatherer(march))
            if (fleet.GoesOut) Gather(march);
            else EndGathering(march);
        else if (fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT)
            if (fleet.GoesOut && server.Alliances.IsThere(march))
            {
                fleet.Aim = AllianceHaul.Points(fleet.Hold);
                Begin(march, AtHouse, AllianceHaul.Seconds(fleet.Hold));
            }
            else SailHome(march);
        else if (Bosses.IsStrike(fleet))
        {
            if (fleet.GoesOut && server.Bosses.At(fleet) != null)
            {
                Begin(march, Fighting, Voyage.FightSeconds);
                return;
            }
            if (fleet.Move == Fighting) server.Bosses.Strike(march);
            SailHome(march);
        }
        else if (IsRaid(march))
        {
            if (fleet.GoesOut && server.Alliances.IsThere(march))
            {
                Begin(march, Fighting, Voyage.FightSeconds);
                return;
            }
            if (fleet.Move == Fighting) server.Alliances.Suffer(march);
            SailHome(march);
        }
        else if (fleet.GoesOut && found && IsAttack(march) && CanFight(march, player))
            Begin(march, Fighting, server.JointBattles.Wait(march.Lord, fleet));
        else if (fleet.GoesOut && found && fleet.Command == eFIELD_COMMAND_TYPE.RALLY)
            if (fleet.Rally == 0) Begin(march, Staying, Stay);
            else Begin(march, Waiting, 1);   // the rally goes on with it
        else
        {
            if (fleet.Move == Fighting && (player ?? server.State.Players.FirstOrDefault()) is { } witness)
                server.SessionOf(witness).At<ThreatsDesk>().Fight(march);
            SailHome(march);
        }
    }
}
