using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Dawn;

namespace GaleHarbour.Art;

/// <summary>Wide pictures at the head of the pages of events: a piece of sea at some hour, and upon it what the event is about.</summary>
static class Banners
{
    const int Width = 948, Height = 264, Water = 172;

    /// <summary>How the air looks above and at the horizon, where the sun stands, and what is to be seen.</summary>
    /// <param name="Sun">From 0 at the left to 1.</param>
    sealed record Banner(string High, string Low, float Sun, params Thing[] Things);

    /// <param name="X">Its middle, from 0 at the left to 1.</param>
    /// <param name="Size">Of the picture's height.</param>
    /// <param name="Foot">How far it reaches below the horizon, in parts of its own size.</param>
    readonly record struct Thing(Action<Clay> Model, float X, float Size, float Foot = 0.28f, float Yaw = 45);

    static Thing Ship(int kind, float x, float size, float yaw = 125) =>
        new(clay => clay.Ship(Ships.Of(kind), 1, 0, 0, 0), x, size, 0.24f, yaw);
    static Thing Beast(int number, float x, float size) => new(clay => Beasts.Pose(clay, number), x, size, 0.3f, 30);
    static Thing House(int kind, float x, float size) => new(Buildings.All[kind].Model, x, size, 0.4f);
    static Thing Soldier(int kind, float x, float size = 0.8f) => new(clay => Figures.Soldier(clay, kind), x, size, 0.45f, 25);

    static readonly Dictionary<string, Banner> All = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Race0"] = new("3F8FC4", "FBE3B0", 0.5f, House(2, 0.2f, 0.8f), Ship(14, 0.52f, 0.9f), House(3, 0.83f, 0.75f)),
        ["Race1"] = new("2C4468", "F0A46A", 0.3f, Beast(1, 0.24f, 0.85f), Ship(8, 0.55f, 0.85f), Beast(2, 0.84f, 0.8f)),
        ["Race2"] = new("57608F", "F2C3A0", 0.72f, House(17, 0.5f, 0.98f), House(54, 0.2f, 0.5f), House(15, 0.85f, 0.9f)),
        ["Race3"] = new("2F7FA8", "F7DDA4", 0.2f, Ship(14, 0.3f, 0.95f), Ship(14, 0.62f, 0.7f), Ship(4, 0.88f, 0.6f)),
        ["Race4"] = new("34688F", "FFD08A", 0.8f, House(1, 0.5f, 1f), House(6, 0.22f, 0.7f), House(16, 0.82f, 0.7f)),
        ["Race5"] = new("46679B", "F4B98C", 0.5f, Soldier(1, 0.16f), Soldier(4, 0.33f), Soldier(2, 0.5f, 0.9f), Soldier(5, 0.67f),
            Soldier(3, 0.84f)),
        ["Race6"] = new("2B8DBB", "E9F3DC", 0.62f, Ship(5, 0.2f, 0.75f), Ship(12, 0.5f, 0.98f), Ship(8, 0.82f, 0.8f)),
        ["Work1"] = new("3B84B5", "FCE2B4", 0.4f, House(10, 0.2f, 0.75f), House(9, 0.5f, 0.8f), House(19, 0.8f, 0.75f)),
        ["Work2"] = new("2E8CA8", "F3EBC4", 0.7f, Ship(3, 0.25f, 0.8f), House(8, 0.55f, 0.7f), Ship(6, 0.84f, 0.8f, 55)),
        ["Work3"] = new("4B4A7C", "F0B79A", 0.25f, House(17, 0.32f, 0.9f), House(14, 0.72f, 0.8f)),
        ["Work4"] = new("55749C", "F6CFA0", 0.5f, Soldier(2, 0.2f), Soldier(2, 0.36f), Soldier(2, 0.52f), House(25, 0.78f, 0.7f)),
        ["Work5"] = new("233A5C", "D98C74", 0.8f, House(15, 0.16f, 0.95f), Beast(4, 0.48f, 0.85f), Beast(6, 0.8f, 0.9f)),
        ["Calendar"] = new("2E6F9E", "FBDDA6", 0.5f, House(54, 0.24f, 0.55f), House(1, 0.52f, 0.95f), Ship(2, 0.82f, 0.7f)),
        ["Payback"] = new("7A4E6E", "FFD39A", 0.25f, Ship(14, 0.3f, 0.9f), House(9, 0.62f, 0.75f), House(52, 0.86f, 0.45f)),
        ["Present"] = new("2C5E7A", "FFDCA6", 0.7f, House(52, 0.2f, 0.55f), Ship(14, 0.5f, 0.95f), House(9, 0.82f, 0.75f)),
        ["Scholars"] = new("43406F", "E7A9A0", 0.35f, House(17, 0.5f, 0.98f)),
        ["Builders"] = new("3B84B5", "FCE2B4", 0.65f, House(7, 0.28f, 0.75f), House(23, 0.72f, 0.75f)),
        ["Drill"] = new("46679B", "F4B98C", 0.3f, House(6, 0.2f, 0.85f), Soldier(1, 0.42f), Soldier(5, 0.58f), House(22, 0.82f, 0.8f)),
        ["Custom"] = new("2F5F86", "F6C58E", 0.5f, House(6, 0.3f, 0.85f), House(52, 0.62f, 0.5f), Ship(3, 0.84f, 0.7f)),
    };

    /// <summary>Null for events that nobody has painted.</summary>
    public static Texture? Make(string path, string name) =>
        All.TryGetValue(name, out var banner) ? new(Width, Height, () => Paint(banner, Names.Seed(name))) { Name = path } : null;

    static Rgba[] Paint(Banner banner, int seed)
    {
        var color = new Vector3[Width * Height];
        Vector3 high = Of(banner.High), low = Of(banner.Low), deep = high * 0.42f + new Vector3(0.01f, 0.07f, 0.1f);
        var sun = banner.Sun * Width;
        var shift = new Vector2(seed % 97, seed % 31);
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                // The water mirrors the sky above it, broken by small waves.
                float down = y - Water,
                    wave = down < 0 ? 0 : Noise(new Vector2(x * 0.5f / (4 + down * 0.25f), 340 / (down + 8)) + shift, 3) - 0.5f;
                float up = MathF.Abs(down) + wave * (6 + down);
                var air = Vector3.Lerp(low, high, Smooth(0, Water * 1.05f, up));
                float far = Vector2.Distance(new(x, up), new(sun, 34));
                air += new Vector3(0.5f, 0.32f, 0.12f) * MathF.Exp(-far / 90);
                if (down < 0)
                {
                    air = Vector3.Lerp(air, new(1, 0.97f, 0.85f), Math.Clamp(24 - far, 0, 1));
                    float cloud = Smooth(0.52f, 0.74f, Noise(new Vector2(x * 0.011f, up * 0.034f) + shift, 4)) * Smooth(8, 60, up);
                    color[y * Width + x] = Vector3.Lerp(air, Vector3.Lerp(low, Vector3.One, 0.55f), cloud * 0.7f);
                }
                else
                {
                    float lane = MathF.Exp(-MathF.Pow((x - sun) / (18 + down * 0.9f), 2)) * Smooth(0.02f, 0.2f, wave);
                    color[y * Width + x] = Vector3.Lerp(air, deep, 0.4f + down / Height * 0.9f) + new Vector3(1, 0.82f, 0.5f) * lane * 0.8f;
                }
            }
        foreach (var thing in banner.Things) Put(color, thing, Vector3.Lerp(low, Vector3.One, 0.5f));
        return Array.ConvertAll(color, seen => (Rgba)new Color(seen.X, seen.Y, seen.Z));
    }

    static void Put(Vector3[] color, Thing thing, Vector3 light)
    {
        var size = (int)(thing.Size * Height);
        var clay = new Clay(3);
        thing.Model(clay);
        var model = Snapshot.Take(clay.Mesh(), size, thing.Yaw);
        int lowest = size - 1;
        while (lowest > 0 && !Array.Exists(model[(lowest * size)..((lowest + 1) * size)], pixel => pixel.A > 0)) lowest--;
        int left = (int)(thing.X * Width) - size / 2, foot = Water + (int)(thing.Foot * size), top = foot - lowest;
        for (int y = 0; y < size * 2; y++)
            for (int x = 0; x < size; x++)
            {
                // Below its foot the model is seen again in the water.
                bool mirrored = y > lowest;
                int row = mirrored ? 2 * lowest - y : y, px = left + x, py = top + y;
                if (row < 0 || px < 0 || px >= Width || py < 0 || py >= Height) continue;
                var pixel = model[row * size + x];
                if (pixel.A == 0) continue;
                var seen = new Vector3(pixel.R, pixel.G, pixel.B) / 255 * Vector3.Lerp(Vector3.One, light, 0.4f);
                float cover = pixel.A / 255f * (mirrored ? 0.28f * MathF.Max(0, 1 - (y - lowest) / 60f) : 1);
                color[py * Width + px] = Vector3.Lerp(color[py * Width + px], seen, cover);
            }
    }

    static Vector3 Of(string hex) => Color.Hex(hex) is var color ? new(color.R, color.G, color.B) : default;
}
