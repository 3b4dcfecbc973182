namespace GaleHarbour;

/// <summary>Finds the lines around cells of the sea map.</summary>
public static class RegionOutline
{
    /// <summary>Up, right, down, left: the next one is a turn to the right.</summary>
    static readonly (int X, int Y)[] _ways = [(0, 1), (1, 0), (0, -1), (-1, 0)];
    /// <summary>To the left first, so that what touches in a corner has one line; then straight on, then to the right.</summary>
    static readonly int[] _turns = [3, 0, 1];

    /// <summary>
    /// The closed lines around all that some squares cover together, also around gaps in it. What is covered lies to the right of a line.
    /// </summary>
    public static List<List<Vector2>> Around(IEnumerable<AllianceWaters.Claim> squares)
    {
        HashSet<(int X, int Y)> cells = [.. squares.SelectMany(square =>
            Enumerable.Range(0, square.Side * square.Side).Select(i => (square.X + i % square.Side, square.Y + i / square.Side)))];
        // The sides of cells that lie on the edge, by where each begins and its way.
        HashSet<(int X, int Y, int Way)> sides = [];
        foreach (var (x, y) in cells)
        {
            if (!cells.Contains((x - 1, y))) sides.Add((x, y, 0));
            if (!cells.Contains((x, y + 1))) sides.Add((x, y + 1, 1));
            if (!cells.Contains((x + 1, y))) sides.Add((x + 1, y + 1, 2));
            if (!cells.Contains((x, y - 1))) sides.Add((x + 1, y, 3));
        }

        List<List<Vector2>> lines = [];
        while (sides.Count > 0)
        {
            var first = sides.Min();
            var (at, corners) = (first, new List<Vector2>());
            while (sides.Remove(at))
            {
                var (x, y) = (at.X + _ways[at.Way].X, at.Y + _ways[at.Way].Y);
                var next = first;
                foreach (var turn in _turns)
                    if (sides.Contains((x, y, (at.Way + turn) % 4)))
                    {
                        next = (x, y, (at.Way + turn) % 4);
                        break;
                    }
                if (next.Way != at.Way) corners.Add(new(x, y));
                at = next;
            }
            lines.Add(corners);
        }
        return lines;
    }
}
