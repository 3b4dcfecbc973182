namespace GaleHarbour;

/// <summary>
/// The waters that a guild claims around its fortress and its buoys, as the player sees them: a line around all that are won, and one
/// around each claim whose building is not finished.
/// </summary>
public sealed class RegionObject : Component
{
    /// <summary>So long it waits for more buildings before it draws its lines.</summary>
    const float Patience = 0.1f;

    readonly Dictionary<int, (AllianceWaters.Claim Cells, bool IsWon)> _claims = [];
    readonly List<BezierOutlineRenderer> _lines = [];
    long _guild;

    public static RegionObject Make(FieldMapMono map, long guild)
    {
        var region = new Node($"Region {guild}", map.Node) { Layer = (int)Layer.C2 }.Add<RegionObject>();
        region._guild = guild;
        return region;
    }

    public void ExtendRegion(in FieldObjBuilder building)
    {
        if (AllianceWaters.ClaimOf(building.ndtKind, building.x, building.y) is not { } cells) return;
        var claim = (cells, building.level > 0);
        if (_claims.TryGetValue(building.posKey, out var known) && known == claim) return;
        _claims[building.posKey] = claim;
        DrawSoon();
    }

    /// <summary>Returns whether nothing of it is left.</summary>
    public bool ShrinkRegion(int posKey)
    {
        if (_claims.Remove(posKey)) DrawSoon();
        return _claims.Count == 0;
    }

    void DrawSoon()
    {
        if (!IsCalling(Draw)) Call(Draw, Patience);
    }

    protected override void TurnedOn() => DrawSoon();

    void Draw()
    {
        if (!Working) return;   // the player has left the sea: drawn when he is back
        List<(List<Vector2> Corners, bool IsProgress)> outlines = [
            .. RegionOutline.Around(_claims.Values.Where(claim => claim.IsWon).Select(claim => claim.Cells)).Select(line => (line, false)),
            .. _claims.Values.Where(claim => !claim.IsWon).SelectMany(claim => RegionOutline.Around([claim.Cells]))
                .Select(line => (line, true))];
        while (_lines.Count > outlines.Count)
        {
            _lines[^1].Node.Destroy();
            _lines.RemoveAt(_lines.Count - 1);
        }
        while (_lines.Count < outlines.Count) _lines.Add(new Node("Line", Node) { Layer = Node.Layer }.Add<BezierOutlineRenderer>());
        for (var i = 0; i < _lines.Count; i++) _lines[i].GenerateLines(outlines[i].Corners, outlines[i].IsProgress);
    }

    protected override void Frame()
    {
        foreach (var line in _lines) line.isAlly = _guild == User.Instance.GUILDID;
    }
}
