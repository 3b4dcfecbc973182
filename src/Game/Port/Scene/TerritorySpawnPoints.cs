namespace GaleHarbour;

/// <summary>The port's named places, from which its people come and to which they go.</summary>
public sealed class TerritorySpawnPoints : Component
{
    readonly Dictionary<string, Node> spawnPointList = [];

    protected override void Created()
    {
        foreach (var point in Node.Kids) spawnPointList.TryAdd(point.Name, point);
    }

    public bool Containts(string name) => spawnPointList.ContainsKey(name);
    public Node? GetSpawnPoint(string name) => OrNull(spawnPointList.GetValueOrDefault(name));

    public bool GetSpawnPoint(string name, out Vector3 position)
    {
        var point = GetSpawnPoint(name);
        position = point?.Pos ?? default;
        return point != null;
    }

    /// <summary>The first one that lies within the distance.</summary>
    public Node? GetSpawnPoint(Vector3 position, float distance) =>
        spawnPointList.Values.FirstOrDefault(point => Vector3.Distance(point.Pos, position) <= distance);
    public bool IsWaypoint(Vector3 position) => GetSpawnPoint(position, 1)?.Name.StartsWith("Waypoint_", StringComparison.Ordinal) ?? false;

    /// <summary>Those whose names contain the text.</summary>
    public List<Node> GetSpawnPointList(string prefix) => [.. spawnPointList.Values.Where(point => point.Name.Contains(prefix))];
    public Node? GetNearestSpawnPoint(Vector3 position, string prefix) =>
        GetSpawnPointList(prefix).MinBy(point => Vector3.DistanceSquared(point.Pos, position));
    public Node[] GetNearestSpawnPointList(Vector3 position, string prefix) =>
        [.. GetSpawnPointList(prefix).OrderBy(point => Vector3.DistanceSquared(point.Pos, position))];

    /// <summary>Any of them but the last, which only serves when it is the only one.</summary>
    public Node? GetRandomSpawnPoint(string prefix)
    {
        var points = GetSpawnPointList(prefix);
        return points.Count == 0 ? null : points[Random.Shared.Next(Math.Max(1, points.Count - 1))];
    }
}
