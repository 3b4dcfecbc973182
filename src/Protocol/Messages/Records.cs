/*
 * Reads the entries of a received table vector on demand. The indexer and the enumerator build a
 * new view at each access, so two reads of one index give two objects, and a default value has
 * count 0 and yields nothing.
 */
using System.Collections;
using Google.FlatBuffers;

namespace PROTOCOL.FLATBUFFERS;

/// <summary>A received list of records. Each is a view of its own, valid as long as the message.</summary>
public readonly struct Records<T>(ByteBuffer bb, int first, int count) : IReadOnlyList<T> where T : Table, new()
{
    public int Count => count;

    public T this[int i]
    {
        get
        {
            // As uint a negative index turns huge, -1 into 4294967295, so one comparison rejects
            // both ends.
            if ((uint)i >= (uint)count) throw new ArgumentOutOfRangeException(nameof(i), i, $"The message has {count} of {typeof(T).Name}");
            // An entry is a 4-byte offset counted from its own place: with first at 100, entry 2
            // stands at 108, and a 40 there leads to 148.
            var p = first + 4 * i;
            return new T().__init(p + bb.GetInt(p), bb);
        }
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(Records<T> all) : IEnumerator<T>
    {
        int _at = -1;

        public readonly T Current => all[_at];
        readonly object IEnumerator.Current => Current;
        public bool MoveNext() => ++_at < all.Count;
        public void Reset() => _at = -1;
        public readonly void Dispose() { }
    }
}
