using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>What sets one kind of ship apart from another. Lengths are in units; the water line is y 0, the bow points to -z.</summary>
sealed record Hull(float Length, float Beam, float Height, int Masts, int Guns, float Stern, Color Paint, Color Stripe, float Sails = 1,
    bool Lateen = false, Color? Band = null)
{
    /// <summary>Dyed sails; most are as the sailmaker left them.</summary>
    public Color Canvas { get; init; } = Palette.Sail;
    /// <summary>A great lantern over her stern, and a bell amidships.</summary>
    public Color? Lantern { get; init; }
    public bool Bell { get; init; }

    public Hull Scaled(float size) =>
        this with { Length = Length * size, Beam = Beam * size, Height = Height * size, Stern = Stern * size };
}

/// <summary>Sailing ships: a planked skin over ribs, decks, masts and sails.</summary>
static class Ships
{
    static readonly Color Oak = Color.Hex("8A5A35"), Teak = Color.Hex("A66E3E"), Black = Color.Hex("3B3A40"), Rust = Color.Hex("96472F"),
        Pine = Color.Hex("B98852"), Teal = Color.Hex("2F6A73"), Cream = Color.Hex("E5D3A6"), Blue = Color.Hex("35608A");

    static readonly Hull[] Kinds =
    [
        new(4.2f, 1.3f, 0.8f, 1, 0, 0.1f, Pine, Cream, 0.9f, true, Rust),       // sloop
        new(4.6f, 1.5f, 0.9f, 1, 1, 0.2f, Teak, Cream, Band: Blue),
        new(5.2f, 1.6f, 1, 2, 2, 0.35f, Oak, Gold),
        new(5.4f, 1.8f, 1.1f, 2, 2, 0.6f, Rust, Cream, Band: Rust),
        new(5.8f, 1.7f, 1, 2, 3, 0.3f, Blue, White, 1.05f, true, Blue),         // xebec
        new(6, 2, 1.2f, 2, 3, 0.7f, Teak, Red, Band: Red),
        new(6.3f, 2.1f, 1.25f, 3, 3, 0.75f, Oak, Cream),
        new(6.6f, 1.9f, 1.15f, 3, 4, 0.45f, Teal, Gold, Band: Teal),                  // frigate
        new(6.8f, 2.2f, 1.35f, 3, 4, 0.9f, Rust, Gold),
        new(7.1f, 2.2f, 1.35f, 3, 5, 0.8f, Oak, White),
        new(7.3f, 2.1f, 1.3f, 3, 5, 0.5f, Black, Red, Band: Black),
        new(7.6f, 2.4f, 1.5f, 3, 5, 1, Teak, Gold),                       // galleon
        new(7.8f, 2.4f, 1.55f, 3, 6, 0.8f, Blue, Gold),
        new(7.4f, 2.7f, 1.5f, 2, 1, 0.8f, Pine, Red),                     // merchantman
        new(8.2f, 2.5f, 1.65f, 3, 6, 0.9f, Black, Gold),
        new(8.6f, 2.7f, 1.8f, 3, 7, 1.1f, Rust, White),                   // man-of-war
    ];

    const int FirstUnique = 301;

    /// <summary>The five ships that stories tell of.</summary>
    static readonly Hull[] Unique =
    [
        new(8.2f, 2, 1.35f, 3, 0, 0.7f, Color.Hex("23252E"), Color.Hex("3C4152"), 1.06f, Band: Color.Hex("2B2F3D"))    // the Dark Gull
            { Canvas = Color.Hex("3A3F50") },
        new(8, 2.2f, 1.4f, 3, 3, 0.8f, Color.Hex("7C8A8E"), Color.Hex("C4D2D0"), 1, Band: Color.Hex("A6BCBA"))         // the Grey Wraith
            { Canvas = Color.Hex("CFDEDA"), Lantern = Color.Hex("8FE8D0") },
        new(7.4f, 2.5f, 1.5f, 2, 3, 1, Color.Hex("5C2C28"), Color.Hex("E2A23A"), 1, Band: Color.Hex("B23A2E"))         // the Red Lantern
            { Canvas = Color.Hex("D8604A"), Lantern = Color.Hex("FF4A2C") },
        new(8.8f, 2.8f, 1.85f, 3, 8, 1.1f, Color.Hex("2C4A70"), Color.Hex("EBDCAE"), 1, Band: Color.Hex("D9CDB0"))     // HMS Tenacity
            { Lantern = Color.Hex("FFC860") },
        new(7.8f, 2.6f, 1.6f, 2, 2, 0.9f, Color.Hex("3C5A50"), Color.Hex("86BCA6"), 1.04f, Band: Color.Hex("5F8F80"))  // the Hollow Bell
            { Canvas = Color.Hex("A9C6B8"), Lantern = Color.Hex("FFD27A"), Bell = true },
    ];

    /// <summary>The hull of a kind from 1 to 16 or of a unique ship; others borrow the nearest.</summary>
    public static Hull Of(int kind) => kind >= FirstUnique ? Unique[Math.Min(kind - FirstUnique, Unique.Length - 1)]
        : Kinds[Math.Clamp(kind, 1, Kinds.Length) - 1];

    public static Clay Ship(this Clay c, Hull hull, float size, float x, float z, float turn) =>
        c.At(x, 0, z, turn, t => t.Body(hull).Rig(hull).Cloth(hull), size);

    public static Clay Body(this Clay c, Hull hull)
    {
        const int Ribs = 14, Planks = 7;
        float half = hull.Length / 2;
        Vector3[] Rib(float t, float side)
        {
            float z = -half + t * hull.Length, fore = MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(0.5f, t * 0.9f + 0.02f)), 0.6f),
                aft = t > 0.7f ? 1 - (t - 0.7f) * 0.9f : 1;
            float wide = hull.Beam / 2 * fore * aft, rail = Rail(hull, t), keel = -0.55f + MathF.Pow(MathF.Abs(t - 0.5f) * 2, 4) * 0.5f;
            return [.. Enumerable.Range(0, Planks + 1).Select(i =>
            {
                float up = (float)i / Planks,
                    bulge = MathF.Pow(MathF.Sin(MathF.PI / 2 * MathF.Min(1, up * 1.5f)), 0.7f) * (up > 0.7f ? 1 - (up - 0.7f) * 0.35f : 1);
                return new Vector3(side * wide * bulge, keel + (rail - keel) * up, z - (1 - t) * up * 0.35f);
            })];
        }
        Color Plank(int rib, int plank) => plank == Planks - 2 ? hull.Stripe : plank == Planks - 1
            ? hull.Paint * new Color(0.8f, 0.8f, 0.8f) : plank < 2 ? hull.Paint * new Color(0.62f, 0.6f, 0.62f) : hull.Paint;
        var left = Enumerable.Range(0, Ribs + 1).Select(i => Rib((float)i / Ribs, -1)).ToArray();
        var right = Enumerable.Range(0, Ribs + 1).Select(i => Rib((float)i / Ribs, 1)).ToArray();
        c.Skin([.. left.Reverse()], (rib, plank) => Plank(Ribs - 1 - rib, plank));
        c.Skin(right, Plank);
        for (int i = 0; i < Planks; i++)
            c.Quad(right[^1][i], right[^1][i + 1], left[^1][i + 1], left[^1][i],
                i >= Planks - 3 && hull.Stern > 0.3f ? hull.Stripe : hull.Paint);

        for (int i = 0; i < Planks; i++) c.Quad(left[0][i], left[0][i + 1], right[0][i + 1], right[0][i], Plank(0, i));   // the stem
        for (int i = 0; i < Ribs; i++)   // the decks lie a little below the rail
        {
            Vector3 drop = new(0, -0.26f, 0);
            c.Quad(left[i][^1] + drop, left[i + 1][^1] + drop, right[i + 1][^1] + drop, right[i][^1] + drop, Palette.Plank);
            foreach (var side in (Vector3[][][])[left, right])
            {
                Vector3 a = side[i][^1], b = side[i + 1][^1], inward = new(a.X > 0 ? -0.08f : 0.08f, 0, 0);
                c.Beam(a + inward, b + inward, 0.13f, hull.Paint * new Color(0.72f, 0.7f, 0.7f));
            }
        }
        for (int i = 0; i < hull.Guns; i++)
        {
            float t = 0.3f + 0.42f * i / Math.Max(1, hull.Guns - 1), z = -half + t * hull.Length, y = Rail(hull, t) * 0.42f;
            foreach (float side in (float[])[-1, 1])
                c.Box(side * hull.Beam / 2 * 0.97f, y - 0.04f, z, 0.14f, 0.26f, 0.28f, Night)
                    .Beam(new(side * hull.Beam * 0.45f, y + 0.09f, z), new(side * (hull.Beam * 0.5f + 0.24f), y + 0.12f, z), 0.13f, Iron);
        }
        if (hull.Stern > 0.3f)
        {
            float y = Rail(hull, 0.95f);
            c.Box(0, y - 0.3f, half - 0.75f, hull.Beam * 0.62f, 0.42f + hull.Stern * 0.2f, 0.8f, hull.Paint)
                .Box(0, y + 0.1f + hull.Stern * 0.2f, half - 0.75f, hull.Beam * 0.7f, 0.1f, 0.95f, hull.Stripe);
            for (int i = -1; i <= 1; i++) c.Box(i * hull.Beam * 0.17f, y * 0.62f, half + 0.02f, hull.Beam * 0.11f, 0.26f, 0.08f, Flame);
            if (hull.Lantern is { } light) c.Beam(new(0, y, half - 0.2f), new(0, y + 0.75f, half + 0.1f), 0.08f, Iron)
                .Glowing(t => t.Ball(0, y + 0.68f, half + 0.12f, 0.27f, light))
                .Taper(0, y + 1.16f, half + 0.12f, 0.36f, 0.16f, 0.36f, 0.2f, 0.2f, Iron);
            else c.Beam(new(0, y, half - 0.3f), new(0, y + 0.3f + hull.Stern * 0.2f, half - 0.2f), 0.06f, Iron)
                .Ball(0, y + 0.3f + hull.Stern * 0.2f, half - 0.2f, 0.13f, Flame);
        }
        if (hull.Bell)
        {
            float deck = Rail(hull, 0.5f) - 0.2f, high = 1.15f;
            foreach (float side in (float[])[-1, 1]) c.Beam(new(side * 0.55f, deck, 0), new(side * 0.45f, deck + high, 0), 0.13f, Bark);
            c.Beam(new(-0.6f, deck + high, 0), new(0.6f, deck + high, 0), 0.15f, Bark)
                .Taper(0, deck + 0.3f, 0, 0.72f, 0.62f, 0.72f, 0.5f, 0.5f, Brass).Ball(0, deck + 0.26f, 0, 0.11f, Iron);
        }
        return c.Beam(new(0, Rail(hull, 0) - 0.1f, -half), new(0, Rail(hull, 0) + 0.55f, -half - hull.Length * 0.2f), 0.12f, Bark, 0.5f);
    }

    /// <summary>A ship that has just been begun: keel, stem and bare ribs.</summary>
    public static Clay Ribs(this Clay c, Hull hull)
    {
        const int Frames = 9, Bends = 4;
        var half = hull.Length / 2;
        c.Beam(new(0, -0.5f, -half), new(0, -0.5f, half), 0.16f, Bark)
            .Beam(new(0, -0.5f, -half), new(0, hull.Height, -half - 0.3f), 0.14f, Bark)
            .Beam(new(0, -0.5f, half), new(0, hull.Height, half + 0.1f), 0.14f, Bark);
        for (var i = 1; i < Frames; i++)
        {
            var t = (float)i / Frames;
            var (z, wide, rail) =
                (-half + t * hull.Length, hull.Beam / 2 * MathF.Pow(MathF.Sin(MathF.PI * Math.Min(0.55f, t)), 0.6f), Rail(hull, t));
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                for (var bend = 0; bend < Bends; bend++)
                    c.Beam(At(side, bend), At(side, bend + 1), 0.1f, Palette.Plank);

            Vector3 At(float side, int bend) =>
                new(side * wide * MathF.Sin(MathF.PI / 2 * bend / Bends), -0.5f + (rail + 0.5f) * bend / Bends, z);
        }
        return c;
    }

    /// <summary>White water around a hull that lies still, fading outwards.</summary>
    public static MeshData Foam(Hull hull) => Around(hull, _ => 0.5f, new(0.75f, 0.95f, 1, 0.8f), new(1, 1, 1, 0.85f));

    /// <summary>The water that mirrors a hull instead of the sky; from low above it one sees that far before her.</summary>
    /// <param name="viewer">The way to who sees her, as she lies.</param>
    public static MeshData Mirrored(Hull hull, Vector3 viewer) =>
        Around(hull, away => hull.Height * (0.8f + 3.6f * MathF.Max(0, Vector3.Dot(away, viewer))), Color.White, Color.White);

    static MeshData Around(Hull hull, Func<Vector3, float> reach, Color below, Color beside)
    {
        const int Steps = 28;
        var water = new WhiteWater();
        for (int i = 0; i <= Steps; i++)
        {
            float a = MathF.Tau * i / Steps, ripple = 1 + 0.16f * MathF.Sin(a * 5 + hull.Length);
            Vector3 edge = new(MathF.Sin(a) * hull.Beam * 0.47f, 0, -MathF.Cos(a) * hull.Length * 0.49f - hull.Length * 0.03f);
            Vector3 away = Vector3.Normalize(new(MathF.Sin(a), 0, -MathF.Cos(a) * 0.6f));
            water.Row(i == 0, (edge * 0.5f, below), (edge + away * 0.05f * ripple, beside),
                (edge + away * reach(away) * ripple, beside with { A = 0 }));
        }
        return water.Mesh();
    }

    /// <summary>Masts, yards and the pennant.</summary>
    public static Clay Rig(this Clay c, Hull hull)
    {
        foreach (var (z, h) in Masts(hull))
        {
            c.Tube(0, 0.3f, z, 0.09f, 0.04f, h, Bark, 6);
            if (hull.Lateen) c.Beam(new(-0.1f, h * 0.35f, z - 1), new(0.1f, h * 1.04f, z + 0.9f), 0.07f, Bark);
            else foreach (var (y, wide) in Yards(hull, h)) c.Beam(new(-wide, y, z), new(wide, y, z), 0.07f, Bark);
            c.Box(0, h + 0.1f, z + 0.28f, 0.03f, 0.22f, 0.55f, hull.Stripe == White ? Red : hull.Stripe);
        }
        return c;
    }

    const int Plain = 8;   // so far beside the emblem lie sails without one; patterns repeat

    /// <summary>
    /// The sails, bellied by the wind, in a mesh of their own that can be painted: the largest of each mast bears the emblem.
    /// </summary>
    public static Clay Cloth(this Clay c, Hull hull)
    {
        foreach (var (z, h) in Masts(hull))
        {
            if (hull.Lateen)
            {
                Vector3 low = new(0, h * 0.35f, z - 1), top = new(0, h * 1.04f, z + 0.9f), tack = new(0.3f, 0.9f, z + 1.3f),
                    belly = new(0.42f, h * 0.55f, z + 0.5f);
                float rise = top.Y - tack.Y;
                (Vector3, Vector2) Slanted(Vector3 p) => (p, new(0.5f + (p.Z - belly.Z) / rise, 0.5f + (p.Y - belly.Y) / rise));
                Sheet(c, Slanted(low), Slanted(top), Slanted(belly), Slanted(belly));
                Sheet(c, Slanted(top), Slanted(tack), Slanted(belly), Slanted(belly), hull.Band);
                Sheet(c, Slanted(tack), Slanted(low), Slanted(belly), Slanted(belly));
                continue;
            }
            var yards = Yards(hull, h).ToArray();
            float Foot(int i) => i == 0 ? Rail(hull, 0.5f) + 0.45f : yards[i - 1].Y + 0.1f;
            int main = Enumerable.Range(0, yards.Length).MaxBy(i => yards[i].Y - Foot(i));
            float high = yards[main].Y - Foot(main);
            for (int i = 0; i < yards.Length; i++)
            {
                var (y, wide) = yards[i];
                float foot = Foot(i), below = i == 0 ? wide * 1.04f : yards[i - 1].Wide * 0.96f, wind = -(y - foot) * 0.3f;
                const int Cells = 4;
                var grid = new (Vector3, Vector2)[Cells + 1, Cells + 1];
                for (int r = 0; r <= Cells; r++)
                    for (int s = 0; s <= Cells; s++)
                    {
                        float down = (float)r / Cells, across = (float)s / Cells * 2 - 1;
                        float x = across * (wide + (below - wide) * down) * 0.95f;
                        grid[r, s] = (new(x, y + (foot - y) * down,
                            z - 0.06f + wind * MathF.Sin(MathF.PI * (0.12f + down * 0.8f)) * (1 - across * across * 0.55f)),
                            new(0.5f + x / high + (i == main ? 0 : Plain), 1 - down * (y - foot) / high));
                    }
                for (int r = 0; r < Cells; r++)
                    for (int s = 0; s < Cells; s++)
                        Sheet(c, grid[r, s], grid[r, s + 1], grid[r + 1, s + 1], grid[r + 1, s], r % 2 == 1 ? hull.Band : null);
            }
        }
        if (hull.Masts == 0) return c;
        float bow = -hull.Length / 2, first = Masts(hull).First().H;
        (Vector3, Vector2) Jib(float x, float y, float z) => (new(x, y, z), new(Plain + z / first, y / first));
        Sheet(c, Jib(0, Rail(hull, 0) + 0.45f, bow - hull.Length * 0.17f), Jib(0, first * 0.8f, Masts(hull).First().Z - 0.15f),
            Jib(0.28f, Rail(hull, 0) + 0.7f, bow + 0.5f), Jib(0.28f, Rail(hull, 0) + 0.7f, bow + 0.5f));
        return c;

        void Sheet(Clay c, (Vector3, Vector2) a, (Vector3, Vector2) b, (Vector3, Vector2) d, (Vector3, Vector2) e,
            Color? band = null) => c.Sheet(a, b, d, e, band ?? hull.Canvas);
    }

    /// <summary>The sails rolled up under their yards.</summary>
    public static Clay FurledCloth(this Clay c, Hull hull)
    {
        foreach (var (z, h) in Masts(hull))
            if (hull.Lateen) c.Beam(new(-0.05f, h * 0.38f, z - 0.85f), new(0.1f, h, z + 0.8f), 0.2f, hull.Canvas, 0.5f);
            else foreach (var (y, wide) in Yards(hull, h))
                c.Beam(new(-wide * 0.92f, y - 0.12f, z), new(wide * 0.92f, y - 0.12f, z), 0.2f, hull.Canvas);
        return c;
    }

    public static IEnumerable<(float Z, float H)> Masts(Hull hull)
    {
        for (int i = 0; i < hull.Masts; i++)
        {
            float t = hull.Masts == 1 ? 0.42f : 0.2f + 0.58f * i / (hull.Masts - 1),
                tall = hull.Length * 0.72f * hull.Sails * (hull.Masts == 3 ? i == 1 ? 1 : i == 0 ? 0.88f : 0.72f : i == 0 ? 1 : 0.85f);
            yield return (-hull.Length / 2 + t * hull.Length, tall);
        }
    }

    static IEnumerable<(float Y, float Wide)> Yards(Hull hull, float h)
    {
        int count = h > 4.6f ? 3 : 2;
        for (int i = 0; i < count; i++)
            yield return (h * (0.52f + 0.42f * i / (count - 1)), hull.Beam * (0.78f - 0.2f * i) * (0.7f + h * 0.06f));
    }

    /// <summary>The height of the deck at a part of the length, from the bow.</summary>
    public static float Deck(Hull hull, float t) => Rail(hull, t) - 0.26f;

    public static float Rail(Hull hull, float t) =>
        hull.Height * (0.78f + 0.5f * MathF.Pow(MathF.Abs(t - 0.45f) * 1.8f, 2)) + (t > 0.74f ? hull.Stern * 0.5f
            : t < 0.16f ? hull.Stern * 0.18f : 0);
}
