/*
 * Lays one picture over a rectangle as quads on a canvas: whole, bordered, around a hole, tiled or
 * partly filled. The methods work in shares of the picture from 0 to 1; Piece turns these into
 * texture coordinates and drops what has no extent, while a radial fill goes through Pie and
 * Corner. Mirroring sits in _uv, so only Slice has to heed it again.
 */
namespace GaleHarbour.Engine;

/// <summary>The ways to lay one picture over a rectangle.</summary>
readonly struct Patchwork(Canvas canvas, Material material, Rect at, Rect uv, Color color, float grey, bool mirroredX = false,
    bool mirroredY = false)
{
    /// <summary>
    /// A mirrored axis starts at the far edge with a negative extent: for 0.2 to 0.6, share 0 gives
    /// 0.6 and share 1 gives 0.2.
    /// </summary>
    readonly Rect _uv = new(mirroredX ? uv.Right : uv.X, mirroredY ? uv.Top : uv.Y, mirroredX ? -uv.Width : uv.Width,
        mirroredY ? -uv.Height : uv.Height);

    public void Whole() => canvas.Quad(material, at, _uv, color, grey);

    /// <summary>Nine pieces; a rectangle smaller than the borders shrinks them.</summary>
    public void Slice(Vector4 border, Vector2 size)
    {
        // The rectangle's left now shows the picture's right, so the border widths must change
        // sides too.
        if (mirroredX) border = border with { X = border.Z, Z = border.X };
        if (mirroredY) border = border with { Y = border.W, W = border.Y };
        // One factor serves all four borders: 20 and 20 in a width of 30 give 0.75, so each is
        // drawn 15 wide and the middle column vanishes. The picture's shares keep the full
        // borders.
        var fit = Fit(border, at);
        ReadOnlySpan<float> x = [at.X, at.X + border.X * fit, at.Right - border.Z * fit, at.Right],
            u = [0, border.X / size.X, 1 - border.Z / size.X, 1];
        ReadOnlySpan<float> y = [at.Y, at.Y + border.Y * fit, at.Top - border.W * fit, at.Top],
            v = [0, border.Y / size.Y, 1 - border.W / size.Y, 1];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                Piece(x[column], y[row], x[column + 1], y[row + 1], u[column], v[row], u[column + 1], v[row + 1]);
    }

    /// <summary>All but a hole.</summary>
    public void Around(Rect hole)
    {
        hole = hole.Cut(at);
        ReadOnlySpan<float> x = [at.X, hole.X, hole.Right, at.Right], y = [at.Y, hole.Y, hole.Top, at.Top];
        // Piece 4 is the hole. Where the hole reaches an edge, the pieces beyond have no extent
        // and are dropped.
        for (var i = 0; i < 9; i++)
            if (i != 4) Part(x[i % 3], y[i / 3], x[i % 3 + 1], y[i / 3 + 1]);
    }

    /// <summary>The piece of the stretched picture that lies there.</summary>
    void Part(float x, float y, float right, float top) =>
        Piece(x, y, right, top, (x - at.X) / at.Width, (y - at.Y) / at.Height, (right - at.X) / at.Width, (top - at.Y) / at.Height);

    /// <summary>How much smaller borders have to be drawn so that they find room; round corners stay round.</summary>
    public static float Fit(Vector4 border, Rect at) =>
        MathF.Min(1, MathF.Min(at.Width / MathF.Max(1, border.X + border.Z), at.Height / MathF.Max(1, border.Y + border.W)));

    public void Tile(Vector2 size)
    {
        if (size.X < 1 || size.Y < 1) return;
        for (var y = at.Y; y < at.Top; y += size.Y)
            for (var x = at.X; x < at.Right; x += size.X)
            {
                // The last tile is cut, not squeezed: tiles of 40 over 100 leave 20, showing
                // shares 0 to 0.5.
                var (right, top) = (MathF.Min(x + size.X, at.Right), MathF.Min(y + size.Y, at.Top));
                Piece(x, y, right, top, 0, 0, (right - x) / size.X, (top - y) / size.Y);
            }
    }

    public void Fill(FillDirection direction, float amount, bool inverted)
    {
        if (amount <= 0) return;
        if (amount >= 1) Whole();
        else if (direction == FillDirection.Radial) Pie(amount, inverted);
        else
        {
            // An amount of 0.25 covers 0 to 0.25, or 0.75 to 1 when inverted.
            var (from, to) = inverted ? (1 - amount, 1f) : (0f, amount);
            if (direction == FillDirection.Horizontal) Piece(at.X + at.Width * from, at.Y, at.X + at.Width * to, at.Top, from, 0, to, 1);
            else Piece(at.X, at.Y + at.Height * from, at.Right, at.Y + at.Height * to, 0, from, 1, to);
        }
    }

    /// <summary>Triangles from the middle to the edge, an eighth of a turn at most, each a quad with two corners in one.</summary>
    void Pie(float amount, bool inverted)
    {
        for (var i = 0; i < 8 && i / 8f < amount; i++)
        {
            // An amount of 0.3 gives slices ending at 0.125, 0.25 and 0.3. Breaking at each eighth
            // puts the rectangle's corners on slice ends, so no slice cuts across one.
            var (from, to) = (i / 8f, MathF.Min(amount, (i + 1) / 8f));
            var middle = Corner(new(0.5f));
            Vector2 a = Edge(from, inverted), b = Edge(to, inverted);
            canvas.Quad(material, middle, Corner(a), Corner((a + b) / 2), Corner(b));
        }

        static Vector2 Edge(float turn, bool inverted)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            // Stretches the direction to the edge of a unit square: turn 0 is the top middle,
            // 0.125 the top right corner.
            var far = 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            return new(0.5f + (inverted ? -sin : sin) * far, 0.5f + cos * far);
        }
    }

    QuadVertex Corner(Vector2 share) =>
        new(new(at.X + at.Width * share.X, at.Y + at.Height * share.Y, 0), new(_uv.X + _uv.Width * share.X, _uv.Y + _uv.Height * share.Y),
            canvas.Faded(color), grey);

    void Piece(float x, float y, float right, float top, float u, float v, float uRight, float vTop)
    {
        if (right <= x || top <= y) return;
        canvas.Quad(material, new(x, y, right - x, top - y),
            new(_uv.X + _uv.Width * u, _uv.Y + _uv.Height * v, _uv.Width * (uRight - u), _uv.Height * (vTop - v)), color, grey);
    }
}
