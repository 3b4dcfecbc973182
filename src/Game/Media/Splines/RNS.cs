namespace GaleHarbour;

/// <summary>
/// A smooth curve through points: at each its direction lies halfway between those to its
/// neighbours. It is read by the share of its length.
/// </summary>
public class RNS
{
    /// <summary>A point of the curve, its direction there, and how long it is to the next.</summary>
    protected struct SplineData
    {
        public Vector3 position, velocity;
        public float distance;
    }

    protected SplineData[] _nodes = [];

    public float maxDistance { get; private set; }
    public int nodeCount => _nodes.Length;

    public void Init() => (_nodes, maxDistance) = ([], 0);

    public void AddNode(Vector3 pos) => Append(pos, nodeCount > 0 ? Vector3.Distance(_nodes[^1].position, pos) : 0);

    protected void Append(Vector3 pos, float fromLast)
    {
        if (nodeCount > 0)
        {
            _nodes[^1].distance = fromLast;
            maxDistance += fromLast;
        }
        _nodes = [.. _nodes, new() { position = pos }];
    }

    /// <summary>Moves a point; the lengths stay as they are.</summary>
    public void SetNode(int index, Vector3 pos)
    {
        if ((uint)index < (uint)nodeCount) _nodes[index].position = pos;
    }

    /// <summary>Works out the directions, once all points are there.</summary>
    public virtual void BuildSpline()
    {
        if (nodeCount < 2) return;
        for (var i = 1; i < nodeCount - 1; i++)
            _nodes[i].velocity =
                Unit(Unit(_nodes[i + 1].position - _nodes[i].position) - Unit(_nodes[i - 1].position - _nodes[i].position));
        _nodes[0].velocity = GetStartVelocity(0);
        _nodes[^1].velocity = GetEndVelocity(nodeCount - 1);
    }

    static Vector3 Unit(Vector3 way) => way == default ? default : Vector3.Normalize(way);

    protected Vector3 GetStartVelocity(int i) =>
        _nodes[i].distance <= 0 ? default
        : (3 * (_nodes[i + 1].position - _nodes[i].position) / _nodes[i].distance - _nodes[i + 1].velocity) / 2;
    protected Vector3 GetEndVelocity(int i) =>
        _nodes[i - 1].distance <= 0 ? default
        : (3 * (_nodes[i].position - _nodes[i - 1].position) / _nodes[i - 1].distance - _nodes[i - 1].velocity) / 2;

    /// <param name="time">From 0, the first point, to 1, the last.</param>
    public Vector3 GetPosition(float time)
    {
        if (nodeCount == 0) return default;
        var (i, t) = Find(time);
        if (i == nodeCount - 1) return _nodes[i].position;
        var (from, to) = (_nodes[i], _nodes[i + 1]);
        float t2 = t * t, t3 = t2 * t;
        return from.position * (2 * t3 - 3 * t2 + 1) + to.position * (3 * t2 - 2 * t3) + from.velocity * from.distance * (t3 - 2 * t2 + t)
            + to.velocity * from.distance * (t3 - t2);
    }

    /// <summary>Where the curve goes at the start of the stretch that the time lies in.</summary>
    public Vector3 GetVelocity(float time) =>
        nodeCount == 0 ? default : Find(time).Node is var i ? _nodes[i].velocity * _nodes[i].distance : default;

    (int Node, float Share) Find(float time)
    {
        var (left, i) = (maxDistance * Math.Clamp(time, 0, 1), 0);
        for (; i < nodeCount - 1 && left >= _nodes[i].distance; i++) left -= _nodes[i].distance;
        return (i, i < nodeCount - 1 ? left / _nodes[i].distance : 0);
    }
}
