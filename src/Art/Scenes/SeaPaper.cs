using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Draws the whole sea as a chart on old paper.</summary>
static class SeaPaper
{
    /// <summary>Pixels for a cell, along a side; and lines across the chart.</summary>
    const int Fine = 2, Lines = 8;

    static readonly Color Sea = Color.Hex("8FC3C4"), Deep = Color.Hex("7FB4BB"), Coast = Color.Hex("C6DED0"), Brown = Color.Hex("5B4630"),
        Land = Color.Hex("E3CE98"), Woods = Color.Hex("C9BE82"), Line = Color.Hex("6FA3AC"), Ochre = Color.Hex("C98A2B");

    /// <param name="isLand">Whether a cell is land; asked from another thread.</param>
    public static Texture Make(Func<int, int, bool> isLand, int cells) =>
        new(cells * Fine, cells * Fine, () => Paint(isLand, cells)) { Name = "Chart" };

    static Rgba[] Paint(Func<int, int, bool> isLand, int cells)
    {
        var near = Soft(isLand, cells);
        int size = cells * Fine;
        var pixels = new Rgba[size * size];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                float a = (float)x / Fine, b = (float)y / Fine, land = At(near, cells, a, b);
                float hills = 0.5f + 0.5f * MathF.Sin(a * 0.23f + MathF.Sin(b * 0.19f)) * MathF.Sin(b * 0.21f - a * 0.05f),
                    grain = 1 + 0.02f * MathF.Sin(a * 12.9f + b * 78.2f);
                bool onLine = x % (size / Lines) < 2 || y % (size / Lines) < 2;
                var color = land > 0.56f ? Color.Lerp(Land, Woods, hills) : land > 0.44f ? Brown
                    : land > 0.06f ? Color.Lerp(Sea, Coast, 0.4f + land) : Color.Lerp(Sea, Deep, hills);
                if (onLine && land < 0.44f) color = Color.Lerp(color, Line, 0.5f);
                float edge = MathF.Min(MathF.Min(a, b), MathF.Min(cells - a, cells - b));
                if (edge < 7) color = edge is > 1.2f and < 2.4f or > 5.4f ? Brown : Land;   // the frame
                pixels[(size - 1 - y) * size + x] = new Color(color.R * grain, color.G * grain, color.B * grain, 1);
            }
        return pixels;
    }

    /// <summary>Rings around a place, darker towards the outside, with inked edges; to be laid over the chart.</summary>
    /// <param name="radii">In cells; beyond the last one it is darkest.</param>
    public static Texture Rings(Vector2 middle, float[] radii, int cells) => new(cells, cells, () =>
    {
        var pixels = new Rgba[cells * cells];
        for (int y = 0; y < cells; y++)
            for (int x = 0; x < cells; x++)
            {
                Vector2 from = new Vector2(x + 0.5f, y + 0.5f) - middle;
                float far = from.Length(), edge = radii.Min(radius => MathF.Abs(radius - far)),
                    ring = (float)radii.Count(radius => radius < far) / radii.Length;
                bool dash = MathF.Atan2(from.Y, from.X) * far / 9 % 1 is > 0 and < 0.6f or < -0.4f;
                bool inside = Math.Min(Math.Min(x, y), Math.Min(cells - x, cells - y)) > 7;
                pixels[(cells - 1 - y) * cells + x] = !inside ? default : edge < 0.9f && dash ? Brown.WithAlpha(0.8f)
                    : Ochre.WithAlpha(0.26f * ring);
            }
        return pixels;
    }) { Name = "ChartRings" };

    /// <summary>The share of land around each cell, so that coasts are drawn smoothly.</summary>
    static float[] Soft(Func<int, int, bool> isLand, int cells)
    {
        var share = new float[cells * cells];
        for (int i = 0; i < share.Length; i++) share[i] = isLand(i % cells, i / cells) ? 1 : 0;
        foreach (int step in (int[])[1, cells, 1, cells])
        {
            var to = (float[])share.Clone();
            for (int i = step; i < share.Length - step; i++) to[i] = (share[i - step] + 2 * share[i] + share[i + step]) / 4;
            share = to;
        }
        return share;
    }

    static float At(float[] share, int cells, float x, float y)
    {
        int a = Math.Clamp((int)(x - 0.5f), 0, cells - 2), b = Math.Clamp((int)(y - 0.5f), 0, cells - 2);
        float u = Math.Clamp(x - 0.5f - a, 0, 1), v = Math.Clamp(y - 0.5f - b, 0, 1);
        int i = a + b * cells;
        return float.Lerp(float.Lerp(share[i], share[i + 1], u), float.Lerp(share[i + cells], share[i + cells + 1], u), v);
    }

    // ---- what the chart lies on

    /// <summary>
    /// Old paper all around the chart, with what chartmakers draw where they know nothing. The chart itself is two units wide.
    /// </summary>
    public static Node Sheet(string name)
    {
        var sheet = new Node(name);
        Picture(sheet, "Paper", new(0, 0, 0.04f), 7, 4.4f, new Texture(1024, 640, () => Parchment(1024, 640)), Shader.Unlit);
        foreach (var (drawing, x, y, size, draw) in ((string, float, float, float, Action<Ink>)[])[("Rose", -0.98f, 0.56f, 0.56f, Rose),
            ("Ship", 0.96f, 0.52f, 0.4f, Glyphs.All["ship"]), ("Monster", -0.92f, -0.55f, 0.36f, Glyphs.All["monster"]),
            ("Fish", 0.88f, -0.66f, 0.34f, Glyphs.All["fish"]), ("Whale", 1.75f, 0.1f, 0.5f, Glyphs.All["fish"]),
            ("Mermaid", -1.75f, -0.05f, 0.5f, Glyphs.All["mermaid"])])
            Picture(sheet, drawing, new(x, y, 0.02f), size, size, new Texture(256, 256, () => Engraved(draw, 256)), Shader.Alpha);
        return sheet;
    }

    static void Picture(Node sheet, string name, Vector3 at, float wide, float high, Texture picture, Shader shader)
    {
        var quad = new MeshData { Points = [new(-wide / 2, -high / 2, 0), new(-wide / 2, high / 2, 0), new(wide / 2, high / 2, 0),
            new(wide / 2, -high / 2, 0)], Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)], Tris = [0, 1, 2, 0, 2, 3] };
        quad.Changed();
        var show = sheet.Child(name, at.X, at.Y, at.Z).Add<MeshShow>();
        (show.Mesh, show.Shared) = (quad, new Material(shader, picture) { TwoSided = true });
    }

    static Rgba[] Parchment(int wide, int high)
    {
        Color light = Color.Hex("D9C290"), dark = Color.Hex("B89A66");
        var pixels = new Rgba[wide * high];
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++)
            {
                float a = x * 0.011f, b = y * 0.011f;
                float stain = 0.5f + 0.25f * MathF.Sin(a * 1.9f + 2 * MathF.Sin(b * 1.3f))
                    + 0.25f * MathF.Sin(b * 2.7f - 1.6f * MathF.Sin(a * 2.1f)), grain = 0.06f * MathF.Sin(x * 12.9f + y * 78.2f);
                pixels[y * wide + x] = Color.Lerp(light, dark, Math.Clamp(stain * 0.55f + grain, 0, 1));
            }
        return pixels;
    }

    /// <summary>A drawing in brown ink: dark where it was dark.</summary>
    static Rgba[] Engraved(Action<Ink> draw, int size)
    {
        var ink = new Ink { Relief = 0 };
        draw(ink);
        var bytes = ink.Render(size);
        var pixels = new Rgba[size * size];
        for (int i = 0; i < pixels.Length; i++)
        {
            float alpha = bytes[i * 4 + 3] / 255f,
                tone = alpha == 0 ? 0 : (bytes[i * 4] * 0.3f + bytes[i * 4 + 1] * 0.59f + bytes[i * 4 + 2] * 0.11f) / 255f;
            pixels[i] = Brown.WithAlpha(alpha * Math.Clamp(1.05f - tone, 0.12f, 0.85f));
        }
        return pixels;
    }

    static void Rose(Ink ink)
    {
        ink.Outline = 0;
        Color dark = Palette.Night, light = Palette.White;
        ink.Disc(0, 0, 0.62f, dark).Disc(0, 0, 0.58f, light).Disc(0, 0, 0.5f, dark).Disc(0, 0, 0.48f, light);
        for (int i = 0; i < 8; i++)
        {
            // The long points show the way of the map's sides, which lie aslant.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            float far = i % 2 == 1 ? 0.96f : 0.6f, wide = 0.13f;
            Vector2 tip = new(cos * far, sin * far), left = new Vector2(cos - sin, sin + cos) * wide,
                right = new Vector2(cos + sin, sin - cos) * wide;
            ink.Shape(dark, 0, 0, 0, left.X, left.Y, tip.X, tip.Y).Shape(light, 0, 0, 0, right.X, right.Y, tip.X, tip.Y)
                .Path(0.012f, dark, 0, 0, right.X, right.Y, tip.X, tip.Y);
        }
    }
}
