/*
 * Checks how a Node's world values follow from those of its parents, how it changes parents,
 * turns, and is found by name or path, and how its children may be destroyed during a loop. Most
 * results are compared through Near, because rotations leave small rounding errors. The expected
 * numbers assume that z is forward and that 90 degrees about y turn z to x.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class NodeTests : InWorld
{
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, found {actual}");

    [Fact]
    public void World_values_follow_every_change_above()
    {
        var ship = new Node("Ship") { LocalPos = new(10, 0, 0), LocalAngles = new(0, 90, 0) };
        var mast = new Node("Mast", ship) { LocalPos = new(0, 0, 2), LocalScale = new(1, 3, 1) };
        var flag = new Node("Flag", mast) { LocalPos = new(0, 1, 0) };
        // The mast's scale makes the flag's height 1 × 3 = 3, and its own place adds z 2, giving
        // (0, 3, 2) in the ship. The ship's turn makes that (2, 3, 0), and its place adds x 10.
        Near(new(12, 3, 0), flag.Pos);   // z forward is turned to x

        ship.LocalPos = new(0, 5, 0);
        ship.LocalScale = new(2);
        // The same (0, 3, 2) is doubled to (0, 6, 4), turned to (4, 6, 0) and raised by 5.
        Near(new(4, 11, 0), flag.Pos);
        Near(new(2, 6, 2), flag.WorldScale);
        Near(Vector3.UnitX, flag.Forward);

        flag.Pos = new(1, 2, 3);
        Near(new(1, 2, 3), flag.Pos);
        var version = flag.WorldVersion;
        // Reading leaves the version as it is, while a change to a grandparent alters it, so it
        // can tell whether something worked out from the world values is out of date.
        Assert.Equal(version, flag.WorldVersion);
        ship.LocalPos = default;
        Assert.NotEqual(version, flag.WorldVersion);
    }

    [Fact]
    public void A_new_parent_leaves_the_node_where_one_sees_it_unless_told_otherwise()
    {
        var dock = new Node("Dock") { LocalPos = new(3, 0, 1), LocalAngles = new(0, 30, 0), LocalScale = new(2) };
        var crate = new Node("Crate") { LocalPos = new(1, 2, 3), LocalAngles = new(0, 75, 0), LocalScale = new(-1, 1, 1) };

        crate.SetParent(dock);
        Near(new(1, 2, 3), crate.Pos);
        Near(new(0, 75, 0), crate.Angles);
        Near(new(-1, 1, 1), crate.WorldScale);

        crate.SetParent(null);
        crate.SetParent(dock, keepWorld: false);
        Near(new(1, 2, 3), crate.LocalPos);
        // The crate is below the dock by now, so this would close a circle of parents.
        Assert.Throws<InvalidOperationException>(() => dock.SetParent(crate));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(20, 300, 45)]
    [InlineData(90, 40, 0)]
    [InlineData(270, 10, 0)]
    [InlineData(0, 180, 90)]
    public void Angles_come_back_as_they_were_set(float x, float y, float z)
    {
        var node = new Node { LocalAngles = new(x, y, z) };
        var back = Node.FromAngles(node.LocalAngles);
        // A quaternion and its negative are the same rotation, hence the absolute value of the dot
        // product.
        Assert.True(MathF.Abs(Quaternion.Dot(back, node.LocalRot)) > 0.99999f, $"{node.LocalAngles}");
        // With x at 90 or 270 (270 % 180 = 90), y and z turn about the same axis and many pairs
        // give one rotation, so only the rotation is compared there.
        if (x % 180 != 90) Near(new(x, y, z), node.LocalAngles);
    }

    [Fact]
    public void Looking_at_a_point_turns_forward_to_it()
    {
        var node = new Node { Pos = new(1, 1, 1) };
        // The last two points lie straight above and below the node, where the direction runs
        // along the up axis and a plain look rotation has no side to hold on to.
        foreach (var to in new Vector3[] { new(5, 2, -3), new(1, 9, 1), new(1, -9, 1) })
        {
            node.LookAt(to);
            Near(Vector3.Normalize(to - node.Pos), node.Forward);
        }
    }

    [Fact]
    public void A_node_is_found_by_name_path_or_in_the_scene()
    {
        var root = new Node("Form");
        var first = new Node("Row", root);
        var hidden = new Node("Label", first) { On = false };
        var second = new Node("Row", root);
        var label = new Node("Label", second);

        // Find takes in the node itself and nodes that are switched off, and meets the first row's
        // label before the second's. FindActive passes over the hidden one.
        Assert.Same(hidden, root.Find("Label"));
        Assert.Same(root, root.Find("Form"));
        Assert.Same(label, Node.FindActive("Label"));
        Assert.Null(root.FindPath("Row/Label/Text"));
        second.Name = "Other";
        Assert.Same(label, root.FindPath("Other/Label"));
    }

    [Fact]
    public void Children_may_leave_while_one_goes_through_them()
    {
        var root = new Node();
        for (var i = 0; i < 5; i++) _ = new Node($"{i}", root);
        var seen = "";
        // Kids 0, 1, 2 and 4 are destroyed while the loop stands on them. None may be skipped or
        // seen twice for that.
        foreach (var kid in root.Kids)
        {
            seen += kid.Name;
            if (kid.Name != "3") kid.DestroyNow();
        }
        Assert.Equal("01234", seen);
        Assert.Equal("3", Assert.Single(root.Kids).Name);
    }
}
