namespace GaleHarbour;

/// <summary>Hands out its smallest item first; equal ones in no order.</summary>
public sealed class PriorityQueue<T>(int size = 0) where T : IComparable<T>
{
    readonly List<T> heap = new(size);

    public int Count => heap.Count;

    public T Peek() => heap[0];

    public void Enqueue(T item)
    {
        heap.Add(item);
        for (var at = heap.Count - 1; at > 0 && heap[at].CompareTo(heap[(at - 1) / 2]) < 0; at = (at - 1) / 2)
            Swap(at, (at - 1) / 2);
    }

    public T Dequeue()
    {
        var smallest = heap[0];
        heap[0] = heap[^1];
        heap.RemoveAt(heap.Count - 1);
        for (int at = 0, below; (below = 2 * at + 1) < heap.Count; at = below)
        {
            if (below + 1 < heap.Count && heap[below + 1].CompareTo(heap[below]) < 0) below++;
            if (heap[at].CompareTo(heap[below]) <= 0) break;
            Swap(at, below);
        }
        return smallest;
    }

    public void Clear() => heap.Clear();

    /// <summary>Calls for every item first, in no order.</summary>
    public void Clear(Action<T> act)
    {
        heap.ForEach(act);
        heap.Clear();
    }

    void Swap(int a, int b) => (heap[a], heap[b]) = (heap[b], heap[a]);
}
