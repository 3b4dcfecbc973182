using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class PoolTests : IDisposable
{
    [Pool(2, 3)]
    sealed class Buffer : IPoolable
    {
        public int Uses, Returns;
        public void OnAcquire() => Uses++;
        public void OnRelease() => Returns++;
    }

    readonly World.Back _world = new World().Enter();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void A_class_gets_its_pool_and_objects_come_back()
    {
        var three = Enumerable.Range(0, 3).Select(_ => ObjectPoolManager.Acquire<Buffer>()).ToList();
        Assert.Equal(3, three.Distinct().Count());
        three.ForEach(ObjectPoolManager.Release);
        var again = Enumerable.Range(0, 5).Select(_ => ObjectPoolManager.Acquire<Buffer>()).ToList();
        Assert.Subset(again.ToHashSet(), three.ToHashSet());
        Assert.All(three, buffer => Assert.Equal((2, 1), (buffer.Uses, buffer.Returns)));
    }

    [Fact]
    public void A_pool_that_keeps_growing_is_reported()
    {
        var log = new List<string>();
        Log.Sink = (_, text) => log.Add(text);
        var pool = new ObjectPool<object>(1000, 4);
        for (var i = 0; i < 1028; i++) pool.Acquire();
        Assert.Empty(log);
        pool.Acquire();
        Assert.Contains("Pick:1028.", Assert.Single(log));
    }

    [Fact]
    public void The_smallest_comes_first()
    {
        var queue = new PriorityQueue<int>();
        int[] items = [5, 3, 8, 1, 9, 1, 7, 2];
        foreach (var item in items) queue.Enqueue(item);
        Assert.Equal(items.Order(), items.Select(_ => queue.Dequeue()).ToList());
    }

    [Fact]
    public void Repeated_values_leave_the_first_in_place()
    {
        List<int> values = [3, 1, 3, 2, 1];
        Unique<int>.Do(values);
        Assert.Equal([3, 1, 2], values);
    }
}
