using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Takes a small picture of a model, without a graphics card: for the icons of ships, buildings and monsters.</summary>
static class Snapshot
{
    static readonly Vector3 Sun = Vector3.Normalize(new(-0.75f, 1.1f, -0.25f));

    /// <param name="yaw">Turns the model; 45 shows it as it stands in the port.</param>
    public static Rgba[] Take(MeshData mesh, int size, float yaw = 45)
    {
        const int Fine = 2;   // drawn larger, then averaged: smooth edges
        int side = size * Fine;
        var view = Matrix4x4.CreateRotationY(-yaw * MathF.PI / 180) * Matrix4x4.CreateRotationX(-28 * MathF.PI / 180);
        var points = mesh.Points.Select(p => Vector3.Transform(p, view)).ToArray();
        var box = points.Aggregate(Box.Empty, (b, p) => b.With(p));
        float scale = side * 0.94f / MathF.Max(box.Size.X, box.Size.Y);
        for (int i = 0; i < points.Length; i++)
            points[i] = new((points[i].X - box.Center.X) * scale + side / 2f,
                side / 2f - (points[i].Y - box.Center.Y) * scale, points[i].Z);

        var depth = new float[side * side];
        var color = new Vector3[side * side];
        Array.Fill(depth, float.MaxValue);
        for (int t = 0; t < mesh.Tris.Length; t += 3)
        {
            int first = mesh.Tris[t];
            Vector3 a = points[first], b = points[mesh.Tris[t + 1]], c = points[mesh.Tris[t + 2]];
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (area <= 0) continue;
            var (paint, light) = (mesh.Colors[first], 0.62f + 0.52f * MathF.Max(0, Vector3.Dot(mesh.Normals[first], Sun)));
            var lit = Vector3.Min(new Vector3(paint.R, paint.G, paint.B) * light, Vector3.One);
            Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
            for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(side - 1, (int)high.Y + 1); y++)
                for (int x = Math.Max(0, (int)low.X); x <= Math.Min(side - 1, (int)high.X + 1); x++)
                {
                    float px = x + 0.5f, py = y + 0.5f;
                    float u = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area,
                        v = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area;
                    if (u < 0 || v < 0 || u + v > 1) continue;
                    float z = u * a.Z + v * b.Z + (1 - u - v) * c.Z;
                    if (z >= depth[y * side + x]) continue;
                    depth[y * side + x] = z;
                    color[y * side + x] = lit;
                }
        }

        var pixels = new Rgba[size * size];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                Vector3 sum = default;
                int hits = 0;
                for (int i = 0; i < Fine * Fine; i++)
                {
                    int at = (y * Fine + i / Fine) * side + x * Fine + i % Fine;
                    if (depth[at] == float.MaxValue) continue;
                    sum += color[at];
                    hits++;
                }
                if (hits > 0) pixels[y * size + x] = new Color(sum.X / hits, sum.Y / hits, sum.Z / hits, (float)hits / (Fine * Fine));
            }
        return pixels;
    }
}
