/*
 * Checks WalkMesh, which answers where the nearest ground is and which way leads between two
 * points, and Walker, which follows such a way. The constructor builds one small port for all
 * tests. Its node stands at x 100, so the numbers in the tests are 100 higher in x than those the
 * areas are built from.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class WalkTests : InWorld
{
    readonly WalkMesh _mesh;

    /// <summary>A quay of 20 by 20 with a wall across it that is open at one end, a ramp, the sea beside it, and an island.</summary>
    public WalkTests()
    {
        // The None area cuts the wall out of the floor and leaves a gap from x 17 to 20. The ramp
        // joins the floor at x 20 and rises to 5. Between the sea, which ends at x -10, and the
        // island at -15 there is no ground.
        _mesh = new Node("Port") { LocalPos = new(100, 0, 0) }.Add<WalkMesh>()
            .Add(WalkArea.Walkable, Flat(0, 0, 20, 20))
            .Add(WalkArea.None, Flat(0, 9, 17, 11))
            .Add(WalkArea.Walkable, new(20, 0, 0), new(30, 5, 0), new(30, 5, 4), new(20, 0, 4))
            .Add(WalkArea.Water, Flat(-10, 0, 0, 20))
            .Add(WalkArea.Walkable, Flat(-20, 0, -15, 5));
    }

    static Vector3[] Flat(float x0, float z0, float x1, float z1) => [new(x0, 0, z0), new(x1, 0, z0), new(x1, 0, z1), new(x0, 0, z1)];

    [Fact]
    public void The_nearest_point_lies_on_ground_of_the_asked_kind()
    {
        Assert.True(_mesh.Nearest(new(105, 3, 5), 4, WalkArea.All, out var found, out var area));
        Assert.Equal((new(105, 0, 5), WalkArea.Walkable), (found, area));
        Assert.True(_mesh.Nearest(new(105, 0, 5), 10, WalkArea.Water, out found, out area));
        // The asked point is on the quay, so the nearest water is at the shore, 5 away. The search
        // below with a reach of 4 misses it.
        Assert.Equal((new(100, 0, 5), WalkArea.Water), (found, area));
        Assert.True(_mesh.Nearest(new(125, 0, 2), 5, WalkArea.All, out found, out _));
        // The point is halfway along the ramp, where the ground is 2.5 high. Ground straight above
        // counts here: the nearest point in space would be only 2 high.
        Assert.Equal(2.5f, found.Y, 0.2f);
        Assert.False(_mesh.Nearest(new(105, 0, 5), 4, WalkArea.Water, out _, out _));
        Assert.True(_mesh.Nearest(new(5000, 0, -3000), 10000, WalkArea.All, out found, out _));
        // From far outside, the answer is the outermost corner of the ramp.
        Assert.Equal(new(130, 0), new Vector2(found.X, found.Z));
    }

    [Fact]
    public void A_way_goes_round_a_wall_and_none_leads_over_water()
    {
        List<Vector3> corners = [];
        Assert.True(_mesh.Path(new(102, 0, 2), new(102, 0, 18), WalkArea.Walkable, corners));
        Assert.Equal((new(102, 0, 2), new(102, 0, 18)), (corners[0], corners[^1]));
        var length = corners.Zip(corners.Skip(1), Vector3.Distance).Sum();
        // The shortest way runs to the wall's corner at (17, 9), along its thickness of 2 and back
        // the same way: 2 × 16.55 + 2 = 35.1. Up to 6 % more is accepted.
        var straight = 2 * Vector2.Distance(new(2, 2), new(17, 9)) + 2;
        Assert.InRange(length, straight, straight * 1.06f);
        Assert.InRange(corners.Count, 4, 6);

        Assert.True(_mesh.Path(new(102, 0, 2), new(106, 0, 6), WalkArea.Walkable, corners));
        // With a clear view the way is just its start and end. The list is filled anew, without
        // the corners of the call before.
        Assert.Equal(2, corners.Count);
        // The island cannot be reached even with all areas allowed, while the sea at x 95 needs
        // only an area that includes water.
        Assert.False(_mesh.Path(new(102, 0, 2), new(82, 0, 2), WalkArea.All, corners));
        Assert.False(_mesh.Path(new(102, 0, 2), new(95, 0, 2), WalkArea.Walkable, corners));
        Assert.True(_mesh.Path(new(102, 0, 2), new(95, 0, 2), WalkArea.All, corners));
    }

    [Fact]
    public void A_walker_arrives_at_its_speed_and_looks_where_it_goes()
    {
        var walker = new Node("Sailor").Add<Walker>();
        walker.Speed = 4;
        walker.Warp(new(102, 1, 2));
        // Warp puts the walker down on the ground, from height 1 to 0.
        Assert.Equal(new(102, 0, 2), walker.Node.Pos);
        Assert.True(walker.GoTo(new(110, 0, 2)));
        Frames(32);
        // One second at speed 4 covers 4 of the 8 units. The other half takes 32 frames, and the
        // 33rd below leaves room for the arrival.
        Assert.Equal(4, walker.Remaining, 0.01f);
        Assert.True(walker.Node.Forward.X > 0.99f);
        Frames(33);
        Assert.Equal((false, new(110, 0, 2)), (walker.Walking, walker.Node.Pos));
        // When no way is found, GoTo says so and the walker stays where it is.
        Assert.False(walker.GoTo(new(82, 0, 2)));
        Frames();
        Assert.Equal(new(110, 0, 2), walker.Node.Pos);
    }

    [Fact]
    public void Random_points_cover_the_area_and_copies_share_the_ground()
    {
        var copy = _mesh.Node.Clone().Get<WalkMesh>()!;
        Assert.Same(copy, WalkMesh.Now);
        for (var part = 0f; part < 1; part += 0.05f)
        {
            var asked = part;
            // The function stands in for the source of random numbers and gives the same one at
            // each call, so the loop sweeps the range from 0 to 1 evenly instead of by chance.
            Assert.True(copy.Random(WalkArea.Water, () => asked, out var point));
            Assert.InRange(point.X, 90, 100);
        }
    }
}
