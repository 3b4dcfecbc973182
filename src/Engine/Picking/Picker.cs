namespace GaleHarbour.Engine;

/// <summary>Finds colliders by rays and balls. A mask has one bit for each layer.</summary>
public static class Picker
{
    sealed class State
    {
        public readonly List<Collider> All = [];
        public HashSet<(Collider, Collider)> Touching = [], Before = [];

        public State() => Loop.At(Phase.Contacts, () => Contacts(this));
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>The nearest collider on a ray.</summary>
    public static bool Cast(Ray ray, float distance, int mask, out Hit hit)
    {
        hit = default;
        foreach (var collider in _state.Value.All)
            if (Cast(collider, ray, distance, mask, out var found)) (hit, distance) = (found, found.Distance);
        return hit.Collider != null;
    }

    /// <summary>All colliders on a ray, the nearest first.</summary>
    public static Hit[] CastAll(Ray ray, float distance, int mask)
    {
        var hits = new List<Hit>();
        CastAll(ray, distance, mask, hits);
        return [.. hits];
    }

    /// <summary>The same into a list that the caller keeps.</summary>
    public static void CastAll(Ray ray, float distance, int mask, List<Hit> hits)
    {
        hits.Clear();
        foreach (var collider in _state.Value.All)
            if (Cast(collider, ray, distance, mask, out var found)) hits.Add(found);
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    /// <summary>All colliders that reach into a ball; of a mesh its box counts.</summary>
    public static void Touching(Vector3 center, float radius, int mask, List<Collider> found)
    {
        found.Clear();
        foreach (var collider in _state.Value.All)
            if (IsOn(collider, mask) && Reaches(collider, center, radius)) found.Add(collider);
    }

    internal static void Add(Collider collider)
    {
        var all = _state.Value.All;
        collider.Place = all.Count;
        all.Add(collider);
    }

    internal static void Remove(Collider collider)
    {
        var all = _state.Value.All;
        var last = all[^1];
        (all[collider.Place], last.Place) = (last, collider.Place);
        all.RemoveAt(all.Count - 1);
        collider.Place = -1;
    }

    static bool IsOn(Collider collider, int mask) => (mask >> collider.Node.Layer & 1) != 0;

    static bool Cast(Collider collider, Ray ray, float distance, int mask, out Hit hit)
    {
        hit = default;
        if (!IsOn(collider, mask) || !Crosses(ray, distance, collider.Bounds)
            || !Matrix4x4.Invert(collider.Node.World, out var inward)) return false;
        // The direction keeps its stretched length, so the result counts in world units.
        var at = collider.Meet(Vector3.Transform(ray.From, inward), Vector3.TransformNormal(ray.Along, inward), out var normal);
        if (at is not { } found || found > distance) return false;
        normal = Vector3.TransformNormal(normal, Matrix4x4.Transpose(inward));
        hit = new(collider, ray.At(found), normal == default ? -ray.Along : Vector3.Normalize(normal), found);
        return true;
    }

    static bool Crosses(Ray ray, float distance, Box box)
    {
        Vector3 a = (box.Min - ray.From) / ray.Along, b = (box.Max - ray.From) / ray.Along;   // NaN on an edge counts as inside
        var enter = Vector3.Min(a, b);
        var leave = Vector3.Max(a, b);
        float from = 0, to = distance;
        for (var axis = 0; axis < 3; axis++)
        {
            if (enter[axis] > from) from = enter[axis];
            if (leave[axis] < to) to = leave[axis];
        }
        return from <= to;
    }

    static bool Reaches(Collider collider, Vector3 center, float radius)
    {
        var bounds = collider.Bounds;
        if (Vector3.DistanceSquared(Vector3.Clamp(center, bounds.Min, bounds.Max), center) > radius * radius) return false;
        var nearest = collider.Node.ToWorld(collider.Nearest(collider.Node.ToLocal(center)));
        return Vector3.DistanceSquared(nearest, center) <= radius * radius;
    }

    static void Contacts(State s)
    {
        (s.Touching, s.Before) = (s.Before, s.Touching);
        s.Touching.Clear();
        for (var i = 0; i < s.All.Count; i++)
        {
            var one = s.All[i];
            if (!one.Contact) continue;
            foreach (var other in s.All)
                if (other != one && Overlap(one, other)) s.Touching.Add((one, other));
        }
        foreach (var (one, other) in s.Touching)
            if (!s.Before.Contains((one, other)) && Ok(one) && Ok(other)) one.Node.Tell<ITouched>(c => c.OnTouched(other));
    }

    /// <summary>Balls are exact, of other pairs the boxes around them count.</summary>
    static bool Overlap(Collider a, Collider b)
    {
        Box one = a.Bounds, other = b.Bounds;
        if (Vector3.Max(one.Min, other.Min) is var min && Vector3.Min(one.Max, other.Max) is var max
            && (min.X > max.X || min.Y > max.Y || min.Z > max.Z)) return false;
        if (b is BallShape) (a, b, one) = (b, a, other);
        return a is not BallShape || Reaches(b, one.Center, one.Size.X / 2);
    }
}
