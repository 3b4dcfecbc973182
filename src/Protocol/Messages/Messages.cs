using System.Runtime.CompilerServices;
using Google.FlatBuffers;

namespace PROTOCOL.FLATBUFFERS;

/// <summary>
/// Writes messages and their records: <c>b.GS_BOOKMARK_DELETE_REQ(BookmarkID: 3)</c>. The build makes one method for each table.
/// </summary>
public static partial class Messages
{
    static int __text(this FlatBufferBuilder builder, string? text) => text == null ? 0 : builder.__list(TKString.StringBytes(text));

    static int __list<T>(this FlatBufferBuilder builder, IEnumerable<T>? numbers) where T : unmanaged
    {
        if (numbers == null) return 0;
        var data = numbers as T[] ?? [.. numbers];
        var size = Unsafe.SizeOf<T>();
        builder.StartVector(size, data.Length, size);
        builder.Add(data);
        return builder.EndVector().Value;
    }

    /// <summary>The records are written while they are counted, so this comes before the list begins.</summary>
    static int __list<T>(this FlatBufferBuilder builder, IEnumerable<Offset<T>>? records) where T : class
    {
        if (records == null) return 0;
        Offset<T>[] data = [.. records];
        builder.StartVector(4, data.Length, 4);
        for (var i = data.Length - 1; i >= 0; i--) builder.AddOffset(data[i].Value);
        return builder.EndVector().Value;
    }
}
