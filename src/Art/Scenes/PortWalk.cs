using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Where people walk and swim in the home port: streets, quay and piers, the troops' camp, and the sea before it.</summary>
static class PortWalk
{
    const float Height = 0.07f;   // of the paving
    const float Side = 45, Out = -75, Inland = 80, Fields = 28;

    public static void Add(Node root)
    {
        var shore = Enumerable.Range(0, 46).Select(i => i * 2 - Side).Select(right => new Vector2(right, PortPlan.Shore(right) - 0.4f));
        var mesh = root.Add<WalkMesh>()
            .Add(WalkArea.Water, Polygon(PortPlan.Water, new(-Side, Out), new(Side, Out), new(Side, 5), new(-Side, 5)))
            .Add(WalkArea.None, Polygon(0, [.. shore, new(Side, Inland), new(-Side, Inland)]));

        Strip([.. PortPlan.Quay], 0.7f);
        // Along the middle: beside it is water
        foreach (var pier in PortPlan.Piers) Strip([new(pier, -4), new(pier, PortPlan.PierEnd)], 0.37f);
        // Behind the town the corners of the fields reach over the paths.
        foreach (var street in PortPlan.Streets)
            if (Array.TrueForAll(street, corner => corner.Far < Fields))
                Strip([.. street.Select(corner => new Vector2(corner.Right, corner.Far))], 0.8f);
        mesh.Add(WalkArea.Walkable,
            Polygon(Height, [.. Enumerable.Range(0, 12).Select(i => PortPlan.Camp + Around(i / 12f) * (PortPlan.CampRadius - 1))]));
        foreach (var (name, right, far, _) in PortPlan.Points)
            if (!Swims(name)) Strip([new(right, far), PortPlan.OnStreet(new(right, far))], 0.5f);

        foreach (var (_, right, far, yard, kind) in PortPlan.Fixed)
        {
            // Houses stand square to the world, not to the camera; the wall is long and thin.
            var (at, half) = (PortPlan.At(right, far), kind == 16 ? new Vector2(4.3f, 1.5f) : new(yard * 0.62f));
            mesh.Add(WalkArea.None, at + new Vector3(-half.X, 0, -half.Y), at + new Vector3(half.X, 0, -half.Y),
                at + new Vector3(half.X, 0, half.Y), at + new Vector3(-half.X, 0, half.Y));
        }
        foreach (var fire in PortPlan.Fires)
            foreach (var (at, size) in PortPlan.Tents(fire).Append((fire + new Vector2(0, 0.5f), 1.3f)))
                mesh.Add(WalkArea.None, Polygon(0, [.. Enumerable.Range(0, 8).Select(i => at + Around(i / 8f) * size)]));

        void Strip(Vector2[] corners, float half)
        {
            for (int i = 1; i < corners.Length; i++)
            {
                if (corners[i] == corners[i - 1]) continue;
                // A little longer at both ends, so that there are no gaps at the corners.
                Vector2 along = Vector2.Normalize(corners[i] - corners[i - 1]) * half, side = new(-along.Y, along.X),
                    a = corners[i - 1] - along, b = corners[i] + along;
                mesh.Add(WalkArea.Walkable, Polygon(Height, a + side, b + side, b - side, a - side));
            }
        }
    }

    public static bool Swims(string point) => point.Contains("Water") && !point.Contains("Ground") || point.Contains("Boat");

    static Vector2 Around(float turn) => new(MathF.Cos(turn * MathF.Tau), MathF.Sin(turn * MathF.Tau));
    static Vector3[] Polygon(float height, params Vector2[] corners) => [.. corners.Select(corner => PortPlan.At(corner, height))];
}
