using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>
/// Rallies: members of an alliance gather at the leader's port, sail as one fleet and fight side by side. Each keeps a fleet of his
/// own, which follows the rally's; all others see only that one.
/// </summary>
public sealed class Rallies(LocalServer server)
{
    /// <summary>Unless the leader has learned to signal to more.</summary>
    public const int MostShips = 25;
    /// <summary>Ships that a lord brings; a rally has as many members as could all do so.</summary>
    public const int Each = 5;
    /// <summary>Nobody calls one, or comes along, with a single ship.</summary>
    public const int Least = 2;
    const int FirstAlly = 2, NextAlly = 4, CallSeconds = 240, MostHaste = 4;

    static readonly string[] _calls =
        ["The {monster} is back. Who comes along?", "I am off to see the {monster}. There is room for more.",
            "Four minutes, then we sail for the {monster}. Bring a rope.",
            "The {monster} has eaten my buoy. I should like to discuss it.",
            "Who has an afternoon and some guns? It is about the {monster}.",
            "I have seen the {monster}. It has seen me. I would rather not go alone.",
            "Fleets for the {monster}, please. Two rows, the tall ones at the back.",
            "My cook wants the {monster} for Sunday. He has already bought the onions.",
            "The {monster} again. I have baked. Come for the cake, stay for the broadside.",
            "I promised my crew a quiet day. They saw the {monster} and laughed.",
            "The {monster} lies in the channel and does not answer. Shall we knock?",
            "Last time the {monster} got away with my hat. I am going back for it.",
            "There is a place free beside me. The {monster} is on the other side.",
            "The {monster} has slept for a week. Who helps me to wake it?", "Everybody who is not asleep: the {monster}, in four minutes."];

    const byte Waiting = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT,
        Sailing = (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_FLEETS, Follows = (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_ATTACK,
        Fighting = (byte)eFIELD_MOVE_COMBAT.COMBAT_RALLY_FLEETS, FightsAlong = (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON;

    public List<Rally> All => server.State.Rallies;
    public Rally? Find(long id) => All.Find(rally => rally.Id == id);

    /// <summary>The fleet goes on when its rally does.</summary>
    public bool Leads(Fleet fleet) => fleet.Command == eFIELD_COMMAND_TYPE.RALLY && fleet.Move is Waiting or Follows or FightsAlong
        && fleet.Rally != 0 && Find(fleet.Rally) != null;

    internal Captain[] Members(Rally rally) =>
        [.. Captain.Of(server, fleet => IsIn(rally, fleet)).OrderBy(member => member.Id != rally.Leader)];

    public static int MostMembers(Rally rally) => MostMembers(rally.Room);
    static int MostMembers(int room) => (room + Each - 1) / Each;

    public bool HasRoom(Rally rally, int ships) => Members(rally) is var members && members.Length < MostMembers(rally)
        && members.Sum(member => member.Fleet.Ships.Count(ship => ship > 0)) + ships <= rally.Room;

    static bool IsIn(Rally rally, Fleet fleet) =>
        fleet.Command == eFIELD_COMMAND_TYPE.RALLY && fleet.Rally == rally.Id && !fleet.GoesHome;

    /// <summary>
    /// The leader's call is out; neighbours of the alliance hear it and come, if they can be there in time. They leave a place for each
    /// player who could come along.
    /// </summary>
    /// <param name="port">Where they gather.</param>
    /// <param name="strength">The least that neighbours bring.</param>
    /// <param name="room">For so many ships.</param>
    public Rally Begin(long leader, SeaThing port, int strength, Alliance alliance, SeaThing target, long seconds, int room = MostShips)
    {
        var rally = new Rally
        {
            Id = server.State.NextId(), Leader = leader, Alliance = alliance.Id, Gathering = seconds, Room = room,
            Fleet = new()
            {
                Id = server.State.NextId(), Command = eFIELD_COMMAND_TYPE.RALLY, FromX = port.X, FromY = port.Y, ToX = target.X,
                ToY = target.Y,
                Way = SeaRoute.Find(server.Sea.Map, new(port.X, port.Y, Sea.IsleSize), new(target.X, target.Y, target.Size)),
                End = LocalServer.Now,
            },
        };
        rally.Fleet.Rally = rally.Id;
        rally.Fleet.Begin(Waiting, seconds);
        All.Add(rally);
        if (server.Chat.Find(leader) is { } caller)
            server.Chat.SayToAllies(alliance, caller, "", CardOf(caller, port, target), eCHAT_TYPE.CHATTYPE_RALLY);
        var friends = Companions(alliance, leader, port, strength, seconds, room);
        var lord = server.State.Players.Find(player => player.Uid == leader)
            ?? server.State.Players.Find(player => alliance.Members.ContainsKey(player.Uid));   // he may come along
        foreach (var (i, home) in friends.Index())
            if (lord != null)
                server.SessionOf(lord).At<PromiseDesk>().Give(Promise.Deed.JoinRally, FirstAlly + NextAlly * i, home.Id, rally.Id,
                    Math.Max(home.Level, strength));
        return rally;
    }

    /// <summary>Those neighbours who come along when somebody calls, of all who are at home.</summary>
    SeaThing[] Companions(Alliance alliance, long leader, SeaThing port, int strength, long seconds, int room)
    {
        var guests = server.Watching.Count(player => player.Uid != leader && alliance.Members.ContainsKey(player.Uid));
        var journey = (seconds - FirstAlly - NextAlly * MostMembers(room)) * MostHaste;
        return [.. server.Marches.Fittest(alliance, (port.X, port.Y), strength, journey).Where(home => home.Id != leader)
            .Take(guests > 0 ? room / Each - 1 - guests : MostMembers(room) - 2)];   // a player may bring a whole fleet
    }

    /// <summary>Who calls, from where, and against whom: what members read in the chat.</summary>
    string CardOf(Person leader, SeaThing port, SeaThing target)
    {
        var foe = target.What == Occupancy.Isle && !target.IsOutpost
            ? server.Chat.Find(server.State.Players.Find(player => player.LiesAt(target.X, target.Y))?.Uid ?? target.Id) : null;
        var house = server.Alliances.HouseAt(target.X, target.Y);
        var what = target.What switch
        {
            Occupancy.Resource => eWT_TARGET_ISLE_TYPE.eRESOURCE,
            Occupancy.TradeCity => eWT_TARGET_ISLE_TYPE.eTRADECITY,
            Occupancy.Monster or Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster => eWT_TARGET_ISLE_TYPE.eRAIDMONSTER,
            Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2 => eWT_TARGET_ISLE_TYPE.eWT_GUILDOBJECT,
            _ => eWT_TARGET_ISLE_TYPE.eISLE,
        };
        return string.Join('&', port.Level, leader.Alliance, leader.Name, port.X, port.Y, leader.Face, Patron(leader),
            foe?.Face ?? 0, Patron(foe), target.Level, foe?.Alliance ?? house?.Alliance.Tag ?? "",
            foe?.Name ?? (target.IsOutpost ? Neighbours.NameOf(target) : ""),
            foe?.AllianceId ?? Neighbours.HouseIdOf(target), target.X, target.Y, 0, (int)what, 0, target.Kind);

        int Patron(Person? lord) => PatronsDesk.LevelOf(server.State.Players.Find(player => player.Uid == lord?.Id));
    }

    internal void Join(Rally rally, SeaThing home, int strength)
    {
        const int Reserve = 3;
        var (to, left) = ((rally.Fleet.FromX, rally.Fleet.FromY), rally.Fleet.End - LocalServer.Now - Reserve);
        var journey = Marches.Seconds(Neighbours.AtSea(home, strength), to);
        if (!All.Contains(rally) || rally.Fleet.Move != Waiting || !HasRoom(rally, Each) || journey > left * MostHaste) return;
        var leader = server.State.Players.Find(player => player.Uid == rally.Leader)?.Uid ?? 0;
        var march = server.Marches.Send(home, strength, to, leader, eFIELD_COMMAND_TYPE.RALLY, eFIELD_MOVE_GOTO.GOTO_RALLY_POINT,
            about: rally.Id);
        if (journey > left)   // who would be late opens a bag of wind
        {
            march.Fleet.Hurry((int)(100 - 100 * left / journey));
            server.Marches.Tell(march);
        }
        Tell(rally);
    }

    /// <summary>Now and then a neighbour calls a rally, near a player of the alliance who may come along.</summary>
    public void Call(Alliance alliance)
    {
        if (server.Watching.FirstOrDefault(player => alliance.Members.ContainsKey(player.Uid)) is not { } guest
            || All.Exists(rally => rally.Alliance == alliance.Id) || server.Chance.Next(2) == 0) return;
        if (server.Marches.AllyNear(alliance, guest, CallSeconds, server.Marches.AreHome) is not { } home
            || server.Chat.Find(home.Id) is not { } leader) return;
        var strength = Math.Max(home.Level, guest.Castle.Level);
        if (Prey(alliance, guest, home, strength) is not { } target) return;
        var rally = Begin(home.Id, home, strength, alliance, target, CallSeconds);
        server.Marches.Lead(home, strength, rally);
        Tell(rally);
        var monster = NTextManager.Instance.GetText(TableMonsterInfo.Instance.Get(target.Kind)?.MonsterName ?? "");
        server.Chat.SayToAllies(alliance, leader, server.Gossip.Pick(_calls).Replace("{monster}", monster));
    }

    /// <summary>The strongest great monster that a player beats easily together with those who come, the nearest of its kind.</summary>
    SeaThing? Prey(Alliance alliance, Player guest, SeaThing caller, int strength)
    {
        var own = server.SessionOf(guest).At<AttacksDesk>().PortWith(guest.Ships.Where(ship => ship.CanFight)).Lord.Ships;
        ReportShip[] fleet = [.. own.OrderByDescending(ship => ship.Power).Take(Each),
            .. Companions(alliance, caller.Id, caller, strength, CallSeconds, MostShips).Append(caller)
                .SelectMany(home => Neighbours.AtSea(home, Math.Max(home.Level, strength)).Ships.Take(Each))];
        return TableMonsterInfo.Instance.Get(eMONSTER_CATEGORY.MONSTER_RAID).OrderByDescending(monster => monster.MonsterLevel)
            .Where(monster => BattleForecast.Of(fleet, monster) == BattleForecast.Odds.Easy)
            .Select(monster => server.Sea.Nearest(caller.X, caller.Y, thing =>
                IsRaid(thing) && thing.Kind == monster.MonsterKind && server.Lures.At(thing.X, thing.Y) == null))
            .FirstOrDefault(thing => thing != null);
    }

    public static bool IsRaid(SeaThing thing) => thing.What == Occupancy.Monster
        && TableMonsterInfo.Instance.Get(thing.Kind)?.GetMonsterCategory() == eMONSTER_CATEGORY.MONSTER_RAID;

    /// <summary>All members of the alliance who are here learn how things stand, and those whom it sails against.</summary>
    internal void Tell(Rally rally, bool ends = false)
    {
        if (server.Alliances.Find(rally.Alliance) is { } alliance)
            server.Alliances.Tell(alliance, session => session.At<RalliesDesk>().Watch(rally, ends));
        foreach (var victim in server.State.Players.Where(lord => !IsAlly(rally, lord.Uid) && WatchDesk.IsAgainst(lord, rally)))
        {
            var tower = server.SessionOf(victim).At<WatchDesk>();
            if (ends) tower.Forget(rally.Fleet);
            else tower.WatchRally(rally);
        }
        foreach (var session in server.Sessions) session.At<AllianceNewsDesk>().TellNews(rally, ends);
    }

    internal void Update()
    {
        foreach (var rally in All.ToArray())
            if (rally.Fleet.End <= LocalServer.Now && All.Contains(rally))
                switch (rally.Fleet.Move)
                {
                    case Waiting: SetOut(rally); break;
                    case Sailing: Attack(rally); break;
                    default: End(rally); break;
                }
    }

    /// <summary>The leader's harbour lies elsewhere now; whoever is on his way there finds it in the time that he had.</summary>
    internal void GatherAt(Rally rally, int x, int y)
    {
        var (fleet, before) = (rally.Fleet, (rally.Fleet.FromX, rally.Fleet.FromY));
        (fleet.FromX, fleet.FromY) = (x, y);
        fleet.Way = SeaRoute.Find(server.Sea.Map, new(x, y, Sea.IsleSize), new(fleet.ToX, fleet.ToY, 1));
        foreach (var member in Members(rally).Where(member => (member.Fleet.ToX, member.Fleet.ToY) == before))
        {
            var own = member.Fleet;
            (own.ToX, own.ToY) = (x, y);
            own.Way = SeaRoute.Find(server.Sea.Map, new(own.FromX, own.FromY, Sea.IsleSize), new(x, y, Sea.IsleSize));
            member.Tell(server);
        }
        Tell(rally);
    }

    /// <summary>
    /// The rally sets out sooner. Who is on his way there hurries by the same share, so nobody who would have been in time is late.
    /// </summary>
    /// <returns>The seconds that are saved.</returns>
    internal long GatherSooner(Rally rally, int percent)
    {
        var saved = (rally.Fleet.End - LocalServer.Now) * percent / 100;
        rally.Fleet.End -= saved;
        foreach (var member in Members(rally))
            if (member.Fleet.Move == Waiting) member.Fleet.End = rally.Fleet.End;
            else
            {
                member.Fleet.Hurry(percent);
                member.Tell(server);
            }
        return saved;
    }

    /// <summary>Whoever is not there yet goes home again.</summary>
    void SetOut(Rally rally)
    {
        var ready = Members(rally).ToLookup(member => member.Fleet.Move == Waiting && member.Lord is { Ships.Length: > 0 });
        foreach (var late in ready[false])
        {
            late.TurnBack(server);
            late.Session?.At<RalliesDesk>().TellOfRally("SYSTEM_MAIL_RALLY_MISSED");
        }
        var (fleet, members) = (rally.Fleet, ready[true].ToArray());
        if (TargetOf(rally) == null || !Array.Exists(members, member => member.Id == rally.Leader))
        {
            CallOff(rally);
            return;
        }
        fleet.Lords = members.Length;
        fleet.Journey = members.Max(member => Voyage.Seconds(member.Lord!, new(fleet.FromX, fleet.FromY), new(fleet.ToX, fleet.ToY)));
        foreach (var member in members)
        {
            var own = member.Fleet;
            // Not every one who saw it come here sees where it sails now
            foreach (var other in server.Sessions.Where(other => other.Player?.Uid != member.Id && other.At<SeaDesk>().Sees(own)))
                other.At<FleetsDesk>().ForgetFleet(own);
            own.ToX = fleet.ToX;
            own.ToY = fleet.ToY;
            own.End = fleet.End;
            own.Way = SeaRoute.Find(server.Sea.Map, new(own.FromX, own.FromY, Sea.IsleSize), new(fleet.ToX, fleet.ToY, 1));
            own.Journey = Math.Max(Fleet.Shortest,
                (long)(fleet.Journey * Vector2.Distance(new(own.FromX, own.FromY), new(fleet.ToX, fleet.ToY)) / Math.Max(1,
                    Vector2.Distance(new(fleet.FromX, fleet.FromY), new(fleet.ToX, fleet.ToY)))));
        }
        Go(rally, members, Sailing, Follows, fleet.Journey);
    }

    void Go(Rally rally, Captain[] members, byte together, byte own, long seconds)
    {
        rally.Fleet.Begin(together, seconds);
        foreach (var member in members)
            if (member.Session != null) member.Session.At<FleetsDesk>().Begin(member.Fleet, own, seconds);
            else server.Marches.Begin(member.March!, own, seconds);
        Show(rally);
        Tell(rally);
    }

    void Attack(Rally rally)
    {
        if (TargetOf(rally) != null) Go(rally, Members(rally), Fighting, FightsAlong, Voyage.FightSeconds);
        else CallOff(rally);   // others have been faster
    }

    /// <summary>A monster, a port of somebody else that has no truce, or a city at war that allies are not in yet.</summary>
    SeaThing? TargetOf(Rally rally)
    {
        var (x, y) = (rally.Fleet.ToX, rally.Fleet.ToY);
        if (server.Cities.At(x, y) is { } city)
            return city.IsAtWar && city.Inside != rally.Alliance ? server.Cities.PlaceOf(city.Kind) : null;
        if (server.State.Players.Find(lord => lord.LeftAt == 0 && lord.LiesAt(x, y)) is { } lord)
            return lord.HasTruce || lord.IsNewcomer || IsAlly(rally, lord.Uid) ? null : new(Occupancy.Isle, -1, lord.Castle.Level, x, y);
        if (HouseOf(rally) is var (_, house)) return new(house.On, house.Kind, house.Level, x, y);
        var target = server.Sea.At(x, y);
        return target?.What switch
        {
            Occupancy.Monster when server.Lures.IsForOthers(target, rally.Leader) => null,
            Occupancy.Monster or Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster => target,
            Occupancy.Isle when !server.HasTruce(target) && !IsAlly(rally, target.Id) => target,
            Occupancy.Resource when server.Gatherer(target) is { } holder && !IsAlly(rally, holder.Id)
                && !server.IsInPeace(target) => target,
            _ => null,
        };
    }

    /// <summary>The building of another alliance that a rally sails against.</summary>
    (Alliance Alliance, AllianceHouse House)? HouseOf(Rally rally) =>
        server.Alliances.HouseAt(rally.Fleet.ToX, rally.Fleet.ToY) is var (theirs, house) && theirs.Id != rally.Alliance
            && Alliances.CanFall(house) ? (theirs, house) : null;

    bool IsAlly(Rally rally, long lord) => server.Alliances.Find(rally.Alliance)?.Members.ContainsKey(lord) == true;

    void End(Rally rally)
    {
        var members = Members(rally);
        if (TargetOf(rally) is { } foe)
            foreach (var member in members) member.Session?.Count(eEVENTCONDITION_TYPE.RAID_BATTLE_JOIN, foe.Kind, 1);
        if (TargetOf(rally) is { What: Occupancy.Isle } isle && Array.Find(members, member => member.Session != null)?.Session is { } one)
            one.At<AttacksDesk>().Storm(isle.X, isle.Y, members);
        else if (HouseOf(rally) is var (theirs, house) && members.Length > 0) server.Alliances.Storm(theirs, house, members);
        else if (TargetOf(rally) is { What: Occupancy.Resource } spot && members.Length > 0)
            GatheringDesk.Contend(server, spot, members, server.Gatherers(spot));
        else if (TargetOf(rally) is { What: Occupancy.TradeCity } quay && members.Length > 0)
            server.Cities.Storm(server.Cities.Find(quay.Kind)!, server.Alliances.Find(rally.Alliance)!, server.Chat.Find(rally.Leader)!,
                members);
        else if (server.Bosses.At(rally.Fleet) is { } boss && members.Length > 0)
        {
            var fight = server.Bosses.Strike(boss, [.. members.Select(member => member.Lord!)], isShown: true);
            foreach (var member in members) member.Session?.At<BossesDesk>().ComeOutOf(fight, boss, member.Fleet, member.Lord!);
            foreach (var member in members)
                member.Session?.At<RalliesDesk>().TellOfRally("SYSTEM_MAIL_RALLY_STRUCK", new(Bosses.RowOf(boss).MonsterName, true),
                    new($"{fight.Done.Values.Sum():N0}"), new($"{fight.Done[member.Id]:N0}"));
        }
        else if (TargetOf(rally) is { } target && TableMonsterInfo.Instance.Get(target.Kind) is { } monster && members.Length > 0)
        {
            var battle = server.Battles.Fight([.. members.Select(member => member.Lord!)], [ReportLord.Of(monster)], isHunt: true);
            var beast = server.Lures.At(target.X, target.Y);
            if (battle.AttackerWins && beast != null) server.Lures.End(beast, SeaDesk.MonsterIsDefeated);
            else if (battle.AttackerWins)
            {
                server.Sea.Take(target, 1);
                server.TellSea(target.X, target.Y, session => session.At<SeaDesk>().SendThing(target));
            }
            foreach (var member in members)
            {
                member.Session?.At<RalliesDesk>().ComeOutOf(battle, member.Fleet, member.Lord!, monster, target);
                member.Session?.At<RalliesDesk>().TellOfRally(battle.AttackerWins ? "SYSTEM_MAIL_RALLY_WON" : "SYSTEM_MAIL_RALLY_LOST",
                    new MailFact(monster.MonsterName, true));
            }
            if (battle.AttackerWins && beast != null)
                foreach (var member in members) member.Session?.At<LuresDesk>().RewardForLure(monster);
        }
        Disband(rally);
    }

    /// <summary>The rally under sail that a fleet belongs to, or that it is; none for those who do not take part.</summary>
    internal Rally? UnderSail(long fleet, Player sailor) => All.Find(rally => rally.Fleet.Move == Sailing
        && sailor.Fleets.Exists(own => IsIn(rally, own) && (own.Id == fleet || rally.Fleet.Id == fleet)));

    /// <summary>Wind for one is wind for all.</summary>
    internal void Hurry(Rally rally, int percent)
    {
        rally.Fleet.Hurry(percent);
        foreach (var member in Members(rally))
        {
            member.Fleet.Hurry(percent);
            member.Session?.At<FleetsDesk>().Tell(member.Fleet);
        }
        Show(rally);
        Tell(rally);
    }

    internal void Show(Rally rally)
    {
        if (Seen(rally) is { } seen) server.TellSea(rally.Fleet, rally.Leader, session => session.At<FleetsDesk>().SendFleet(seen));
    }

    /// <summary>It ends without a fight, which nobody would notice who looks elsewhere.</summary>
    internal void CallOff(Rally rally)
    {
        var news = rally.Fleet.Move == Waiting ? "SYSTEM_MAIL_RALLY_CALLED_OFF" : "SYSTEM_MAIL_RALLY_TURNED_BACK";
        foreach (var member in Members(rally)) member.Session?.At<RalliesDesk>().TellOfRally(news);
        var isInVain = rally.Fleet.Move == Waiting || rally.Fleet.End <= LocalServer.Now;   // others were faster
        if (isInVain && server.State.Players.Find(player => player.Uid == rally.Leader) is { } leader)
            server.SessionOf(leader).At<RalliesDesk>().TakeBackLicence(rally.Fleet);
        Disband(rally);
    }

    /// <summary>All go home, from wherever they are.</summary>
    void Disband(Rally rally)
    {
        All.Remove(rally);
        foreach (var member in Members(rally)) member.TurnBack(server);
        server.TellSea(rally.Fleet, rally.Leader, session => session.At<FleetsDesk>().ForgetFleet(rally.Fleet));
        Tell(rally, ends: true);
    }

    /// <summary>The leader's fleet with the ships of all. While it waits in port there is nothing to see.</summary>
    internal Sight? Seen(Rally rally)
    {
        const int MostSeen = 10;
        var members = Members(rally);
        return rally.Fleet.Move == Waiting || members.FirstOrDefault()?.Lord is not { } leader ? null
            : Sight.Of(leader, rally.Fleet) with { Ships = [.. members.SelectMany(member => member.Seen.Ships).Take(MostSeen)] };
    }
}
