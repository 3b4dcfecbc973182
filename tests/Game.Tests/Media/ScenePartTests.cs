using System.Buffers.Binary;

namespace GaleHarbour.Tests;

public sealed class ScenePartTests
{
    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 1e-4f;

    [Fact]
    public void A_curve_goes_through_its_points_and_ends_at_the_last()
    {
        foreach (var curve in (RNS[])[new RNS(), new SNS()])
        {
            Vector3[] points = [new(0, 0, 0), new(1, 2, 0), new(3, 2, 1), new(4, 0, 0)];
            foreach (var point in points) curve.AddNode(point);
            curve.BuildSpline();
            var way = 0f;
            for (var i = 0; i < points.Length; i++)
            {
                if (i > 0) way += Vector3.Distance(points[i - 1], points[i]);
                Assert.True(Near(points[i], curve.GetPosition(way / curve.maxDistance)), $"{curve.GetType().Name} misses point {i}");
            }
        }
        var timed = new TNS();
        timed.AddNode(default, 0);
        timed.AddNode(Vector3.UnitX, 1);
        timed.AddNode(2 * Vector3.UnitX, 3);
        timed.BuildSpline();
        Assert.True(Near(Vector3.UnitX, timed.GetPosition(0.25f)));   // after one of four seconds
    }

    [Fact]
    public void A_point_cache_is_read_with_y_upwards_and_never_beyond_its_end()
    {
        var file = new byte[32 + 2 * 2 * 12];
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 2);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), 2);
        for (var i = 0; i < 12; i++) BinaryPrimitives.WriteSingleLittleEndian(file.AsSpan(32 + 4 * i), i + 1);
        var frames = PointCacheReader.Read(file, 0.01f);
        Assert.True(Near(new(0.01f, 0.03f, 0.02f), frames[0][0]) && Near(new(0.1f, 0.12f, 0.11f), frames[1][1]));
        Assert.Empty(PointCacheReader.Read(file.AsSpan(0, 70), 1));
        Assert.Empty(PointCacheReader.Read(file.AsSpan(0, 20), 1));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), int.MaxValue);
        Assert.Empty(PointCacheReader.Read(file, 1));
    }

    [Theory]
    [InlineData(LookAtConstraint.axisType.Z, LookAtConstraint.axisType.Y)]
    [InlineData(LookAtConstraint.axisType.X, LookAtConstraint.axisType.Y)]
    [InlineData(LookAtConstraint.axisType.Y, LookAtConstraint.axisType.X)]
    [InlineData(LookAtConstraint.axisType.Z, LookAtConstraint.axisType.X)]
    public void The_chosen_axis_points_at_the_target_and_the_other_stays_upright(LookAtConstraint.axisType look,
        LookAtConstraint.axisType upright)
    {
        using var client = new TestClient();
        var (node, target) = (new Node("Eye"), new Node("Lamp") { Pos = new(3, 0, 4) });
        var eye = node.Add<LookAtConstraint>();
        eye.lookAtType = LookAtConstraint.lookType.Nodes;
        eye.lookAtAxis = look;
        eye.sourceAxis = upright;
        eye.lookAtNodeList.Add(target);
        client.Run(0.1f);
        Vector3 Axis(LookAtConstraint.axisType axis) =>
            axis switch { LookAtConstraint.axisType.X => node.Right, LookAtConstraint.axisType.Y => node.Up, _ => node.Forward };
        Assert.True(Near(new(0.6f, 0, 0.8f), Axis(look)), $"{Axis(look)}");
        Assert.True(Near(Vector3.UnitY, Axis(upright)), $"{Axis(upright)}");
    }
}
