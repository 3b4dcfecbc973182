namespace GaleHarbour;

/// <summary>
/// Draws a closed line on the sea, with round corners and a glow inside; it grows faint and bright again.
/// Broken, it is around waters that are not yet won.
/// </summary>
public sealed class BezierOutlineRenderer : Component
{
    const float LineWidth = 1.3f, CurveOffset = 0.9f, PatternLength = 2;
    const int CurveSegment = 4;
    const float FadeInOutTime = 3, MinFading = 0.45f, TransitSeconds = 1.5f;

    static readonly Color ally = Color.Hex("7FE3FF"), enemy = Color.Hex("FF7A5F");
    static readonly PerWorld<Material[]> _looks = new(() => [.. new[] { "Field/Line_Progress", "Field/Line_Region" }
        .Select(path => new Material(Shader.Alpha, Assets.Load<Texture>(path)) { Queue = 2238, TwoSided = true })]);

    readonly BezierPath bzOut = new();
    readonly List<BezierPath.Piece> _ribbon = [];
    readonly MeshShow[] _shows = new MeshShow[2];
    float _blend;
    double _since;

    public bool isAlly { get; set; }
    bool isProgress;

    protected override void Created()
    {
        for (var look = 0; look < _shows.Length; look++)
        {
            var show = _shows[look] = new Node($"Look{look}", Node) { Layer = Node.Layer }.Add<MeshShow>();
            (show.Shared, show.Overrides) = (_looks.Value[look], new());
        }
        _since = Clock.Now;
    }

    /// <summary>Shows the line through some points of the map. Where waters have just been won, it closes slowly.</summary>
    public void GenerateLines(List<Vector2> points, bool isProgress)
    {
        _blend = isProgress || !this.isProgress ? 1 : 0;
        this.isProgress = isProgress;
        _ribbon.Clear();
        bzOut.InitializePath(true, CurveOffset, CurveSegment, points);
        bzOut.GenerateSmoothLine(_ribbon, LineWidth);
        // A whole number of patterns, so that the line has no seam.
        var pattern = bzOut.totalLength / Math.Max(1, MathF.Round(bzOut.totalLength / (LineWidth * PatternLength)));
        var mesh = new MeshData
        {
            Points = [.. _ribbon.SelectMany(piece => (Vector3[])[piece.FromRight, piece.FromLeft, piece.ToLeft, piece.ToRight])],
            Uv = [.. _ribbon.SelectMany(piece => (Vector2[])[new(piece.From / pattern, 0), new(piece.From / pattern, 1),
                new(piece.To / pattern, 1), new(piece.To / pattern, 0)])],
            Tris = [.. Enumerable.Range(0, _ribbon.Count)
                .SelectMany(i => (int[])[4 * i, 4 * i + 1, 4 * i + 2, 4 * i, 4 * i + 2, 4 * i + 3])],
        };
        mesh.Normals = [.. mesh.Points.Select(_ => Vector3.UnitY)];
        mesh.Changed();
        foreach (var show in _shows) show.Mesh = mesh;
    }

    protected override void Frame()
    {
        _blend = Math.Min(1, _blend + Clock.Delta / TransitSeconds);
        var bright = MinFading + (1 - MinFading) * (1 + MathF.Cos(MathF.PI * (float)(Clock.Now - _since) / FadeInOutTime)) / 2;
        for (var look = 0; look < _shows.Length; look++)
        {
            var share = look == 0 == isProgress ? _blend : 1 - _blend;
            _shows[look].Node.On = share > 0;
            _shows[look].Overrides!.Set("_Color", (isAlly ? ally : enemy).WithAlpha(bright * share));
        }
    }
}
