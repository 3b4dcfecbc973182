namespace GaleHarbour;

/// <summary>The fixed bytes before each packet of a stream.</summary>
public interface IPacketHeader<T> where T : struct
{
    /// <summary>Bytes of the header itself.</summary>
    static abstract int Length { get; }

    static abstract T Read(ReadOnlySpan<byte> bytes);

    void Write(Span<byte> bytes);

    /// <summary>Bytes after the header, or a negative number when no sound packet starts like this.</summary>
    long BodyLength { get; }
}
