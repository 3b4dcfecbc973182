using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>
/// The outline of a piece of land in the sea: round, with bays and points of its own. What lies on it and around it follows the same line.
/// </summary>
readonly struct Coast(float radius, int seed)
{
    const int Steps = 26;
    static readonly Material Water = new(Shader.Alpha) { Queue = 2310, TwoSided = true };

    readonly float _turn = seed % 628 / 100f;

    /// <summary>A point so many units outside the shore, or inside it.</summary>
    public Vector3 At(float angle, float outside, float y) =>
        new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * (radius * (1 + 0.07f * MathF.Sin(angle * 3 + _turn)
            + 0.05f * MathF.Sin(angle * 5 - _turn * 2)) + outside) + new Vector3(0, y, 0);

    /// <summary>Builds the land up in steps from the water inwards, and closes it with the last colour.</summary>
    public void Land(Clay c, params ReadOnlySpan<(float Inside, float Y, Color Color)> steps)
    {
        for (int i = 0; i < Steps; i++)
        {
            float a = MathF.Tau * i / Steps, b = MathF.Tau * (i + 1) / Steps;
            for (int s = 1; s < steps.Length; s++)
                c.Quad(At(a, -steps[s - 1].Inside, steps[s - 1].Y), At(a, -steps[s].Inside, steps[s].Y),
                    At(b, -steps[s].Inside, steps[s].Y), At(b, -steps[s - 1].Inside, steps[s - 1].Y), steps[s].Color);
            var (inside, y, color) = steps[^1];
            c.Tri(At(a, -inside, y), new(0, y, 0), At(b, -inside, y), color);
        }
    }

    /// <summary>Light water over the shoals, and the surf that moves in and out along the shore.</summary>
    public void Surf(Node land, float shoal = 1.7f)
    {
        if (shoal <= 0) Ring(land, "Swirl", 0.15f, (-radius, Foam.WithAlpha(0.35f)), (-0.4f, Foam.WithAlpha(0.75f)));
        else Ring(land, "Shoal", 0.15f, (-0.8f, Color.Hex("8FE6DDB0")), (0, Color.Hex("8FE6DDC0")), (shoal * 0.45f, Color.Hex("5CC9CF70")),
            (shoal, Color.Hex("3FA9BE00")));
        Ring(land, "Surf", 0.18f, (-0.5f, White.WithAlpha(0.9f)), (0.1f, White.WithAlpha(0.85f)), (0.24f, White.WithAlpha(0.35f)),
            (0.5f, White.WithAlpha(0)));
    }

    void Ring(Node land, string name, float y, params (float Outside, Color Color)[] rims)
    {
        var coast = this;
        float reach = 2 * (radius * 1.2f + 2);
        var show = land.Child(name, 0, y, 0).Add<MeshShow>();
        (show.Mesh, show.Shared) = (new MeshData(Box.Around(default, new(reach, 0.1f, reach)), () =>
        {
            List<Vector3> points = [];
            List<Color> colors = [];
            List<int> tris = [];
            for (int i = 0; i <= Steps; i++)
                foreach (var (r, (outside, color)) in rims.Index())
                {
                    points.Add(coast.At(MathF.Tau * i / Steps, outside, 0));
                    colors.Add(color);
                    int n = points.Count - 1, before = n - rims.Length;
                    if (i > 0 && r > 0) tris.AddRange([before - 1, before, n, before - 1, n, n - 1]);
                }
            var mesh = new MeshData { Points = [.. points], Normals = [.. points.Select(_ => Vector3.UnitY)],
                Uv = [.. points.Select(_ => Vector2.Zero)], Colors = [.. colors], Tris = [.. tris] };
            mesh.Changed();
            return mesh;
        }) { Name = land.Path + " " + name }, Water);
    }
}
