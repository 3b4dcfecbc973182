using System.Numerics;

namespace GaleHarbour.Tests;

public class UMath3dTests
{
    static readonly Vector3 X = Vector3.UnitX, Y = Vector3.UnitY, Z = Vector3.UnitZ;

    [Theory]
    [InlineData(1, 0, 90)]
    [InlineData(-1, 0, -90)]
    [InlineData(0, -1, 180)]
    [InlineData(-3, 3, -45)]
    public void Angles_turn_clockwise_seen_from_above(float x, float z, float degrees) =>
        Assert.Equal(degrees, UMath3d.SignedVectorAngle(Z, new(x, 0, z), Y), 3);

    [Fact]
    public void A_route_touches_what_it_passes_near()
    {
        Assert.True(UMath3d.LineSphereIntersection(-X * 9, X * 9, Y * 2, 2));
        Assert.False(UMath3d.LineSphereIntersection(-X * 9, -X * 3, Y * 2, 2));
        Assert.Equal(X, UMath3d.ClosestPointOnLineSeg(X, X, Y));
    }

    [Fact]
    public void Lines_meet_only_in_one_plane_and_within_the_first()
    {
        Assert.True(UMath3d.LineLineIntersection(out var at, -X, X * 4, -Z, Z));
        Assert.Equal(Vector3.Zero, at);
        Assert.False(UMath3d.LineLineIntersection(out _, -X * 9, X, -Z, Z));
        Assert.False(UMath3d.LineLineIntersection(out _, -X, X * 4, Y - Z, Z));
        Assert.False(UMath3d.LineLineIntersection(out _, -X, X, -X, X));
    }

    [Fact]
    public void Two_planes_meet_in_a_line()
    {
        Assert.True(UMath3d.PlanePlaneIntersection(out var point, out var line, X, X * 2, Y, Y * 3));
        Assert.Equal((Z, new Vector3(2, 3, 0)), (line, point with { Z = 0 }));
        Assert.False(UMath3d.PlanePlaneIntersection(out _, out line, X, X, Vector3.Normalize(X + Y * 0.05f), Y));
        Assert.NotEqual(Vector3.Zero, line);
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(3.9f, 1.9f, true)]
    [InlineData(4.1f, 1, false)]
    [InlineData(1, -0.1f, false)]
    public void A_rectangle_holds_its_points(float x, float z, bool inside) =>
        Assert.Equal(inside, UMath3d.IsPointInRectangle(new(x, 0, z), Vector3.Zero, new(4, 0, 2), X * 4, Z * 2));
}
