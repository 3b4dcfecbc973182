using System.Numerics;

namespace GaleHarbour.Server;

// What the alliances of this sea have built long ago, who guards it, and what attackers make of it.
public sealed partial class Alliances
{
    /// <summary>How far from the first harbours the nearest fortress stands, and each further one.</summary>
    const int FirstFortress = 22, FurtherOut = 3;
    /// <summary>A lost fight for a building costs it so much of its stones.</summary>
    const double Breach = 0.4;
    /// <summary>Seconds until a robbed store is full again.</summary>
    const int Refill = 4 * 3600;
    /// <summary>For a won fight, for each level of the building; a fallen one brings so many times as much.</summary>
    const int HonourOfLevel = 20, Fallen = 5;

    static readonly int[] _old = [KIND_BUILD_GUILD_FORTRESS, KIND_BUILD_GUILD_FENCE, KIND_BUILD_GUILD_FENCE, KIND_BUILD_GUILD_BUOY];

    /// <summary>
    /// Each neighbours' alliance has its fortress, the weakest the nearest. Where players are members, they build themselves.
    /// </summary>
    void BuildFirst()
    {
        const int Tries = 80, Near = 7;
        foreach (var alliance in State.Alliances.Where(alliance => alliance.Id >= SeaThing.FirstId && alliance.Houses.Count == 0
            && !alliance.Members.Keys.Any(id => id < SeaThing.FirstId)))
        {
            var (number, dice) = ((int)(alliance.Id - SeaThing.FirstId), new Random((int)(alliance.Id % 1000) + 21));
            var (angle, far) = (number * MathF.Tau / _first.Length + 0.4f, FirstFortress + FurtherOut * number);
            var middle = SeaChart.Home + far * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            foreach (var kind in _old)
                for (var tries = 0; tries < Tries; tries++)
                {
                    var spread = kind == KIND_BUILD_GUILD_FORTRESS ? 1 + tries / 10 : Near;
                    var (x, y) = ((int)middle.X + dice.Next(-spread, spread + 1), (int)middle.Y + dice.Next(-spread, spread + 1));
                    if (Fits(alliance, kind, x, y) != R_OK) continue;
                    var level = kind == KIND_BUILD_GUILD_FORTRESS ? 1 + number / 2 : 1 + number / 4;
                    var house = new AllianceHouse { Id = State.NextId(), Kind = kind, Level = level, X = x, Y = y,
                        Status = AllianceHouse.Built, Durability = Row(kind, level).DURABILITY };
                    if (AllianceWaters.Gathers(kind)) house.Yields = eRESOURCE_TYPE.eBREAD;
                    alliance.Houses.Add(house);
                    server.Sea.Map.SetOccupancy(x, y, house.On, AllianceWaters.SizeOf(kind), false);
                    if (kind == KIND_BUILD_GUILD_FORTRESS) middle = new(x, y);
                    break;
                }
        }
    }

    /// <summary>Any alliance's building at a place.</summary>
    internal (Alliance Alliance, AllianceHouse House)? HouseAt(int x, int y)
    {
        foreach (var alliance in All)
            if (HouseAt(alliance, x, y) is { } house) return (alliance, house);
        return null;
    }

    /// <summary>Gun towers and cellars are left alone.</summary>
    internal static bool CanFall(AllianceHouse house) => house.Status == AllianceHouse.Built
        && house.Kind is KIND_BUILD_GUILD_FORTRESS or KIND_BUILD_GUILD_BUOY or KIND_BUILD_GUILD_FENCE;

    /// <summary>The level of the harbour that its guard is as strong as.</summary>
    static int StrengthOf(AllianceHouse house) =>
        house.Kind switch { KIND_BUILD_GUILD_FORTRESS => 8, KIND_BUILD_GUILD_BUOY => 6, _ => 4 } + 5 * (house.Level - 1);

    /// <summary>Members take turns to guard a building; where none has a harbour of his own here, somebody is hired.</summary>
    internal static ReportLord GuardOf(Alliance alliance, AllianceHouse house)
    {
        SeaThing[] homes = [.. alliance.Members.Keys.Select(Neighbours.HomeOf).OfType<SeaThing>()];
        if (homes.Length == 0) homes = [.. SeaLife.All.Where(thing => thing.IsHarbour && Neighbours.AllianceIdOf(thing) == 0)];
        return Neighbours.AtSea(homes[house.Id % homes.Length], StrengthOf(house)) with { Guild = alliance.Tag, X = house.X, Y = house.Y };
    }

    /// <summary>What lies in a fortress or buoy, and fits into so much room.</summary>
    internal static JsonAsset Store(AllianceHouse house, long hold = long.MaxValue)
    {
        const int Bread = 3000, Wood = 3000, Silver = 500;
        if (!AllianceWaters.Gathers(house.Kind)) return new();
        var full = house.Level * Math.Min(1, (LocalServer.Now - house.RobbedAt) / (double)Refill);
        var share = full * Math.Min(1, hold / Math.Max(1, (Bread + Wood + Silver) * full));
        return new() { Bread = (long)(Bread * share), Wood = (long)(Wood * share), Silver = (long)(Silver * share) };
    }

    /// <summary>
    /// Fleets of another alliance, or of somebody without one, fight the guard. Whoever wins breaks stones and robs the store.
    /// </summary>
    internal void Storm(Alliance theirs, AllianceHouse house, Captain[] raiders)
    {
        var (guard, store) = (GuardOf(theirs, house), Store(house, raiders.Sum(raider => raider.Room)));
        var all = Math.Max(1, raiders.Sum(raider => raider.Room));
        JsonAsset Part(long room) => new() { Bread = store.Bread * room / all, Wood = store.Wood * room / all,
            Silver = store.Silver * room / all };
        var battle = server.Battles.Fight([.. raiders.Select(raider => raider.Lord!)], [guard], spoils: (fought, lord) =>
            !fought.AttackerWins ? new() : lord == guard ? store
                : Array.Find(raiders, raider => raider.Lord == lord) is { } one ? Part(one.Room) : new());
        foreach (var raider in raiders) raider.Session?.At<AllianceHousesDesk>().HaveStormed(house, raider, battle, guard);
        var leader = raiders[0].Lord!;
        if (!battle.AttackerWins)
        {
            Note(theirs, eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_DEFENSE_SUCCESS, leader.Name, leader.Guild, house.Kind, x: house.X, y: house.Y);
            return;
        }
        house.RobbedAt = LocalServer.Now;
        foreach (var raider in raiders) raider.Session?.At<AllianceHousesDesk>().HaveWonAtHouse();
        var (level, isGone) = (house.Level, Lose(theirs, house, (int)(Row(house.Kind, house.Level).DURABILITY * Breach), leader,
            server.Chat.Find(raiders[0].Id)!, Neighbours.CrewOf(leader)));
        if (Of(raiders[0].Id) is not { } ours) return;
        var honour = HonourOfLevel * level * (isGone ? Fallen : 1);
        ours.Honour += honour;
        foreach (var raider in raiders)
            if (ours.Members.TryGetValue(raider.Id, out var member)) member.Contribution += honour;
        if (isGone) Note(ours, FallOf(house.Kind), leader.Name, leader.Guild, house.Kind, x: house.X, y: house.Y);
        Tell(ours, session => session.At<AllianceDesk>().SendAlliance(ours, quietly: true));
        if (raiders[0].Session?.Player is { } player) server.Gossip.Cheer(ours, player, NameOf(house), theirs.Name, isGone);
        if (isGone && !RaidersOf(ours).Any()) SendRaider(ours, theirs);   // they know who it was
    }

    static readonly string[] _dares =
        ["The {house} of {foe} stands at {at}. I only mention it.", "Who guards the {house} of {foe}? Hardly anybody. {at}",
            "The {house} of {foe} is in my way. {at}", "I have counted the stones of the {house} at {at}. {foe} have too many.",
            "One good evening, and the {house} of {foe} is a reef. {at}",
            "If anybody is bored: {at}. The {house} of {foe}, and a tired guard.",
            "The {house} of {foe} stands in my view at {at}. It was a good view.", "{foe} have mended their {house}. Such a pity. {at}"];

    /// <summary>Now and then an ally knows of a building that the player's fleet could beat.</summary>
    void Dare(Alliance alliance)
    {
        const int OneIn = 4;
        if (server.Watching.FirstOrDefault(player => alliance.Members.ContainsKey(player.Uid)) is not { } guest
            || server.Chance.Next(OneIn) > 0) return;
        Person[] allies = [.. Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        var targets = All.Where(other => other != alliance).SelectMany(other => other.Houses
                .Where(house => CanFall(house) && StrengthOf(house) <= guest.Castle.Level), (other, house) => (other, house))
            .OrderBy(each => Vector2.Distance(new(each.house.X, each.house.Y), new(guest.IsleX, guest.IsleY))).Take(4).ToArray();
        if (targets.Length == 0 || allies.Length == 0) return;
        var (foe, target) = targets[server.Chance.Next(targets.Length)];
        server.Chat.SayToAllies(alliance, allies[server.Chance.Next(allies.Length)], server.Gossip.Pick(_dares)
            .Replace("{foe}", foe.Name).Replace("{house}", NameOf(target)).Replace("{at}", $"{target.X}:{target.Y}"));
    }

    static eGUILD_LOG_TYPE FallOf(int kind) => kind switch
    {
        KIND_BUILD_GUILD_FORTRESS => eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_FORTRESS_DESTORY,
        KIND_BUILD_GUILD_FENCE => eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_FENCE_DESTORY,
        _ => eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_BUOY_DESTORY,
    };

    /// <summary>A building has lost a fight, and some of its stones.</summary>
    /// <returns>Whether nothing stands any more: its stones lie about, and can be put up again.</returns>
    bool Lose(Alliance alliance, AllianceHouse house, int stones, ReportLord lord, Person raider, int crew)
    {
        var lost = Math.Min(house.Durability, stones);
        house.Durability -= lost;
        Report(alliance, new() { Kind = house.Kind, X = house.X, Y = house.Y, Lost = lost, Left = house.Durability,
            Most = Row(house.Kind, house.Level).DURABILITY, Crew = crew });
        var isGone = house.Durability == 0;
        Note(alliance, isGone ? FallOf(house.Kind) : AllianceWaters.Gathers(house.Kind) ? eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_RESOUCE_PLUNDED
            : eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_DEFENSE_SUCCESS, lord.Name, lord.Guild, house.Kind,
            x: house.X, y: house.Y);
        if (isGone) PutAway(alliance, house, raider);
        else Show(alliance, house);
        return isGone;
    }

    /// <summary>Where no player helps, the neighbours take their time.</summary>
    void Recover(Alliance alliance)
    {
        const int MendOneIn = 4, PutUpOneIn = 12;
        if (LeaderOf(alliance) is not { } leader) return;
        if (alliance.Houses.Find(IsDamaged) is { } damaged && server.Chance.Next(MendOneIn) == 0) Mend(alliance, leader, damaged);
        if (alliance.Houses.Exists(house => house.Status == AllianceHouse.Stored) && server.Chance.Next(PutUpOneIn) == 0) Plan(alliance);
    }
}
