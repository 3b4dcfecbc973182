using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>Settles the sea: always the same monsters, places and neighbours, the weak ones near the new players.</summary>
static class SeaLife
{
    /// <summary>One thing for a square of so many cells, if any.</summary>
    const int Apart = 5;
    /// <summary>How many of the squares have a merchant, anybody to fight at all, and a place to gather from.</summary>
    const float Merchants = 0.06f, Hunted = 0.45f, Gathered = 0.3f;
    /// <summary>Kept free around the first player.</summary>
    const float Room = 4;
    /// <summary>From so far on the strongest of all are met, among many others.</summary>
    const float Wild = 400;

    /// <summary>How many monsters are there that no fleet beats alone, and how far off the first one lies.</summary>
    const int Raids = 40, FirstRaid = 9;
    const int FirstPatrol = 8;

    /// <summary>What the first player sees at the first look: something to fight, and something to gather.</summary>
    static readonly (Occupancy What, int Kind, int Right, int Up)[] _first =
    [
        (Occupancy.Monster, 1, 2, 5), (Occupancy.Resource, 1, -2, -3), (Occupancy.Resource, 2, -3, 0), (Occupancy.Monster, 2, 4, 1),
        (Occupancy.Resource, 3, -5, -4), (Occupancy.Monster, 1, -5, 4),
    ];

    static readonly PerWorld<SeaThing[]> _all = new(Settle, lent: true);

    /// <summary>How far the lords of the harbours have come since, and the sea with these.</summary>
    static readonly PerWorld<Func<SeaThing, int>> _level = new(() => home => home.Level);
    static readonly PerWorld<SeaThing[]?> _grown = new(() => null);

    public static SeaThing[] All => _grown.Value ??= [.. _all.Value.Select(thing => thing.IsHarbour ? Today(thing) : thing)];

    public static SeaThing Today(SeaThing home) => home with { Level = _level.Value(home) };

    public static void Grow(Func<SeaThing, int> level)
    {
        _level.Value = level;
        _grown.Value = null;
    }

    static SeaThing[] Settle()
    {
        var (map, chance, things) = (SeaChart.Make(), new Random(1805), new List<SeaThing>());
        foreach (var (what, kind, right, up) in _first)
            Add(new(what, kind, what == Occupancy.Monster ? kind : 1, (int)SeaChart.Home.X + right, (int)SeaChart.Home.Y + up));
        for (var i = 0; i < Neighbours.Count; i++)
        {
            var (angle, far) = (i * 2.399963f, 9 + 10 * MathF.Sqrt(i));   // evenly spread, none in line
            var at = SeaChart.Home + far * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            for (var tries = 0; tries < 20; tries++)
            {
                var (x, y) = ((int)at.X + chance.Next(-3, 4), (int)at.Y + chance.Next(-3, 4));
                if (!map.IsMovableZone(x - 1, y - 1, Sea.IsleSize + 2)) continue;
                Add(new(Occupancy.Isle, i, Math.Clamp(2 + (int)(far / 8) + chance.Next(-1, 3), 1, 30), x, y));
                break;
            }
        }

        var spots = TableFieldResourceInfo.Instance.GetAll().Values.ToLookup(spot => spot.level);
        var (monsters, merchants, richest) =
            (ByLevel(eMONSTER_CATEGORY.MONSTER_MONSTER), ByLevel(eMONSTER_CATEGORY.MONSTER_MERCHANT), spots.Max(level => level.Key));
        for (var row = 0; row < map.MAP_CELL_SIZE; row += Apart)
            for (var column = 0; column < map.MAP_CELL_SIZE; column += Apart)
            {
                var (x, y, what, luck) = (column + chance.Next(Apart), row + chance.Next(Apart), chance.NextSingle(), chance.NextSingle());
                var far = Vector2.Distance(SeaChart.Home, new(x, y));
                if (far < Room + 1 || !map.IsMovableZone(x - 1, y - 1, 3)) continue;
                if (what < Hunted)
                {
                    var hunted = what < Merchants ? merchants : monsters;
                    // Rises fast at first, so that nobody has to sail far for the next level
                    var strongest = hunted.Count * MathF.Pow(Math.Min(1, (far - Room) / Wild), 0.7f);
                    if (hunted.TryGetValue(Math.Clamp((int)(1 + strongest * (0.3f + 0.7f * luck)), 1, hunted.Count), out var monster))
                        Add(new(Occupancy.Monster, monster.MonsterKind, monster.MonsterLevel, x, y));
                }
                else if (what < Hunted + Gathered
                    && spots[Math.Clamp((int)(1 + far / SeaChart.Riches + luck - 0.5f), 1, richest)].ToArray() is { Length: > 0 } fitting)
                {
                    var spot = fitting[(int)(luck * 997) % fitting.Length];
                    Add(new(Occupancy.Resource, spot.kind, spot.level, x, y));
                }
            }
        // Those that an alliance hunts together, the weakest near the new players.
        var (raids, dice) = (TableMonsterInfo.Instance.Get(eMONSTER_CATEGORY.MONSTER_RAID).OrderBy(monster => monster.MonsterLevel)
            .ToArray(), new Random(1806));
        for (var i = 0; i < Raids && raids.Length > 0; i++)
        {
            var (angle, far) = (i * 2.399963f + 1, FirstRaid + 5 * i);
            var at = SeaChart.Home + far * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            for (var tries = 0; tries < 20; tries++)
            {
                var (x, y) = ((int)at.X + dice.Next(-2, 3), (int)at.Y + dice.Next(-2, 3));
                if (!map.IsMovableZone(x - 1, y - 1, 3)) continue;
                var raid = raids[Math.Min(raids.Length - 1, i / 5)];
                Add(new(Occupancy.Monster, raid.MonsterKind, raid.MonsterLevel, x, y));
                break;
            }
        }
        // The Empire's patrols keep to their rounds, pirates to their lairs, the strongest far out.
        Spread(TableMonsterInfo.IsPatrol, turned: 2);
        Spread(TableMonsterInfo.IsPirate, turned: 3);
        for (var i = 0; i < Neighbours.Outposts; i++)
        {
            const int First = 14, Apart = 11;
            for (var tries = 0; tries < 30; tries++)
            {
                var far = First + Apart * i + tries;
                var at = SeaChart.Home + far * new Vector2(MathF.Cos(i * 2.399963f + 4), MathF.Sin(i * 2.399963f + 4));
                if (!map.IsMovableZone((int)at.X - 1, (int)at.Y - 1, Sea.IsleSize + 2)) continue;
                Add(new(Occupancy.Isle, Neighbours.Count + i, Math.Clamp(far / 5, 3, 30), (int)at.X, (int)at.Y));
                break;
            }
        }
        return [.. things];

        void Spread(Func<int, bool> are, float turned)
        {
            var ships = TableMonsterInfo.Instance.Get(eMONSTER_CATEGORY.MONSTER_MONSTER)
                .Where(monster => are(monster.MonsterKind)).ToArray();
            for (var i = 0; i < ships.Length * 2; i++)
            {
                var (angle, far) = (i * 2.399963f + turned, FirstPatrol + 7 * i);
                for (var tries = 0; tries < 20; tries++)
                {
                    var at = SeaChart.Home + (far + tries) * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
                    if (!map.IsMovableZone((int)at.X - 1, (int)at.Y - 1, 3)) continue;
                    Add(new(Occupancy.Monster, ships[i / 2].MonsterKind, ships[i / 2].MonsterLevel, (int)at.X, (int)at.Y));
                    break;
                }
            }
        }

        static Dictionary<int, NrMonsterDataInfo> ByLevel(eMONSTER_CATEGORY category) => TableMonsterInfo.Instance.Get(category)
            .Where(monster => !TableMonsterInfo.IsPatrol(monster.MonsterKind) && !TableMonsterInfo.IsPirate(monster.MonsterKind))
            .ToDictionary(monster => monster.MonsterLevel);

        void Add(SeaThing thing)
        {
            map.SetOccupancy(thing.X, thing.Y, thing.What, thing.Size, false);
            things.Add(thing);
        }
    }
}
