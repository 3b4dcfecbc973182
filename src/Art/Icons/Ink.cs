using System.Numerics;

namespace GaleHarbour.Art;

/// <summary>
/// Draws small pictures out of solid shapes: x to the right, y up, both from -1 to 1. All shapes share one light and one outline.
/// </summary>
public sealed class Ink
{
    delegate float Distance(Vector2 at);   // below 0 inside the shape

    readonly List<(Distance Inside, Color Color, bool Erase, Vector4 Box)> _layers = [];

    /// <summary>The dark line around the whole drawing; 0 leaves it out.</summary>
    public float Outline = 0.055f;

    /// <summary>How round the shapes look; 0 leaves them flat.</summary>
    public float Relief = 1;

    public Ink Disc(float x, float y, float r, Color color) =>
        Add(p => (p - new Vector2(x, y)).Length() - r, color, x - r, y - r, x + r, y + r);

    public Ink Oval(float x, float y, float rx, float ry, Color color, float turn = 0)
    {
        float most = MathF.Max(rx, ry), least = MathF.Min(rx, ry);
        return Add(p => ((Local(p, x, y, turn) / new Vector2(rx, ry)).Length() - 1) * least, color, x - most, y - most, x + most, y + most);
    }

    public Ink Box(float x, float y, float w, float h, Color color, float round = 0.04f, float turn = 0)
    {
        float most = new Vector2(w, h).Length() / 2;
        return Add(p =>
        {
            var q = Vector2.Abs(Local(p, x, y, turn)) - new Vector2(w / 2 - round, h / 2 - round);
            return Vector2.Max(q, Vector2.Zero).Length() + MathF.Min(MathF.Max(q.X, q.Y), 0) - round;
        }, color, x - most, y - most, x + most, y + most);
    }

    public Ink Line(float x1, float y1, float x2, float y2, float width, Color color) => Path(width, color, x1, y1, x2, y2);

    /// <summary>A stroke with round ends through the points.</summary>
    public Ink Path(float width, Color color, params float[] xy)
    {
        var (low, high) = Reach(xy, width / 2);
        return Add(p =>
        {
            float best = float.MaxValue;
            for (int i = 2; i < xy.Length; i += 2) best = MathF.Min(best, ToSegment(p, new(xy[i - 2], xy[i - 1]), new(xy[i], xy[i + 1])));
            return MathF.Sqrt(best) - width / 2;
        }, color, low.X, low.Y, high.X, high.Y);
    }

    /// <summary>A filled outline; corners can be rounded.</summary>
    public Ink Shape(Color color, float round, params float[] xy)
    {
        var (low, high) = Reach(xy, round);
        return Add(p =>
        {
            float best = float.MaxValue;
            bool inside = false;
            for (int i = 0, j = xy.Length - 2; i < xy.Length; j = i, i += 2)
            {
                Vector2 a = new(xy[j], xy[j + 1]), b = new(xy[i], xy[i + 1]);
                best = MathF.Min(best, ToSegment(p, a, b));
                if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
            }
            return (inside ? -1 : 1) * MathF.Sqrt(best) - round;
        }, color, low.X, low.Y, high.X, high.Y);
    }

    /// <summary>A ring or a part of one; degrees run from the right over the top.</summary>
    public Ink Ring(float x, float y, float r, float width, Color color, float from = 0, float to = 360)
    {
        float far = r + width / 2, half = (to - from) / 2 * MathF.PI / 180, middle = (to + from) / 2 * MathF.PI / 180;
        return Add(p =>
        {
            var q = Local(p, x, y, middle * 180 / MathF.PI);
            if (MathF.Abs(MathF.Atan2(q.Y, q.X)) <= half) return MathF.Abs(q.Length() - r) - width / 2;
            var end = new Vector2(MathF.Cos(half), MathF.Sin(half)) * r;
            return (q with { Y = MathF.Abs(q.Y) } - end).Length() - width / 2;
        }, color, x - far, y - far, x + far, y + far);
    }

    /// <summary>Draws something smaller around a point.</summary>
    public Ink Inset(float x, float y, float size, Action<Ink> part)
    {
        var (from, at) = (_layers.Count, new Vector2(x, y));
        part(this);
        for (int i = from; i < _layers.Count; i++)
        {
            var (inside, box) = (_layers[i].Inside, _layers[i].Box * size + new Vector4(x, y, x, y));
            _layers[i] = _layers[i] with { Inside = p => inside((p - at) / size) * size, Box = box };
        }
        return this;
    }

    /// <summary>Cuts the next shape out of what is there.</summary>
    public Ink Cut(Func<Ink, Ink> shape)
    {
        int from = _layers.Count;
        shape(this);
        for (int i = from; i < _layers.Count; i++) _layers[i] = _layers[i] with { Erase = true };
        return this;
    }

    /// <summary>Draws the same thing several times, turned around the middle.</summary>
    public Ink Around(int count, Action<Ink, float> part)
    {
        for (int i = 0; i < count; i++) part(this, MathF.Tau * i / count);
        return this;
    }

    /// <summary>The picture in RGBA bytes, rows from the top, not premultiplied.</summary>
    public byte[] Render(int size)
    {
        var pixels = new byte[size * size * 4];
        float pixel = 2f / size;
        for (int row = 0; row < size; row++)
            for (int column = 0; column < size; column++)
            {
                var at = new Vector2((column + 0.5f) * pixel - 1, 1 - (row + 0.5f) * pixel);
                Vector3 color = Vector3.Zero;
                float alpha = 0, all = 1;
                foreach (var (inside, paint, erase, box) in _layers)
                {
                    if (at.X < box.X - Outline || at.Y < box.Y - Outline || at.X > box.Z + Outline || at.Y > box.W + Outline) continue;
                    float d = inside(at), cover = Math.Clamp(0.5f - d / pixel, 0, 1);
                    if (erase)
                    {
                        alpha *= 1 - cover;
                        all = MathF.Max(all, -d);
                        continue;
                    }
                    all = MathF.Min(all, d);
                    if (cover == 0) continue;
                    float edge = Math.Clamp(-d / 0.09f, 0, 1), height = (at.Y - box.Y) / MathF.Max(0.01f, box.W - box.Y);
                    float light = 1 + Relief * (0.3f * edge - 0.28f + 0.22f * (height - 0.5f));
                    var lit = Vector3.Min(new Vector3(paint.R, paint.G, paint.B) * light, Vector3.One);
                    cover *= paint.A;
                    color = Vector3.Lerp(color, lit, alpha == 0 ? 1 : cover);
                    alpha += (1 - alpha) * cover;
                }
                float line = Outline == 0 ? 0 : Math.Clamp(0.5f - (all - Outline) / pixel, 0, 1) * 0.92f;
                float total = alpha + (1 - alpha) * line;
                if (total <= 0) continue;
                color = (color * alpha + Edge * (1 - alpha) * line) / total;
                int i = (row * size + column) * 4;
                pixels[i] = (byte)(color.X * 255);
                pixels[i + 1] = (byte)(color.Y * 255);
                pixels[i + 2] = (byte)(color.Z * 255);
                pixels[i + 3] = (byte)(total * 255);
            }
        return pixels;
    }

    static readonly Vector3 Edge = new(0.07f, 0.1f, 0.16f);

    Ink Add(Distance inside, Color color, float left, float bottom, float right, float top)
    {
        _layers.Add((inside, color, false, new(left, bottom, right, top)));
        return this;
    }

    static Vector2 Local(Vector2 p, float x, float y, float degrees)
    {
        var (sin, cos) = MathF.SinCos(-degrees * MathF.PI / 180);
        p -= new Vector2(x, y);
        return new(p.X * cos - p.Y * sin, p.X * sin + p.Y * cos);
    }

    static float ToSegment(Vector2 p, Vector2 a, Vector2 b)
    {
        Vector2 along = b - a, from = p - a;
        return (from - along * Math.Clamp(Vector2.Dot(from, along) / MathF.Max(1e-9f, along.LengthSquared()), 0, 1)).LengthSquared();
    }

    static (Vector2 Low, Vector2 High) Reach(float[] xy, float around)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < xy.Length; i += 2)
        {
            low = Vector2.Min(low, new(xy[i], xy[i + 1]));
            high = Vector2.Max(high, new(xy[i], xy[i + 1]));
        }
        return (low - new Vector2(around), high + new Vector2(around));
    }
}
