namespace GaleHarbour;

/// <summary>Draws a way over the sea as a coloured line whose pattern runs along it.</summary>
public sealed class BezierPathRenderer : Drawable
{
    const float FadeSeconds = 0.3f, CurveOffset = 0.2f;
    const int CurveSegment = 3;
    /// <summary>How much of its own width the pattern moves in a second at speed 1.</summary>
    const float Pace = 0.05f;
    /// <summary>So many widths of the line the pattern is long, as the pictures are.</summary>
    const float PatternLength = 2;

    /// <summary>The player's own fleets, allies, others, settlers, merchants.</summary>
    static readonly Color[] lineColors = [.. new[] { "B6FF6A", "7FE3FF", "FF6A55", "FFE27A", "FFB45A" }.Select(Color.Hex)];
    /// <summary>A fleet's line, and the broad one of a rally. The colour comes with the corners, so that all lines share them.</summary>
    static readonly PerWorld<Material[]> lineTypes = new(() =>
        [.. new[] { "Field/Line_Fleet",
            "Field/Line_Rally" }.Select(path => new Material(Shader.Alpha, Assets.Load<Texture>(path)) { Queue = 2240, TwoSided = true })]);

    readonly BezierPath bzPath = new();
    readonly List<BezierPath.Piece> _ribbon = [];
    readonly List<Vector2> _points = [];
    QuadVertex[] _quads = [];
    Box _bounds;
    int _type;
    float _width = 0.125f, _speed, _run, _from, _alpha;

    /// <summary>The ship at its end, for lines between ships.</summary>
    public long shipUID { get; set; }
    public Color lineColor { get; private set; } = Color.White;
    /// <summary>Without it the line is there at once.</summary>
    public bool fadeInOutPlay = true;
    public float pathLength => bzPath.totalLength;
    public override Box Bounds => _bounds;

    public void SetLineTypes(int cidx, int tidx, float linewidth)
    {
        lineColor = lineColors[cidx];
        _type = tidx;
        _width = linewidth;
    }

    /// <summary>The pattern runs as a fleet sails that is so many times as fast as usual.</summary>
    public void SetLineSpeed(float acc) => _speed = _type == 0 ? acc * 15 + 20 : acc * 6 + 9;
    public void SetLineSpeedConst(float acc) => _speed = acc;

    public void ClearPath()
    {
        bzPath.Clear();
        _ribbon.Clear();
        (_bounds, _from) = (default, 0);
    }

    /// <summary>Shows the line through points of the map; returns its length, 0 when there is none.</summary>
    /// <param name="begOffset">Left out at its beginning.</param>
    public float GenerateLines(List<Vector2> paths, float begOffset, float endOffset)
    {
        ClearPath();
        _points.Clear();
        _points.AddRange(paths);
        Trim(_points, begOffset);
        _points.Reverse();
        Trim(_points, endOffset);
        _points.Reverse();
        if (_points.Count < 2) return 0;
        bzPath.InitializePath(false, CurveOffset, CurveSegment, _points);
        bzPath.GenerateSmoothLine(_ribbon, _width);
        if (_quads.Length < _ribbon.Count * 4) _quads = new QuadVertex[_ribbon.Count * 4];
        _bounds = Box.Empty;
        foreach (var piece in _ribbon) _bounds = _bounds.With(piece.FromLeft).With(piece.FromRight).With(piece.ToLeft).With(piece.ToRight);
        _alpha = fadeInOutPlay ? 0 : 1;
        return pathLength;
    }

    /// <summary>Moves the first point along, and drops those that lie nearer to it.</summary>
    static void Trim(List<Vector2> points, float offset)
    {
        if (offset <= 0) return;
        while (points.Count > 1 && Vector2.Distance(points[0], points[1]) < offset) points.RemoveAt(1);
        if (points.Count > 1) points[0] += Vector2.Normalize(points[1] - points[0]) * offset;
    }

    /// <summary>Leaves out what lies behind a fleet that has come so far.</summary>
    public void SetPassed(float ratio) => _from = ratio * pathLength;

    /// <summary>The place and the direction of who keeps a place in a fleet that has come so far.</summary>
    /// <param name="voffset">Z is the way ahead of the fleet's point, x that to its right.</param>
    public void GetTargetData(float ratio, Vector3 voffset, ref Vector3 pos, ref Vector3 dir)
    {
        if (bzPath.Legs == 0) return;
        var distance = Math.Clamp(ratio, 0, 1) * pathLength + voffset.Z;
        bzPath.Lerp(distance / pathLength, ref pos, ref dir);
        if (distance < 0) pos += dir * distance;   // still on the way to the beginning
        pos += new Vector3(dir.Z, 0, -dir.X) * voffset.X;
    }

    protected override void Animate()
    {
        _run = (_run + _speed * Pace * Clock.Delta) % 1;
        _alpha = Math.Min(1, _alpha + Clock.Delta / FadeSeconds);
    }

    protected override void Draw(DrawList list)
    {
        var count = 0;
        for (var i = 0; i < _ribbon.Count; i++)
        {
            var piece = _ribbon[i];
            if (piece.To <= _from) continue;
            if (piece.From < _from)
            {
                var t = (_from - piece.From) / (piece.To - piece.From);
                piece = piece
                    with { From = _from, FromLeft = Vector3.Lerp(piece.FromLeft, piece.ToLeft, t),
                        FromRight = Vector3.Lerp(piece.FromRight, piece.ToRight, t) };
            }
            // The first and the last piece fade away.
            Rgba from = lineColor.WithAlpha(i == 0 ? 0 : _alpha), to = lineColor.WithAlpha(i == _ribbon.Count - 1 ? 0 : _alpha);
            float u0 = piece.From / (_width * PatternLength) - _run, u1 = piece.To / (_width * PatternLength) - _run;
            _quads[count++] = new(piece.FromRight, new(u0, 0), from);
            _quads[count++] = new(piece.FromLeft, new(u0, 1), from);
            _quads[count++] = new(piece.ToLeft, new(u1, 1), to);
            _quads[count++] = new(piece.ToRight, new(u1, 0), to);
        }
        if (count > 0) list.Add(_quads.AsSpan(0, count), lineTypes.Value[_type]);
    }
}
