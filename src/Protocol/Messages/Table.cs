using Google.FlatBuffers;

namespace PROTOCOL.FLATBUFFERS;

/// <summary>
/// What all message classes share: a view of one table in a received buffer, valid as long as the buffer is unchanged.
/// An absent field reads as 0.
/// </summary>
public abstract class Table
{
    public ByteBuffer bb;
    public int bb_pos;

    /// <summary>The list of where each field stands, and its length: looked up once, not for every field.</summary>
    int _fields, _fieldsLength;

    internal void __point(int i, ByteBuffer buffer)
    {
        bb = buffer;
        bb_pos = i;
        _fields = i - buffer.GetInt(i);
        _fieldsLength = buffer.GetShort(_fields);
    }

    /// <summary>Where the field stands, or 0 when the table does not have it.</summary>
    protected int __at(int entry) =>
        entry < _fieldsLength && bb.GetShort(_fields + entry) is var offset && offset != 0 ? bb_pos + offset : 0;

    protected int __sub(int entry) => __at(entry) is var p && p > 0 ? p + bb.GetInt(p) : 0;

    protected bool __bool(int entry) => __at(entry) is var p && p > 0 && bb.Get(p) != 0;
    protected sbyte __sbyte(int entry) => __at(entry) is var p && p > 0 ? bb.GetSbyte(p) : default;
    protected byte __byte(int entry) => __at(entry) is var p && p > 0 ? bb.Get(p) : default;
    protected short __short(int entry) => __at(entry) is var p && p > 0 ? bb.GetShort(p) : default;
    protected ushort __ushort(int entry) => __at(entry) is var p && p > 0 ? bb.GetUshort(p) : default;
    protected int __int(int entry) => __at(entry) is var p && p > 0 ? bb.GetInt(p) : default;
    protected float __float(int entry) => __at(entry) is var p && p > 0 ? bb.GetFloat(p) : default;
    protected long __long(int entry) => __at(entry) is var p && p > 0 ? bb.GetLong(p) : default;
    protected ulong __ulong(int entry) => __at(entry) is var p && p > 0 ? bb.GetUlong(p) : default;
    protected double __double(int entry) => __at(entry) is var p && p > 0 ? bb.GetDouble(p) : default;

    protected string __text(int entry) => TKString.BytesString(__span(entry, 1));

    protected Numbers<T> __numbers<T>(int entry, int size) where T : unmanaged => new(__span(entry, size));

    protected T? __record<T>(int entry) where T : Table, new() => __sub(entry) is var p && p > 0 ? new T().__init(p, bb) : null;

    protected Records<T> __records<T>(int entry) where T : Table, new() =>
        __sub(entry) is var v && v > 0 ? new(bb, v + 4, Count(v, 4)) : default;

    ArraySegment<byte>? __span(int entry, int size) =>
        __sub(entry) is var v && v > 0 ? bb.ToArraySegment(v + 4, Count(v, size) * size) : default(ArraySegment<byte>?);

    /// <summary>The one place that believes a length from the network: the entries must lie inside the buffer.</summary>
    int Count(int vector, int size)
    {
        var count = bb.GetInt(vector);
        if (count < 0 || (long)count * size > bb.Length - vector - 4)
            throw new InvalidDataException($"{GetType().Name} claims a list of {count} entries");
        return count;
    }
}
