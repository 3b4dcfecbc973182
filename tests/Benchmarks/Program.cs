using System.Diagnostics;
using GaleHarbour;
using GaleHarbour.Engine;

// What runs in every frame. Start it in Release: dotnet run -c Release --project tests/Benchmarks
using var _ = new World().Enter();
var root = new Node("Scene");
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

static float ReadAll(Node node)
{
    var sum = node.World.M41;
    foreach (var kid in node.Kids) sum += ReadAll(kid);
    return sum;
}

static void Measure(string what, Action frame)
{
    for (var i = 0; i < 500; i++) frame();
    Thread.Sleep(300);   // until the compiler has put its best code in place
    for (var i = 0; i < 500; i++) frame();
    var bytes = GC.GetAllocatedBytesForCurrentThread();
    var start = Stopwatch.GetTimestamp();
    const int frames = 1000;
    for (var i = 0; i < frames; i++) frame();
    var time = Stopwatch.GetElapsedTime(start);
    Console.WriteLine($"{what}: {time.TotalMilliseconds / frames:0.000} ms, {(GC.GetAllocatedBytesForCurrentThread() - bytes) / frames} bytes a frame");
}

sealed class Mover : Component
{
    protected override void Frame() => Node.LocalPos += new System.Numerics.Vector3(0.1f, 0, 0);
}
