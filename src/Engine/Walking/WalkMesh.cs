using System.Runtime.InteropServices;

namespace GaleHarbour.Engine;

/// <summary>
/// Where figures can go in a scene: polygons of ground, kept as a grid of small squares with a height each.
/// Points come and go in world space; the polygons lie in the node's own.
/// </summary>
public sealed class WalkMesh : Component
{
    sealed class Ground
    {
        public readonly List<(WalkArea Area, Vector3[] Points)> Polygons = [];
        public WalkGrid? Grid;
    }

    static readonly PerWorld<List<WalkMesh>> _all = new(() => []);

    [Template] readonly Ground _ground = new();   // shared by all copies of a scene
    /// <summary>The side of a square.</summary>
    [Template] public float Cell = 0.5f;

    /// <summary>The one of the scene that was switched on last.</summary>
    public static WalkMesh? Now => _all.Value.LastOrDefault();

    /// <summary>
    /// Adds a flat or sloping polygon, seen from above; it replaces what lies there, and <see cref="WalkArea.None"/> cuts a hole.
    /// </summary>
    public WalkMesh Add(WalkArea area, params Vector3[] points)
    {
        if (points.Length < 3) throw new ArgumentException("A polygon has three points or more");
        _ground.Polygons.Add((area, points));
        _ground.Grid = null;
        return this;
    }

    /// <summary>The nearest point of the mesh, at most so far away, and the kind of ground there.</summary>
    public bool Nearest(Vector3 point, float range, WalkArea areas, out Vector3 found, out WalkArea area)
    {
        var cell = Grid.Nearest(Node.ToLocal(point), areas, out var local);
        found = Node.ToWorld(local);
        area = cell < 0 ? WalkArea.None : Grid.Areas[cell];
        return cell >= 0 && Vector3.Distance(point, found) <= range;
    }

    /// <summary>The corners of a way, both ends included; false when there is none all the way.</summary>
    public bool Path(Vector3 from, Vector3 to, WalkArea areas, List<Vector3> corners)
    {
        corners.Clear();
        if (!Grid.Path(Node.ToLocal(from), Node.ToLocal(to), areas, corners)) return false;
        foreach (ref var corner in CollectionsMarshal.AsSpan(corners)) corner = Node.ToWorld(corner);
        return true;
    }

    /// <summary>Any point of these areas; <paramref name="random"/> gives numbers from 0 up to 1.</summary>
    public bool Random(WalkArea areas, Func<float> random, out Vector3 found)
    {
        var cell = Grid.Random(areas, random());
        found = cell < 0 ? default : Node.ToWorld(Grid.Center(cell));
        return cell >= 0;
    }

    /// <summary>Any place around a point, well on the ground and not at its edge.</summary>
    public bool Random(Vector3 around, float range, WalkArea areas, Func<float> random, out Vector3 found)
    {
        var ((sin, cos), away) = (MathF.SinCos(random() * MathF.Tau), MathF.Sqrt(random()) * range);
        var cell = Grid.Nearest(Node.ToLocal(around + new Vector3(cos, 0, sin) * away), areas, out _);
        found = cell < 0 ? default : Node.ToWorld(Grid.Center(cell));
        return cell >= 0;
    }

    protected override void TurnedOn() => _all.Value.Add(this);
    protected override void TurnedOff() => _all.Value.Remove(this);

    WalkGrid Grid => _ground.Grid ??= new(_ground.Polygons, Cell);
}
