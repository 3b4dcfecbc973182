using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>The open sea on a late afternoon: sky, clouds and far isles around a patch of real waves.</summary>
static class FireScene
{
    /// <param name="size">How large a ship is in this scene.</param>
    public static Node Make(string name, float size = 1)
    {
        var root = new Node(name).Sky(new(0.42f, 1.1f, 0.006f, 1.2f), new Color(1.6f, 1.5f, 1.25f, 0.04f));
        var water = new Material(Shader.Ocean);
        water.Params.Set("_Deep", Color.Hex("0F4C66"));
        water.Params.Set("_Shallow", Color.Hex("2F93A0") with { A = 0.75f });
        water.Params.Set("_Swell", new Vector4(0.1f, 190, 0.34f, 4.5f / size));
        water.Params.Set("_KeyColor", new Color(1, 0.84f, 0.62f));   // the sun's path is paler than its light on wood
        water.Params.Set("_Size", new Vector4(size, 1, 0, 0));
        var sea = root.Child("Sea").Add<MeshShow>();
        (sea.Mesh, sea.Shared) = (new MeshData(Box.Around(default, new(800, 1, 800)), Sea) { Name = "Sea" }, water);
        var thin = new Material(Shader.Toon);
        thin.Params.Set("_Haze", new Vector4(0.0034f, 0, 0, 1));
        root.Child("Far").Shows(new(800, 80, 800), 20, Distance, thin);
        foreach (var (i, (x, y, z)) in (((float, float, float)[])[(-1.9f, 1.35f, 0.6f), (-1.2f, 1.6f, 1.2f), (-0.3f, 1.5f, -0.4f),
            (0.4f, 1.75f, 2.4f), (-2.6f, 1.7f, -0.6f)]).Index())
        {
            var gull = Birds.Gull(root, $"Gull{i + 1}");
            gull.LocalPos = new(x, y, z);
            gull.LocalScale = new(0.1f);
            gull.LocalAngles = new(0, 35 + i * 50, 0);
        }
        return root;
    }

    /// <summary>Fine under the ships, ever coarser towards the horizon.</summary>
    static MeshData Sea()
    {
        const int Half = 90;
        List<Vector3> points = [];
        List<Color> colors = [];
        List<int> tris = [];
        static float Far(int i) => i / (float)Half is var t ? 14 * t + 380 * t * MathF.Pow(MathF.Abs(t), 7) : 0;
        for (int z = -Half; z <= Half; z++)
            for (int x = -Half; x <= Half; x++)
            {
                points.Add(new(Far(x), 0, Far(z)));
                colors.Add(new(Math.Clamp(1.5f - points[^1].Length() * 0.05f, 0, 1), 0, 0));
                if (x == -Half || z == -Half) continue;
                int n = points.Count - 1, below = n - 2 * Half - 1;
                tris.AddRange([below - 1, n - 1, n, below - 1, n, below]);
            }
        var mesh = new MeshData { Points = [.. points], Normals = [.. points.Select(_ => Vector3.UnitY)], Colors = [.. colors],
            Tris = [.. tris] };
        mesh.Changed();
        return mesh;
    }

    static void Distance(Clay c)
    {
        c.Shade = 0;
        Color land = Color.Hex("7C9A86");
        foreach (var (turn, far, size) in ((float, float, float)[])[(33, 320, 26), (42, 340, 40), (97, 350, 36), (172, 330, 34),
            (-30, 340, 38), (230, 330, 36)])
            c.At(MathF.Sin(turn * MathF.PI / 180) * far, -3, MathF.Cos(turn * MathF.PI / 180) * far, turn, p =>
            {
                for (int i = -2; i <= 2; i++)
                    p.Ball(i * size * 0.7f, -size * 0.2f, 0, size * (0.7f - 0.18f * MathF.Abs(i)), land, 0.42f, 0.14f, 8);
            });
    }
}
