using Google.FlatBuffers;

namespace PROTOCOL.FLATBUFFERS;

/// <summary>A record that lies inline in its table.</summary>
public abstract class Struct
{
    public ByteBuffer bb;
    public int bb_pos;
}
