namespace GaleHarbour.Engine;

/// <summary>A box that turns with its node.</summary>
public sealed class BoxShape : Collider
{
    [Template] Vector3 _center, _size = Vector3.One;

    public Vector3 Center { get => _center; set { _center = value; Changed(); } }
    public Vector3 Size { get => _size; set { _size = value; Changed(); } }

    protected override Box Own => Box.Around(_center, _size);
    protected internal override Vector3 Nearest(Vector3 point) => Vector3.Clamp(point, Own.Min, Own.Max);

    protected internal override float? Meet(Vector3 from, Vector3 along, out Vector3 normal)
    {
        normal = default;
        float enter = 0, leave = float.PositiveInfinity;
        for (var axis = 0; axis < 3; axis++)
        {
            float start = from[axis] - _center[axis], way = along[axis], half = _size[axis] / 2;
            if (way == 0)
            {
                if (MathF.Abs(start) > half) return null;
                continue;
            }
            float a = (-half - start) / way, b = (half - start) / way;
            if (Math.Min(a, b) > enter)
            {
                enter = Math.Min(a, b);
                normal = default;
                normal[axis] = -MathF.Sign(way);
            }
            leave = Math.Min(leave, Math.Max(a, b));
        }
        return enter <= leave ? enter : null;
    }
}
