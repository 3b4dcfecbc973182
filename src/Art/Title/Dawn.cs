using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>
/// The picture behind the title: the harbour at dawn, painted from the models of the port. Its middle third stands alone on a
/// tall screen, so that the ship, the lighthouse and the sun are there.
/// </summary>
static class Dawn
{
    public const int Width = 2304, Height = 1280;

    const int Horizon = 720;
    const float Focus = 1500, Eye = 1.5f, Middle = Width / 2f, SunAt = Middle + 205;
    const int Fine = 2;   // each pixel of a model is the mean of Fine x Fine

    static readonly Vector3 Light = Vector3.Normalize(new(0.62f, 0.42f, 0.1f)), Warm = new(1.28f, 0.86f, 0.5f),
        Cool = new(0.36f, 0.43f, 0.62f), Haze = new(0.93f, 0.7f, 0.6f);

    static readonly (float Height, Vector3 Color)[] Air =
    [
        (0, new(1, 0.83f, 0.58f)), (0.07f, new(0.98f, 0.72f, 0.55f)), (0.2f, new(0.82f, 0.58f, 0.6f)), (0.38f, new(0.47f, 0.5f, 0.66f)),
        (0.66f, new(0.2f, 0.36f, 0.54f)), (1, new(0.09f, 0.2f, 0.36f)),
    ];

    /// <summary>A face on the screen; its colour is final.</summary>
    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, Vector3 Color);

    public static Rgba[] Paint()
    {
        var faces = Scene();
        var mirrored = Array.ConvertAll(faces, f => new Face(Mirror(f.A), Mirror(f.C), Mirror(f.B), f.Color * 0.86f));
        Vector3[] sky = new Vector3[Width * Horizon], water = new Vector3[Width * (Height - Horizon)];
        Bands(0, Horizon, (top, rows) =>
        {
            for (int i = top * Width; i < (top + rows) * Width; i++) sky[i] = Sky(i % Width, i / Width);
        });
        Bands(Horizon, Height, (top, rows) => Draw(mirrored, top, rows, 1, below: true, (x, y, color, cover) =>
            water[(y - Horizon) * Width + x] = Vector3.Lerp(sky[(2 * Horizon - 1 - y) * Width + x], color, cover)));

        var pixels = new Rgba[Width * Height];
        Bands(0, Height, (top, rows) => Draw(faces, top, rows, Fine, below: false, (x, y, color, cover) =>
        {
            var seen = Vector3.Lerp(y < Horizon ? sky[y * Width + x] : Sea(water, x, y), color, cover);
            float near = Vector2.Distance(new(x, y), new(SunAt, Horizon - 30));
            seen += new Vector3(0.42f, 0.26f, 0.1f) * MathF.Exp(-near / 150);   // the sun outshines what stands before it
            pixels[y * Width + x] = new Color(seen.X, seen.Y, seen.Z);
        }));
        return pixels;
    }

    static void Bands(int from, int to, Action<int, int> paint)
    {
        const int Rows = 32;
        Parallel.For(0, (to - from + Rows - 1) / Rows, band => paint(from + band * Rows, Math.Min(Rows, to - from - band * Rows)));
    }

    static Vector3 Mirror(Vector3 point) => point with { Y = 2 * Horizon - point.Y + 2 * Focus * Eye / point.Z };

    /// <summary>Draws the faces into some rows and hands each pixel on with how much of it they cover.</summary>
    /// <param name="below">Shows what is under the water line instead of what is above it.</param>
    static void Draw(Face[] faces, int top, int rows, int fine, bool below, Action<int, int, Vector3, float> pixel)
    {
        int wide = Width * fine, high = rows * fine;
        var depth = new float[wide * high];
        var color = new Vector3[wide * high];
        Vector3 scale = new(fine, fine, 1), shift = new(0, top * fine, 0);
        foreach (var (p, q, r, paint) in faces)
        {
            Vector3 a = p * scale - shift, b = q * scale - shift, c = r * scale - shift;
            int first = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))),
                last = Math.Min(high - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (area <= 0 || first > last) continue;
            int left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))),
                right = Math.Min(wide - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
            Vector3 near = new Vector3(1 / a.Z, 1 / b.Z, 1 / c.Z) / area;
            for (int y = first; y <= last; y++)
                for (int x = left; x <= right; x++)
                {
                    float px = x + 0.5f, py = y + 0.5f;
                    float u = (b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px), v = (c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px),
                        w = area - u - v;
                    if (u < 0 || v < 0 || w < 0) continue;
                    float z = u * near.X + v * near.Y + w * near.Z;
                    int at = y * wide + x;
                    if (z <= depth[at] || ((py + shift.Y) / fine - Horizon) / z > Focus * Eye != below) continue;
                    depth[at] = z;
                    color[at] = paint;
                }
        }
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < wide / fine; x++)
            {
                Vector3 sum = default;
                int hits = 0;
                for (int i = 0; i < fine * fine; i++)
                {
                    int at = (y * fine + i / fine) * wide + x * fine + i % fine;
                    if (depth[at] == 0) continue;
                    sum += color[at];
                    hits++;
                }
                pixel(x, y + top, hits == 0 ? default : sum / hits, (float)hits / (fine * fine));
            }
    }

    static Vector3 Sky(float x, float y)
    {
        float up = Horizon - y, height = up / Horizon;
        int i = 1;
        while (i < Air.Length - 1 && Air[i].Height < height) i++;
        var (low, high) = (Air[i - 1], Air[i]);
        var air = Vector3.Lerp(low.Color, high.Color, Math.Clamp((height - low.Height) / (high.Height - low.Height), 0, 1));

        Vector2 toSun = new((SunAt - x) / 900, (up - 30) / 420);
        air += new Vector3(0.3f, 0.16f, 0.02f) * MathF.Exp(-toSun.Length() * 2.4f);
        float disc = Vector2.Distance(new(x, up), new(SunAt, 30));
        air = Vector3.Lerp(air, new(1, 0.97f, 0.84f), Math.Clamp((33 - disc) / 3, 0, 1));

        // Clouds lie in a flat layer high above: the farther, the flatter they look.
        float far = 300 / (up + 46);
        Vector2 place = new((x - Middle) * far * 0.0042f + 7.3f, far * 7.5f);
        float cloud = Noise(place, 5), thick = Smooth(0.5f, 0.74f, cloud) * Smooth(4, 60, up);
        if (thick == 0) return air;
        float lit = Noise(place + new Vector2(0.1f, 0.16f), 4), glow = Math.Clamp(0.5f + (cloud - lit) * 3.4f, 0, 1),
            close = MathF.Exp(-MathF.Abs(x - SunAt) / 900) * MathF.Exp(-up / 420);
        var shade = Vector3.Lerp(new(0.36f, 0.4f, 0.56f), new(0.74f, 0.5f, 0.54f), close);
        var bright = Vector3.Lerp(new(0.86f, 0.7f, 0.74f), new(1, 0.84f, 0.62f), close);
        return Vector3.Lerp(air, Vector3.Lerp(shade, bright, glow), thick * 0.82f);
    }

    /// <summary>The mirrored world, broken by waves that grow towards the viewer.</summary>
    static Vector3 Sea(Vector3[] mirrored, int x, int y)
    {
        float down = y - Horizon + 0.5f;
        // Close by there are small waves, too
        Vector2 place = new((x - Middle) * (1.35f / down + 0.005f) + 40, 4700 / down - down * 0.028f + 30);
        float wave = Noise(place, 3) - 0.5f, ripple = Noise(place * new Vector2(2.7f, 3.1f) + new Vector2(31, 5), 3) - 0.5f;
        float reach = 5 + down * 0.42f, slope = wave + ripple * 0.7f;
        int row = Math.Clamp((int)(down + slope * reach * 1.3f), 1, Height - Horizon - 2),
            column = Math.Clamp((int)(x + ripple * reach * 0.35f), 0, Width - 1);
        var seen = (mirrored[(row - 1) * Width + column] + mirrored[(row + 1) * Width + column]) / 2;

        float clear = Math.Clamp(0.16f + down / 900 + slope * 0.5f, 0.06f, 0.72f);
        var deep = Vector3.Lerp(new(0.2f, 0.36f, 0.44f), new(0.04f, 0.15f, 0.24f), Math.Clamp(down / 420, 0, 1));
        var color = Vector3.Lerp(seen, deep, clear);
        float lane = MathF.Exp(-MathF.Pow((x - SunAt) / (26 + down * 0.34f), 2)), spark = Smooth(0.08f, 0.3f, slope + 0.1f * lane);
        return color + new Vector3(1, 0.76f, 0.42f) * lane * (spark * 0.75f + 0.05f);
    }

    static Face[] Scene()
    {
        var faces = new List<Face>();
        void Put(float x, float z, float turn, Action<Clay> model, float size = 1, float y = 0, bool cloth = false)
        {
            var clay = new Clay(3) { Shade = 0 };
            clay.In(Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, y, z),
                model);
            var mesh = clay.Mesh();
            for (int i = 0; i < mesh.Tris.Length; i += 3)
            {
                Vector3 a = mesh.Points[mesh.Tris[i]], b = mesh.Points[mesh.Tris[i + 1]], c = mesh.Points[mesh.Tris[i + 2]];
                if (MathF.Min(a.Z, MathF.Min(b.Z, c.Z)) < 1) continue;
                faces.Add(new(Seen(a), Seen(b), Seen(c),
                    Lit(mesh.Colors[mesh.Tris[i]], mesh.Normals[mesh.Tris[i]], (a + b + c) / 3, cloth)));
            }
        }
        void Sails(float x, float z, float turn, int kind, float size = 1)
        {
            var hull = Ships.Of(kind);
            Put(x, z, turn, c => c.Body(hull).Rig(hull), size);
            Put(x, z, turn, c => c.Cloth(hull), size, cloth: true);
        }

        Sails(0.5f, 27.5f, 62, 16);
        Sails(13, 56, -58, 8);
        Sails(-26, 62, 38, 12);
        Sails(29, 46, -36, 6);
        Sails(-3.5f, 130, 80, 13);
        Sails(-52, 96, 30, 9);

        // The lighthouse on its rocks.
        for (int i = 0; i < 11; i++)
            Put(-15.8f + i * 0.85f, 61 + i % 3 * 1.6f, i * 40,
                c => c.Ball(0, -1.2f, 0, 1.5f + i % 3 * 0.5f - MathF.Abs(i - 5) * 0.12f, Slate, 0.8f, 0.22f, 9));
        Put(-11.6f, 60, 20, Buildings.All[15].Model, 1.2f, 1.1f);

        // The town climbs the hills to the right; a bare cape closes the harbour on the left.
        Put(0, 0, 0, c => Hills(c, 24, 150, 74, 150, x => Smooth(26, 74, x) * (17 + 7 * MathF.Sin(x * 0.11f)), Leaf, Moss));
        Put(0, 0, 0, c => Hills(c, -190, -58, 120, 190, x => Smooth(-58, -120, x) * (20 + 9 * MathF.Sin(x * 0.07f)), Moss, Slate));
        int[] kinds = [10, 6, 13, 9, 17, 22, 6, 19, 13, 23, 9, 6, 14, 13];
        for (int i = 0; i < kinds.Length; i++) Put(26 + i * 4.2f, 73 - i % 3 * 3, 18, Buildings.Full(kinds[i]), 1.1f, 0.9f);
        Put(54, 96, 14, Buildings.All[1].Model, 1.5f, 13);
        Put(54, 71, 0, c => c.Box(0, -1, 0, 62, 1.9f, 9, Stone));

        foreach (var (x, y, z, turn) in ((float, float, float, float)[])[(-7.4f, 7.6f, 34, 30), (5.6f, 7.7f, 30, -25), (-17, 9, 40, 10),
            (-15.6f, 9.8f, 41, 35), (15, 10.5f, 42, -20)])
            Put(x, z, turn, Gull, 1, y);
        return [.. faces];
    }

    static void Gull(Clay clay)
    {
        foreach (float side in (float[])[-1, 1])
        {
            Vector3 body = new(0, 0, -0.12f), tail = new(0, 0, 0.16f), bend = new(side * 0.3f, 0.2f, -0.02f),
                tip = new(side * 0.72f, 0.1f, 0.14f);
            clay.Tri(body, bend, tail, White).Tri(tail, bend, body, White).Tri(bend, tip, tail, White).Tri(tail, tip, bend, White);
        }
    }

    /// <summary>Land that rises from the shore to a ridge.</summary>
    static void Hills(Clay clay, float left, float right, float from, float to, Func<float, float> ridge, Color low, Color high)
    {
        const int Across = 44, Deep = 9;
        Vector3 At(int x, int z)
        {
            float side = left + (right - left) * x / Across, far = (float)z / Deep;
            return new(side, ridge(side) * Smooth(0, 0.8f, far) * (0.62f + 0.76f * Noise(new(side * 0.11f, far * 3 + 4), 3)) - 0.6f,
                from + (to - from) * far);
        }
        for (int x = 0; x < Across; x++)
            for (int z = 0; z < Deep; z++)
            {
                Vector3 a = At(x, z), b = At(x, z + 1), c = At(x + 1, z + 1), d = At(x + 1, z);
                var color = Color.Lerp(low, high, Math.Clamp((a.Y + b.Y) / 40 + clay.Chance(-0.15f, 0.15f), 0, 1));
                clay.Tri(a, b, c, color).Tri(a, c, d, color);
            }
    }

    static Vector3 Seen(Vector3 p) => new(Middle + Focus * p.X / p.Z, Horizon - Focus * (p.Y - Eye) / p.Z, p.Z);

    static Vector3 Lit(Color paint, Vector3 normal, Vector3 at, bool cloth)
    {
        float sun = Vector3.Dot(normal, Light), sky = 0.72f + 0.28f * normal.Y;
        float warm = cloth ? 0.3f + 0.42f * MathF.Abs(sun) : MathF.Max(0, sun);   // the light shines through the sails
        var color = new Vector3(paint.R, paint.G, paint.B);
        bool lamp = !cloth && paint is { R: > 0.9f, G: > 0.72f, B: < 0.62f };
        color *= lamp ? new Vector3(1.15f, 1, 0.8f) : Cool * sky + Warm * warm;
        float haze = 1 - MathF.Exp(-MathF.Max(0, at.Z - 18) / 95);
        return Vector3.Lerp(color, Haze, haze * 0.86f);
    }

    internal static float Smooth(float from, float to, float value)
    {
        value = Math.Clamp((value - from) / (to - from), 0, 1);
        return value * value * (3 - 2 * value);
    }

    /// <summary>Soft disorder from 0 to 1; each further octave adds finer parts.</summary>
    internal static float Noise(Vector2 p, int octaves)
    {
        float sum = 0, part = 0.5f, all = 0;
        for (int i = 0; i < octaves; i++)
        {
            float x = MathF.Floor(p.X), y = MathF.Floor(p.Y), u = p.X - x, v = p.Y - y;
            u = u * u * (3 - 2 * u);
            v = v * v * (3 - 2 * v);
            int column = (int)x, row = (int)y;
            float top = Dot(column, row) * (1 - u) + Dot(column + 1, row) * u,
                low = Dot(column, row + 1) * (1 - u) + Dot(column + 1, row + 1) * u;
            sum += part * (top * (1 - v) + low * v);
            all += part;
            part *= 0.5f;
            p = new Vector2(p.X * 1.62f - p.Y * 1.2f, p.X * 1.2f + p.Y * 1.62f);   // doubled and turned, so that no grid shows
        }
        return sum / all;

        static float Dot(int x, int y)
        {
            uint h = (uint)x * 374761393 + (uint)y * 668265263;
            h = (h ^ h >> 13) * 1274126177;
            return ((h ^ h >> 16) & 0xFFFF) / 65535f;
        }
    }
}
