using System.Numerics;

namespace GaleHarbour;

/// <summary>
/// The way of a fleet: over open water, round land and whatever stands on the sea, with some room to it where there is any.
/// </summary>
public static class SeaRoute
{
    /// <summary>What a cell beside an obstacle costs more than open water.</summary>
    const float Narrow = 3;
    /// <summary>How far from the middle of a line of ships the water has to be free, and how near to its ends it need not.</summary>
    const float Beam = 0.8f, Berth = 2.5f;

    static readonly (int X, int Y)[] _ways = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    /// <summary>
    /// The corners of the way, from the middle of one place to that of the other. Where no way leads it is a straight line.
    /// </summary>
    public static List<Vector2> Find(FieldMap map, SeaPlace from, SeaPlace to)
    {
        if (IsClear(from.Middle, to.Middle)) return [from.Middle, to.Middle];
        var cells = Search();
        List<Vector2> way = [from.Middle, .. cells, to.Middle], corners = [from.Middle];
        for (var at = 0; at < way.Count - 1;)
        {
            var next = way.Count - 1;
            while (next > at + 1 && !IsClear(way[at], way[next])) next--;
            corners.Add(way[at = next]);
        }
        return corners;

        bool IsFree(int x, int y) => map.IsWater(x, y) && (map[x, y].isEmptyWater || from.Covers(x, y) || to.Covers(x, y));

        bool IsClear(Vector2 a, Vector2 b)
        {
            var far = Vector2.Distance(a, b);
            if (far < 0.01f) return true;
            var (ahead, beside) = ((b - a) / far, new Vector2(a.Y - b.Y, b.X - a.X) / far * Beam);
            for (var along = 0f; along <= far; along += 0.4f)
            {
                var at = a + ahead * along;
                if (!IsFree((int)at.X, (int)at.Y)) return false;
                if (Vector2.Distance(at, from.Middle) < Berth || Vector2.Distance(at, to.Middle) < Berth) continue;
                if (!IsFree((int)(at.X + beside.X), (int)(at.Y + beside.Y))
                    || !IsFree((int)(at.X - beside.X), (int)(at.Y - beside.Y))) return false;
            }
            return true;
        }

        List<Vector2> Search()
        {
            var side = map.MAP_CELL_SIZE;
            var (cost, before, open) = (new Dictionary<int, float>(), new Dictionary<int, int>(), new PriorityQueue<int, float>());
            cost[from.X + from.Y * side] = 0;
            open.Enqueue(from.X + from.Y * side, 0);
            while (open.TryDequeue(out var cell, out _))
            {
                var (x, y) = (cell % side, cell / side);
                if (to.Covers(x, y)) return Back(cell);
                foreach (var (right, up) in _ways)
                {
                    var (nextX, nextY) = (x + right, y + up);
                    if (!IsFree(nextX, nextY) || right != 0 && up != 0 && !(IsFree(nextX, y) && IsFree(x, nextY))) continue;
                    var step = right != 0 && up != 0 ? 1.4142f : 1;
                    if (Array.Exists(_ways, way => !IsFree(nextX + way.X, nextY + way.Y))) step += Narrow;
                    var (next, sum) = (nextX + nextY * side, cost[cell] + step);
                    if (cost.TryGetValue(next, out var known) && known <= sum) continue;
                    (cost[next], before[next]) = (sum, cell);
                    open.Enqueue(next, sum + Vector2.Distance(new(nextX, nextY), new(to.X, to.Y)));
                }
            }
            return [];

            List<Vector2> Back(int cell)
            {
                List<Vector2> way = [];
                for (; before.TryGetValue(cell, out var earlier); cell = earlier) way.Add(new(cell % side + 0.5f, cell / side + 0.5f));
                way.Reverse();
                return way;
            }
        }
    }

    public static float Length(IReadOnlyList<Vector2> way)
    {
        var length = 0f;
        for (var i = 1; i < way.Count; i++) length += Vector2.Distance(way[i - 1], way[i]);
        return length;
    }

    /// <summary>The part of the way that is behind somebody who has covered that share of it.</summary>
    public static List<Vector2> Until(IReadOnlyList<Vector2> way, float share)
    {
        var (left, behind) = (Length(way) * Math.Clamp(share, 0, 1), new List<Vector2> { way[0] });
        for (var i = 1; i < way.Count; i++)
        {
            var piece = Vector2.Distance(way[i - 1], way[i]);
            if (piece >= left)
            {
                behind.Add(piece > 0 ? Vector2.Lerp(way[i - 1], way[i], left / piece) : way[i]);
                break;
            }
            left -= piece;
            behind.Add(way[i]);
        }
        return behind;
    }
}
