namespace PROTOCOL.FLATBUFFERS;

/// <summary>A table that travels as a packet of its own.</summary>
public interface IMessage
{
    static abstract ePACKET_ID Id { get; }
}
