namespace GaleHarbour.Server;

// What an alliance builds at sea: its leader or a deputy chooses the place, members bring what it takes.
public sealed partial class Alliances
{
    public const int MostPoints = 200, SecondsForPoint = 180;

    static NrGuildBuildinglnfo Row(int kind, int level) => TableGuildBuildingInfo.Instance.Get(kind, Math.Max(1, level))!;

    /// <summary>Points for moving buildings come by themselves.</summary>
    internal static int Points(Alliance alliance)
    {
        var passed = (LocalServer.Now - alliance.PointsAt) / SecondsForPoint;
        if (passed > 0)
            (alliance.Points, alliance.PointsAt) =
                ((int)Math.Min(MostPoints, alliance.Points + passed), alliance.PointsAt + passed * SecondsForPoint);
        return alliance.Points;
    }

    internal static int Most(int kind) => kind switch
    {
        KIND_BUILD_GUILD_FORTRESS => 1,
        KIND_BUILD_GUILD_DEPOT => TableConstData.Instance.CONST_GUILD_BUILD_COUNT_DEPOT,
        KIND_BUILD_GUILD_BUOY => TableConstData.Instance.CONST_GUILD_BUILD_COUNT_BUOY,
        _ => 0,
    };

    /// <summary>Why nothing of the kind can stand there.</summary>
    int Fits(Alliance alliance, int kind, int x, int y)
    {
        var (size, reach) = (AllianceWaters.SizeOf(kind), AllianceWaters.ReachOf(kind));
        bool Claims(Alliance other) => other.Houses.Any(house => house.Status != AllianceHouse.Stored
            && (other != alliance || house.Level > 0)
            && AllianceWaters.Touches(house.Kind, house.X, house.Y, x, y, size, other == alliance ? 0 : reach));
        return !server.Sea.Map.IsMovableZone(x, y, size) ? (int)eRESULT.R_FAIL_MOVE_ISLE
            : All.Any(other => other != alliance && reach > 0 && Claims(other)) || AllianceWaters.NeedsWaters(kind) && !Claims(alliance)
                ? (int)eRESULT.R_FAIL_GUILD_REGION : Refusal.None;
    }

    /// <summary>Begins a building, or puts one that was taken down elsewhere.</summary>
    internal int Place(Alliance alliance, Person who, int kind, long id, int x, int y)
    {
        var house = alliance.Houses.Find(house => house.Id == id && house.Status == AllianceHouse.Stored);
        if (Most(kind) == 0 || house != null && house.Kind != kind || id != 0 && house == null) return Refusal.Unknown;
        if (house == null && alliance.Houses.Count(other => other.Kind == kind) >= Most(kind)) return Refusal.Condition;
        if (Fits(alliance, kind, x, y) is not 0 and var why) return why;
        var price = house == null ? 0 : Row(kind, house.Level).RELOCATIONPOINT;
        if (Points(alliance) < price) return (int)eRESULT.R_FAIL_GUILD_RELOCATIONPOINT;
        alliance.Points -= price;
        var isNew = house == null;
        if (house == null) alliance.Houses.Add(house = new() { Id = State.NextId(), Kind = kind });
        (house.X, house.Y, house.Status) = (x, y, house.Level > 0 ? AllianceHouse.Built : AllianceHouse.Site);
        server.Sea.Map.SetOccupancy(x, y, house.On, AllianceWaters.SizeOf(kind), false);
        Note(alliance, isNew ? eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_START : eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_LOCATION, who.Name,
            kind: kind, x: x, y: y);
        Show(alliance, house);
        return Refusal.None;
    }

    internal int TakeDown(Alliance alliance, Person who, long id)
    {
        if (alliance.Houses.Find(house => house.Id == id && house.Status != AllianceHouse.Stored) is not { } house) return Refusal.Unknown;
        server.Sea.Map.ResetOccupancy(house.X, house.Y, AllianceWaters.SizeOf(house.Kind));
        var unfinished = house.Level == 0;
        if (unfinished) alliance.Houses.Remove(house);   // what was brought is lost, as everybody was asked
        house.Status = AllianceHouse.Stored;
        Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_WITHDRAW, who.Name, kind: house.Kind, x: house.X, y: house.Y);
        server.TellSea(house.X, house.Y, session => session.SendRemoved(alliance, house));
        Tell(alliance, session => session.TellHouse(alliance, house, isGone: unfinished));
        return Refusal.None;
    }

    void Show(Alliance alliance, AllianceHouse house)
    {
        server.TellSea(house.X, house.Y, session => session.SendHouse(alliance, house));
        Tell(alliance, session => session.TellHouse(alliance, house, isGone: false));
    }

    internal static bool Needs(AllianceHouse house, int good) =>
        house.Status == AllianceHouse.Site && house.Brought[good] < Row(house.Kind, house.Level).sRESOURCE[good].TOTALRESOURCE;

    /// <summary>Notes what somebody brings for a building; with the last of it the building stands.</summary>
    internal void Give(Alliance alliance, Person giver, AllianceHouse house, int good, int amount)
    {
        var needs = Row(house.Kind, house.Level).sRESOURCE;
        house.Brought[good] = Math.Min(needs[good].TOTALRESOURCE, house.Brought[good] + amount);
        alliance.Honour += needs[good].HONOR_POINT;
        if (alliance.Members.TryGetValue(giver.Id, out var member)) member.Contribution += needs[good].HONOR_POINT;
        Tell(alliance, session => session.TellGift(alliance, giver, house));
        if (GuildGift.Goods.Any(each => Needs(house, each))) return;
        (house.Level, house.Status) = (1, AllianceHouse.Built);
        house.Durability = Row(house.Kind, 1).DURABILITY;
        Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_COMPLETE, "", kind: house.Kind, x: house.X, y: house.Y);
        Show(alliance, house);
    }

    /// <summary>A neighbour brings something for what is being built.</summary>
    void BuildSomething(Alliance alliance)
    {
        Person[] members = [.. Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        if (members.Length == 0 || alliance.Houses.Find(house => house.Status == AllianceHouse.Site) is not { } site) return;
        int[] lacking = [.. GuildGift.Goods.Where(good => Needs(site, good))];
        var good = lacking[server.Chance.Next(lacking.Length)];
        Give(alliance, members[server.Chance.Next(members.Length)], site, good,
            GiftsOfNeighbour * Row(site.Kind, 0).sRESOURCE[good].DONATION_AMOUNT);
    }
}
