namespace GaleHarbour.Engine;

/// <summary>A ribbon along the way that its node has come.</summary>
public sealed class Trail : Drawable
{
    /// <summary>Seconds until a place of the way is gone.</summary>
    [Template] public float Life = 0.5f;
    [Template] public float Width = 0.2f;
    [Template] public Color Tint = Color.White;
    [Template] public bool Glows;

    const int Most = 64;

    readonly (Vector3 At, double Time)[] _way = new (Vector3, double)[Most];   // the oldest first
    readonly QuadVertex[] _quads = new QuadVertex[Most * 4];
    int _count;
    Box _bounds;

    public void Clear() => _count = 0;

    public override Box Bounds => _bounds;

    protected override void TurnedOff()
    {
        base.TurnedOff();
        Clear();
    }

    protected override void Animate()
    {
        var gone = 0;
        while (gone < _count && Clock.Now - _way[gone].Time > Life) gone++;
        if (_count - gone == Most) gone++;
        Array.Copy(_way, gone, _way, 0, _count -= gone);

        // A new place every so often; between them the newest moves along.
        if (_count < 2 || _way[_count - 1].Time - _way[_count - 2].Time >= Life / (Most - 2)) _count++;
        _way[_count - 1] = (Node.Pos, Clock.Now);

        _bounds = Box.Empty;
        for (var i = 0; i < _count; i++) _bounds = _bounds.With(_way[i].At);
        _bounds = Box.Around(_bounds.Center, _bounds.Size + new Vector3(Width * 2));
    }

    protected internal override void Draw(DrawList list)
    {
        if (_count < 2) return;
        var dot = FxLooks.Place(FxLook.Dot);
        Vector3 before = default;
        for (var i = 0; i < _count; i++)
        {
            var at = _way[i].At;
            var along = _way[Math.Min(i + 1, _count - 1)].At - _way[Math.Max(i - 1, 0)].At;
            var side = Vector3.Cross(along, list.Camera.Ortho ? list.Camera.Node.Forward : at - list.Eye);
            side = side.LengthSquared() < 1e-12f ? before : Vector3.Normalize(side) * Width / 2;
            if (i > 0)
            {
                ref var last = ref _way[i - 1];
                Rgba old = Fade(last.Time), young = Fade(_way[i].Time);
                // Across the middle of the dot: soft edges, solid core.
                _quads[i * 4 - 4] = new(last.At - before, new(dot.X, dot.Center.Y), old);
                _quads[i * 4 - 3] = new(last.At + before, new(dot.Right, dot.Center.Y), old);
                _quads[i * 4 - 2] = new(at + side, new(dot.Right, dot.Center.Y), young);
                _quads[i * 4 - 1] = new(at - side, new(dot.X, dot.Center.Y), young);
            }
            before = side;
        }
        list.Add(_quads.AsSpan(0, (_count - 1) * 4), FxLooks.Material(Glows));
    }

    Color Fade(double time) => Tint.WithAlpha(Tint.A * Math.Clamp(1 - (float)(Clock.Now - time) / Life, 0, 1));
}
