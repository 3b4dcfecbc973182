namespace GaleHarbour;

/// <summary>A row of waypoints in the port, found by its name.</summary>
public sealed class TerritoryPath : Component
{
    static readonly PerWorld<List<TerritoryPath>> _list = new(() => []);

    public static TerritoryPath? GetPath(string name) => _list.Value.Find(path => path.Node.Name == name);

    public Node[] Waypoints { get; private set; } = [];
    public Vector3[] Points => Array.ConvertAll(Waypoints, point => point.Pos);
    public int Length => Waypoints.Length;
    public Vector3 begin => Length > 0 ? Waypoints[0].Pos : default;
    public Vector3 end => Length > 0 ? Waypoints[^1].Pos : default;
    public float TotalDistance => GetTotalDistance(Points);

    public static float GetTotalDistance(Vector3[] points) => points.Zip(points.Skip(1), Vector3.Distance).Sum();

    protected override void Created()
    {
        Waypoints = [.. Node.Kids];
        _list.Value.Add(this);
    }

    protected override void Destroyed() => _list.Value.Remove(this);
}
