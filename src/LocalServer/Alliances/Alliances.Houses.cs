namespace GaleHarbour.Server;

// What an alliance builds at sea: its leader or a deputy chooses the place, members bring what it takes.
public sealed partial class Alliances
{
    static NrGuildBuildinglnfo Row(int kind, int level) => TableGuildBuildingInfo.Instance.Get(kind, Math.Max(1, level))!;

    /// <summary>Points for moving buildings come by themselves.</summary>
    internal static int Points(Alliance alliance)
    {
        (alliance.Points, alliance.PointsAt) = MovePoints.At(LocalServer.Now, alliance.Points, alliance.PointsAt);
        return alliance.Points;
    }

    internal static int Most(int kind) => kind switch
    {
        KIND_BUILD_GUILD_FORTRESS => 1,
        KIND_BUILD_GUILD_DEPOT => TableConstData.Instance.CONST_GUILD_BUILD_COUNT_DEPOT,
        KIND_BUILD_GUILD_BUOY => TableConstData.Instance.CONST_GUILD_BUILD_COUNT_BUOY,
        KIND_BUILD_GUILD_CANNON_TOWER => TableConstData.Instance.CONST_GUILD_BUILD_COUNT_CANNON,
        KIND_BUILD_GUILD_FENCE => TableConstData.Instance.CONST_GUILD_BUILD_COUNT_RAMPART,
        _ => 0,
    };

    /// <summary>
    /// For one more building of a kind there are too few of the alliance, or they are too weak, or something else
    /// comes first.
    /// </summary>
    bool Lacks(Alliance alliance, int kind)
    {
        if (TableGuildBuildingConditionInfo.Instance.Get(kind, alliance.Houses.Count(house =>
            house.Kind == kind) + 1) is not { } needs) return false;
        return alliance.Members.Count < needs.CONDITION_POPULATION
            || Members(alliance).Sum(each => (long)each.Person.Power) < needs.CONDITION_POWER
            || needs.sCONDITION_BUILD is [{ GUILDBUILD_KIND: > 0 } first, ..] && !alliance.Houses.Exists(house =>
                house.Kind == first.GUILDBUILD_KIND && house.Level >= first.GUILDBUILD_LEVEL && house.Status == AllianceHouse.Built);
    }

    /// <summary>Why nothing of the kind can stand there.</summary>
    int Fits(Alliance alliance, int kind, int x, int y)
    {
        var (size, reach) = (AllianceWaters.SizeOf(kind), AllianceWaters.ReachOf(kind));
        bool Claims(Alliance other) => other.Houses.Any(house => house.Status != AllianceHouse.Stored
            && (other != alliance || house.Level > 0)
            && AllianceWaters.Touches(house.Kind, house.X, house.Y, x, y, size, other == alliance ? 0 : reach));
        return !server.Sea.IsFree(x, y, size) ? R_FAIL_MOVE_ISLE
            : All.Any(other => other != alliance && reach > 0 && Claims(other)) || AllianceWaters.NeedsWaters(kind) && !Claims(alliance)
                ? R_FAIL_GUILD_REGION : R_OK;
    }

    /// <summary>Whether another alliance has claimed some of these cells.</summary>
    internal bool IsForeign(Alliance? mine, int x, int y, int size) => All.Any(other => other != mine && other.Houses.Exists(house =>
        house.Status != AllianceHouse.Stored && AllianceWaters.Touches(house.Kind, house.X, house.Y, x, y, size)));

    /// <summary>Whether what an alliance has finished there reaches so far.</summary>
    internal static bool Shelters(Alliance alliance, int x, int y, int size) => alliance.Houses.Exists(house =>
        house.Status != AllianceHouse.Stored && house.Level > 0 && AllianceWaters.Touches(house.Kind, house.X, house.Y, x, y, size));

    /// <summary>Begins a building, or puts one that was taken down elsewhere.</summary>
    internal int Place(Alliance alliance, Person who, int kind, long id, int x, int y)
    {
        var house = alliance.Houses.Find(house => house.Id == id && house.Status == AllianceHouse.Stored);
        if (Most(kind) == 0 || house != null && house.Kind != kind || id != 0 && house == null) return R_FAIL_COMMON_WRONG_REQ;
        if (house == null && alliance.Houses.Count(other => other.Kind == kind) >= Most(kind)) return R_FAIL_BUILD_CONDITION;
        if (house == null && kind == KIND_BUILD_GUILD_FENCE && alliance.Houses.Exists(other => other.Kind == kind
            && other.Status == AllianceHouse.Site))
            return R_FAIL_BUILD_CONDITION;   // one after the other
        if (Fits(alliance, kind, x, y) is not 0 and var why) return why;
        if (house == null && Lacks(alliance, kind)) return R_FAIL_BUILD_CONDITION;
        var price = house == null ? 0 : Row(kind, house.Level).RELOCATIONPOINT;
        if (Points(alliance) < price) return R_FAIL_GUILD_RELOCATIONPOINT;
        alliance.Points -= price;
        var isNew = house == null;
        if (house == null) alliance.Houses.Add(house = new() { Id = State.NextId(), Kind = kind });
        house.X = x;
        house.Y = y;
        house.Status = house.Level > 0 ? AllianceHouse.Built : AllianceHouse.Site;
        // the first stones of a ruin
        if (house.Level > 0) house.Durability = Math.Max(house.Durability, Row(kind, house.Level).REPAIR_HP);
        server.Sea.Settle(x, y, house.On, AllianceWaters.SizeOf(kind));
        Note(alliance, isNew ? eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_START : eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_LOCATION, who.Name, kind: kind,
            x: x, y: y);
        Show(alliance, house, who);
        return R_OK;
    }

    internal int TakeDown(Alliance alliance, Person who, long id)
    {
        if (alliance.Houses.Find(house => house.Id == id && house.Status != AllianceHouse.Stored) is not { } house)
            return R_FAIL_COMMON_WRONG_REQ;
        Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_WITHDRAW, who.Name, kind: house.Kind, x: house.X, y: house.Y);
        PutAway(alliance, house, who);
        return R_OK;
    }

    /// <summary>Its stones wait for another place, whoever has taken it down.</summary>
    void PutAway(Alliance alliance, AllianceHouse house, Person who)
    {
        Clear(alliance, house);
        var unfinished = house.Level == 0;
        if (unfinished) alliance.Houses.Remove(house);   // what was brought is lost, as everybody was asked
        house.Status = AllianceHouse.Stored;
        if (house.Kind == KIND_BUILD_GUILD_DEPOT
            && !alliance.Houses.Exists(other => other is { Kind: KIND_BUILD_GUILD_DEPOT, Status: AllianceHouse.Built }))
            foreach (var player in State.Players)
                if (alliance.Members.TryGetValue(player.Uid, out var member))
                    server.SessionOf(player).At<AllianceDesk>().EmptyCellar(member);
        Tell(alliance, session => session.At<AllianceHousesDesk>().TellHouse(alliance, house, isGone: unfinished, who));
    }

    /// <summary>Where a building stood, nobody gathers any more, and all see the sea again.</summary>
    void Clear(Alliance alliance, AllianceHouse house)
    {
        CallHome(house);
        server.TellSea(house.X, house.Y, session => session.At<AllianceHousesDesk>().SendRemoved(alliance, house));
        server.Sea.Leave(house.X, house.Y, AllianceWaters.SizeOf(house.Kind));   // tells what comes back in its place
    }

    internal Captain[] GatherersAt(int x, int y) =>
        Captain.Of(server, fleet => fleet.Move == AllianceHousesDesk.GathersAtHouse && (fleet.ToX, fleet.ToY) == (x, y));

    /// <summary>Whoever gathers at a building sails home with what he has.</summary>
    internal Captain[] CallHome(AllianceHouse house)
    {
        var gatherers = GatherersAt(house.X, house.Y);
        foreach (var each in gatherers)
            if (each.Session != null) each.Session.At<AllianceHousesDesk>().EndGatheringAtHouse(each.Fleet);
            else server.Marches.TurnBack(each.March!);
        return gatherers;
    }

    void ShowAtSea(Alliance alliance, AllianceHouse house) =>
        server.TellSea(house.X, house.Y, session => session.At<AllianceHousesDesk>().SendHouse(alliance, house));

    /// <param name="who">Whose doing it is, if it is a member's.</param>
    void Show(Alliance alliance, AllianceHouse house, Person? who = null)
    {
        ShowAtSea(alliance, house);
        Tell(alliance, session => session.At<AllianceHousesDesk>().TellHouse(alliance, house, isGone: false, who));
    }

    /// <summary>What members can bring things for: the first level of what is being built, the next one of what stands whole.</summary>
    internal static NrGuildBuildinglnfo? Goal(Alliance alliance, AllianceHouse house)
    {
        var fortress = alliance.Houses.Where(other => other is { Kind: KIND_BUILD_GUILD_FORTRESS, Status: AllianceHouse.Built })
            .Select(other => other.Level).DefaultIfEmpty().Max();
        return house.Status == AllianceHouse.Stored || IsDamaged(house)
            || house.Status == AllianceHouse.Built && !HouseGrowth.HasRoom(house.Kind, house.Level, fortress)
            ? null : HouseGrowth.Next(house.Kind, house.Level);
    }

    internal static bool Needs(Alliance alliance, AllianceHouse house, int good) =>
        Goal(alliance, house) is { } goal && house.Brought[good] < goal.sRESOURCE[good].TOTALRESOURCE;

    /// <summary>Notes what somebody brings for a building; with the last of it the building stands, or is a level larger.</summary>
    /// <param name="present">What the giver gets for it.</param>
    internal void Give(Alliance alliance, Person giver, AllianceHouse house, int good, int amount, int present = 0)
    {
        var needs = Goal(alliance, house)!.sRESOURCE;
        house.Brought[good] = Math.Min(needs[good].TOTALRESOURCE, house.Brought[good] + amount);
        alliance.Honour += needs[good].HONOR_POINT;
        if (alliance.Members.TryGetValue(giver.Id, out var member)) member.Contribution += needs[good].HONOR_POINT;
        Tell(alliance, session => session.At<AllianceHousesDesk>().TellGift(alliance, giver, house, present));
        if (GuildGift.Goods.Any(each => Needs(alliance, house, each))) return;
        house.Level++;
        house.Status = AllianceHouse.Built;
        house.Brought = new long[4];
        house.Durability = Row(house.Kind, house.Level).DURABILITY;
        if (AllianceWaters.Gathers(house.Kind) && house.Level == 1) house.Yields = eRESOURCE_TYPE.eBREAD;
        Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_COMPLETE, "", kind: house.Kind, x: house.X, y: house.Y);
        Show(alliance, house);
    }

    internal static bool IsDamaged(AllianceHouse house) =>
        house.Status == AllianceHouse.Built && house.Durability < Row(house.Kind, house.Level).DURABILITY;

    /// <summary>Whoever pays for the stones puts some of them back; a neighbour is named only for the last ones.</summary>
    internal void Mend(Alliance alliance, Person mason, AllianceHouse house)
    {
        var row = Row(house.Kind, house.Level);
        house.Durability = Math.Min(row.DURABILITY, house.Durability + row.REPAIR_HP);
        if (mason.IsNeighbour && IsDamaged(house)) ShowMended(alliance, house);
        else Show(alliance, house, mason);
    }

    /// <summary>Puts back a part of each building's stones.</summary>
    void MendAll(Alliance alliance, float part)
    {
        AllianceHouse[] damaged = [.. alliance.Houses.Where(IsDamaged)];
        foreach (var house in damaged)
        {
            var whole = Row(house.Kind, house.Level).DURABILITY;
            house.Durability = (int)Math.Min(whole, house.Durability + whole * part);
        }
        ShowMended(alliance, damaged);
    }

    void ShowMended(Alliance alliance, params AllianceHouse[] houses)
    {
        foreach (var house in houses) ShowAtSea(alliance, house);
        Tell(alliance, session => session.At<AllianceHousesDesk>().TellMended(alliance, houses));
    }

    /// <summary>A neighbour mends something, or brings something for what is being built.</summary>
    void BuildSomething(Alliance alliance)
    {
        Person[] members = [.. Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        if (members.Length == 0) return;
        var who = members[server.Chance.Next(members.Length)];
        if (alliance.Houses.Find(IsDamaged) is { } damaged) Mend(alliance, who, damaged);
        var site = alliance.Houses.Find(house => house.Status == AllianceHouse.Site)
            ?? alliance.Houses.Where(house => Goal(alliance, house) != null).MinBy(house => house.Level);
        if (site == null) return;
        int[] lacking = [.. GuildGift.Goods.Where(good => Needs(alliance, site, good))];
        var good = lacking[server.Chance.Next(lacking.Length)];
        Give(alliance, who, site, good, GiftsOfNeighbour * Goal(alliance, site)!.sRESOURCE[good].DONATION_AMOUNT);
    }

    /// <summary>A neighbour gathers at the fortress, where the player sees him.</summary>
    void GatherSomething(Alliance alliance)
    {
        const int MostNeighbours = 3;
        if (alliance.Houses.Find(house => house.Status == AllianceHouse.Built && AllianceWaters.Gathers(house.Kind)) is not { } house
            || server.Marches.All.Count(march => march.Fleet.Alliance != 0 && (march.Fleet.ToX, march.Fleet.ToY) == (house.X,
                house.Y)) >= MostNeighbours)
            return;
        SeaThing[] idle = [.. alliance.Members.Keys.Select(Neighbours.HomeOf).OfType<SeaThing>()
            .Where(server.Marches.AreHome)];
        if (idle.Length == 0) return;
        var home = idle[server.Chance.Next(idle.Length)];
        server.Marches.Send(home, home.Level, (house.X, house.Y), 0, eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT,
            eFIELD_MOVE_GOTO.GOTO_RESOURCE_GUILDOBJECT, about: alliance.Id);
    }

    /// <summary>What a neighbour who leads builds, one after the other.</summary>
    static readonly int[] _plan = [KIND_BUILD_GUILD_FORTRESS, KIND_BUILD_GUILD_CANNON_TOWER, KIND_BUILD_GUILD_FENCE, KIND_BUILD_GUILD_DEPOT,
        KIND_BUILD_GUILD_FENCE, KIND_BUILD_GUILD_BUOY, KIND_BUILD_GUILD_FENCE, KIND_BUILD_GUILD_CANNON_TOWER];

    /// <summary>A neighbour who leads begins the next building as soon as the last one stands, and puts up again what lies about.</summary>
    void Plan(Alliance alliance)
    {
        const int Far = 12;
        if (LeaderOf(alliance) is not { IsNeighbour: true } leader || Neighbours.HomeOf(leader.Id) is not { } home
            || alliance.Houses.Exists(house => house.Status == AllianceHouse.Site)) return;
        var stored = alliance.Houses.Find(house => house.Status == AllianceHouse.Stored);
        var next = stored?.Kind ?? _plan.Where((kind, i) => alliance.Houses.Count(house => house.Kind == kind)
            < _plan.Take(i + 1).Count(other => other == kind)).FirstOrDefault();
        if (next == 0)
        {
            GuardWalls(alliance, leader);
            return;
        }
        var fortress = alliance.Houses.Find(house => house.Kind == KIND_BUILD_GUILD_FORTRESS && house.Status == AllianceHouse.Built);
        var spot = next == KIND_BUILD_GUILD_FENCE ? BesideTower(alliance) : null;
        spot ??= Spot(alliance, next, fortress?.X ?? home.X, fortress?.Y ?? home.Y, Far);
        if (spot is var (x, y)) Place(alliance, leader, next, stored?.Id ?? 0, x, y);
    }

    /// <summary>
    /// Raiders come for the sea walls: one that no gun tower reaches is moved. When all of them stand well, it is left to players who may
    /// choose the places.
    /// </summary>
    void GuardWalls(Alliance alliance, Person leader)
    {
        if (RaidersOf(alliance).Any() || alliance.HasGuardedWalls && alliance.Members.Any(each => each.Key < SeaThing.FirstId
            && TableGuildRankAuthorityInfo.Instance.Allows(eGUILD_AUTH_KIND.eGUILD_AUTH_LOCK_REQUIRE_BUILDING, each.Value.Rank))) return;
        var wall = alliance.Houses.Find(house => house.Kind == KIND_BUILD_GUILD_FENCE && !alliance.Houses.Exists(tower => tower.IsTower
            && AimAt(tower, new(house.X, house.Y)) != null));
        alliance.HasGuardedWalls = wall == null;
        if (wall == null || Points(alliance) < Row(wall.Kind, wall.Level).RELOCATIONPOINT || BesideTower(alliance) is not var (x, y)) return;
        Clear(alliance, wall);
        wall.Status = AllianceHouse.Stored;   // in silence: nobody is to think that it is gone
        Place(alliance, leader, wall.Kind, wall.Id, x, y);
    }

    (int X, int Y)? BesideTower(Alliance alliance) => alliance.Houses.Where(house => house.IsTower)
        .Select(tower => Spot(alliance, KIND_BUILD_GUILD_FENCE, tower.X, tower.Y, far: 2)).FirstOrDefault(spot => spot != null);

    /// <summary>Somewhere around a place where such a building can stand.</summary>
    (int X, int Y)? Spot(Alliance alliance, int kind, int aroundX, int aroundY, int far)
    {
        const int Tries = 40;
        for (var i = 0; i < Tries; i++)
            if ((aroundX + server.Chance.Next(-far, far + 1), aroundY + server.Chance.Next(-far, far + 1)) is var (x, y)
                && Fits(alliance, kind, x, y) == R_OK) return (x, y);
        return null;
    }
}
