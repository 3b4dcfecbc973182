using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Draws the whole sea as a chart on old paper.</summary>
static class SeaPaper
{
    /// <summary>Pixels for a cell, along a side; and lines across the chart.</summary>
    const int Fine = 2, Lines = 8;

    static readonly Color Sea = Color.Hex("8FC3C4"), Deep = Color.Hex("7FB4BB"), Coast = Color.Hex("C6DED0"), Ink = Color.Hex("5B4630"), Land = Color.Hex("E3CE98"), Woods = Color.Hex("C9BE82"), Line = Color.Hex("6FA3AC");

    /// <param name="isLand">Whether a cell is land; asked from another thread.</param>
    public static Texture Make(Func<int, int, bool> isLand, int cells) => new(cells * Fine, cells * Fine, () => Paint(isLand, cells)) { Name = "Chart" };

    static Rgba[] Paint(Func<int, int, bool> isLand, int cells)
    {
        var near = Soft(isLand, cells);
        int size = cells * Fine;
        var pixels = new Rgba[size * size];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                float a = (float)x / Fine, b = (float)y / Fine, land = At(near, cells, a, b);
                float hills = 0.5f + 0.5f * MathF.Sin(a * 0.23f + MathF.Sin(b * 0.19f)) * MathF.Sin(b * 0.21f - a * 0.05f), grain = 1 + 0.02f * MathF.Sin(a * 12.9f + b * 78.2f);
                bool onLine = x % (size / Lines) < 2 || y % (size / Lines) < 2;
                var color = land > 0.56f ? Color.Lerp(Land, Woods, hills) : land > 0.44f ? Ink : land > 0.06f ? Color.Lerp(Sea, Coast, 0.4f + land) : Color.Lerp(Sea, Deep, hills);
                if (onLine && land < 0.44f) color = Color.Lerp(color, Line, 0.5f);
                float edge = MathF.Min(MathF.Min(a, b), MathF.Min(cells - a, cells - b));
                if (edge < 7) color = edge is > 1.2f and < 2.4f or > 5.4f ? Ink : Land;   // the frame
                pixels[(size - 1 - y) * size + x] = new Color(color.R * grain, color.G * grain, color.B * grain, 1);
            }
        return pixels;
    }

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
}
