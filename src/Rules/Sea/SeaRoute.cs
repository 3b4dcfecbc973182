using System.Buffers;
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

    /// <summary>Cells that walls can shut in at most.</summary>
    const int Bay = 1000;

    /// <summary>The straight ones first.</summary>
    static readonly (int X, int Y)[] _ways = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    /// <summary>What a fleet keeps off: whatever lies on the sea; if that shuts it in, land and walls; else land alone.</summary>
    enum Bar { Things, Walls, Land }

    /// <summary>
    /// The corners of the way, from the middle of one place to that of the other. For fleets that are at sea already: where land and
    /// walls lie all around they slip through the walls, or sail straight on, so that none is lost.
    /// </summary>
    public static List<Vector2> Find(FieldMap map, SeaPlace from, SeaPlace to)
    {
        foreach (var bar in Enum.GetValues<Bar>())
            if (Find(map, from, to, bar) is { } way) return way;
        return [from.Middle, to.Middle];
    }

    /// <summary>Whether a fleet can set out for a place. Walls that an alliance has built may keep it from there.</summary>
    public static bool Leads(FieldMap map, SeaPlace from, SeaPlace to) =>
        Find(map, from, to, Bar.Things) != null || Find(map, from, to, Bar.Walls) != null;

    static List<Vector2>? Find(FieldMap map, SeaPlace from, SeaPlace to, Bar bar)
    {
        if (IsClear(from.Middle, to.Middle)) return [from.Middle, to.Middle];
        if (IsShutIn() || Search() is not { } cells) return null;
        List<Vector2> way = [from.Middle, .. cells, to.Middle], corners = [from.Middle];
        for (var at = 0; at < way.Count - 1;)
        {
            var next = way.Count - 1;
            while (next > at + 1 && !IsClear(way[at], way[next])) next--;
            corners.Add(way[at = next]);
        }
        return corners;

        bool IsFree(int x, int y) => map.IsWater(x, y) && (from.Covers(x, y) || to.Covers(x, y) || bar switch
        {
            Bar.Things => map[x, y].isEmptyWater,
            Bar.Walls => map[x, y].occupancy != Occupancy.GuildBuild_1x1,
            _ => true,
        });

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

        // Else a search would go through the whole sea before it knows that the target lies behind walls.
        bool IsShutIn()
        {
            HashSet<(int X, int Y)> seen = [(to.X, to.Y)];
            Queue<(int X, int Y)> next = new(seen);
            while (next.TryDequeue(out var at))
            {
                if (seen.Count > Bay || from.Covers(at.X, at.Y)) return false;
                foreach (var (right, up) in _ways.AsSpan(0, 4))
                    if (IsFree(at.X + right, at.Y + up) && seen.Add((at.X + right, at.Y + up))) next.Enqueue((at.X + right, at.Y + up));
            }
            return true;
        }

        List<Vector2>? Search()
        {
            var side = map.MAP_CELL_SIZE;
            var (cost, before, water) = (Rent<float>(side * side), Rent<int>(side * side), Rent<Water>(side * side));
            try
            {
                var open = new PriorityQueue<int, float>();
                cost[from.X + from.Y * side] = 1;   // 0 is where nobody has been
                open.Enqueue(from.X + from.Y * side, 0);
                while (open.TryDequeue(out var cell, out _))
                {
                    if ((water[cell] & Water.Done) != 0) continue;
                    water[cell] |= Water.Done;
                    var (x, y) = (cell % side, cell / side);
                    if (to.Covers(x, y)) return Back(cell);
                    foreach (var (right, up) in _ways)
                    {
                        var (nextX, nextY) = (x + right, y + up);
                        if (!Is(nextX, nextY, Water.Free) || right != 0 && up != 0
                            && !(Is(nextX, y, Water.Free) && Is(x, nextY, Water.Free))) continue;
                        var (next, sum) = (nextX + nextY * side, cost[cell] + (right != 0 && up != 0 ? 1.4142f : 1));
                        if (!Is(nextX, nextY, Water.Wide)) sum += Narrow;
                        if (cost[next] > 0 && cost[next] <= sum) continue;
                        (cost[next], before[next]) = (sum, cell);
                        open.Enqueue(next, sum + Least(nextX - to.X, nextY - to.Y));
                    }
                }
                return null;
            }
            finally
            {
                ArrayPool<float>.Shared.Return(cost);
                ArrayPool<int>.Shared.Return(before);
                ArrayPool<Water>.Shared.Return(water);
            }

            // Each cell is looked at once, however many ways lead past it.
            bool Is(int x, int y, Water what)
            {
                if (!map.IsValidCoord(x, y)) return false;
                ref var known = ref water[x + y * side];
                if ((known & Water.Seen) == 0) known |= IsFree(x, y) ? Water.Seen | Water.Free : Water.Seen;
                if (what == Water.Wide && (known & Water.Sounded) == 0)
                {
                    var wide = true;
                    foreach (var way in _ways) wide &= Is(x + way.X, y + way.Y, Water.Free);
                    known |= wide ? Water.Sounded | Water.Wide : Water.Sounded;
                }
                return (known & what) != 0;
            }

            List<Vector2> Back(int cell)
            {
                List<Vector2> way = [];
                for (; cell != from.X + from.Y * side; cell = before[cell]) way.Add(new(cell % side + 0.5f, cell / side + 0.5f));
                way.Reverse();
                return way;
            }
        }
    }

    /// <summary>What it costs at least to get so many cells further.</summary>
    static float Least(int right, int up) =>
        Math.Max(Math.Abs(right), Math.Abs(up)) + 0.4142f * Math.Min(Math.Abs(right), Math.Abs(up));

    /// <summary>What a search knows of a cell.</summary>
    [Flags]
    enum Water : byte { Seen = 1, Free = 2, Sounded = 4, Wide = 8, Done = 16 }

    static T[] Rent<T>(int size)
    {
        var cells = ArrayPool<T>.Shared.Rent(size);
        Array.Clear(cells, 0, size);
        return cells;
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
