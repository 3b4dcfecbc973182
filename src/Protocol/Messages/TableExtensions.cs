using Google.FlatBuffers;

namespace PROTOCOL.FLATBUFFERS;

public static class TableExtensions
{
    /// <summary>Points the table at another place and returns it.</summary>
    public static T __init<T>(this T table, int i, ByteBuffer bb) where T : Table
    {
        table.__point(i, bb);
        return table;
    }

    /// <summary>Points the table at the root of a buffer.</summary>
    public static T __root<T>(this T table, ByteBuffer bb) where T : Table =>
        table.__init(bb.Position + bb.GetInt(bb.Position), bb);
}
