namespace GaleHarbour;

/// <summary>Takes a figure of the port along a row of points.</summary>
public class TerritoryUnitMovement : Component
{
    public float moveSpeed = 3;
    /// <summary>Told at the end of each way.</summary>
    public Action? onComplete;

    Walker _feet = null!;
    StateAnim? _figure;
    Vector3[] _waypoints = [];
    double _startsAt;
    bool _waits;

    /// <summary>The points past which it walks, to the last one.</summary>
    public IReadOnlyList<Vector3> Way => _waypoints;
    /// <summary>It walks, or is about to.</summary>
    public bool IsPlay { get; private set; }
    protected StateAnim? Figure => OrNull(_figure);

    protected override void Created()
    {
        _feet = Node.GetOrAdd<Walker>();
        _feet.Arrived += Arrive;
        _figure = Node.GetBelow<StateAnim>(includeOff: true);
    }

    /// <summary>Walks a path of the scene from its beginning.</summary>
    public bool Play(string pathName, float delay = 0) => TerritoryPath.GetPath(pathName) is { } path && Play(path.Points, true, delay);

    /// <summary>
    /// The first point is where the way begins: the figure is put there, or goes on from where it stands. Refused while it walks.
    /// </summary>
    public bool Play(Vector3[] points, bool jumpToStartPosition, float delay = 0)
    {
        if (IsPlay || points.Length == 0) return false;
        if (jumpToStartPosition)
        {
            Node.Pos = points[0];
            if (points.Length > 1) Node.LookAt(points[1] with { Y = points[0].Y });
        }
        if (points.Length == 1)
        {
            onComplete?.Invoke();
            return true;
        }
        _waypoints = points;
        _startsAt = Clock.Now + delay;
        IsPlay = true;
        _waits = true;
        return true;
    }

    public void Stop()
    {
        (IsPlay, _waits) = (false, false);
        _feet.Halt();
        Figure?.SetBool("walk", false);
    }

    public void MoveToFinish()
    {
        if (IsPlay) Node.Pos = _waypoints[^1];
        Stop();
    }

    protected override void Frame()
    {
        if (!_waits || Clock.Now < _startsAt) return;
        _waits = false;
        _feet.Speed = moveSpeed;
        _feet.Follow(_waypoints.Skip(1));
        Figure?.SetBool("walk", true);
    }

    protected virtual void Arrive()
    {
        Stop();
        onComplete?.Invoke();
    }

    // Whoever leaves the port finds everybody standing when he comes back.
    protected override void TurnedOff() => Stop();

    /// <summary>The way between two places over these kinds of ground; none when it does not lead there.</summary>
    public static Vector3[]? CalculatePath(Vector3 from, Vector3 to, WalkArea areas)
    {
        List<Vector3> corners = [];
        return WalkMesh.Now?.Path(from, to, areas, corners) ?? false ? CalculatePathDetail(corners) : null;
    }

    /// <summary>Adds points where the ground rises or falls between the corners.</summary>
    static Vector3[] CalculatePathDetail(List<Vector3> corners)
    {
        const float step = 0.5f, least = 0.05f;
        var way = new List<Vector3> { corners[0] };
        foreach (var corner in corners.Skip(1))
        {
            var (from, length) = (way[^1], Vector3.Distance(way[^1], corner));
            for (var at = step; at < length - step; at += step)
                if (WalkMesh.Now!.Nearest(Vector3.Lerp(from, corner, at / length), 10, WalkArea.All, out var ground, out _)
                    && MathF.Abs(ground.Y - way[^1].Y) >= least) way.Add(ground);
            way.Add(corner);
        }
        return [.. way];
    }
}
