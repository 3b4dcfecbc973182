using System.Numerics;

namespace GaleHarbour;

/// <summary>
/// Vectors, lines and planes in space. Directions are unit vectors; angles are degrees unless the text says radians.
/// A failed test leaves its results at zero.
/// </summary>
public static class UMath3d
{
    public enum Side
    {
        On,
        Before,
        Beyond,
    }

    /// <summary>A vector without a length stays zero instead of becoming no number.</summary>
    public static Vector3 Normalize(Vector3 vector) => vector.Length() is > 1e-5f and var length ? vector / length : Vector3.Zero;

    public static Vector3 SetVectorLength(Vector3 vector, float size) => Normalize(vector) * size;

    /// <summary>The angle from one direction to the other, negative when it turns against the normal.</summary>
    public static float SignedVectorAngle(Vector3 referenceVector, Vector3 otherVector, Vector3 normal)
    {
        var angle = DotProductAngle(Normalize(referenceVector), Normalize(otherVector)) * 180 / MathF.PI;
        return SignedDotProduct(referenceVector, otherVector, normal) < 0 ? -angle : angle;
    }

    public static float SignedDotProduct(Vector3 vectorA, Vector3 vectorB, Vector3 normal) =>
        Vector3.Dot(Vector3.Cross(normal, vectorA), vectorB);

    /// <summary>In radians.</summary>
    public static float DotProductAngle(Vector3 vec1, Vector3 vec2) => (float)Math.Acos(Math.Clamp(Vector3.Dot(vec1, vec2), -1.0, 1.0));

    /// <summary>In radians.</summary>
    public static float AngleVectorPlane(Vector3 vector, Vector3 normal) => MathF.PI / 2 - MathF.Acos(Vector3.Dot(vector, normal));

    public static Vector3 ProjectPointOnLine(Vector3 linePoint, Vector3 lineVec, Vector3 point) =>
        linePoint + lineVec * Vector3.Dot(point - linePoint, lineVec);

    public static Vector3 ProjectVectorOnPlane(Vector3 planeNormal, Vector3 vector) =>
        vector - planeNormal * Vector3.Dot(vector, planeNormal);

    public static float SignedDistancePlanePoint(Vector3 planeNormal, Vector3 planePoint, Vector3 point) =>
        Vector3.Dot(planeNormal, point - planePoint);

    public static Vector3 ProjectPointOnPlane(Vector3 planeNormal, Vector3 planePoint, Vector3 point) =>
        point - SetVectorLength(planeNormal, SignedDistancePlanePoint(planeNormal, planePoint, point));

    /// <summary>Where a point of the line lies; the segment's first end counts as before it.</summary>
    public static Side PointOnWhichSideOfLineSegment(Vector3 linePoint1, Vector3 linePoint2, Vector3 point)
    {
        Vector3 line = linePoint2 - linePoint1, to = point - linePoint1;
        if (Vector3.Dot(to, line) <= 0) return Side.Before;
        return to.Length() <= line.Length() ? Side.On : Side.Beyond;
    }

    public static Vector3 ProjectPointOnLineSegment(Vector3 linePoint1, Vector3 linePoint2, Vector3 point)
    {
        var projected = ProjectPointOnLine(linePoint1, Normalize(linePoint2 - linePoint1), point);
        return PointOnWhichSideOfLineSegment(linePoint1, linePoint2, projected) switch
        {
            Side.On => projected,
            Side.Before => linePoint1,
            _ => linePoint2,
        };
    }

    public static Vector3 ClosestPointOnLineSeg(Vector3 a, Vector3 b, Vector3 point)
    {
        var length = Vector3.Distance(a, b);
        if (length == 0) return a;
        var direction = Normalize(b - a);
        var t = Vector3.Dot(point - a, direction);
        return t <= 0 ? a : t >= length ? b : a + direction * t;
    }

    public static bool LineSphereIntersection(Vector3 a, Vector3 b, Vector3 spherePos, float sphereRad) =>
        Vector3.Distance(spherePos, ClosestPointOnLineSeg(a, b, spherePos)) <= sphereRad;

    public static bool LinePlaneIntersection(out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal,
        Vector3 planePoint)
    {
        intersection = default;
        var towards = Vector3.Dot(lineVec, planeNormal);
        if (towards == 0) return false;
        intersection = linePoint + SetVectorLength(lineVec, Vector3.Dot(planePoint - linePoint, planeNormal) / towards);
        return true;
    }

    /// <summary>True when the lines meet between the first point and the end of its vector.</summary>
    public static bool LineLineIntersection(out Vector3 intersection, Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2,
        Vector3 lineVec2)
    {
        intersection = default;
        var between = linePoint2 - linePoint1;
        var cross = Vector3.Cross(lineVec1, lineVec2);
        if (MathF.Abs(Vector3.Dot(between, cross)) >= 0.00001f) return false;   // they pass each other
        var s = Vector3.Dot(Vector3.Cross(between, lineVec2), cross) / cross.LengthSquared();
        if (s is not (>= 0 and <= 1)) return false;                             // no number when they are parallel
        intersection = linePoint1 + lineVec1 * s;
        return true;
    }

    public static bool ClosestPointsOnTwoLines(
        out Vector3 closestPointLine1, out Vector3 closestPointLine2, Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2,
        Vector3 lineVec2)
    {
        closestPointLine1 = closestPointLine2 = default;
        float a = lineVec1.LengthSquared(), b = Vector3.Dot(lineVec1, lineVec2), e = lineVec2.LengthSquared();
        var d = a * e - b * b;
        if (d == 0) return false;
        var between = linePoint1 - linePoint2;
        float c = Vector3.Dot(lineVec1, between), f = Vector3.Dot(lineVec2, between);
        closestPointLine1 = linePoint1 + lineVec1 * ((b * f - c * e) / d);
        closestPointLine2 = linePoint2 + lineVec2 * ((a * f - c * b) / d);
        return true;
    }

    /// <summary>The line in which two planes meet; its direction is given even when they are as good as parallel.</summary>
    public static bool PlanePlaneIntersection(
        out Vector3 linePoint, out Vector3 lineVec, Vector3 plane1Normal, Vector3 plane1Position, Vector3 plane2Normal,
        Vector3 plane2Position)
    {
        linePoint = default;
        lineVec = Vector3.Cross(plane1Normal, plane2Normal);
        var towards = Vector3.Cross(plane2Normal, lineVec);
        var denominator = Vector3.Dot(plane1Normal, towards);
        if (!(MathF.Abs(denominator) > 0.006f)) return false;
        linePoint = plane2Position + towards * (Vector3.Dot(plane1Normal, plane1Position - plane2Position) / denominator);
        return true;
    }

    /// <summary>True when each line's point nearest to the other lies on its own segment, however far apart they pass.</summary>
    public static bool AreLineSegmentsCrossing(Vector3 pointA1, Vector3 pointA2, Vector3 pointB1, Vector3 pointB2) =>
        ClosestPointsOnTwoLines(out var a, out var b, pointA1, Normalize(pointA2 - pointA1), pointB1, Normalize(pointB2 - pointB1))
        && PointOnWhichSideOfLineSegment(pointA1, pointA2, a) == Side.On
        && PointOnWhichSideOfLineSegment(pointB1, pointB2, b) == Side.On;

    /// <summary>The corner C lies opposite to A.</summary>
    public static bool IsPointInRectangle(Vector3 point, Vector3 rectA, Vector3 rectC, Vector3 rectB, Vector3 rectD)
    {
        var middle = (rectA + rectC) / 2;
        return DistanceTo(rectB - rectA) <= Vector3.Distance(rectA, rectD) / 2
            && DistanceTo(rectD - rectA) <= Vector3.Distance(rectA, rectB) / 2;

        float DistanceTo(Vector3 side) => Vector3.Distance(point, ProjectPointOnLine(middle, Normalize(side), point));
    }

    public static bool IsLineInRectangle(Vector3 linePoint1, Vector3 linePoint2, Vector3 rectA, Vector3 rectB, Vector3 rectC,
        Vector3 rectD) =>
        IsPointInRectangle(linePoint1, rectA, rectC, rectB, rectD) || IsPointInRectangle(linePoint2, rectA, rectC, rectB, rectD)
        || AreLineSegmentsCrossing(linePoint1, linePoint2, rectA, rectB) || AreLineSegmentsCrossing(linePoint1, linePoint2, rectB, rectC)
        || AreLineSegmentsCrossing(linePoint1, linePoint2, rectC, rectD) || AreLineSegmentsCrossing(linePoint1, linePoint2, rectD, rectA);
}
