namespace GaleHarbour;

/// <summary>Moves something from one place to another, and again from the start.</summary>
public sealed class PointToPoint : Component
{
    [Template] public Node? targetObject, startPoint, endPoint;
    /// <summary>Ways a second.</summary>
    [Template] public float speed;

    protected override void FirstFrame()
    {
        if (OrNull(targetObject) is { } target && OrNull(startPoint) is { } start) target.Pos = start.Pos;
    }

    protected override void Frame()
    {
        if (OrNull(targetObject) is not { } target || OrNull(startPoint) is not { } start || OrNull(endPoint) is not { } end) return;
        var way = end.Pos - start.Pos;
        target.Pos += way * Clock.Delta * speed;
        if (Vector3.Distance(target.Pos, start.Pos) > way.Length()) target.Pos = start.Pos;
    }
}
