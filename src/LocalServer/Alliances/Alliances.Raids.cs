using System.Numerics;

namespace GaleHarbour.Server;

// Whoever sails against what an alliance has built, and the gun towers that guard it.
public sealed partial class Alliances
{
    /// <summary>Raiders need so long at least, so that somebody can turn the guns.</summary>
    const int RaidWarning = 150, OneRaidIn = 5;
    /// <summary>Seconds between two looks of the neighbours at the guns, and how many looks they leave a shot to the player.</summary>
    const int Look = 4, Patience = 3;
    /// <summary>So much of the raiders' way is left to the player to turn the guns himself.</summary>
    const float OwnTurn = 0.4f;
    /// <summary>What a building loses of its stones to raiders whom nobody has shot at.</summary>
    const double Blow = 0.3;

    static readonly string[] _cries =
        ["{foe} is sailing against our {house}. To the guns! {at}", "Somebody turn the guns, {foe} wants our {house}. {at}",
            "{foe} does not like our {house}. I do. {at}", "{foe} is coming for our {house} at {at}. Is anybody near the guns?",
            "Our {house} has company: {foe}. {at}", "Who has the key of the gun tower? {foe} is nearly at {at}.",
            "{foe} has found our {house}. We should have hidden it. {at}", "To {at}, please, all who can aim. {foe} wants our {house}."];

    internal AllianceHouse? HouseAt(Alliance alliance, int x, int y) =>
        alliance.Houses.Find(house => (house.X, house.Y) == (x, y) && house.Status != AllianceHouse.Stored);

    (Alliance Alliance, AllianceHouse House)? TargetOf(March march) =>
        Find(march.Fleet.Alliance) is { } alliance && HouseAt(alliance, march.Fleet.ToX,
            march.Fleet.ToY) is { Status: AllianceHouse.Built } house
            ? (alliance, house) : null;

    internal bool IsThere(March march) => TargetOf(march) != null;

    IEnumerable<March> RaidersOf(Alliance alliance) => server.Marches.All.Where(march => Marches.IsRaid(march)
        && march.Fleet.Alliance == alliance.Id);

    /// <summary>Now and then somebody sails against a building, while a player is there to guard it.</summary>
    void SufferRaid(Alliance alliance)
    {
        if (RaidersOf(alliance).Any() || server.Chance.Next(OneRaidIn) > 0 || !alliance.Houses.Exists(house =>
            house.Status == AllianceHouse.Built)
            || !server.Watching.Any(player => alliance.Members.ContainsKey(player.Uid))) return;
        SendRaider(alliance);
    }

    /// <summary>Whoever comes has to do with the sea walls first.</summary>
    /// <param name="from">Whose members come; anybody's when it does not matter.</param>
    internal March? SendRaider(Alliance alliance, Alliance? from = null)
    {
        const int Near = 8;
        var built = alliance.Houses.Where(CanFall).ToList();
        if (built.Count == 0) return null;
        static float Far(SeaThing home, AllianceHouse house) => Vector2.Distance(new(home.X, home.Y), new(house.X, house.Y));
        SeaThing[] foes =
            [.. SeaLife.All.Where(thing => thing.IsHarbour && !alliance.Members.ContainsKey(thing.Id) && !server.HasTruce(thing)
                && from?.Members.ContainsKey(thing.Id) != false && server.Marches.AreHome(thing))
                .OrderBy(home => Far(home, built[0])).Take(Near)];
        if (foes.Length == 0) return null;
        var foe = foes[server.Chance.Next(foes.Length)];
        var target = built.OrderBy(house => house.Kind != KIND_BUILD_GUILD_FENCE).ThenBy(house => Far(foe, house)).First();
        var march = server.Marches.Send(foe, foe.Level, (target.X, target.Y), 0, eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT,
            eFIELD_MOVE_GOTO.GOTO_BATTLE, RaidWarning, about: alliance.Id);
        Person[] members = [.. Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        if (members.Length > 0)
            server.Chat.SayToAllies(alliance, members[server.Chance.Next(members.Length)], server.Gossip.Pick(_cries)
                .Replace("{foe}", server.Chat.Find(foe.Id)?.Name ?? "").Replace("{house}", NameOf(target)).Replace("{at}",
                    $"{target.X}:{target.Y}"));
        return march;
    }

    static string NameOf(AllianceHouse house) => NTextManager.Instance.GetText(Row(house.Kind, house.Level).NAME);

    /// <summary>
    /// Neighbours turn the guns and fire, too, when the player leaves it to them. A tower that he has turned against these raiders stays so.
    /// </summary>
    void WatchGuns(Alliance alliance, March march)
    {
        var raiders = march.Fleet;
        Person[] gunners = [.. Members(alliance).Where(each => each.Person.IsNeighbour).Select(each => each.Person)];
        if (gunners.Length == 0) return;
        if (alliance.Houses.Find(house => MayFire(house, raiders)) is { } ready)
        {
            if (++march.InReach > Patience || !raiders.GoesOut)
                Fire(alliance, gunners[server.Chance.Next(gunners.Length)], ready, new(march.Lord, raiders, null, march), raiders);
        }
        else if (raiders.Share(LocalServer.Now) > OwnTurn)
        {
            var setOut = raiders.Start - (raiders.GoesOut ? 0 : raiders.Journey);
            foreach (var tower in alliance.Houses.Where(house => house.IsTower && house.IsReady && house.Aimed < setOut))
            {
                // Who only passes is awaited where he will be once the guns have come round and the player has had his chance
                var wait = Row(tower.Kind, tower.Level).sVALUE1[1].PARAM2 + Look * Patience;
                var place = AimAt(tower, raiders.Way[^1]) == null ? PlaceOf(raiders, wait) : raiders.Way[^1];
                if (!GunTower.Covers(tower.X, tower.Y, tower.Aim, place) && AimAt(tower, place) is { } angle)
                    Turn(alliance, gunners[server.Chance.Next(gunners.Length)], tower.X, tower.Y, angle);
            }
        }
    }

    /// <summary>Where a tower would have to look to reach a place; nothing when it is too far away.</summary>
    static int? AimAt(AllianceHouse tower, Vector2 place)
    {
        const int Step = 15;
        int[] angles = [.. Enumerable.Range(0, 360 / Step).Select(i => i * Step)
            .Where(angle => GunTower.Covers(tower.X, tower.Y, angle, place))];
        return angles.Length == 0 ? null : angles[angles.Length / 2];
    }

    /// <summary>The raiders have done their work, and sail home.</summary>
    internal void Suffer(March march)
    {
        if (TargetOf(march) is not var (alliance, house) || Neighbours.AtSea(march) is not { } lord) return;
        var unhurt = Neighbours.AtSea(Neighbours.HomeOf(march.Lord)!, march.Strength);
        var lost = (int)(Row(house.Kind, house.Level).DURABILITY * Blow * lord.Power / Math.Max(1, unhurt.Power));
        Lose(alliance, house, lost, lord, server.Chat.Find(march.Lord)!, Neighbours.CrewOf(lord));
    }

    void Report(Alliance alliance, HouseNote note)
    {
        foreach (var player in State.Players)
            if (alliance.Members.ContainsKey(player.Uid))
                server.SessionOf(player).At<AllianceHousesDesk>().Report(new() { Id = State.NextId(), At = LocalServer.Now,
                    IsShot = note.IsShot, Kind = note.Kind, X = note.X, Y = note.Y, Lost = note.Lost, Left = note.Left, Most = note.Most,
                    Power = note.Power, Crew = note.Crew, Injured = note.Injured });
    }

    // ---- gun towers

    internal int Turn(Alliance alliance, Person who, int x, int y, int angle)
    {
        if (HouseAt(alliance, x, y) is not { IsTower: true } tower) return R_FAIL_COMMON_WRONG_REQ;
        if (!tower.HasTurned) return R_FAIL_CANNONTOWER_ANGLE_COOLTIME;
        tower.Aim = (angle % 360 + 360) % 360;
        tower.Turned = LocalServer.Now + Row(tower.Kind, tower.Level).sVALUE1[1].PARAM2;
        if (!who.IsNeighbour) tower.Aimed = LocalServer.Now;
        foreach (var session in server.Sessions)
            if (session.Player is { } player && (alliance.Members.ContainsKey(player.Uid) || session.At<SeaDesk>().Sees(x,
                y))) session.At<AllianceHousesDesk>().TellTurned(alliance, tower, who);
        return R_OK;
    }

    /// <param name="late">So many cells the raiders may have sailed since somebody saw them.</param>
    static bool MayFire(AllianceHouse tower, Fleet raiders, float late = 0) =>
        tower.IsTower && tower.IsReady && GunTower.Covers(tower.X, tower.Y, tower.Aim, PlaceOf(raiders), late);

    /// <param name="later">Seconds from now, on a voyage out.</param>
    static Vector2 PlaceOf(Fleet fleet, long later = 0) => SeaRoute.Until(fleet.Way, fleet.GoesOut ? fleet.Share(LocalServer.Now + later)
        : fleet.GoesHome ? 1 - fleet.Share(LocalServer.Now) : 1)[^1];

    /// <summary>Holes in the hulls and fewer hands: raiders who have neither turn round.</summary>
    /// <param name="seen">What the gunner aims at: the fleet of the march, or that of the rally it sails with.</param>
    int Fire(Alliance alliance, Person gunner, AllianceHouse tower, Captain raider, Fleet seen)
    {
        const float Late = 1.5f;
        if (!tower.IsReady) return R_FAIL_CANNONTOWER_LAUNCH_COOLTIME;
        if (!MayFire(tower, seen, Late) || raider.Lord is not { } before) return R_FAIL_RALLY_TARGET_INVALID;
        var guns = Row(tower.Kind, tower.Level).sVALUE1;
        tower.Loaded = LocalServer.Now + guns[1].PARAM1;
        var (holes, fallen) = (guns[0].PARAM1 * guns[0].PARAM3, guns[0].PARAM2 * guns[0].PARAM3);
        if (raider.March is { } march) (march.Holes, march.Fallen) = (march.Holes + holes, march.Fallen + fallen);
        else raider.Session!.At<FleetsDesk>().BeHit(raider.Fleet, holes, fallen);
        var after = (raider with { Lord = null }).Lord!;
        var (crew, left) = (Neighbours.CrewOf(before), Neighbours.CrewOf(after));
        Report(alliance, new() { IsShot = true, Kind = tower.Kind, X = tower.X, Y = tower.Y, Power = (int)(before.Power - after.Power),
            Crew = crew,
            Injured = crew - left });
        foreach (var session in server.Sessions)
            if (session.Player is { } player && (alliance.Members.ContainsKey(player.Uid) || session.At<SeaDesk>().Sees(tower.X, tower.Y)))
                session.At<AllianceHousesDesk>().TellFired(alliance, tower, seen, gunner);
        if (left == 0 || Neighbours.HullOf(after) == 0)
        {
            if (!raider.Fleet.GoesHome) raider.Session?.At<FleetsDesk>().TellWhy(raider.Fleet, "SYSTEM_MAIL_IN_VAIN_TOWER");
            raider.TurnBack(server);
        }
        else raider.Tell(server);   // all see what has become of his ships
        if (server.Rallies.Find(seen.Rally) is { } rally) server.Rallies.Show(rally);
        return R_OK;
    }

    /// <summary>Of a rally the strongest is hit.</summary>
    internal int Fire(Alliance alliance, Person gunner, int x, int y, long fleet)
    {
        var rally = server.Rallies.All.Find(rally => rally.Fleet.Id == fleet && rally.Alliance != alliance.Id);
        var raider = rally == null ? Captain.Of(server, other => other.Id == fleet).FirstOrDefault()
            : server.Rallies.Members(rally).MaxBy(member => member.Lord?.Power);
        return HouseAt(alliance, x, y) is not { } tower || raider == null || alliance.Members.ContainsKey(raider.Id)
            ? R_FAIL_COMMON_WRONG_REQ
            : Fire(alliance, gunner, tower, raider, rally?.Fleet ?? raider.Fleet);
    }
}
