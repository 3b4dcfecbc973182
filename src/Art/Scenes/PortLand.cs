using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The land of the home port: ground, quay, streets and all that grows or lies about.</summary>
static class PortLand
{
    static readonly Color Sand = Color.Hex("EBD7A2"), Path = Color.Hex("D8BF8C"), Pave = Color.Hex("C9BFA9"), Turf = Color.Hex("8FBF5C"),
        Turf2 = Color.Hex("7DB255"), Hill = Color.Hex("66994C"), Cliff = Color.Hex("9A948A"), Soil = Color.Hex("B38A55"),
        Wet = Color.Hex("A9A77C");

    public static MeshData Ground()
    {
        const float From = -14, To = 92, Side = 46, Cell = 1.35f;
        var clay = new Clay(5) { Shade = 0 };
        float[] across = [.. Lines(-Side, Side, Cell, both: true)], away = [.. Lines(From, To, Cell, both: false)];
        for (int f = 0; f + 1 < away.Length; f++)
            for (int r = 0; r + 1 < across.Length; r++)
            {
                float left = across[r], right = across[r + 1], near = away[f], far = away[f + 1];
                static Vector3 P(float r, float f) => PortPlan.At(r, f, PortPlan.Ground(new(r, f)));
                Vector3 a = P(left, near), b = P(left, far), c = P(right, far), d = P(right, near);
                if (MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(c.Y, d.Y)) < -2.2f) continue;
                clay.Quad(a, b, c, d, Tint(new((left + right) / 2, (near + far) / 2)));
            }
        return clay.Mesh();
    }

    /// <summary>Even cells where people walk, and ever larger ones beyond, as far as a wide window shows.</summary>
    static IEnumerable<float> Lines(float from, float to, float cell, bool both)
    {
        const float Beyond = 110, Grows = 1.12f;
        var outer = new List<float>();
        float step = cell;
        for (float at = 0; at < Beyond; at += step *= Grows) outer.Add(at + step);
        if (both)
            for (int i = outer.Count - 1; i >= 0; i--) yield return from - outer[i];
        float last = from;
        for (float at = from; at < to + cell; at += cell) yield return last = at;
        foreach (float more in outer) yield return last + more;
    }

    static Color Tint(Vector2 p)
    {
        float height = PortPlan.Ground(p), inland = p.Y - PortPlan.Shore(p.X);
        if (inland < -0.4f) return Color.Lerp(Wet, Deep, Math.Clamp(-height / 2.5f, 0, 1));
        if (height > 1.2f) return Color.Lerp(Hill, Cliff, PortPlan.Ramp(height + MathF.Sin(p.X * 1.7f + p.Y), 4.5f, 7));
        float patch = MathF.Sin(p.X * 0.7f) * MathF.Sin(p.Y * 0.6f + p.X * 0.3f);
        var color = Color.Lerp(Turf, Turf2, 0.5f + 0.5f * patch);
        if (inland < 1.8f) color = Color.Lerp(Sand, color, PortPlan.Ramp(inland, 0.9f, 1.8f));
        return color;
    }

    /// <summary>Streets, yards, the quay and its piers.</summary>
    public static MeshData Works()
    {
        var clay = new Clay(9) { Shade = 0 };
        const float Half = 0.85f, Step = 0.012f;
        var laid = new List<(Vector2 Low, Vector2 High, int Layer)>();
        foreach (var street in PortPlan.Streets.Where(street => street[^1].Far < 60))   // between the fields one walks on grass
            for (int i = 1; i < street.Length; i++)
            {
                Vector2 a = new(street[i - 1].Right, street[i - 1].Far), b = new(street[i].Right, street[i].Far),
                    along = Vector2.Normalize(b - a), side = new Vector2(-along.Y, along.X) * Half;
                // Where streets meet, each has a layer of its own, or they flicker; all lie below feet and shadows.
                Vector2 low = Vector2.Min(a, b) - new Vector2(Half), high = Vector2.Max(a, b) + new Vector2(Half);
                int layer = 0;
                while (laid.Exists(other => other.Layer == layer && other.Low.X < high.X && other.High.X > low.X && other.Low.Y < high.Y
                    && other.High.Y > low.Y)) layer++;
                laid.Add((low, high, layer));
                float lift = Step * (layer + 1);
                Color color = a.Y < 28 ? Pave : Path;
                int steps = Math.Max(1, (int)((b - a).Length() / 1.4f));
                for (int s = 0; s < steps; s++)
                {
                    Vector2 p = Vector2.Lerp(a, b, (float)s / steps), q = Vector2.Lerp(a, b, (s + 1f) / steps);
                    clay.Quad(PortPlan.At(p + side, lift), PortPlan.At(q + side, lift), PortPlan.At(q - side, lift),
                        PortPlan.At(p - side, lift), color);
                }
                // A round end without a rim, of which one would see single points from afar
                clay.In(Matrix4x4.CreateTranslation(PortPlan.At(a)), t => t.Tube(0, lift + Step / 2, 0, Half, Half, 0, color, 10));
            }
        foreach (var (_, right, far, yard, kind) in PortPlan.Fixed)
            if (kind is not (8 or 15 or 53))
            {
                // None reaches over the edge of the quay with its corner.
                float side = MathF.Min(yard * 1.62f, (far - PortPlan.Shore(right) + 0.5f) * MathF.Sqrt(2));
                // Neighbours, who touch with their corners, lie in two layers, as the fields of a chessboard.
                int layer = ((int)MathF.Round(right / 7) + (int)MathF.Round(far / 7.5f)) & 1;
                clay.In(Matrix4x4.CreateTranslation(PortPlan.At(right, far)), c => c.Taper(0, -0.1f, 0, side, 0.16f + layer * Step, side,
                    0.97f, 0.97f, Pave * new Color(0.94f, 0.94f, 0.95f)));
            }

        // The quay follows the level part of the shore, and its slabs share their corners; piers lead out between the berths.
        const int Slabs = 20;
        const float Wide = 1.9f, Top = 0.22f, Foot = -1.6f, Edge = 0.75f;
        (float Far, float Height, Color Color)[] profile =
            [(-Edge, Top, Pave), (-Edge, 0.1f, Pave), (-0.65f, 0.1f, Stone), (-0.65f, Foot, Stone)];
        for (int slab = 0; slab < Slabs; slab++)
        {
            Vector3 At(int corner, float far, float height)
            {
                float right = -19 + (slab + corner) * Wide;
                return PortPlan.At(right, PortPlan.Shore(right) - 0.1f + far, height);
            }
            (float far, float height) = (Edge, Top);
            foreach (var next in profile)
            {
                clay.Quad(At(0, far, height), At(1, far, height), At(1, next.Far, next.Height), At(0, next.Far, next.Height), next.Color);
                (far, height) = (next.Far, next.Height);
            }
            if (slab == 0) clay.Quad(At(0, Edge, Top), At(0, -Edge, Top), At(0, -Edge, Foot), At(0, Edge, Foot), Stone);
            if (slab == Slabs - 1) clay.Quad(At(1, -Edge, Top), At(1, Edge, Top), At(1, Edge, Foot), At(1, -Edge, Foot), Stone);
            if (slab % 3 == 0)
                clay.In(Matrix4x4.CreateTranslation((At(0, -0.45f, Top) + At(1, -0.45f, Top)) / 2),
                    c => c.Tube(0, 0, 0, 0.16f, 0.2f, 0.36f, Iron, 7));
        }
        foreach (float right in PortPlan.Piers)
            for (int i = 0; i < 8; i++)
                clay.In(Matrix4x4.CreateRotationY(MathF.PI / 4) * Matrix4x4.CreateTranslation(PortPlan.At(right, -6.2f - i * 1.55f)), c =>
                {
                    for (int plank = 0; plank < 4; plank++)
                        c.Box(0, -0.16f, -0.58f + plank * 0.39f, 1.5f, 0.12f, 0.34f, plank % 2 == 0 ? Plank : Wood);
                    if (i % 2 == 1) c.Tube(-0.75f, -2, 0, 0.13f, 0.11f, 2.3f, Bark, 6).Tube(0.75f, -2, 0, 0.13f, 0.11f, 2.3f, Bark, 6);
                });
        return clay.Mesh();
    }

    /// <summary>Trees, rocks, fences and small things that make the place lived in.</summary>
    public static MeshData Scatter()
    {
        var clay = new Clay(21) { Shade = 0 };
        Color shaded = Turf2 * new Color(0.8f, 0.86f, 0.82f);
        Color[] flowers = [White, Flame, Red];
        for (int i = 0; i < 1500; i++)
        {
            Vector2 p = new(clay.Chance(-43, 43), clay.Chance(-4, 90));
            float inland = p.Y - PortPlan.Shore(p.X), height = PortPlan.Ground(p);
            bool wild = height > 0.6f;
            if (inland < 1.6f || PortPlan.ToStreet(p) < 1.7f || !wild && clay.Chance(0, 1) < 0.35f || Near(p, wild ? 0 : 0.9f)) continue;
            clay.In(Matrix4x4.CreateTranslation(PortPlan.At(p, height - 0.1f)), c =>
            {
                float pick = c.Chance(0, 1);
                float size = c.Chance(0.8f, wild ? 1.7f : 1.2f);
                if (pick < 0.62f) c.Tube(0.35f * size, 0.12f, 0.12f * size, 0.95f * size, 0.95f * size, 0.01f, shaded, 9).Tree(0, 0, size);
                else if (pick < 0.7f) c.Ball(0, -0.2f, 0, size * 0.5f, Cliff, 0.8f, 0.2f, 7);
                else if (pick < 0.84f) c.Ball(0, -0.1f, 0, 0.42f, Turf2, 0.7f, 0.1f, 7).Ball(0.4f, -0.1f, 0.1f, 0.3f, Hill, 0.7f, 0.1f, 7);
                else
                    for (int f = 0; f < 7; f++) c.Ball(c.Chance(-0.7f, 0.7f), 0.1f, c.Chance(-0.7f, 0.7f), 0.07f, flowers[f % 3], 1, 0, 5);
            });
        }
        foreach (float side in (float[])[-1, 1])   // rocks off both capes
            for (int i = 0; i < 9; i++)
                clay.In(Matrix4x4.CreateTranslation(PortPlan.At(side * clay.Chance(25, 34), clay.Chance(-11, -7), -1.3f)),
                    c => c.Ball(0, 0, 0, c.Chance(0.5f, 1.5f), Cliff, 0.8f, 0.2f, 7));
        foreach (var (right, far) in ((float, float)[])[(-7.9f, -3.4f), (4.1f, -3.3f), (-9.5f, -3.4f), (6.9f, -3.6f)])
            clay.In(Matrix4x4.CreateTranslation(PortPlan.At(right, far, 0.1f)),
                c => c.Crate(0, 0, 0, 0.7f).Barrel(0.8f, 0.1f).Barrel(0.5f, -0.7f));
        foreach (var lamp in PortPlan.Lamps)
            clay.In(Matrix4x4.CreateTranslation(PortPlan.At(lamp)),
                c => c.Tube(0, 0, 0, 0.07f, 0.05f, 1.9f, Night, 6).Glowing(l => l.Box(0, 1.85f, 0, 0.3f, 0.36f, 0.3f, Flame))
                    .Hip(0, 2.2f, 0, 0.3f, 0.2f, 0.3f, Night, 0.06f));
        const int Woods = 900;
        const float Side = 43, Far = 140;
        for (int i = 0; i < Woods; i++)   // the woods beyond, seen from afar
        {
            Vector2 p = new(clay.Chance(-Far, Far), clay.Chance(0, Far));
            float height = PortPlan.Ground(p);
            if (MathF.Abs(p.X) < Side && p.Y < 90 || p.Y - PortPlan.Shore(p.X) < 2 || height < 0.2f) continue;
            clay.In(Matrix4x4.CreateTranslation(PortPlan.At(p, height - 0.1f)), c => c.Tree(0, 0, c.Chance(1, 2)));
        }
        return clay.Mesh();
    }

    /// <summary>What the lamps throw on the ground by night.</summary>
    public static MeshData Light()
    {
        const int Sides = 20;
        const float Reach = 3.4f, Height = 0.16f;
        var points = new List<Vector3>();
        var colors = new List<Color>();
        var tris = new List<int>();
        foreach (var lamp in PortPlan.Lamps)
        {
            var (middle, centre) = (points.Count, PortPlan.At(lamp, Height));
            points.Add(centre);
            colors.Add(Palette.Flame.WithAlpha(0.5f));
            foreach (var (share, alpha) in ((float, float)[])[(0.45f, 0.22f), (1, 0)])
                for (int i = 0; i < Sides; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
                    points.Add(centre + new Vector3(sin, 0, cos) * Reach * share);
                    colors.Add(Palette.Flame.WithAlpha(alpha));
                }
            for (int i = 0; i < Sides; i++)
            {
                int near = middle + 1 + i, next = middle + 1 + (i + 1) % Sides;
                tris.AddRange([middle, near, next, near, near + Sides, next + Sides, near, next + Sides, next]);
            }
        }
        var mesh = new MeshData { Points = [.. points], Normals = [.. points.Select(_ => Vector3.UnitY)],
            Uv = [.. points.Select(_ => new Vector2(0.5f))], Colors = [.. colors], Tris = [.. tris] };
        mesh.Changed();
        return mesh;
    }

    /// <summary>A soldier's tent, open towards -z.</summary>
    public static void Tent(Clay clay, int number)
    {
        Color canvas = ((Color[])[Palette.Sail, Palette.Paper, Palette.Straw])[number % 3],
            stripe = ((Color[])[Palette.Red, Palette.Sea, Palette.Moss])[number / 3 % 3];
        clay.Shade = 0;
        Vector3 top = new(0, 1.35f, 0);
        for (int i = 0; i < 6; i++)
        {
            foreach (float side in (float[])[-1, 1])
            {
                // Each side of the ridge is a row of strips from front to back.
                float near = -0.85f + i * 0.28f, far = near + 0.28f;
                Vector3 a = new(side * 0.85f, 0, near), b = new(0, top.Y, near), c = new(0, top.Y, far), d = new(side * 0.85f, 0, far);
                if (side < 0) clay.Quad(d, c, b, a, i % 2 == 0 ? canvas : stripe);
                else clay.Quad(a, b, c, d, i % 2 == 0 ? canvas : stripe);
            }
        }
        clay.Tri(new(-0.85f, 0, -0.83f), new(0, top.Y, -0.83f), new(-0.25f, 0, -0.83f), canvas)
            .Tri(new(0.25f, 0, -0.83f), new(0, top.Y, -0.83f), new(0.85f, 0, -0.83f), canvas);
        clay.Tri(new(-0.3f, 0, -0.8f), new(0, top.Y, -0.8f), new(0.3f, 0, -0.8f), Palette.Night)
            .Tri(new(0.85f, 0, 0.83f), new(0, top.Y, 0.83f), new(-0.85f, 0, 0.83f), canvas);
        clay.Tube(0, 0, -0.88f, 0.04f, 0.04f, 1.6f, Palette.Bark, 5).Beam(new(0, 1.36f, -0.95f), new(0, 1.36f, 0.9f), 0.06f, Palette.Bark);
    }

    /// <summary>A field on which the player may build.</summary>
    public static Clay Field(Clay clay)
    {
        clay.Taper(0, -0.1f, 0, 5.6f, 0.18f, 5.6f, 0.97f, 0.97f, Turf2);
        for (int i = 0; i < 6; i++) clay.Taper(0, 0.05f, -2 + i * 0.8f, 4.6f, 0.12f, 0.55f, 0.98f, 0.6f, Soil);
        foreach (float x in (float[])[-2.7f, 2.7f])
            foreach (float z in (float[])[-2.7f, 2.7f]) clay.Box(x, 0, z, 0.14f, 0.7f, 0.14f, Plank);
        return clay.Box(-2.7f, 0.4f, 0, 0.06f, 0.1f, 5.4f, Plank).Box(0, 0.4f, 2.7f, 5.4f, 0.1f, 0.06f, Plank);
    }

    static bool Near(Vector2 p, float room)
    {
        foreach (var (_, right, far, yard, _) in PortPlan.Fixed)
            if ((p - new Vector2(right, far)).Length() < yard + room) return true;
        foreach (var (_, right, far, _) in PortPlan.Finds)
            if ((p - new Vector2(right, far)).Length() < 2 + room) return true;
        for (int plate = 23; plate <= 60; plate++)
            if ((p - PortPlan.Field(plate)).Length() < 3.9f) return true;
        return (p - PortPlan.Camp).Length() < PortPlan.CampRadius - 0.6f || (p - PortPlan.Arms).Length() < 5.5f
            || Array.Exists(PortPlan.Points,
                point => (p - new Vector2(point.Right, point.Far)).Length() < (point.Name.Contains("Training") ? 2 : 1));
    }
}
