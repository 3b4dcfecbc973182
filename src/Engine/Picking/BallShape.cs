namespace GaleHarbour.Engine;

/// <summary>A ball, stretched like its node.</summary>
public sealed class BallShape : Collider
{
    [Template] Vector3 _center;
    [Template] float _radius = 0.5f;

    public Vector3 Center { get => _center; set { _center = value; Changed(); } }
    public float Radius { get => _radius; set { _radius = value; Changed(); } }

    protected override Box Own => Box.Around(_center, new(_radius * 2));

    protected internal override Vector3 Nearest(Vector3 point)
    {
        var away = point - _center;
        var distance = away.Length();
        return distance <= _radius ? point : _center + away / distance * _radius;
    }

    protected internal override float? Meet(Vector3 from, Vector3 along, out Vector3 normal)
    {
        normal = default;
        var to = from - _center;
        float a = Vector3.Dot(along, along), b = Vector3.Dot(to, along), c = Vector3.Dot(to, to) - _radius * _radius;
        if (c <= 0) return 0;
        var inside = b * b - a * c;
        if (inside < 0 || b > 0) return null;
        var at = (-b - MathF.Sqrt(inside)) / a;
        normal = Vector3.Normalize(to + along * at);
        return at;
    }
}
