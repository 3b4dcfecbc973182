using System.Numerics;

namespace GaleHarbour;

/// <summary>Draws the map of the sea that all players share: always the same one, for client and server.</summary>
public static class SeaChart
{
    public const string Path = "FieldMaps/fieldmap";
    public const int Side = 800;
    const int Blocks = 25;
    /// <summary>Lower values make land of more of the sea.</summary>
    const float Shore = 0.635f;
    /// <summary>The side of a trading isle; no other fixed isle comes nearer to it than the room around.</summary>
    const int Town = 6, Room = 5;

    /// <summary>The middle of the sea, where new players settle: open water with few isles.</summary>
    public static readonly Vector2 Home = new(400, 400);

    /// <summary>Every so many cells from there on, places to gather from are a level richer.</summary>
    public const float Riches = 45;

    /// <summary>Land that new players see soon, besides what chance has made.</summary>
    static readonly (Vector2 At, float Radius)[] _coasts = [(new(424, 421), 5), (new(375, 390), 4), (new(392, 431), 3), (new(441, 396), 3),
        (new(410, 371), 4), (new(362, 415), 5)];

    /// <summary>The trading isles by port; the first lie near the new players.</summary>
    static readonly (int Port, int X, int Y)[] _towns =
    [
        (1, 432, 374), (2, 352, 446), (3, 474, 462), (4, 306, 352), (5, 396, 552), (6, 566, 384),
        (7, 236, 520), (8, 590, 566), (9, 384, 208), (10, 178, 246), (11, 640, 176), (12, 126, 650),
        (GameDefine.BRACKHAVEN_PORT, 484, 292),
    ];

    /// <summary>The isle with the cave that fleets fight their way down. It has a port, but nobody trades there.</summary>
    const int CaveX = 366, CaveY = 372, CaveSize = 4, CaveIsle = 1351;

    /// <summary>Small isles and rocks for the open sea, with their sides.</summary>
    static readonly (int Kind, int Size)[] _isles =
    [
        (1301, 2), (1302, 2), (1303, 2), (1304, 3), (1305, 3), (1306, 4), (1307, 2), (1308, 3), (1309, 4), (1310, 3),
    ];

    static readonly Lazy<byte[]> _file = new(() =>   // it hangs on nothing, so one serves all worlds, and no world waits while it is drawn
    {
        var file = new MemoryStream();
        Draw().SaveBinary(file);
        return file.ToArray();
    });

    /// <summary>The map file.</summary>
    public static byte[] File => _file.Value;

    public static FieldMap Make()
    {
        var map = new FieldMap();
        map.LoadBinary(new MemoryStream(File));
        return map;
    }

    static FieldMap Draw()
    {
        var map = new FieldMap();
        map.Initialize(Side, Blocks);
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
                if (IsLand(x, y)) map[x, y] = map[x, y] with { isWater = false };
        FillLakes(map);
        foreach (var (port, x, y) in _towns) AddPort(map, port, x, y, Town, port == GameDefine.BRACKHAVEN_PORT ? 1334 : 1331 + port % 3);
        AddPort(map, GameDefine.TOWER_OF_CHALLENGE_PORT, CaveX, CaveY, CaveSize, CaveIsle);
        AddIsles(map);
        return map;
    }

    // ---- land

    static bool IsLand(int x, int y)
    {
        var height = 0.55f * Noise(x, y, 46, 1);
        foreach (var (at, radius) in _coasts)
            if (Math.Abs(at.X - x) < 24 && Math.Abs(at.Y - y) < 24)
                height += 0.42f * Near(x + (int)(18 * Noise(x, y, 9, 11)) - 9, y + (int)(18 * Noise(x, y, 9, 12)) - 9, at,
                    radius + 8, radius);
        if (height + 0.45f < Shore) return false;   // most of the sea: nothing that follows can lift it
        height += 0.27f * Noise(x, y, 19, 2) + 0.13f * Noise(x, y, 8, 3) + 0.05f * Noise(x, y, 3, 4);
        if (height <= Shore) return false;
        height -= 0.5f * Near(x, y, Home, 19, 12);
        foreach (var (_, townX, townY) in _towns) height -= 0.5f * Near(x, y, new(townX + Town / 2, townY + Town / 2), 14, 7);
        height -= 0.5f * Near(x, y, new(CaveX + CaveSize / 2, CaveY + CaveSize / 2), 12, 6);
        return height > Shore;
    }

    /// <summary>1 around a place, 0 from so many cells off.</summary>
    static float Near(int x, int y, Vector2 place, float until, float from) =>
        Math.Clamp((until - Vector2.Distance(place, new(x, y))) / (until - from), 0, 1);

    /// <summary>Smooth random hills, so many cells apart, from 0 to 1.</summary>
    internal static float Noise(int x, int y, int step, uint seed)
    {
        var (left, low) = (x / step, y / step);
        var (u, v) = (Smooth((float)(x % step) / step), Smooth((float)(y % step) / step));
        return float.Lerp(float.Lerp(Chance(left, low, seed), Chance(left + 1, low, seed), u),
            float.Lerp(Chance(left, low + 1, seed), Chance(left + 1, low + 1, seed), u), v);

        static float Smooth(float t) => t * t * (3 - 2 * t);
    }

    static float Chance(int x, int y, uint seed)
    {
        var n = (uint)x * 0x9E3779B1 ^ (uint)y * 0x85EBCA77 ^ seed * 0xC2B2AE3D;
        n = (n ^ n >> 15) * 0x2C1B3C6D;
        n = (n ^ n >> 12) * 0x297A2D39;
        return (n >> 8) / (float)(1 << 24);
    }

    /// <summary>Water that no ship can reach becomes land, so there is a way from everywhere to everywhere.</summary>
    static void FillLakes(FieldMap map)
    {
        var reached = new bool[Side * Side];
        var (next, waiting) = (new int[Side * Side], 0);   // an array, since every start goes through the whole sea
        Reach((int)Home.X, (int)Home.Y);
        while (waiting > 0)
        {
            var (y, x) = Math.DivRem(next[--waiting], Side);
            Reach(x + 1, y);
            Reach(x - 1, y);
            Reach(x, y + 1);
            Reach(x, y - 1);
        }
        for (var i = 0; i < reached.Length; i++)
            if (!reached[i]) map[i % Side, i / Side] = map[i % Side, i / Side] with { isWater = false };

        void Reach(int x, int y)
        {
            if (!map.IsWater(x, y) || reached[x + y * Side]) return;
            reached[x + y * Side] = true;
            next[waiting++] = x + y * Side;
        }
    }

    // ---- fixed isles

    static void AddPort(FieldMap map, int port, int x, int y, int size, int isle)
    {
        for (var up = -Room; up < size + Room; up++)
            for (var right = -Room; right < size + Room; right++) map[x + right, y + up] = map[x + right, y + up] with { careZone = true };
        AddIsle(map, x, y, size, isle);
        map[x + size / 2, y] = map[x + size / 2, y] with { isWater = true };   // where the ships lie
        map.AddPortPosInfo(port, new(x + size / 2, y));
    }

    static void AddIsles(FieldMap map)
    {
        const int Apart = 13;
        for (var y = 0; y < Side; y += Apart)
            for (var x = 0; x < Side; x += Apart)
            {
                if (Chance(x, y, 5) < 0.3f) continue;
                var (kind, size) = _isles[(int)(Chance(x, y, 6) * _isles.Length)];
                var (left, low) = (x + (int)(Chance(x, y, 7) * (Apart - size)), y + (int)(Chance(x, y, 8) * (Apart - size)));
                if (Vector2.Distance(Home, new(left, low)) > 7 && map.IsMovableZone(left - 1, low - 1, size + 2))
                    AddIsle(map, left, low, size, kind);
            }
    }

    internal static void AddIsle(FieldMap map, int x, int y, int size, int kind)
    {
        map.SetOccupancy(x, y, Occupancy.FixtureIsland, size, instantiate: false, kind);
        for (var up = 0; up < size; up++)
            for (var right = 0; right < size; right++) map[x + right, y + up] = map[x + right, y + up] with { isWater = false };
    }
}
