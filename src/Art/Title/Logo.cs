using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>The game's name in golden letters of its own: flared stems and two widths of stroke, on a gentle arch.</summary>
static class Logo
{
    public const int Width = 1000, Height = 500;

    const float Thick = 0.2f, Thin = 0.1f;

    delegate float Shape(Vector2 at);   // below 0 inside; a letter stands on y 0 and is 1 high

    static readonly Dictionary<char, (float Wide, Shape Form)> Letters = new()
    {
        ['A'] = (0.98f, p => Any(Slope(p, 0.1f, 0, 0.47f, 1, Thin), Slope(p, 0.86f, 0, 0.49f, 1, Thick), Bar(p, 0.26f, 0.7f, 0.3f),
            Foot(p, 0.1f, 0.3f), Foot(p, 0.86f, 0.4f))),
        ['B'] = (0.76f, p => Any(Stem(p, 0.14f), Bowl(p, 0.16f, 0.75f, 0.25f, 0.34f), Bowl(p, 0.16f, 0.27f, 0.27f, 0.42f))),
        ['E'] = (0.7f, p => Any(Stem(p, 0.14f), Arm(p, 0.14f, 0.6f, 0.95f, -1), Arm(p, 0.14f, 0.52f, 0.52f, 0),
            Arm(p, 0.14f, 0.64f, 0.05f, 1))),
        ['G'] = (1, p => Any(MathF.Max(Round(p, 0.48f, 0.5f, 0.45f, 0.52f), -Box(p, 0.48f, 1.2f, 0.4f, 0.74f)),
            Box(p, 0.7f, 0.9f, 0.14f, 0.44f), Box(p, 0.58f, 0.98f, 0.4f, 0.47f))),
        ['H'] = (0.92f, p => Any(Stem(p, 0.14f), Stem(p, 0.78f), Bar(p, 0.14f, 0.78f, 0.52f))),
        ['L'] = (0.74f, p => Any(Stem(p, 0.14f), Arm(p, 0.14f, 0.64f, 0.05f, 1))),
        ['O'] = (1, p => Round(p, 0.5f, 0.5f, 0.46f, 0.52f)),
        ['R'] = (0.84f, p => Any(Stem(p, 0.14f), Bowl(p, 0.16f, 0.73f, 0.27f, 0.38f), Slope(p, 0.76f, 0, 0.34f, 0.5f, Thick * 0.92f),
            Foot(p, 0.76f, 0.34f))),
        ['U'] = (0.94f, p => Any(MathF.Max(Stem(p, 0.188f, 0.216f), 0.3f - p.Y), MathF.Max(Stem(p, 0.752f, 0.216f), 0.3f - p.Y),
            MathF.Max(Round(p, 0.47f, 0.37f, 0.39f, 0.39f), p.Y - 0.45f))),
    };

    static readonly (float Height, Vector3 Color)[] Gold = [(0, new(0.72f, 0.4f, 0.1f)), (0.3f, new(0.95f, 0.68f, 0.22f)),
        (0.47f, new(1, 0.84f, 0.42f)), (0.52f, new(1, 0.95f, 0.72f)), (0.56f, new(0.94f, 0.7f, 0.26f)), (1, new(1, 0.93f, 0.66f))];

    public static Rgba[] Paint()
    {
        var far = new float[Width * Height];   // how far outside the letters a pixel lies
        var high = new float[Width * Height];  // where in its letter
        Array.Fill(far, 99);
        Write("GALE", 244, 196, 0.1f);
        Write("HARBOUR", 66, 128, 0.07f);

        var pixels = new Rgba[Width * Height];
        Parallel.For(0, Height, y =>
        {
            for (int x = 0; x < Width; x++)
            {
                int at = y * Width + x;
                float d = far[at], face = Math.Clamp(0.5f - d, 0, 1), edge = Math.Clamp(7.5f - d, 0, 1), rim = Math.Clamp(9.5f - d, 0, 1);
                float shade = y < 9 ? 0 : 0.6f * MathF.Pow(Math.Clamp(1 - (far[at - 9 * Width] - 4) / 17, 0, 1), 2);
                int step = y is > 1 and < Height - 2 ? Width : 0;
                Vector2 lean = new(far[Math.Min(at + 1, far.Length - 1)] - far[Math.Max(at - 1, 0)], far[at + step] - far[at - step]);
                float bevel = Math.Clamp(1 + (d + 1) / 6, 0, 1) * Vector2.Dot(lean, new(-0.16f, -0.3f));
                var color = Ramp(high[at]) * (1 + bevel * 1.15f);
                var line = Vector3.Lerp(new(0.98f, 0.8f, 0.45f), new(0.07f, 0.13f, 0.22f), edge);
                float solid = MathF.Max(face, rim), alpha = solid + (1 - solid) * shade;
                if (alpha <= 0) continue;
                var seen = Vector3.Lerp(line, color, face) * solid / alpha;   // the shadow below is black
                pixels[at] = new Color(seen.X, seen.Y, seen.Z, alpha);
            }
        });
        return pixels;

        void Write(string word, float foot, float size, float gap)
        {
            float wide = word.Sum(c => Letters[c].Wide) + gap * (word.Length - 1), left = Width / 2f - wide * size / 2;
            Parallel.For(0, Height, y =>
            {
                for (int x = 0; x < Width; x++)
                {
                    float bend = MathF.Pow((x - Width / 2f) / Width, 2) * 90;
                    Vector2 p = new((x - left) / size, (Height - y - foot + bend) / size);
                    if (p.Y is < -0.3f or > 1.3f) continue;
                    float best = 99;
                    foreach (char c in word)
                    {
                        var (room, form) = Letters[c];
                        if (p.X > -0.3f && p.X < room + 0.3f) best = MathF.Min(best, form(p) * size);
                        p.X -= room + gap;
                    }
                    int at = y * Width + x;
                    if (best < far[at]) (far[at], high[at]) = (best, p.Y);
                }
            });
        }
    }

    static Vector3 Ramp(float height)
    {
        int i = 1;
        while (i < Gold.Length - 1 && Gold[i].Height < height) i++;
        return Vector3.Lerp(Gold[i - 1].Color, Gold[i].Color,
            Math.Clamp((height - Gold[i - 1].Height) / (Gold[i].Height - Gold[i - 1].Height), 0, 1));
    }

    static float Any(params ReadOnlySpan<float> shapes)
    {
        float best = shapes[0];
        foreach (float shape in shapes) best = MathF.Min(best, shape);
        return best;
    }

    /// <summary>An upright stroke that widens towards its ends.</summary>
    static float Stem(Vector2 p, float x, float width = Thick)
    {
        float end = MathF.Abs(p.Y * 2 - 1), flare = MathF.Pow(MathF.Min(end, 1.1f), 7) * 0.075f;
        return MathF.Max(MathF.Abs(p.X - x) - width / 2 - flare, MathF.Abs(p.Y - 0.5f) - 0.5f);
    }

    /// <summary>The serif below a slanting stroke.</summary>
    static float Foot(Vector2 p, float x, float width) =>
        MathF.Max(MathF.Abs(p.X - x) - width / 2 + MathF.Sqrt(MathF.Max(0, p.Y)) * 0.42f, -p.Y);

    static float Bar(Vector2 p, float from, float to, float y) => Box(p, from, to, y - Thin / 2, y + Thin / 2);

    /// <summary>A thin stroke to the right that ends in a tip, up, down or both ways.</summary>
    static float Arm(Vector2 p, float from, float to, float y, int tip)
    {
        float along = Math.Clamp((p.X - from) / (to - from), 0, 1.2f), flare = MathF.Pow(along, 5) * 0.13f,
            lean = tip == 0 ? 0 : (p.Y - y) * tip * 0.22f;
        return MathF.Max(MathF.Max(from - p.X, p.X - to - lean),
            MathF.Max(p.Y - y - Thin / 2 - (tip >= 0 ? flare * (tip == 0 ? 0.5f : 1) : 0),
                y - Thin / 2 - p.Y - (tip <= 0 ? flare * (tip == 0 ? 0.5f : 1) : 0)));
    }

    static float Slope(Vector2 p, float x1, float y1, float x2, float y2, float width)
    {
        float x = x1 + (x2 - x1) * (p.Y - y1) / (y2 - y1), steep = MathF.Cos(MathF.Atan2(x2 - x1, y2 - y1));
        return MathF.Max((MathF.Abs(p.X - x) - width / 2 / steep) * steep, MathF.Max(y1 - p.Y, p.Y - y2));
    }

    static float Box(Vector2 p, float left, float right, float low, float high) =>
        MathF.Max(MathF.Max(left - p.X, p.X - right), MathF.Max(low - p.Y, p.Y - high));

    /// <summary>A ring that is thick at its sides and thin above and below.</summary>
    static float Round(Vector2 p, float x, float y, float wide, float high)
    {
        Vector2 q = p - new Vector2(x, y);
        return MathF.Max(Oval(q, wide, high), -Oval(q, wide - Thick * 1.08f, high - Thin * 0.95f));
    }

    /// <summary>The right half of such a ring.</summary>
    static float Bowl(Vector2 p, float x, float y, float high, float wide) =>
        MathF.Max(x - p.X, Round(new(MathF.Max(p.X, x) , p.Y), x, y, wide + 0.1f, high));

    static float Oval(Vector2 q, float wide, float high)
    {
        float k = (q / new Vector2(wide, high)).Length(), slope = (q / new Vector2(wide * wide, high * high)).Length();
        return slope < 0.001f ? -MathF.Min(wide, high) : k * (k - 1) / slope;
    }
}
