namespace GaleHarbour.Engine;

/// <summary>The squares of a <see cref="WalkMesh"/>, and the search for ways across them.</summary>
sealed class WalkGrid
{
    const float Reach = 2;   // how far from the mesh a way may begin or end

    static readonly (int X, int Z, float Cost)[] _steps =
    [
        (1, 0, 1), (-1, 0, 1), (0, 1, 1), (0, -1, 1),
        (1, 1, 1.41421f), (1, -1, 1.41421f), (-1, 1, 1.41421f), (-1, -1, 1.41421f),
    ];

    public readonly WalkArea[] Areas;
    readonly float[] _heights;
    readonly float _cell, _left, _near;
    readonly int _width, _depth;

    // Of the search: what a square costs and where one comes from; only squares of the present round count.
    readonly float[] _costs;
    readonly int[] _from, _rounds;
    readonly PriorityQueue<int, float> _open = new();
    int _round;

    public WalkGrid(List<(WalkArea Area, Vector3[] Points)> polygons, float cell)
    {
        var points = polygons.SelectMany(p => p.Points).DefaultIfEmpty().ToArray();
        _cell = cell;
        _left = points.Min(p => p.X);
        _near = points.Min(p => p.Z);
        _width = (int)MathF.Ceiling((points.Max(p => p.X) - _left) / cell);
        _depth = (int)MathF.Ceiling((points.Max(p => p.Z) - _near) / cell);
        var count = _width * _depth;
        Areas = new WalkArea[count];
        _heights = new float[count];
        _costs = new float[count];
        _from = new int[count];
        _rounds = new int[count];
        foreach (var (area, polygon) in polygons) Fill(area, polygon);
    }

    public Vector3 Center(int square) =>
        new(_left + (square % _width + 0.5f) * _cell, _heights[square], _near + (square / _width + 0.5f) * _cell);

    /// <summary>The square nearest to the point as seen from above, and the nearest place on it; -1 when there is none.</summary>
    public int Nearest(Vector3 point, WalkArea areas, out Vector3 place)
    {
        place = default;
        if (Areas.Length == 0) return -1;
        var x = (int)MathF.Floor((point.X - _left) / _cell);
        var z = (int)MathF.Floor((point.Z - _near) / _cell);
        // Rings of squares around the point, from the first that meets the grid to the last.
        var ring = Math.Max(0, Math.Max(Math.Max(-x, x - _width + 1), Math.Max(-z, z - _depth + 1)));
        var last = Math.Max(Math.Max(Math.Abs(x), Math.Abs(x - _width)), Math.Max(Math.Abs(z), Math.Abs(z - _depth)));
        var (best, found) = (float.PositiveInfinity, -1);
        for (; ring <= last && (ring - 1) * _cell <= best; ring++)
            for (var row = Math.Max(0, z - ring); row <= Math.Min(_depth - 1, z + ring); row++)
            {
                var edge = Math.Abs(row - z) == ring;
                for (var column = x - ring; column <= x + ring; column += edge || ring == 0 ? 1 : 2 * ring)
                {
                    if (column < 0 || column >= _width || (Areas[row * _width + column] & areas) == 0) continue;
                    var at = new Vector3(
                        Math.Clamp(point.X, _left + column * _cell, _left + (column + 1) * _cell), _heights[row * _width + column],
                        Math.Clamp(point.Z, _near + row * _cell, _near + (row + 1) * _cell));
                    var distance = Flat(at - point).Length();
                    if (distance < best)
                    {
                        best = distance;
                        found = row * _width + column;
                        place = at;
                    }
                }
            }
        return found;
    }

    public bool Path(Vector3 from, Vector3 to, WalkArea areas, List<Vector3> corners)
    {
        var start = Nearest(from, areas, out var first);
        var goal = Nearest(to, areas, out var end);
        if (start < 0 || Flat(first - from).Length() > Reach || Flat(end - to).Length() > Reach
            || !Search(start, goal, areas)) return false;

        corners.Add(end);
        var (seenFrom, before) = (goal, goal);
        for (var square = goal; square != start; before = square, square = _from[square])
            if (!Clear(seenFrom, square, areas))
            {
                corners.Add(Center(before));
                seenFrom = before;
            }
        if (!Clear(seenFrom, start, areas)) corners.Add(Center(before));
        corners.Add(first);
        corners.Reverse();
        return true;
    }

    public int Random(WalkArea areas, float part)
    {
        var count = 0;
        foreach (var area in Areas)
            if ((area & areas) != 0) count++;
        var nth = (int)(count * part);
        for (var i = 0; i < Areas.Length; i++)
            if ((Areas[i] & areas) != 0 && nth-- == 0) return i;
        return -1;
    }

    bool Search(int start, int goal, WalkArea areas)
    {
        _round++;
        _open.Clear();
        (_rounds[start], _costs[start]) = (_round, 0);
        _open.Enqueue(start, 0);
        while (_open.TryDequeue(out var square, out _))
        {
            if (square == goal) return true;
            var (x, z) = (square % _width, square / _width);
            foreach (var (dx, dz, length) in _steps)
            {
                // A slanting step needs both squares beside it, or figures would cut corners.
                if (!Open(x + dx, z + dz, areas) || !Open(x + dx, z, areas) || !Open(x, z + dz, areas)) continue;
                var next = square + dz * _width + dx;
                var cost = _costs[square] + length;
                if (_rounds[next] == _round && _costs[next] <= cost) continue;
                _rounds[next] = _round;
                _costs[next] = cost;
                _from[next] = square;
                _open.Enqueue(next, cost + MathF.Sqrt(Square(next % _width - goal % _width) + Square(next / _width - goal / _width)));
            }
        }
        return false;
    }

    bool Open(int x, int z, WalkArea areas) =>
        x >= 0 && x < _width && z >= 0 && z < _depth && (Areas[z * _width + x] & areas) != 0;

    /// <summary>True when the straight line between two squares crosses only open ones.</summary>
    bool Clear(int a, int b, WalkArea areas)
    {
        var (x, z) = (a % _width, a / _width);
        var (toX, toZ) = (b % _width, b / _width);
        var (dx, dz) = (Math.Abs(toX - x), Math.Abs(toZ - z));
        var (stepX, stepZ) = (Math.Sign(toX - x), Math.Sign(toZ - z));
        var side = dx - dz;
        for (var left = dx + dz; left > 0; left--)
        {
            if (!Open(x, z, areas)) return false;
            if (side > 0) (x, side) = (x + stepX, side - 2 * dz);
            else if (side < 0) (z, side) = (z + stepZ, side + 2 * dx);
            else
            {
                if (!Open(x + stepX, z, areas) || !Open(x, z + stepZ, areas)) return false;
                x += stepX;
                z += stepZ;
                side += 2 * (dx - dz);
                left--;
            }
        }
        return Open(toX, toZ, areas);
    }

    void Fill(WalkArea area, Vector3[] polygon)
    {
        // The plane through the polygon: normal by the sum over its edges, so that it need not be quite flat.
        var (normal, middle) = (Vector3.Zero, Vector3.Zero);
        for (var i = 0; i < polygon.Length; i++)
        {
            normal += Vector3.Cross(polygon[i], polygon[(i + 1) % polygon.Length]);
            middle += polygon[i] / polygon.Length;
        }
        if (MathF.Abs(normal.Y) < 1e-6f) return;
        // Row by row: between every two crossings of the outline lies the inside.
        var crossings = new List<float>();
        for (var row = 0; row < _depth; row++)
        {
            var z = _near + (row + 0.5f) * _cell;
            crossings.Clear();
            for (var i = 0; i < polygon.Length; i++)
            {
                var (a, b) = (polygon[i], polygon[(i + 1) % polygon.Length]);
                if (a.Z > z != b.Z > z) crossings.Add(a.X + (b.X - a.X) * (z - a.Z) / (b.Z - a.Z));
            }
            crossings.Sort();
            for (var i = 0; i + 1 < crossings.Count; i += 2)
                for (var column = Column(crossings[i]); column < Column(crossings[i + 1]); column++)
                {
                    var x = _left + (column + 0.5f) * _cell;
                    Areas[row * _width + column] = area;
                    _heights[row * _width + column] = middle.Y - ((x - middle.X) * normal.X + (z - middle.Z) * normal.Z) / normal.Y;
                }
        }

        // The first column whose middle lies right of x.
        int Column(float x) => Math.Clamp((int)MathF.Ceiling((x - _left) / _cell - 0.5f), 0, _width);
    }

    static float Square(int x) => x * x;
    static Vector2 Flat(Vector3 v) => new(v.X, v.Z);
}
