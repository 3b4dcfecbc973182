using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Dawn;

namespace GaleHarbour.Art;

/// <summary>A look down the shaft of the cave: rock on both sides, ledge below ledge, and lamps that somebody has left burning.</summary>
static class CavePaper
{
    const int Width = 512, Height = 768;

    /// <summary>The rock that is near, the depth behind it, and the light at the bottom.</summary>
    static readonly (string Near, string Deep, string Glow)[] _hours =
        [("5B6B78", "16303C", "4FB7A8"), ("6E5548", "2C1B20", "E08A3C"), ("5A4A78", "140E26", "B05AD0")];

    /// <param name="number">1 for the common way, 2 for the hard one, 3 for the nightmare.</param>
    public static Texture Make(string path, int number) =>
        new(Width, Height, () => Paint(_hours[Math.Clamp(number, 1, _hours.Length) - 1], number * 37)) { Name = path };

    static Vector3 Of(string hex) => Color.Hex(hex) is var color ? new(color.R, color.G, color.B) : default;

    static Rgba[] Paint((string Near, string Deep, string Glow) hour, int seed)
    {
        var pixels = new Rgba[Width * Height];
        Vector3 near = Of(hour.Near), deep = Of(hour.Deep), glow = Of(hour.Glow);
        (float X, float Y)[] lamps = [(58, 120), (452, 236), (74, 388), (440, 520), (96, 668)];
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                float down = y / (float)Height;
                // Three walls, one behind the other; each leaves the shaft a little narrower and darker.
                var color = Vector3.Lerp(deep * 1.35f, deep * 0.55f, down)
                    + glow * 0.34f * MathF.Exp(-Vector2.Distance(new(x, y * 0.8f), new(Width / 2f, Height * 0.86f)) / 130);
                for (int wall = 0; wall < 3; wall++)
                {
                    float ledge = 20 * MathF.Abs((y / (86f + wall * 19) + wall * 0.37f) % 1 - 0.5f);
                    float rough = 70 * (Noise(new Vector2(seed + wall * 9.1f + (x < Width / 2 ? 0 : 50), y * 0.017f), 4) - 0.5f);
                    float edge = 178 - wall * 52 + rough - ledge, side = MathF.Min(x, Width - x);
                    if (side > edge) continue;
                    float grain = 0.72f + 0.56f * Noise(new Vector2(x * 0.035f + seed, y * 0.06f + wall * 7), 4);
                    float rim = MathF.Exp(-(edge - side) / 7) * 0.35f;
                    color = Vector3.Lerp(deep, near, 0.12f + wall * 0.2f) * grain * (1.1f - 0.62f * down)
                        + glow * rim * 0.3f * (0.4f + down);
                }
                foreach (var (lampX, lampY) in lamps)
                {
                    float far = Vector2.Distance(new(x, y), new(lampX, lampY));
                    color += new Vector3(1, 0.66f, 0.26f) * (0.42f * MathF.Exp(-far / 34) + (far < 4 ? 0.8f : 0));
                }
                pixels[(Height - 1 - y) * Width + x] = new Color(color.X, color.Y, color.Z, 1);
            }
        return pixels;
    }
}
