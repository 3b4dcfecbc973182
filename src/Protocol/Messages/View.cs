using Google.FlatBuffers;

namespace PROTOCOL.FLATBUFFERS;

/// <summary>A place in a received buffer; valid as long as the buffer is unchanged.</summary>
public abstract class View
{
    public ByteBuffer bb;
    public int bb_pos;
}

/// <summary>A record that lies inline in its table.</summary>
public abstract class Struct : View;

public static class ViewExtensions
{
    public static T __init<T>(this T view, int i, ByteBuffer bb) where T : View
    {
        view.bb_pos = i;
        view.bb = bb;
        return view;
    }

    internal static T __root<T>(this T view, ByteBuffer bb) where T : Table =>
        view.__init(bb.Position + bb.GetInt(bb.Position), bb);
}
