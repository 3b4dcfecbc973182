namespace GaleHarbour;

// Where the camera may look: a box along the axes, or four corners.
public abstract partial class CamComponent
{
    /// <summary>What the box keeps inside its edge.</summary>
    const float _BOUND_CHECK_OFFSET = 10;

    public Vector3 BasePos { get; set; }
    public Vector3 BoundMin { get; set; }
    public Vector3 BoundMax { get; set; }
    public Vector3 BoundA { get; set; }
    public Vector3 BoundB { get; set; }
    public Vector3 BoundC { get; set; }
    public Vector3 BoundD { get; set; }
    /// <summary>The four corners hold, not the box.</summary>
    public bool UseBoundBox { get; set; }

    /// <summary>From the camera's right and far directions to the ground's.</summary>
    static Vector3 Turned(Vector3 seen) =>
        new Vector3(seen.X + seen.Z, seen.Y, seen.Z - seen.X) * new Vector3(MathF.Sqrt(0.5f), 1, MathF.Sqrt(0.5f));

    /// <summary>The signed distance from a line; y does not count.</summary>
    public static float GetPointDistance(Vector3 pt1, Vector3 pt2, Vector3 pt) =>
        ((pt2.Z - pt1.Z) * (pt.X - pt1.X) - (pt2.X - pt1.X) * (pt.Z - pt1.Z)) / new Vector2(pt2.X - pt1.X, pt2.Z - pt1.Z).Length();

    public static Vector3 GetClosetPos(Vector3 posA, Vector3 posB, Vector3 pos) =>
        UMath3d.ProjectPointOnLine(posB, UMath3d.Normalize(posA - posB), pos);

    /// <summary>Brings a place back between four corners.</summary>
    public bool CheckOutOfBound(ref Vector3 position, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var isOut = false;
        foreach (var (from, to) in (ReadOnlySpan<(Vector3, Vector3)>)[(b, a), (a, d), (d, c), (c, b)])
        {
            if (GetPointDistance(from + BasePos, to + BasePos, position) > 0) continue;
            position = GetClosetPos(to + BasePos, from + BasePos, position);
            isOut = true;
        }
        return isOut;
    }

    /// <summary>Brings a place back into a box, well inside its edge.</summary>
    public virtual bool CheckOutOfBound(Vector3 min, Vector3 max, ref Vector3 position)
    {
        var before = position;
        position.X = Inside(position.X, min.X, max.X);
        position.Z = Inside(position.Z, min.Z, max.Z);
        return position != before;

        static float Inside(float x, float min, float max) =>
            x < min + _BOUND_CHECK_OFFSET ? min + _BOUND_CHECK_OFFSET : Math.Min(x, max - _BOUND_CHECK_OFFSET);
    }

    /// <summary>Whether the camera may rest there.</summary>
    public virtual bool IsValidPos(Vector3 position) => !CheckOutOfBound(BasePos + BoundMin, BasePos + BoundMax, ref position);

    protected virtual bool Confine(ref Vector3 position) =>
        UseBoundBox ? CheckOutOfBound(ref position, BoundA, BoundB, BoundC, BoundD)
            : CheckOutOfBound(BasePos + BoundMin, BasePos + BoundMax, ref position);

    /// <summary>The further a drag pulls over the edge, the less of it the camera follows.</summary>
    internal Vector3 Resist(Vector3 target)
    {
        var edge = target;
        if (!Confine(ref edge)) return target;
        var over = target - edge;
        return Settings.give == 0 ? edge : edge + over * (Settings.give / (Settings.give + over.Length()));
    }

    /// <summary>Nothing but a hand holds the camera over the edge, and that only a little.</summary>
    internal void StayInside(bool held)
    {
        var target = TargetPos;
        if (!held && Confine(ref target))
        {
            // Springs back
            if (ForceMove)
            {
                ForceMove = false;
                TargetMove = true;
                _speedFixed = false;
                _stock._moveSmoothTime = _stock._moveSmoothTime_Normal;
            }
            TargetPos = target;
        }
        Vector3 before = Node.Pos, edge = before;
        if (!Confine(ref edge)) return;
        var over = before - edge;
        var far = over.Length();
        if (far <= Settings.give) return;
        Node.Pos = edge + over * (Settings.give / far);
        MoveZoomBase(Node.Pos - before);
    }
}
