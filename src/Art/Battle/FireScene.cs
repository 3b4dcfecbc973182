using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>The open sea on a late afternoon: sky, clouds and far isles around a patch of real waves.</summary>
static class FireScene
{
    /// <summary>Where the sun stands: low, beyond the enemy's van, so that sails glow and hulls have an edge of light.</summary>
    static readonly Vector3 ToSun = Vector3.Normalize(new(0.6f, 0.4f, 0.72f));
    static readonly Color Horizon = Color.Hex("FFD3A0"), Middle = Color.Hex("F2C1A4"), Mauve = Color.Hex("C9B2C2"), Top = Color.Hex("6C9CCB");

    public static Node Make(string name)
    {
        var root = new Node(name);
        var sky = root.Child("Sky").Add<MeshShow>();
        (sky.Mesh, sky.Shared) = (new MeshData(Box.Around(default, new(900)), Sky) { Name = "Sky" }, new Material(Shader.Unlit) { Queue = 2100, TwoSided = true });
        var sea = root.Child("Sea").Add<MeshShow>();
        (sea.Mesh, sea.Shared) = (new MeshData(Box.Around(default, new(800, 1, 800)), Sea) { Name = "Sea" }, new Material(Shader.Swell));
        var thin = new Material(Shader.Toon);
        thin.Params.Set("_Haze", new Vector4(1, 0.82f, 0.66f, 0.0034f));
        root.Child("Far").Shows(new(800, 80, 800), 20, Distance, thin);
        foreach (var (i, (x, y, z)) in (((float, float, float)[])[(-1.9f, 1.35f, 0.6f), (-1.2f, 1.6f, 1.2f), (-0.3f, 1.5f, -0.4f), (0.4f, 1.75f, 2.4f), (-2.6f, 1.7f, -0.6f)]).Index())
        {
            var gull = Birds.Gull(root, $"Gull{i + 1}");
            (gull.LocalPos, gull.LocalScale, gull.LocalAngles) = (new(x, y, z), new(0.1f), new(0, 35 + i * 50, 0));
        }
        return root;
    }

    static MeshData Sky()
    {
        const int Round = 40, Up = 16;
        List<Vector3> points = [];
        List<Color> colors = [];
        List<int> tris = [];
        for (int r = 0; r <= Up; r++)
            for (int i = 0; i <= Round; i++)
            {
                float rise = -0.08f + 1.08f * MathF.Pow((float)r / Up, 1.7f);
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Round);
                Vector3 way = Vector3.Normalize(new(cos * MathF.Sqrt(MathF.Max(0, 1 - rise * rise)), rise, sin * MathF.Sqrt(MathF.Max(0, 1 - rise * rise))));
                float sun = MathF.Max(0, Vector3.Dot(way, ToSun)), high = Math.Clamp(way.Y, 0, 1);
                var color = high < 0.14f ? Color.Lerp(Horizon, Middle, high / 0.14f) : high < 0.3f ? Color.Lerp(Middle, Mauve, (high - 0.14f) / 0.16f) : Color.Lerp(Mauve, Top, MathF.Min(1, (high - 0.3f) * 3.5f));
                points.Add(way * 400);
                colors.Add(Color.Lerp(color, Color.Hex("FFF0C8"), 0.85f * MathF.Pow(sun, 9)));
                if (r == 0 || i == 0) continue;
                int n = points.Count - 1, below = n - Round - 1;
                tris.AddRange([n, n - 1, below - 1, n, below - 1, below]);
            }
        var mesh = new MeshData { Points = [.. points], Colors = [.. colors], Tris = [.. tris] };
        mesh.Changed();
        return mesh;
    }

    /// <summary>Fine under the ships, ever coarser towards the horizon.</summary>
    static MeshData Sea()
    {
        const int Half = 90;
        List<Vector3> points = [];
        List<int> tris = [];
        static float Far(int i) => i / (float)Half is var t ? 14 * t + 380 * t * MathF.Pow(MathF.Abs(t), 7) : 0;
        for (int z = -Half; z <= Half; z++)
            for (int x = -Half; x <= Half; x++)
            {
                points.Add(new(Far(x), 0, Far(z)));
                if (x == -Half || z == -Half) continue;
                int n = points.Count - 1, below = n - 2 * Half - 1;
                tris.AddRange([below - 1, n - 1, n, below - 1, n, below]);
            }
        var mesh = new MeshData { Points = [.. points], Normals = [.. points.Select(_ => Vector3.UnitY)], Tris = [.. tris] };
        mesh.Changed();
        return mesh;
    }

    static void Distance(Clay c)
    {
        c.Shade = 0;
        Color cloud = Color.Hex("FFF2E2"), land = Color.Hex("7C9A86");
        foreach (var (turn, far, high, size) in ((float, float, float, float)[])[(58, 130, 20, 10), (84, 150, 32, 13), (112, 120, 15, 8), (24, 140, 26, 11), (-8, 150, 17, 9), (150, 130, 24, 10), (-60, 150, 30, 13), (205, 140, 22, 11), (250, 140, 28, 12)])
            c.At(MathF.Sin(turn * MathF.PI / 180) * far, high, MathF.Cos(turn * MathF.PI / 180) * far, turn, p =>
            {
                for (int i = -3; i <= 3; i++) p.Ball(i * size * 0.62f, c.Chance(-0.1f, 0.1f) * size, c.Chance(-0.3f, 0.3f) * size, size * (0.75f - 0.14f * MathF.Abs(i) + c.Chance(0, 0.2f)), cloud, 0.5f, 0.05f, 9);
            });
        foreach (var (turn, far, size) in ((float, float, float)[])[(33, 320, 26), (42, 340, 40), (97, 350, 36), (172, 330, 34), (-30, 340, 38), (230, 330, 36)])
            c.At(MathF.Sin(turn * MathF.PI / 180) * far, -3, MathF.Cos(turn * MathF.PI / 180) * far, turn, p =>
            {
                for (int i = -2; i <= 2; i++) p.Ball(i * size * 0.7f, -size * 0.2f, 0, size * (0.7f - 0.18f * MathF.Abs(i)), land, 0.42f, 0.14f, 8);
            });
    }
}
