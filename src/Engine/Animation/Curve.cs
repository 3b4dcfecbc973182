namespace GaleHarbour.Engine;

/// <summary>A way through points, measured so that one can move along it at constant speed.</summary>
public sealed class Curve
{
    const int Pieces = 16;   // of each stretch of a smooth curve

    readonly Vector3[] _at;
    readonly float[] _length;   // from the start to each of these places
    readonly int _perPoint;

    public Curve(IReadOnlyList<Vector3> points, PathKind kind = PathKind.Linear)
    {
        if (points.Count == 0) throw new ArgumentException("A curve needs a point");
        _perPoint = kind == PathKind.Linear ? 1 : Pieces;
        _at = new Vector3[(points.Count - 1) * _perPoint + 1];
        _length = new float[_at.Length];
        for (var i = 0; i < _at.Length; i++)
        {
            var (from, t) = (i / _perPoint, i % _perPoint / (float)_perPoint);
            _at[i] = t == 0 ? points[from] : Smooth(points, from, t);
            if (i > 0) _length[i] = _length[i - 1] + Vector3.Distance(_at[i - 1], _at[i]);
        }
    }

    public float Length => _length[^1];

    /// <summary>The place so far along the way.</summary>
    public Vector3 At(float distance)
    {
        var next = Array.BinarySearch(_length, distance);
        if (next >= 0) return _at[next];
        next = ~next;
        if (next == 0) return _at[0];
        if (next == _at.Length) return _at[^1];
        return Vector3.Lerp(_at[next - 1], _at[next], (distance - _length[next - 1]) / (_length[next] - _length[next - 1]));
    }

    /// <summary>How far it is to a point, by its number.</summary>
    public float LengthTo(int point) => _length[point * _perPoint];

    static Vector3 Smooth(IReadOnlyList<Vector3> points, int i, float t)
    {
        var (b, c) = (points[i], points[i + 1]);
        var a = i > 0 ? points[i - 1] : b;
        var d = i + 2 < points.Count ? points[i + 2] : c;
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
    }
}
