using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>The soft shadow of a model on level ground, painted once into a small picture.</summary>
static class Shade
{
    const int Size = 96, Soft = 2;
    const float East = 0.55f, North = 0.2f;   // how far a point's shadow falls for each unit of height

    /// <param name="reach">Half the side of the square that the shadow may cover.</param>
    public static Node Shaded(this Node node, float reach, Action<Clay> model, float strength = 0.42f)
    {
        string name = node.Path;
        var painted = new Lazy<Rgba[]>(() =>
        {
            var clay = new Clay(Names.Seed(name));
            model(clay);
            return Paint(clay.Mesh(), reach, strength);
        });
        var picture = new Texture(Size, Size, () => painted.Value) { Name = name + " shade" };
        var quad = new MeshData(Box.Around(default, new(reach * 2, 0, reach * 2)), () => Quad(painted.Value, reach)) { Name = name + " shade" };
        var shade = new Node("Shade", node) { LocalPos = new(0, 0.09f, 0), IsShadow = true }.Add<MeshShow>();
        (shade.Mesh, shade.Shared) = (quad, new Material(Shader.Alpha, picture) { Queue = 2300 });
        return node;
    }

    /// <summary>Only as large as what is dark: the empty rest of the picture would be blended over half of the screen.</summary>
    static MeshData Quad(Rgba[] pixels, float reach)
    {
        int left = Size, right = 0, top = Size, foot = 0;
        for (int i = 0; i < pixels.Length; i++)
        {
            if (pixels[i].A == 0) continue;
            left = Math.Min(left, i % Size);
            right = Math.Max(right, i % Size + 1);
            top = Math.Min(top, i / Size);
            foot = Math.Max(foot, i / Size + 1);
        }
        if (right == 0) return new();
        float u = left / (float)Size, far = right / (float)Size, v = 1 - foot / (float)Size, high = 1 - top / (float)Size;
        return new()
        {
            Points = [At(u, v), At(u, high), At(far, high), At(far, v)],
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            Uv = [new(u, v), new(u, high), new(far, high), new(far, v)],
            Tris = [0, 1, 2, 0, 2, 3],
        };

        Vector3 At(float x, float z) => new((x * 2 - 1) * reach, 0, (z * 2 - 1) * reach);
    }

    static Rgba[] Paint(MeshData mesh, float reach, float strength)
    {
        var cover = new float[Size * Size];
        var flat =
            mesh.Points.Select(p => new Vector2(p.X + MathF.Max(0, p.Y) * East + reach,
                p.Z + MathF.Max(0, p.Y) * North + reach) * (Size / 2f / reach)).ToArray();
        for (int t = 0; t < mesh.Tris.Length; t += 3)
        {
            Vector2 a = flat[mesh.Tris[t]], b = flat[mesh.Tris[t + 1]], c = flat[mesh.Tris[t + 2]];
            float area = Cross(b - a, c - a);
            if (MathF.Abs(area) < 1e-4f) continue;
            Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
            for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(Size - 1, (int)high.Y); y++)
                for (int x = Math.Max(0, (int)low.X); x <= Math.Min(Size - 1, (int)high.X); x++)
                {
                    Vector2 p = new(x + 0.5f, y + 0.5f);
                    float u = Cross(b - p, c - p) / area, v = Cross(c - p, a - p) / area;
                    if (u >= -0.05f && v >= -0.05f && u + v <= 1.05f) cover[y * Size + x] = 1;
                }
        }
        for (int pass = 0; pass < 2; pass++) cover = Blur(Blur(cover, 1), Size);

        var pixels = new Rgba[Size * Size];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
                pixels[(Size - 1 - y) * Size + x] = new Color(0.05f, 0.11f, 0.22f, cover[y * Size + x] * strength);
        return pixels;
    }

    static float[] Blur(float[] from, int step)
    {
        var to = new float[from.Length];
        for (int i = 0; i < from.Length; i++)
        {
            int along = step == 1 ? i % Size : i / Size;
            for (int k = -Soft; k <= Soft; k++)
                if (along + k is >= 0 and < Size) to[i] += from[i + k * step] / (2 * Soft + 1);
        }
        return to;
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
