namespace GaleHarbour;

/// <summary>Lays water and coasts under the camera, a block of the sea map at a time, and takes up what lies far behind it.</summary>
public sealed class SeaGround : Component
{
    const int Side = 32;
    /// <summary>What the camera sees from high up; and how much further a block stays.</summary>
    const float Sight = 46, Stay = 24;

    readonly Dictionary<(int X, int Y), Node> _blocks = [];
    readonly List<(int X, int Y)> _gone = [];
    Func<Func<int, int, bool>, int, int, int, Node>? _make;
    FieldMap _map = null!;

    public void Init(FieldMap map)
    {
        _map = map;
        _make = Assets.Load<Func<Func<int, int, bool>, int, int, int, Node>>("Field/Ground");
    }

    /// <summary>The map is another one now.</summary>
    public void LayAnew()
    {
        foreach (var block in _blocks.Values) block.Destroy();
        _blocks.Clear();
    }

    /// <summary>Fixed isles bring their own ground.</summary>
    bool IsLand(int x, int y) => _map[x, y] is { isWater: false, occupancy: not Occupancy.FixtureIsland };

    protected override void Frame()
    {
        if (_make == null || _map.BLOCK_CELL_SIZE == 0 || GameCameraController.Instance is not { } camera) return;
        var eye = camera.CamGroundPosition;
        for (var x = Block(eye.X - Sight); x <= Block(eye.X + Sight); x++)
            for (var y = Block(eye.Z - Sight); y <= Block(eye.Z + Sight); y++)
            {
                if (_blocks.ContainsKey((x, y))) continue;
                var block = _blocks[(x, y)] = _make(IsLand, x * Side, y * Side, Side);
                block.SetParent(Node, keepWorld: false);
                block.SetLayerDeep(Node.Layer);
            }
        foreach (var (x, y) in _blocks.Keys)
            if (x < Block(eye.X - Sight - Stay) || x > Block(eye.X + Sight + Stay) || y < Block(eye.Z - Sight - Stay)
                || y > Block(eye.Z + Sight + Stay)) _gone.Add((x, y));
        foreach (var place in _gone)
        {
            _blocks[place].Destroy();
            _blocks.Remove(place);
        }
        _gone.Clear();

        static int Block(float at) => (int)MathF.Floor(at / Side);
    }
}
