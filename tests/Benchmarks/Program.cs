/*
 * Measures what one frame or one load costs, in milliseconds and allocated bytes. The statements
 * run from top to bottom in one entered World: a part builds its scene or data and hands Measure a
 * lambda to repeat. The nodes and the table file are removed before the next part begins, so that
 * they do not weigh on later figures. Measure calls a lambda twice as often as its frame count
 * says, so a lambda must bear repetition and keep its work alike from call to call.
 */
using System.Diagnostics;
using GaleHarbour;
using GaleHarbour.Engine;

// What runs in every frame, and the loading of tables. Start it in Release: dotnet run -c Release --project tests/Benchmarks
using var _ = new World().Enter();
var root = new Node("Scene");
// A hundred groups of 99 nodes make 9,900, with the groups and the root 10,001. Movers go to k =
// 0, 10 … 90, ten in a group and so 1,000 in all.
for (var i = 0; i < 100; i++)
{
    var group = new Node($"Group{i}", root);
    for (var k = 0; k < 99; k++)
    {
        var node = new Node($"Node{k}", group) { LocalPos = new(k, i, 0) };
        if (k % 10 == 0) node.Add<Mover>();
    }
}
Measure("10,000 nodes, 1,000 moving, all read", () => { Loop.Tick(1 / 30f); ReadAll(root); });
foreach (var mover in root.AllBelow<Mover>()) mover.Enabled = false;
Measure("10,000 nodes, idle frame", () => Loop.Tick(1 / 30f));

root.DestroyNow();

Display.Backend = new HeadlessBackend { Draws = true };
var form = new Node("UI Root");
form.Add<UiRoot>();
form.Add<Panel>();
var eye = new Node("Camera", form) { LocalPos = new(0, 0, -640) }.Add<Camera>();
(eye.Ortho, eye.HalfHeight) = (true, 1);
eye.Node.Add<UiCamera>();
var atlas = new SpriteAtlas("Frames");
atlas.Add(new("frame", new(64, 64)) { Border = new(20) });
var labels = new List<Label>();
// The frames stand in 50 columns 14 apart and 50 rows 20 apart; being 60 by 30, neighbours
// overlap. With a label on each there are 5,000 widgets.
for (var i = 0; i < 2500; i++)
{
    var frame = new Node("Frame", form) { LocalPos = new(i % 50 * 14 - 350, i / 50 * 20 - 500, 0) }.Add<Sprite>();
    frame.Atlas = atlas;
    frame.SpriteName = "frame";
    frame.Size = new(60, 30);
    var label = new Node("Label", frame.Node).Add<Label>();
    label.Size = new(60, 30);
    label.Depth = 1;
    label.Text = $"{i}";
    labels.Add(label);
}
// Made beforehand, so that formatting the numbers does not count in the measured time and bytes.
string[] texts = [.. Enumerable.Range(0, 1000).Select(i => $"{i * 7919:N0}")];
var turn = 0;
Measure("5,000 widgets, 100 texts changed", () =>
{
    turn++;
    // Steps of 25 pick 100 different labels a turn. A label comes up again 25 turns later, its
    // text then 774 or 874 places further on among the 1,000, so an assignment really changes the
    // text.
    for (var i = 0; i < 100; i++) labels[(i * 25 + turn) % 2500].Text = texts[(i + turn * 31) % 1000];
    Loop.Tick(1 / 30f);
});
Measure("5,000 widgets, idle frame", () => Loop.Tick(1 / 30f));
Measure("5,000 widgets, the form moved", () => { form.LocalPos += new System.Numerics.Vector3(0.01f, 0, 0); Loop.Tick(1 / 30f); });

form.DestroyNow();

// a sea fire at its height, without the drawing itself: 16 ships a side, each firing every second and a half
GaleHarbour.Art.Makers.Register();
var sea = Assets.Load<Node>("Background/Replay/Prefabs/R_S_Fire")!.Clone();
sea.On = true;
var fleet = new FireFleet(sea);
FireCamera.Make(sea);
for (var i = 0; i < 32; i++) fleet.Add(i % 2, i / 2, $"R_Ship_{1 + i % 12:D2}");
var fired = 0;
Measure("32 ships of the line in battle", () =>
{
    // 45 frames of 1/30 s are the second and a half. As 45 is odd, the last argument changes from
    // volley to volley: fired is 1, then 46, then 91.
    if (fired++ % 45 == 0)
        foreach (var (place, ship) in fleet.Ships) fleet.Fire(ship, fleet.Ships[(1 - place.Side, place.Place)], fired % 2 == 0);
    Loop.Tick(1 / 30f);
});
sea.DestroyNow();

var table = Path.GetTempFileName();
var cells = string.Join('\t', Enumerable.Repeat("123456789", 14));
// The last "." is a 17th field, which Cargo.Row does not read.
File.WriteAllLines(table, Enumerable.Range(0, 60_000).Select(i => $"{i}\tNAME_{i}\t{cells}\t.").Prepend("[Table]"));
// Loaded 40 times, into a new Cargo each time, since the same rows would clash in an old one.
Measure("a table of 60,000 rows with 16 cells, loaded",
    () => NDataGenericLoader.Load(table, new Cargo(), () => new Cargo.Row(), false), 20);
File.Delete(table);

// 60 buffs in each of 20 tables, on 100 stats
var buffs = User.Instance.buffController;
// The numbers t * 60 + i run from 0 to 1,199 without a repeat. Their remainder by 100 picks the
// stat, so each stat gets 12 buffs: 0, 100, 200 and so on all land on 10100.
BuffUnit[][] given = [.. Enumerable.Range(0, 20)
    .Select(t => (BuffUnit[])[.. Enumerable.Range(0, 60)
        .Select(i => new BuffUnit(0, 2, (uint)(t * 60 + i), 10100 + (t * 60 + i) % 100 * 100))])];
for (var t = 0; t < given.Length; t++)
{
    buffs.CreateTable(t);
    buffs.AttachToAffectedTable(t);
    foreach (var unit in given[t]) unit.SetUnitValue(100, 1);
    buffs.AddBuffs(t, given[t]);
}
var total = 0.0;
// One call makes 1,000 lookups, ten on each stat: a printed 0.100 ms means 100 ns for a value.
Measure("1,000 values with the player's buffs", () =>
{
    for (var i = 0; i < 1000; i++) total += BuffAssistant.GetTotalOnUser(i, eBUFF_STAT_KIND.TIME_PRODUCE_WEAPON + i % 100 * 100 + 1);
});
Measure("a table refilled with 1,200 buffs, one after the other", () =>
{
    buffs.DeleteAllBuffsIn(0);
    foreach (var table in given)
        foreach (var unit in table) buffs.AddBuffs(0, [unit]);
}, 100);

static float ReadAll(Node node)
{
    var sum = node.World.M41;
    foreach (var kid in node.Kids) sum += ReadAll(kid);
    return sum;
}

// By default 500 calls, the pause, 500 more, and only then the 1,000 that count. The bytes are
// those of the calling thread alone, and whole numbers: fewer than one a frame on average shows as
// 0.
static void Measure(string what, Action frame, int frames = 1000)
{
    for (var i = 0; i < frames / 2; i++) frame();
    Thread.Sleep(300);   // until the compiler has put its best code in place
    for (var i = 0; i < frames / 2; i++) frame();
    var bytes = GC.GetAllocatedBytesForCurrentThread();
    var start = Stopwatch.GetTimestamp();
    for (var i = 0; i < frames; i++) frame();
    var time = Stopwatch.GetElapsedTime(start);
    Console.WriteLine($"{what}: {time.TotalMilliseconds / frames:0.000} ms, {(GC.GetAllocatedBytesForCurrentThread() - bytes) / frames} bytes a frame");
}

sealed class Mover : Component
{
    protected override void Frame() => Node.LocalPos += new System.Numerics.Vector3(0.1f, 0, 0);
}

sealed class Cargo : ITable
{
    public sealed class Row : ISetRow
    {
        public int Kind;
        int _b, _c, _d, _e, _f, _g, _h, _i, _j, _k, _l, _m, _n, _o;
        string _name = "";

        /// <summary>
        /// The order of the calls is the order of the columns: the number, the name, then 14
        /// numbers.
        /// </summary>
        public void SetData(NDataReader.Row row) =>
            row.Cells().To(ref Kind).To(ref _name).To(ref _b).To(ref _c).To(ref _d).To(ref _e).To(ref _f).To(ref _g)
            .To(ref _h).To(ref _i).To(ref _j).To(ref _k).To(ref _l).To(ref _m).To(ref _n).To(ref _o);
    }

    readonly Dictionary<int, Row> _rows = [];

    public void Clear() => _rows.Clear();
    /// <summary>
    /// Throws on a Kind that is already there.
    /// </summary>
    public void Add(ISetRow data) => _rows.Add(((Row)data).Kind, (Row)data);
}
