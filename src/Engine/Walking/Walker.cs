namespace GaleHarbour.Engine;

/// <summary>Walks over the scene's <see cref="WalkMesh"/> to where it is sent.</summary>
public sealed class Walker : Component
{
    const float TurnRate = 10;   // per second, of what is left to turn

    [Template] public float Speed = 3.5f;
    [Template] public WalkArea Areas = WalkArea.Walkable;

    readonly List<Vector3> _corners = [];
    int _next;   // the corner that it goes to

    public bool Walking => _next < _corners.Count;

    /// <summary>It has come to the end of its way.</summary>
    public event Action? Arrived;

    /// <summary>How far it still has to go.</summary>
    public float Remaining
    {
        get
        {
            var (sum, at) = (0f, Node.Pos);
            for (var i = _next; i < _corners.Count; at = _corners[i++]) sum += Vector3.Distance(at, _corners[i]);
            return sum;
        }
    }

    /// <summary>Stands at once on the nearest ground, or just there when there is none.</summary>
    public void Warp(Vector3 to)
    {
        Halt();
        Node.Pos = WalkMesh.Now is { } mesh && mesh.Nearest(to, 10, Areas, out var ground, out _) ? ground : to;
    }

    /// <summary>False when no way leads there; it stands still then.</summary>
    public bool GoTo(Vector3 to)
    {
        Halt();
        _next = 1;
        return WalkMesh.Now?.Path(Node.Pos, to, Areas, _corners) ?? false;
    }

    /// <summary>Walks from where it stands along these points, wherever they lead.</summary>
    public void Follow(IEnumerable<Vector3> points)
    {
        Halt();
        _next = 0;
        _corners.AddRange(points);
    }

    public void Halt() => _corners.Clear();

    protected override void TurnedOff() => Halt();

    protected override void Frame()
    {
        if (!Walking) return;
        var (at, way) = (Node.Pos, Speed * Clock.Delta);
        var ahead = _corners[_next] - at;
        while (Walking && way >= 0)
        {
            var left = Vector3.Distance(at, _corners[_next]);
            if (left > way)
            {
                at += (_corners[_next] - at) * (way / left);
                break;
            }
            (at, way) = (_corners[_next++], way - left);
        }
        Node.Pos = at;
        ahead.Y = 0;
        if (ahead.LengthSquared() > 1e-8f)
            Node.Rot = Quaternion.Slerp(Node.Rot, Node.Looking(ahead, Vector3.UnitY), Math.Min(1, TurnRate * Clock.Delta));
        if (!Walking) Arrived?.Invoke();
    }
}
