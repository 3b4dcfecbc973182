namespace GaleHarbour;

/// <summary>Lays out the seas of the world: the first one in the middle, the others in square rings around it.</summary>
public sealed class WorldMapController : Component
{
    const float Apart = 5, Margin = 4;
    /// <summary>Water is laid in squares of so many cells.</summary>
    const int Side = 32;

    readonly List<WorldMapObject> _seas = [];
    int _laid;

    public void Place(IEnumerable<GridItem_ServerList.Info> seas)
    {
        Release();
        var places = Places().GetEnumerator();
        foreach (var sea in seas)
        {
            places.MoveNext();
            var (x, y) = places.Current;
            var place = new Node($"Sea_{sea.Id}", Node) { LocalPos = new(x * Apart, 0, y * Apart) };
            var made = place.Add<WorldMapObject>();
            made.Show(sea);
            _seas.Add(made);
        }
        if (_seas.Count == 0 || GameCameraController.Instance is not { } rig) return;
        var reach = _seas.Max(sea => Math.Max(Math.Abs(sea.Node.LocalPos.X), Math.Abs(sea.Node.LocalPos.Z))) + Margin;
        LayWater((int)MathF.Ceiling((reach + 2 * Side) / Side));
        rig.SetBoundingArea(GameCameraController.CamComponentType.WorldMap, Node.Pos, reach);
        rig.EnableBoundingArea(GameCameraController.CamComponentType.WorldMap, true);
        rig.SetPosition((_seas.Find(sea => sea.IsHome) ?? _seas[0]).Node.Pos);
    }

    public void Release()
    {
        foreach (var sea in _seas)
        {
            sea.Hide();
            sea.Node.Destroy();
        }
        _seas.Clear();
    }

    /// <summary>Each ring begins beside its upper left corner and goes round against the clock.</summary>
    static IEnumerable<(int X, int Y)> Places()
    {
        yield return (0, 0);
        for (var ring = 1; ; ring++)
        {
            for (var i = ring - 1; i >= -ring; i--) yield return (-ring, i);
            for (var i = 1 - ring; i <= ring; i++) yield return (i, -ring);
            for (var i = 1 - ring; i <= ring; i++) yield return (ring, i);
            for (var i = ring - 1; i >= -ring; i--) yield return (i, ring);
        }
    }

    void LayWater(int blocks)
    {
        if (blocks <= _laid || Assets.Load<Func<Func<int, int, bool>, int, int, int, Node>>("Field/Ground") is not { } make) return;
        for (var x = -blocks; x < blocks; x++)
            for (var y = -blocks; y < blocks; y++)
            {
                if (x >= -_laid && x < _laid && y >= -_laid && y < _laid) continue;
                var block = make((_, _) => false, x * Side, y * Side, Side);
                block.SetParent(Node, keepWorld: false);
                block.SetLayerDeep((int)Layer.C0);
            }
        _laid = blocks;
    }
}
