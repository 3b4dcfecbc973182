using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class RouteTests
{
    /// <summary>East for 10, then north for 10, and where one is after a part of it, with places beside and behind.</summary>
    [Theory]
    [InlineData(0.25f, 0, 0, 5, 0, 90)]
    [InlineData(0.25f, 0.2f, -1, 4, -0.2f, 90)]      // on the right, a length behind
    [InlineData(0, 0, -2, -2, 0, 90)]                // not yet at the beginning
    [InlineData(0.5f, 0, 0, 9.95f, 0.05f, 45)]         // the middle of the corner
    [InlineData(0.75f, 0.2f, 0, 10.2f, 5, 0)]
    [InlineData(2, 0, 0, 10, 10, 0)]                 // never beyond the end
    public void Ships_keep_their_place_along_the_way(float ratio, float right, float ahead, float x, float z, float heading)
    {
        using var _ = new World().Enter();
        var line = new Node("Line").Add<BezierPathRenderer>();
        Assert.Equal(20, line.GenerateLines([new(-0.1f, 0), new(-0.05f, 0), new(10, 0), new(10, 10)], 0.1f, 0), 3);
        Vector3 pos = default, way = default;
        line.GetTargetData(ratio, new(right, 0, ahead), ref pos, ref way);
        Assert.Equal((x, z, heading),
            (MathF.Round(pos.X, 3), MathF.Round(pos.Z, 3), MathF.Round(MathF.Atan2(way.X, way.Z) * 180 / MathF.PI)));
    }

    [Fact]
    public void A_way_without_length_is_no_way()
    {
        using var _ = new World().Enter();
        var line = new Node("Line").Add<BezierPathRenderer>();
        line.GenerateLines([new(0, 0), new(5, 0)], 0, 0);
        Assert.Equal(0, line.GenerateLines([new(0, 0), new(0.1f, 0)], 0.2f, 0.2f));
        Vector3 pos = new(1, 2, 3), way = default;
        line.GetTargetData(0.5f, default, ref pos, ref way);
        Assert.Equal(new(1, 2, 3), pos);
    }
}
