namespace GaleHarbour;

/// <summary>A way over the sea: straight legs between its points, with round corners.</summary>
public sealed class BezierPath
{
    /// <summary>A piece of the ribbon along the way, with its right and left edge.</summary>
    public record struct Piece(float From, float To, Vector3 FromRight, Vector3 FromLeft, Vector3 ToRight, Vector3 ToLeft);

    /// <summary>So high it lies over the sea.</summary>
    const float Height = 0.02f;

    readonly List<Vector3> pathPoints = new(32);
    readonly List<float> pathLengths = new(32);

    /// <summary>One more leg leads from the last point back to the first.</summary>
    public bool isLoop { get; private set; }
    /// <summary>A corner begins so far before its point, and ends so far behind it.</summary>
    public float curveOffset { get; private set; }
    public float totalLength { get; private set; }
    /// <summary>How many pieces half a corner is drawn in.</summary>
    public int curveSegment { get; private set; }
    public int Legs => pathLengths.Count;

    public void Clear()
    {
        pathPoints.Clear();
        pathLengths.Clear();
        (totalLength, isLoop) = (0, false);
    }

    /// <param name="paths">Points of the map.</param>
    public void InitializePath(bool isLoop, float curveOffset, int curveSegment, List<Vector2> paths)
    {
        if (paths.Count < 2)
        {
            Log.Error("BezierPath need more point");
            return;
        }
        Clear();
        this.isLoop = isLoop;
        this.curveOffset = curveOffset;
        this.curveSegment = Math.Max(1, curveSegment);
        foreach (var point in paths) pathPoints.Add(new(point.X, Height, point.Y));
        for (var leg = 0; leg < paths.Count - (isLoop ? 0 : 1); leg++)
        {
            pathLengths.Add(Vector3.Distance(Point(leg), Point(leg + 1)));
            totalLength += pathLengths[leg];
        }
    }

    Vector3 Point(int index) => pathPoints[(index % pathPoints.Count + pathPoints.Count) % pathPoints.Count];

    /// <summary>The place and the direction after a part of the whole way; nothing changes when there is no way.</summary>
    public void Lerp(float t, ref Vector3 pos, ref Vector3 tan)
    {
        if (Legs == 0) return;
        var (left, leg) = (Math.Clamp(t, 0, 1) * totalLength, 0);
        while (leg < Legs - 1 && left > pathLengths[leg]) left -= pathLengths[leg++];
        (pos, tan) = LerpSegment(left, leg);
    }

    /// <summary>
    /// The place and the direction so far from the beginning of a leg. Half of each corner belongs
    /// to the leg before it, half to the one behind.
    /// </summary>
    (Vector3 Pos, Vector3 Tan) LerpSegment(float distance, int leg)
    {
        var (a, b, length) = (Point(leg), Point(leg + 1), pathLengths[leg]);
        if (CornerAt(leg) is > 0 and var first && distance < first)
            return Corner(Point(leg - 1), a, b, first, distance / first * 0.5f + 0.5f);
        if (CornerAt(leg + 1) is > 0 and var last && distance > length - last)
            return Corner(a, b, Point(leg + 2), last, (distance - (length - last)) / last * 0.5f);
        return (Vector3.Lerp(a, b, length > 0 ? Math.Clamp(distance / length, 0, 1) : 0), UMath3d.Normalize(b - a));
    }

    /// <summary>How long half the corner at the beginning of a leg is; the corners of a short leg share it.</summary>
    float CornerAt(int leg) =>
        !isLoop && (leg == 0 || leg == Legs) ? 0
        : Math.Min(curveOffset, Math.Min(pathLengths[(leg + Legs - 1) % Legs], pathLengths[leg % Legs]) / 2);

    static (Vector3 Pos, Vector3 Tan) Corner(Vector3 before, Vector3 at, Vector3 after, float length, float s)
    {
        var (from, to) = (at + UMath3d.Normalize(before - at) * length, at + UMath3d.Normalize(after - at) * length);
        Vector3 first = Vector3.Lerp(from, at, s), second = Vector3.Lerp(at, to, s);
        return (Vector3.Lerp(first, second, s), UMath3d.Normalize(second - first));
    }

    /// <summary>Adds the ribbon of the whole way.</summary>
    public void GenerateSmoothLine(List<Piece> ribbon, float lineWidth)
    {
        if (Legs == 0) return;
        float start = 0, half = lineWidth / 2;
        var (at, right) = Edge(0, 0);
        for (var leg = 0; leg < Legs; start += pathLengths[leg++])
        {
            var length = pathLengths[leg];
            // An end without a corner gets a piece of its own, too: there the line fades.
            var (first, last) = (CornerAt(leg), CornerAt(leg + 1));
            var end = Math.Min(curveOffset, length / 2);
            var done = 0f;
            Pieces(first > 0 ? first : end, first > 0 ? curveSegment : 1);
            Pieces(length - (first > 0 ? first : end) - (last > 0 ? last : end), 1);
            Pieces(last > 0 ? last : end, last > 0 ? curveSegment : 1);

            void Pieces(float part, int count)
            {
                if (part <= 0) return;
                for (var i = 0; i < count; i++)
                {
                    var (before, side, from) = (at, right, start + done);
                    done += part / count;
                    (at, right) = Edge(done, leg);
                    ribbon.Add(new(from, start + done, before + side, before - side, at + right, at - right));
                }
            }
        }

        (Vector3 At, Vector3 Right) Edge(float distance, int leg)
        {
            var (pos, tan) = LerpSegment(distance, leg);
            return (pos, new Vector3(tan.Z, 0, -tan.X) * half);
        }
    }
}
