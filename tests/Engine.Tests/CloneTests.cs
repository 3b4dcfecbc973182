/*
 * Checks what Clone carries over. Fields marked [Template] are copied, and what they hold of the
 * template's own tree is turned to its counterpart in the copy; unmarked fields, listeners and
 * pending calls stay behind. Row shows the other way to bind, by looking up its controls in
 * Created.
 */
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class CloneTests : InWorld
{
    sealed class Text : Component
    {
        [Template] public string Value = "";
        public int Drawn;
    }

    /// <summary>A row as lists use it: it finds its controls itself when it is created.</summary>
    sealed class Row : Component
    {
        /// <summary>
        /// Not marked, so a clone finds its own label instead of taking the template's.
        /// </summary>
        public Text Label;
        public event Action? Tapped;
        public bool HasListener => Tapped != null;
        protected override void Created() => Label = Node.Find("Label")!.Get<Text>()!;
        /// <summary>
        /// Leaves a call pending on the template, so that the test can see that clones do not
        /// inherit it.
        /// </summary>
        public void Start() => Call(Start, 0, 1);
    }

    /// <summary>
    /// The label must be there before Row is added, because on a living node Created runs at once
    /// and looks for it. Clones of the switched-off template bind when they are switched on.
    /// ToArray makes all three before the texts are compared, so a label shared by mistake would
    /// show the last text.
    /// </summary>
    [Fact]
    public void A_row_class_added_to_a_living_template_binds_each_clone_to_its_own_labels()
    {
        var list = new Node("List");
        var template = new Node("Row", list);
        new Node("Label", template).Add<Text>().Value = "?";
        var first = template.Add<Row>();
        first.Tapped += () => { };
        first.Start();
        template.On = false;

        var rows = Enumerable.Range(0, 3).Select(i =>
        {
            var node = template.Clone(list);
            node.On = true;
            var row = node.Get<Row>()!;
            Assert.Equal("?", row.Label.Value);
            Assert.False(row.IsCalling() || row.HasListener);
            row.Label.Value = $"Row {i}";
            return row;
        }).ToArray();

        Assert.Equal(["Row 0", "Row 1", "Row 2"], rows.Select(r => r.Node.Find("Label")!.Get<Text>()!.Value));
        Assert.Equal("?", first.Label.Value);
    }

    /// <summary>
    /// No component but a plain object inside one: its marked fields are copied and redirected as
    /// well.
    /// </summary>
    sealed class Settings
    {
        [Template] public Node? Item;
        [Template] public float Height;
    }

    sealed class Rigging : Component
    {
        [Template] public Node? Inside, Outside;
        [Template] public Text? Part;
        [Template] public List<Node?> Many = [];
        [Template] public Settings Own = new();
        public Node? Bound;
    }

    /// <summary>
    /// The mast is part of the ship, so references to it lead to the copied mast. The sea is
    /// outside, though it becomes the copy's parent, and stays the same node. Bound and Drawn are
    /// unmarked and fall back to null and 0. The count of 3 at the end shows that the copy has a
    /// list of its own.
    /// </summary>
    [Fact]
    public void What_a_template_field_holds_of_the_template_points_into_the_copy()
    {
        var sea = new Node("Sea");
        var ship = new Node("Ship") { LocalPos = new(1, 2, 3), Layer = 4, Tag = "Fleet" };
        var mast = new Node("Mast", ship) { On = false };
        var text = mast.Add<Text>();
        text.Drawn = 7;
        var rigging = ship.Add<Rigging>();
        rigging.Inside = mast;
        rigging.Outside = sea;
        rigging.Part = text;
        rigging.Bound = mast;
        rigging.Many.AddRange([mast, sea, null]);
        (rigging.Own.Item, rigging.Own.Height) = (mast, 5);
        rigging.Enabled = false;

        var copy = ship.Clone(sea);
        var made = copy.Get<Rigging>()!;
        var madeMast = copy.Kids[0];
        Assert.Equal((ship.LocalPos, 4, "Fleet", "Ship", false), (copy.LocalPos, copy.Layer, copy.Tag, copy.Name, madeMast.On));
        Assert.Same(madeMast, made.Inside);
        Assert.Same(sea, made.Outside);
        Assert.Same(madeMast.Get<Text>(), made.Part);
        Assert.Equal([madeMast, sea, null], made.Many);
        Assert.Equal((madeMast, 5f), (made.Own.Item, made.Own.Height));
        Assert.Equal((null, 0, false), (made.Bound, made.Part!.Drawn, made.Enabled));
        Assert.Equal(3, rigging.Many.Count);
    }
}
