using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>
/// Models solid things out of plain shapes with flat faces and a colour for each. x is the width, y the height from the
/// ground, z the depth; a shape's y is its foot. Faces are seen from their clockwise side.
/// </summary>
public sealed class Clay(int seed = 1)
{
    readonly List<Vector3> _points = [], _normals = [];
    readonly List<Vector2> _uv = [], _moods = [];
    readonly List<Color> _colors = [];
    readonly Stack<Matrix4x4> _places = new();
    readonly Random _random = new(seed);
    Matrix4x4 _place = Matrix4x4.Identity;
    float _glow, _give;
    Vector3 _root;

    /// <summary>Shapes grow darker towards the ground up to this height.</summary>
    public float Shade = 1.6f;
    /// <summary>A colour over all others.</summary>
    public Color Dye = Color.White;
    /// <summary>What the wind moves goes so far; less for a model that is shown smaller than it is made.</summary>
    public float Gust = 1;

    public float Chance(float from, float to) => from + (to - from) * _random.NextSingle();

    /// <summary>Models a part in a frame of its own: moved, turned about the upright axis, scaled.</summary>
    public Clay At(float x, float y, float z, float turn, Action<Clay> part, float scale = 1) =>
        In(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, y, z), part);

    public Clay In(Matrix4x4 place, Action<Clay> part)
    {
        _places.Push(_place);
        _place = place * _place;
        part(this);
        _place = _places.Pop();
        return this;
    }

    /// <summary>A part with a light of its own, seen when the sun is down.</summary>
    public Clay Glowing(Action<Clay> part, float glow = 1)
    {
        (_glow, float before) = (glow, _glow);
        part(this);
        _glow = before;
        return this;
    }

    /// <summary>A part that the wind moves, the more the farther it is from where it is held.</summary>
    public Clay Windy(float x, float y, float z, float give, Action<Clay> part)
    {
        var before = (_root, _give);
        (_root, _give) = (Vector3.Transform(new(x, y, z), _place), give);
        part(this);
        (_root, _give) = before;
        return this;
    }

    public Clay Box(float x, float y, float z, float w, float h, float d, Color color) => Taper(x, y, z, w, h, d, 1, 1, color);

    /// <summary>A box whose top is wider or narrower than its foot.</summary>
    public Clay Taper(float x, float y, float z, float w, float h, float d, float topW, float topD, Color color)
    {
        w /= 2;
        d /= 2;
        Vector3 a = new(x - w, y, z - d), b = new(x - w, y, z + d), c = new(x + w, y, z + d), e = new(x + w, y, z - d);
        w *= topW;
        d *= topD;
        Vector3 f = new(x - w, y + h, z - d), g = new(x - w, y + h, z + d), i = new(x + w, y + h, z + d), j = new(x + w, y + h, z - d);
        return Quad(a, f, j, e, color).Quad(e, j, i, c, color).Quad(c, i, g, b, color).Quad(b, g, f, a, color).Quad(f, g, i, j, color)
            .Quad(a, e, c, b, color);
    }

    /// <summary>A roof with its ridge along x, standing over the walls by the eaves.</summary>
    public Clay Gable(float x, float y, float z, float w, float h, float d, Color color, float eaves = 0.25f, Color? wall = null)
    {
        float far = w / 2 + eaves, deep = d / 2 + eaves, drop = h * eaves / (d / 2);
        Vector3 a = new(x - far, y - drop, z - deep), b = new(x + far, y - drop, z - deep), c = new(x + far, y - drop, z + deep),
            e = new(x - far, y - drop, z + deep);
        Vector3 left = new(x - far, y + h, z), right = new(x + far, y + h, z), thick = new(0, -0.14f, 0);
        Quad(a, left, right, b, color).Quad(c, right, left, e, color * Dim);
        Quad(a + thick, b + thick, right + thick, left + thick, color * Dark)
            .Quad(c + thick, e + thick, left + thick, right + thick, color * Dark);
        Quad(a + thick, a, b, b + thick, color * Dark).Quad(c + thick, c, e, e + thick, color * Dark);
        Quad(a, a + thick, left + thick, left, color * Dark).Quad(left, left + thick, e + thick, e, color * Dark);
        Quad(b + thick, b, right, right + thick, color * Dark).Quad(right + thick, right, c, c + thick, color * Dark);
        if (wall is not { } fill) return this;
        w /= 2;
        d /= 2;
        return Tri(new(x - w, y, z + d), new(x - w, y + h, z), new(x - w, y, z - d), fill)
            .Tri(new(x + w, y, z - d), new(x + w, y + h, z), new(x + w, y, z + d), fill);
    }

    /// <summary>A roof that falls to all four sides.</summary>
    public Clay Hip(float x, float y, float z, float w, float h, float d, Color color, float eaves = 0.25f) =>
        Taper(x, y - 0.1f, z, w + 2 * eaves, 0.1f, d + 2 * eaves, 1, 1, color * Dark)
            .Taper(x, y, z, w + 2 * eaves, h, d + 2 * eaves, 0.04f + MathF.Max(0, 1 - d / w), 0.04f + MathF.Max(0, 1 - w / d), color);

    /// <summary>A round thing: a column, a cone, a ring of wall.</summary>
    public Clay Tube(float x, float y, float z, float foot, float top, float h, Color color, int sides = 10)
    {
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            var (sin2, cos2) = MathF.SinCos(MathF.Tau * (i + 1) / sides);
            Vector3 a = new(x + cos * foot, y, z + sin * foot), b = new(x + cos2 * foot, y, z + sin2 * foot);
            Vector3 c = new(x + cos2 * top, y + h, z + sin2 * top), d = new(x + cos * top, y + h, z + sin * top);
            if (top <= 0.001f) Tri(a, new(x, y + h, z), b, color);
            else Quad(a, d, c, b, color).Tri(d, new(x, y + h, z), c, color);
        }
        return this;
    }

    /// <summary>A ball of flat faces; squash 0.5 makes half its height, and a little disorder makes a rock.</summary>
    public Clay Ball(float x, float y, float z, float r, Color color, float squash = 1, float disorder = 0, int sides = 9)
    {
        int rings = Math.Max(3, sides * 2 / 3);
        var ball = new Vector3[rings + 1, sides];
        for (int ring = 0; ring <= rings; ring++)
            for (int i = 0; i < sides; i++)
            {
                float up = -MathF.Cos(MathF.PI * ring / rings), flat = MathF.Sin(MathF.PI * ring / rings),
                    a = MathF.Tau * (i + ring * 0.5f) / sides;
                float far = r * (ring == 0 || ring == rings ? 1 : 1 + disorder * Chance(-1, 1));
                ball[ring, i] = new(x + MathF.Cos(a) * flat * far, y + (up + 1) * r * squash, z + MathF.Sin(a) * flat * far);
            }
        for (int ring = 0; ring < rings; ring++)
            for (int i = 0; i < sides; i++)
            {
                int next = (i + 1) % sides;
                if (ring > 0) Tri(ball[ring, i], ball[ring + 1, i], ball[ring, next], color);
                if (ring < rings - 1) Tri(ball[ring, next], ball[ring + 1, i], ball[ring + 1, next], color);
            }
        return this;
    }

    /// <summary>A straight timber from one point to another.</summary>
    public Clay Beam(Vector3 from, Vector3 to, float width, Color color, float end = 1)
    {
        Vector3 along = Vector3.Normalize(to - from),
            side = Vector3.Normalize(MathF.Abs(along.Y) > 0.9f ? Vector3.Cross(along, Vector3.UnitX) : Vector3.Cross(along, Vector3.UnitY)),
            up = Vector3.Cross(side, along);
        Vector3 s = side * width / 2, u = up * width / 2;
        Vector3[] a = [from - s - u, from + s - u, from + s + u, from - s + u],
            b = [to + (-s - u) * end, to + (s - u) * end, to + (s + u) * end, to + (-s + u) * end];
        for (int i = 0; i < 4; i++) Quad(a[i], b[i], b[(i + 1) % 4], a[(i + 1) % 4], color);
        return Quad(a[0], a[1], a[2], a[3], color).Quad(b[3], b[2], b[1], b[0], color);
    }

    /// <summary>A skin over ribs: each rib is a row of points from one edge to the other.</summary>
    public Clay Skin(Vector3[][] ribs, Func<int, int, Color> color)
    {
        for (int r = 0; r + 1 < ribs.Length; r++)
            for (int i = 0; i + 1 < ribs[r].Length; i++)
                Quad(ribs[r][i], ribs[r][i + 1], ribs[r + 1][i + 1], ribs[r + 1][i], color(r, i));
        return this;
    }

    public Clay Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color)
    {
        float tone = Chance(0.97f, 1.03f);
        color = new(color.R * tone, color.G * tone, color.B * tone, color.A);
        if (!Flat(a, b, c)) Face(a, b, c, color, new(0, 0), new(0, 1), new(1, 1));
        if (!Flat(a, c, d)) Face(a, c, d, color, new(0, 0), new(1, 1), new(1, 0));
        return this;
    }

    /// <summary>A piece of cloth, seen from both sides. Each corner knows its place in the picture that is painted on it.</summary>
    public Clay Sheet((Vector3 At, Vector2 Uv) a, (Vector3 At, Vector2 Uv) b, (Vector3 At, Vector2 Uv) c,
        (Vector3 At, Vector2 Uv) d, Color color)
    {
        float tone = Chance(0.97f, 1.03f);
        color = new(color.R * tone, color.G * tone, color.B * tone, color.A);
        foreach (var (p, q, r) in (((Vector3 At, Vector2 Uv), (Vector3 At, Vector2 Uv), (Vector3 At, Vector2 Uv))[])[(a, b, c), (a, c, d),
            (c, b, a), (d, c, a)])
            if (!Flat(p.At, q.At, r.At)) Face(p.At, q.At, r.At, color, p.Uv, q.Uv, r.Uv);
        return this;
    }

    public Clay Tri(Vector3 a, Vector3 b, Vector3 c, Color color)
    {
        if (!Flat(a, b, c)) Face(a, b, c, color, new(0, 0), new(0.5f, 1), new(1, 0));
        return this;
    }

    public MeshData Mesh()
    {
        var mesh = new MeshData { Points = [.. _points], Normals = [.. _normals], Uv = [.. _uv], Uv2 = [.. _moods], Colors = [.. _colors],
            Tris = [.. Enumerable.Range(0, _points.Count)] };
        mesh.Changed();
        return mesh;
    }

    static readonly Color Dim = new(0.9f, 0.9f, 0.92f), Dark = new(0.72f, 0.7f, 0.74f);

    static bool Flat(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).LengthSquared() < 1e-10f;

    void Face(Vector3 a, Vector3 b, Vector3 c, Color color, Vector2 uvA, Vector2 uvB, Vector2 uvC)
    {
        a = Vector3.Transform(a, _place);
        b = Vector3.Transform(b, _place);
        c = Vector3.Transform(c, _place);
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        foreach (var (point, uv) in ((Vector3, Vector2)[])[(a, uvA), (b, uvB), (c, uvC)])
        {
            float light = Shade <= 0 ? 1 : 0.76f + 0.24f * Math.Clamp(point.Y / Shade, 0, 1);
            _points.Add(point);
            _normals.Add(normal);
            _uv.Add(uv);
            _moods.Add(new(_glow, _give == 0 ? 0 : _give * Gust * Vector3.Distance(point, _root)));
            _colors.Add(new(color.R * light * Dye.R, color.G * light * Dye.G, color.B * light * Dye.B, color.A));
        }
    }
}
