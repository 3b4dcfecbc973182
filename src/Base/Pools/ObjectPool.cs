namespace GaleHarbour;

/// <summary>
/// Objects to be used again. Give each one back exactly once, to the pool it came from: the pool does not check, and never shrinks.
/// </summary>
public sealed class ObjectPool<T> where T : class
{
    const int PrintStep = 1024;

    readonly int poolSize;
    readonly int numInc;
    readonly Func<T> creator;
    readonly Queue<T> poolQueue;
    int peakCount;
    int cntPrint = PrintStep;

    public ObjectPool(int poolSize, int numInc = 4, Func<T>? creator = null)
    {
        this.poolSize = poolSize < 1 ? 16 : poolSize;
        this.numInc = numInc < 1 ? 4 : numInc;
        this.creator = creator ?? Activator.CreateInstance<T>;
        poolQueue = new(this.poolSize);
        Grow(this.poolSize);
    }

    /// <summary>How many wait to be taken.</summary>
    public int Count => poolQueue.Count;

    public T Acquire()
    {
        if (poolQueue.Count == 0)
        {
            if (peakCount > cntPrint)
            {
                while (cntPrint < peakCount) cntPrint += PrintStep;
                Log.Warning($"ObjectMemoryPool<{typeof(T)}> increase {numInc} item(s). Pick:{peakCount}. You should increase capacity if you see this message.");
            }
            Grow(numInc);
        }
        var item = poolQueue.Dequeue();
        (item as IPoolable)?.OnAcquire();
        return item;
    }

    public void Release(T item)
    {
        poolQueue.Enqueue(item);
        (item as IPoolable)?.OnRelease();
    }

    public void Clear() => poolQueue.Clear();

    public override string ToString() =>
        $"ObjectMemoryPool<{typeof(T)}> Available: {Count}, Peak: {peakCount}, InitPoolSizeValue({poolSize}, {numInc})";

    void Grow(int count)
    {
        for (var i = 0; i < count; i++) poolQueue.Enqueue(creator());
        peakCount += count;
    }
}
