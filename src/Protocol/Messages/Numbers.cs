using System.Collections;
using System.Runtime.InteropServices;

namespace PROTOCOL.FLATBUFFERS;

/// <summary>A received list of numbers, read where it lies. Like a field that was not sent, a number beyond its end is 0.</summary>
public readonly struct Numbers<T>(ArraySegment<byte>? bytes) : IReadOnlyList<T> where T : unmanaged
{
    readonly ArraySegment<byte> _bytes = bytes.GetValueOrDefault();

    public ReadOnlySpan<T> Span => MemoryMarshal.Cast<byte, T>(_bytes.AsSpan());
    public int Count => Span.Length;
    public T this[int i] => (uint)i < (uint)Count ? Span[i] : default;

    public ReadOnlySpan<T>.Enumerator GetEnumerator() => Span.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator()
    {
        for (var i = 0; i < Count; i++) yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => ((IEnumerable<T>)this).GetEnumerator();
}
