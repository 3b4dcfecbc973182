namespace GaleHarbour;

// The fixed isles around the camera, as the map file has them.
public sealed partial class FieldMapMono
{
    readonly List<FieldFixture> _fixtures = [];
    /// <summary>Those that are still to be put up, the nearest last; a few each frame, so that no picture stalls.</summary>
    readonly List<(int X, int Y, int Kind)> _comingFixtures = [];
    const int FixturesAFrame = 2;
    FieldCoord _fixturesAt = FieldCoord.None;

    /// <summary>The port that lies over a cell; null while the camera is far from it.</summary>
    public FieldFixture? PortAt(int x, int y) => _fixtures.Find(isle => isle.portId >= 0
        && x >= (int)isle.Node.Pos.X && y >= (int)isle.Node.Pos.Z && x < isle.Node.Pos.X + isle.size && y < isle.Node.Pos.Z + isle.size);

    /// <summary>Sees to those of the nine blocks around a place, and gives back the others.</summary>
    void CheckFixtures(FieldCoord coord)
    {
        for (var i = 0; i < FixturesAFrame && _comingFixtures.Count > 0; i++)
        {
            var (x, y, kind) = _comingFixtures[^1];
            _comingFixtures.RemoveAt(_comingFixtures.Count - 1);
            PutUp(x, y, kind);
        }
        if (!coord.isSameArea(_fixturesAt)) FindFixtures(coord);
    }

    void FindFixtures(FieldCoord coord)
    {
        _fixturesAt = coord;
        for (var i = _fixtures.Count - 1; i >= 0; i--)
            if (fMap.GetCoord((int)_fixtures[i].Node.Pos.X, (int)_fixtures[i].Node.Pos.Z) is var at
                && (Math.Abs(at.blockx - coord.blockx) > 1 || Math.Abs(at.blocky - coord.blocky) > 1)) Release(i);
        _comingFixtures.Clear();
        var side = fMap.BLOCK_CELL_SIZE;
        for (var y = (coord.blocky - 1) * side; y < (coord.blocky + 2) * side; y++)
            for (var x = (coord.blockx - 1) * side; x < (coord.blockx + 2) * side; x++)
                if (fMap[x, y] is { occupancy: Occupancy.FixtureIsland, isOrigin: true, instantiate: false, instanceId: > 0 } cell)
                    _comingFixtures.Add((x, y, cell.instanceId));
        _comingFixtures.Sort((a, b) => Away(b).CompareTo(Away(a)));

        int Away((int X, int Y, int Kind) isle) =>
            (isle.X - coord.cellx) * (isle.X - coord.cellx) + (isle.Y - coord.celly) * (isle.Y - coord.celly);
    }

    void PutUp(int x, int y, int kind)
    {
        var key = KindId.GetKindValue(RecycleType.Object, kind);
        if (RecycleManager.Instance.AcquireInstance(key) is not { } isle) return;
        var size = fMap.GetCovering(x, y).Size;
        isle.SetParent(Node, keepWorld: false);
        isle.LocalPos = new(x, 0, y);
        isle.SetLayerDeep((int)Layer.C2);
        var port = -1;
        for (var i = 0; i < size * size && port < 0; i++) port = fMap.GetTradePortID(Field.GetPosKey(x + i % size, y + i / size));
        if (port >= 0 && isle.GetOrAdd<BoxShape>() is { } touch)
            (touch.Center, touch.Size) = (new Vector3(size, 1, size) / 2, new(size - 1, 1, size - 1));
        var fixture = isle.GetOrAdd<FieldFixture>();
        fixture.Place(fieldType, key, size, port);
        fMap.SetFixtureInstance(x, y, size, true);
        _fixtures.Add(fixture);
        isle.On = true;
    }

    void Release(int index)
    {
        var fixture = _fixtures[index];
        _fixtures.RemoveAt(index);
        if (!Ok(fixture)) return;
        fMap.SetFixtureInstance((int)fixture.Node.Pos.X, (int)fixture.Node.Pos.Z, fixture.size, false);
        RecycleManager.Instance.ReleaseInstance(fixture.realKind, fixture.Node);
    }

    /// <summary>All names in the language that the player has chosen now.</summary>
    public void UpdateLanguage()
    {
        fManager.UpdateLanguage();
        foreach (var isle in _fixtures) isle.ShowName();
    }

    void ClearFixtures()
    {
        for (var i = _fixtures.Count - 1; i >= 0; i--) Release(i);
        _comingFixtures.Clear();
        _fixturesAt = FieldCoord.None;
    }
}
