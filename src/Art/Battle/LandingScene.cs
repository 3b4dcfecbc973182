using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The beach before a port, with the breach in its wall. People are one unit high; inland is +z, the sea lies behind.</summary>
static class LandingScene
{
    /// <summary>The level ground, its near edge, and where the water begins.</summary>
    const float Ground = 1, Level = -5.6f, Beach = -12.8f, Wall = 11;

    static readonly Color Rock = Color.Hex("8F867F"), Sand = Color.Hex("E9D2A0"), Wet = Color.Hex("B99F77"), Turf = Color.Hex("93B05A"),
        Stone = Color.Hex("C9BCA2"), Plaster = Color.Hex("EFE0C0");

    public static Node Make(string name)
    {
        var root = FireScene.Make(name, size: 6);
        root.Child("Land").Shows(new(160, 60, 120), 10, Land);
        root.Child("Port").Shows(new(120, 40, 60), 10, Port);
        var surf = root.Child("Surf", 0, 0.06f, 0).Add<MeshShow>();
        (surf.Mesh, surf.Shared) = (new MeshData(Box.Around(default, new(160, 1, 60)),
            Surf) { Name = name + " surf" }, new Material(Shader.Alpha) { Queue = 2310, TwoSided = true });
        return root;
    }

    /// <summary>Where the sea ends, a little nearer here, a little farther there.</summary>
    static float Shore(float x) =>
        Beach + 0.7f * MathF.Sin(x * 0.31f) + 0.4f * MathF.Sin(x * 0.83f + 1) - MathF.Max(0, MathF.Abs(x) - 18) * 0.35f;

    static float Height(float x, float z)
    {
        float inland = z - Shore(x), high = -0.3f + (Ground + 0.3f) * Math.Clamp(inland / (Level - Beach), -2.4f, 1);
        float side = MathF.Max(0, MathF.Abs(x) - 12), back = MathF.Max(0, z - 20);
        if (inland > 0) high += MathF.Min(side * side * 0.035f, 7) * MathF.Min(1, inland / 7) + MathF.Min(back * 0.22f, 14);
        return high + (side + back > 0 && inland > 0 ? 0.5f * MathF.Sin(x * 0.9f + z * 0.4f) * MathF.Min(1, (side + back) / 5) : 0);
    }

    static void Land(Clay c)
    {
        c.Shade = 0;
        const float Cell = 1.5f;
        // every corner lies a little beside its place, or one would see the grid
        Vector3 At(int x, int z)
        {
            float px = (x + 0.3f * MathF.Sin(x * 7.1f + z * 3.3f)) * Cell, pz = (z + 0.3f * MathF.Sin(x * 2.3f + z * 5.9f)) * Cell - 22;
            return new(px, Height(px, pz), pz);
        }
        for (int x = -44; x < 44; x++)
            for (int z = 0; z < 50; z++)
            {
                Vector3 a = At(x, z), b = At(x, z + 1), d = At(x + 1, z + 1), e = At(x + 1, z);
                if (MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(d.Y, e.Y)) < -1) continue;
                c.Tri(a, b, d, Paint(c, a, b, d)).Tri(a, d, e, Paint(c, a, d, e));
            }
        foreach (var (x, z, size) in ((float, float, float)[])[(-15, -11, 2.2f), (-17.4f, -8, 3), (16, -10.6f, 2.4f), (18.6f, -7, 3.4f),
            (-12.4f, -13.4f, 1.1f), (13, -13.6f, 1), (-20, -12, 1.8f), (10.6f, -8.6f, 0.6f), (-10, -7.6f, 0.7f)])
            c.Ball(x, Height(x, z) - size * 0.5f, z, size, Rock, 0.8f, 0.2f, 8);
        for (int i = 0; i < 26; i++)
        {
            float x = (i % 2 * 2 - 1) * c.Chance(15, 40), z = c.Chance(-3, 34);
            c.Tree(x, z, c.Chance(1.3f, 2.4f), Height(x, z) - 0.1f);
        }
    }

    static Color Paint(Clay c, Vector3 a, Vector3 b, Vector3 d)
    {
        var middle = (a + b + d) / 3;
        float tone = c.Chance(0.96f, 1.04f), steep = 1 - Vector3.Normalize(Vector3.Cross(b - a, d - a)).Y,
            grass = middle.Z + 1.6f * MathF.Sin(middle.X * 0.7f);
        var paint = middle.Y < 0.12f ? Wet : steep > 0.3f ? Rock : grass < 6 && MathF.Abs(middle.X) < 13 || middle.Z < Level ? Sand
            : Color.Lerp(Sand, Turf, Math.Clamp((grass - 5) / 4 + MathF.Max(0, MathF.Abs(middle.X) - 13) / 3, 0, 1));
        return new(paint.R * tone, paint.G * tone, paint.B * tone);
    }

    static void Port(Clay c)
    {
        c.Shade = 2.4f;
        foreach (var (from, to) in ((float, float)[])[(-30, -3.6f), (3.6f, 30)])
        {
            float middle = (from + to) / 2, wide = to - from;
            c.Box(middle, 0.4f, Wall, wide, 5.2f, 1.8f, Stone).Box(middle, 3.6f, Wall - 0.2f, wide, 0.3f, 1.9f, Stone * Town.Bright)
                .Merlons(middle, 5.6f, Wall - 0.65f, wide, true, Stone * Town.Bright);
        }
        // the breach: broken ends, and what has fallen out of it to both sides
        foreach (float side in (float[])[-1, 1])
            for (int i = 0; i < 5; i++)
                c.Box(side * (3.6f - i * 0.34f), 0.4f, Wall + c.Chance(-0.2f, 0.2f), 0.6f, 4.4f - i * 0.95f, 1.6f,
                    Stone * new Color(0.94f, 0.92f, 0.9f));
        for (int i = 0; i < 30; i++)
        {
            float x = c.Chance(-4.4f, 4.4f), size = c.Chance(0.2f, 0.75f);
            if (MathF.Abs(x) < 1.7f) size *= 0.45f;
            c.Ball(x, 0.95f - size * 0.3f, Wall + c.Chance(-3, 1.8f), size, Stone * new Color(0.9f, 0.88f, 0.86f), 0.75f, 0.25f, 6);
        }
        foreach (float x in (float[])[-22, -9, 9, 22]) c.Tower(x, Wall, 2, 8.4f, Stone, MathF.Abs(x) < 10 ? Navy : Roof, 3.4f);
        foreach (float x in (float[])[-9, 9]) c.Flag(x, 12, Wall, 2, Red);
        foreach (float x in (float[])[-17, -13, 13.4f, 17]) c.Cannon(x, 5.6f, Wall - 0.2f, 0, 1.2f);
        foreach (var (x, z, turn) in ((float, float, float)[])[(-10.6f, 1.6f, 20), (10.4f, 5, -30), (-9.4f, 6.4f, 0)])
            c.Barrel(x, z, Ground).Barrel(x + 0.7f, z + 0.3f, Ground).Crate(x + 0.2f, z - 0.9f, Ground, 0.8f, turn);
        // palisades on the beach, half torn down
        foreach (var (x, z, turn) in ((float, float, float)[])[(-7.6f, -5.2f, 12), (8.6f, -4.6f, -14)])
            c.At(x, Ground - 0.1f, z, turn, t =>
            {
                for (int i = 0; i < 5; i++)
                    t.Beam(new(i * 0.55f - 1.1f, 0, 0.3f), new(i * 0.55f - 1.1f + t.Chance(-0.1f, 0.1f), t.Chance(0.9f, 1.4f), -0.7f),
                        0.16f, Wood, 0.3f);
                t.Beam(new(-1.5f, 0.55f, 0), new(1.5f, 0.5f, 0), 0.14f, Bark);
            });
        for (int i = 0; i < 17; i++)
        {
            float x = -32 + i * 4, z = 17 + i % 3 * 3;
            c.At(0, Height(x, z) - 0.3f, 0, 0, t => t.House(x, z, 3, c.Chance(2.4f, 3.8f), 2.8f, i % 4 == 1 ? Straw : Plaster,
                i % 3 == 0 ? Color.Hex("3F7FA3") : Roof, 1.6f));
        }
        c.At(2, 5, 36, 0, t => t.Box(0, -3, 0, 12, 9, 7, Stone).Merlons(0, 6, -3.3f, 12, true, Stone * Town.Bright)
            .Box(0, 6, 0, 6, 4, 5, Plaster).Hip(0, 10, 0, 6, 3.4f, 5, Color.Hex("3F7FA3"))
            .Tower(-6, -3, 1.8f, 10, Stone, Color.Hex("3F7FA3"), 4).Tower(6, -3, 1.8f, 11.4f, Stone, Color.Hex("3F7FA3"), 4)
            .Flag(0, 13.2f, 0, 2.6f, Red));
    }

    /// <summary>White water where the swell runs up the sand, in two lines.</summary>
    static MeshData Surf()
    {
        const int Steps = 120;
        var foam = new WhiteWater();
        foreach (var (away, wide, strong) in ((float, float, float)[])[(-0.9f, 1.3f, 0.95f), (-3.6f, 0.8f, 0.5f)])
            for (int i = 0; i <= Steps; i++)
            {
                float x = -60 + i, z = Shore(x) + away + 2.2f + 0.3f * MathF.Sin(i * 1.7f),
                    ragged = wide * (1 + 0.4f * MathF.Sin(i * 2.3f));
                float alpha = strong * (0.75f + 0.25f * MathF.Sin(i * 0.9f));
                foam.Row(i == 0, (new(x, 0, z), new(1, 1, 0.97f, alpha * 0.6f)), (new(x, 0, z - ragged * 0.4f), new(1, 1, 0.98f, alpha)),
                    (new(x, 0, z - ragged), new(1, 1, 1, 0)));
            }
        return foam.Mesh();
    }
}
