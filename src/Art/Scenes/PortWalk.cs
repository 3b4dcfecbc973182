using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Where people walk and swim in the home port: the level land without its houses, and the sea before it.</summary>
static class PortWalk
{
    const float Side = 27, Inland = 73, Out = -75;   // beyond the sides and behind the fields rise the hills

    public static void Add(Node root)
    {
        var shore = Enumerable.Range(0, 28).Select(i => i * 2 - Side).Select(right => (right, PortPlan.Shore(right) + 0.2f));
        var mesh = root.Add<WalkMesh>()
            .Add(WalkArea.Water, Polygon(PortPlan.Water, (-45, Out), (45, Out), (45, 0), (-45, 0)))
            .Add(WalkArea.Walkable, Polygon(0, [.. shore, (Side, Inland), (-Side, Inland)]));
        foreach (var (_, right, far, yard, _) in PortPlan.Fixed)
        {
            // Houses stand square to the world, not to the camera.
            var (at, half) = (PortPlan.At(right, far), yard * 0.7f);
            mesh.Add(WalkArea.None, at + new Vector3(-half, 0, -half), at + new Vector3(half, 0, -half), at + new Vector3(half, 0, half), at + new Vector3(-half, 0, half));
        }
    }

    static Vector3[] Polygon(float height, params (float Right, float Far)[] corners) => [.. corners.Select(c => PortPlan.At(c.Right, c.Far, height))];
}
