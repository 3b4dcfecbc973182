using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>The sea that all players share. Only what they have changed is remembered.</summary>
public sealed class Sea
{
    public const int IsleSize = SeaPlace.IsleSize;
    const int MonsterBack = 240, SpotBack = 600, GoldBack = OneDay;

    readonly LocalServer _server;
    readonly Dictionary<int, SeaThing> _things = [];
    readonly ILookup<(int, int), SeaThing> _byBlock;
    /// <summary>What has come up for a while only.</summary>
    readonly List<SeaThing> _guests = [];
    /// <summary>What was away when a guest came up there. It stays away until he has gone, who may be just like it.</summary>
    readonly HashSet<SeaThing> _covered = new(ReferenceEqualityComparer.Instance);

    internal Sea(LocalServer server)
    {
        _server = server;
        SeaThing[] all = [.. SeaLife.All.Where(thing => !thing.IsOutpost || !IsTaken(thing))];
        _byBlock = all.ToLookup(thing => BlockOf(thing.X, thing.Y));
        foreach (var thing in all)
        {
            _things.Add(thing.Cell, thing);
            Map.SetOccupancy(thing.X, thing.Y, thing.What, thing.Size, false);
        }
        foreach (var player in server.State.Players.Where(player => player.IsleX > 0))
        {
            Map.SetOccupancy(player.IsleX, player.IsleY, Occupancy.Isle, IsleSize, false);
            if (player.Outing is { } outing) Map.SetOccupancy(outing.ToX, outing.ToY, Occupancy.AssaultIsle, IsleSize, false);
        }
        foreach (var house in server.State.Alliances.SelectMany(alliance => alliance.Houses)
            .Where(house => house.Status != AllianceHouse.Stored))
            Map.SetOccupancy(house.X, house.Y, house.On, AllianceWaters.SizeOf(house.Kind), false);
        foreach (var guest in server.Bosses.Standing) Raise(guest);
        foreach (var beast in server.Lures.All) Raise(Lures.PlaceOf(beast), LuredBeast.Size);
    }

    /// <summary>Somebody lies there, or has built there, since before the outposts came.</summary>
    bool IsTaken(SeaThing thing)
    {
        bool Touches(int x, int y) => Math.Abs(thing.X - x) < IsleSize && Math.Abs(thing.Y - y) < IsleSize;
        return _server.State.Players.Exists(player => Touches(player.IsleX, player.IsleY)
                || player.Outing is { } outing && Touches(outing.ToX, outing.ToY))
            || _server.State.Alliances.SelectMany(alliance => alliance.Houses)
                .Any(house => house.Status != AllianceHouse.Stored && Touches(house.X, house.Y));
    }

    /// <summary>Land, and what stands on the water.</summary>
    public FieldMap Map { get; } = SeaChart.Make();

    Dictionary<int, Used> Changes => _server.State.Sea;

    /// <summary>Whether a lord has equipment that is not his own.</summary>
    public bool HasBooty(long lord) => _server.State.Booties.Exists(booty => booty.Raider == lord);

    /// <summary>How a lord stands in the contest, on the sea where it is fought.</summary>
    internal (int Status, long Points) StandingOf(long lord) => _server.IsAbroad ? _server.Contest.StandingOf(lord) : default;

    public (int X, int Y) BlockOf(int x, int y) => (x / Map.BLOCK_CELL_SIZE, y / Map.BLOCK_CELL_SIZE);

    public IEnumerable<SeaThing> InBlock(int x, int y) =>
        _byBlock[(x, y)].Select(thing => thing.IsHarbour ? _things[thing.Cell] : thing).Where(IsThere)
            .Concat(_guests.Where(guest => BlockOf(guest.X, guest.Y) == (x, y)));

    /// <summary>The lord of a harbour has raised his castle.</summary>
    internal void Grow(SeaThing home) => _things[home.Cell] = home;

    /// <summary>Something comes up where there is room for it.</summary>
    /// <param name="size">Cells along each side, if it takes more than others of its sort.</param>
    internal void Raise(SeaThing guest, int size = 0)
    {
        size = Math.Max(size, guest.Size);
        foreach (var (x, y) in Cells(guest.X, guest.Y, size))
            if (_things.Remove(Field.GetPosKey(x, y), out var away)) _covered.Add(away);
        _guests.Add(guest);
        _things[guest.Cell] = guest;
        Map.SetOccupancy(guest.X, guest.Y, guest.What, size, false);
    }

    internal void Sink(SeaThing guest, int size = 0)
    {
        _guests.Remove(guest);
        _things.Remove(guest.Cell);
        size = Math.Max(size, guest.Size);
        foreach (var away in _covered.Where(thing => Cells(guest.X, guest.Y, size).Contains((thing.X, thing.Y))).ToArray())
        {
            _covered.Remove(away);
            _things.Add(away.Cell, away);
        }
        Leave(guest.X, guest.Y, size);
    }

    /// <summary>Free water of that size, so far from a place or a little further; if there is any, with room around it.</summary>
    internal (int X, int Y)? Room(int x, int y, int far, int size)
    {
        const int Wide = 12;
        for (var around = 2; around >= 0; around--)
        {
            (int X, int Y)[] free =
            [
                .. from row in Enumerable.Range(y - far - Wide, 2 * (far + Wide))
                   from column in Enumerable.Range(x - far - Wide, 2 * (far + Wide))
                   let away = Vector2.Distance(new(x, y), new(column, row))
                   where away >= far && away <= far + Wide && Map.IsMovableZone(column - around, row - around, size + 2 * around)
                   select (column, row),
            ];
            if (free.Length > 0) return free[_server.Chance.Next(free.Length)];
        }
        return null;
    }

    /// <summary>None where nothing stands, or no longer.</summary>
    public SeaThing? At(int x, int y) => Mark(x, y) is { } thing && IsThere(thing) ? thing : null;
    /// <summary>Also what is gone for a while.</summary>
    public SeaThing? Mark(int x, int y) => _things.GetValueOrDefault(Field.GetPosKey(x, y));

    public bool IsThere(SeaThing thing) => thing.What == Occupancy.Isle && (!thing.IsOutpost || Mark(thing.X, thing.Y) == thing)
        || thing.What != Occupancy.Isle && Left(thing) > 0 && (!thing.IsPatrol || _server.Patrols.Has(thing))
            && HasPlace(thing);

    /// <summary>Whether nobody else lies where it belongs.</summary>
    internal bool HasPlace(SeaThing thing) => Map.IsOccupancy(thing.X, thing.Y, thing.What) && !_covered.Contains(thing);

    // ---- who settles where

    /// <summary>Whether a harbour or a building can lie there. What is away just now keeps nobody off.</summary>
    public bool IsFree(int x, int y, int size) => Cells(x, y, size).All(cell => Map.IsMovableZone(cell.X, cell.Y, 1)
        || Mark(cell.X, cell.Y) is { Size: 1 } thing && !IsThere(thing) && Map[cell.X, cell.Y] is { careZone: false } there
        && there.occupancy == thing.What);

    public void Settle(int x, int y, Occupancy who, int size) => Map.SetOccupancy(x, y, who, size, false);

    /// <summary>Whoever lay there has gone, so what lived there before may come back.</summary>
    public void Leave(int x, int y, int size)
    {
        Map.ResetOccupancy(x, y, size);
        foreach (var thing in Cells(x, y, size).Select(cell => Mark(cell.X, cell.Y)).OfType<SeaThing>())
        {
            Map.SetOccupancy(thing.X, thing.Y, thing.What, thing.Size, false);
            Tell(thing);
        }
    }

    static IEnumerable<(int X, int Y)> Cells(int x, int y, int size) =>
        Enumerable.Range(0, size * size).Select(i => (x + i % size, y + i / size));

    void Tell(SeaThing thing)
    {
        if (IsThere(thing)) _server.TellSea(thing.X, thing.Y, session => session.At<SeaDesk>().SendThing(thing));
    }

    /// <summary>What can still be gathered; 1 for a monster that lives. A guest has nothing to do with what is gone below him.</summary>
    public long Left(SeaThing thing) =>
        Changes.TryGetValue(thing.Cell, out var used) && !_guests.Contains(thing) ? used.Left : Whole(thing);

    /// <summary>One place in eight is richer than others for a day, in hundredths of a percent.</summary>
    public static int BonusOf(SeaThing spot, long at) =>
        spot.What == Occupancy.Resource && (spot.X * 31 + spot.Y * 17 + at / OneDay) % 8 == 0 ? 2000 : 0;

    static long Whole(SeaThing thing) =>
        thing.What == Occupancy.Resource ? TableFieldResourceInfo.Instance.Get(thing.Kind)?.resourceSize ?? 0 : 1;

    public SeaThing? Nearest(int x, int y, Func<SeaThing, bool> which) =>
        _things.Values.Where(thing => which(thing) && IsThere(thing))
            .MinBy(thing => Vector2.DistanceSquared(new(thing.X, thing.Y), new(x, y)));

    public void Take(SeaThing thing, long amount) =>
        Changes[thing.Cell] =
            new() { Left = Math.Max(0, Left(thing) - amount),
                WholeAt = LocalServer.Now + thing.What switch
                {
                    Occupancy.Monster => MonsterBack,
                    Occupancy.Isle => Marches.Raising,   // it burns as long as no ships defend it
                    _ => IsGold(thing) ? GoldBack : SpotBack,
                } };

    static bool IsGold(SeaThing thing) => thing.What == Occupancy.Resource
        && TableFieldResourceInfo.Instance.Get(thing.Kind)?.resourceType == (int)GameDefine.eRESOURCE_TYPE.eGOLDMINE;

    /// <summary>Seconds until it is whole again.</summary>
    internal long BackIn(SeaThing thing) => Changes.TryGetValue(thing.Cell, out var used) ? Math.Max(0, used.WholeAt - LocalServer.Now) : 0;

    /// <summary>Lets come back what was gone long enough.</summary>
    internal void Update()
    {
        if (Changes.Count == 0) return;
        foreach (var (cell, _) in Changes.Where(change => change.Value.WholeAt <= LocalServer.Now).ToArray())
        {
            Changes.Remove(cell);
            if (_things.TryGetValue(cell, out var thing)) Tell(thing);
        }
    }
}
