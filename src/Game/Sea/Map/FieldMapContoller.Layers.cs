namespace GaleHarbour;

// What the player can lay over the chart: where places are rich, and the cities that his guild has taken. His choice is kept.
public sealed partial class FieldMapContoller
{
    const string GuildKey = "FieldMap_VisibleGuildInfo", ResourceKey = "FieldMap_VisibleResourceInfo",
        ConquestKey = "FieldMap_VisibleConquestInfo";
    const float FadeSeconds = 0.5f, PieceRadius = 88, Edge = 7;

    static readonly Color _conquered = Color.Hex("F7D57B"), _occupied = Color.Hex("CEF977");

    readonly Dictionary<int, MeshShow> _pieces = [];
    MeshShow? _resources;
    Node? _pieceRoot, _seen;
    float _resourceAmount, _pieceAmount;
    /// <summary>The cities come back with this when the places to gather from are put away.</summary>
    bool _wantsConquest;

    public bool VisibleGuildInfoValue { get; private set; }
    public bool VisibleResourceInfoValue { get; private set; }
    public bool VisibleConquestInfoValue { get; private set; }

    /// <summary>How far from the middle of the sea places become a level richer.</summary>
    public static float[] Rings { get; } = [0.5f * SeaChart.Riches, 1.5f * SeaChart.Riches, 2.5f * SeaChart.Riches];

    static bool Kept(string key, int missing) => Prefs.GetInt(key, missing) == 1;

    void LayOver()
    {
        VisibleGuildInfoValue = Kept(GuildKey, 1);
        VisibleResourceInfoValue = Kept(ResourceKey, 0);
        VisibleConquestInfoValue = Kept(ConquestKey, 1);
        _wantsConquest = VisibleConquestInfoValue;
        if (Assets.Load<Func<Vector2, float[], int, Texture>>("Field/ChartRings") is { } paint)
            _resources = Lay(Node, Square, 0.008f, new Material(Shader.Alpha, paint(SeaChart.Home, Rings, (int)Cells)));
        _pieceRoot = new("Piece", Node) { Layer = Node.Layer };
        if (FieldMapManager.Get(FieldType.PVP) is not { } sea) return;
        Dictionary<int, Vector2> towns = sea.fMap.Ports.Where(port => TableTradeCityInfo.Instance.Get(port.Key) is { Type: 1 })
            .ToDictionary();
        foreach (var (city, at) in towns) _pieces[city] = Lay(_pieceRoot, PieceOf(at, towns.Values), 0.006f, new Material(Shader.Alpha));
        Fade(1);
    }

    /// <summary>Frames what the player saw of the sea before he took the chart.</summary>
    public void ShowCamera(Vector3 place)
    {
        const float Side = 34, Thick = 2.5f;
        if (_seen == null)
        {
            _seen = new("FieldMapBox", Node) { Layer = Node.Layer };
            var ink = new Material(Shader.Alpha) { Color = Color.Hex("7A2E1D").WithAlpha(0.8f) };
            foreach (var (x, y, wide, high) in (ReadOnlySpan<(float, float, float, float)>)[(0, 0, Side, Thick),
                (0, Side - Thick, Side, Thick),
                (0, Thick, Thick, Side - 2 * Thick), (Side - Thick, Thick, Thick, Side - 2 * Thick)])
                Lay(_seen, [new(x, y), new(x, y + high), new(x + wide, y + high), new(x + wide, y)], 0.01f, ink);
        }
        _seen.LocalPos = TransformToFieldMap(place - new Vector3(Side, 0, Side) / 2) - TransformToFieldMap(default);
    }

    static Vector2[] Square => [new(0, 0), new(0, Cells), new(Cells, Cells), new(Cells, 0)];

    /// <summary>A flat shape before the chart, by its corners in cells.</summary>
    static MeshShow Lay(Node parent, Vector2[] corners, float before, Material material)
    {
        var mesh = new MeshData
        {
            Points = [.. corners.Select(at => TransformToFieldMap(new(at.X, 0, at.Y)) with { Z = -before })],
            Normals = [.. corners.Select(_ => -Vector3.UnitZ)],
            Uv = [.. corners.Select(at => at / Cells)],
            Tris = [.. Enumerable.Range(1, corners.Length - 2).SelectMany(i => (int[])[0, i, i + 1])],
        };
        mesh.Changed();
        material.TwoSided = true;
        var show = new Node("Layer", parent) { Layer = parent.Layer }.Add<MeshShow>();
        show.Mesh = mesh;
        show.Shared = material;
        show.Overrides = new();
        return show;
    }

    /// <summary>The part of a circle around a city that lies nearer to it than to any other, and on the chart.</summary>
    static Vector2[] PieceOf(Vector2 city, IEnumerable<Vector2> all)
    {
        const int Corners = 40;
        const float Gap = 1.5f;
        List<Vector2> piece = [.. Enumerable.Range(0, Corners).Select(i => MathF.SinCos(i * MathF.Tau / Corners))
            .Select(turn => city + PieceRadius * new Vector2(turn.Sin, turn.Cos))];
        foreach (var other in all)
            if (other != city) piece = Cut(piece, (city + other) / 2 - Gap * Vector2.Normalize(other - city), other - city);
        foreach (var way in (ReadOnlySpan<Vector2>)[Vector2.UnitX, Vector2.UnitY])
            piece = Cut(Cut(piece, new(Edge), -way), new(Cells - Edge), way);
        return Round(piece);
    }

    /// <summary>The same shape with round corners.</summary>
    static Vector2[] Round(List<Vector2> corners)
    {
        const int Points = 90;
        const float Corner = 16;
        var (edge, at, way) = (new BezierPath(), Vector3.Zero, Vector3.Zero);
        edge.InitializePath(true, Corner, 1, corners);
        var round = new Vector2[Points];
        for (var i = 0; i < Points; i++)
        {
            edge.Lerp((float)i / Points, ref at, ref way);
            round[i] = new(at.X, at.Z);
        }
        return round;
    }

    /// <summary>What of a shape does not lie beyond a line.</summary>
    static List<Vector2> Cut(List<Vector2> shape, Vector2 on, Vector2 beyond)
    {
        List<Vector2> left = [];
        for (var i = 0; i < shape.Count; i++)
        {
            var (a, b) = (shape[i], shape[(i + 1) % shape.Count]);
            var (far, next) = (Vector2.Dot(a - on, beyond), Vector2.Dot(b - on, beyond));
            if (far <= 0) left.Add(a);
            if (far < 0 != next < 0) left.Add(Vector2.Lerp(a, b, far / (far - next)));
        }
        return left;
    }

    // ---- what is on

    public void VisibleGuildInfo(bool value) => Keep(GuildKey, VisibleGuildInfoValue = value);

    /// <param name="byClick">The player has chosen it himself: cities and places to gather from are not shown together.</param>
    public void VisibleResourceInfo(bool value, bool byClick)
    {
        Keep(ResourceKey, VisibleResourceInfoValue = value);
        if (byClick) VisibleConquestInfo(!value && _wantsConquest, false);
    }

    public void VisibleConquestInfo(bool value, bool byClick)
    {
        Keep(ConquestKey, VisibleConquestInfoValue = value);
        if (!byClick) return;
        _wantsConquest = value;
        if (value) VisibleResourceInfo(false, false);
    }

    static void Keep(string key, bool value) => Prefs.Set(key, value ? 1 : 0);

    protected override void Frame() => Fade(Clock.Delta / FadeSeconds);

    void Fade(float step)
    {
        _resourceAmount = Math.Clamp(_resourceAmount + (VisibleResourceInfoValue ? step : -step), 0, 1);
        _pieceAmount = Math.Clamp(_pieceAmount + (VisibleConquestInfoValue ? step : -step), 0, 1);
        if (_resources is { } resources)
        {
            resources.Enabled = _resourceAmount > 0;
            resources.Overrides!.Set("_Color", Color.White.WithAlpha(_resourceAmount));
        }
        var guild = User.Instance.HasGuild() ? GuildManager.Instance.GetGuild() : null;
        foreach (var (city, piece) in _pieces)
        {
            var holds = User.Instance.Trade.GetTradeCity(city)?.IsOurs == true;
            piece.Enabled = _pieceAmount > 0 && (holds || guild?.IsCityConquered(city) == true);
            if (piece.Enabled) piece.Overrides!.Set("_Color", (holds ? _occupied : _conquered).WithAlpha(0.5f * _pieceAmount));
        }
    }
}
