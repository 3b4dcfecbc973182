using System.Buffers.Binary;

namespace GaleHarbour;

/// <summary>The header of the game server's packets, in both directions.</summary>
/// <param name="Size">Bytes of the body.</param>
/// <param name="Checksum">Written by the cipher; the server's packets do not use it.</param>
/// <param name="IsFlatBuffer">1, or 0 for a protocol that nobody speaks any more.</param>
public record struct PacketHeader(uint Size, byte Checksum, int PacketId, short Param, byte IsFlatBuffer) : IPacketHeader<PacketHeader>
{
    /// <summary>The longest that a client sends.</summary>
    public const int LongestRequest = 0x6000;

    public static int Length => 12;

    public readonly long BodyLength => Size;

    public static PacketHeader Read(ReadOnlySpan<byte> bytes) => new(
        BinaryPrimitives.ReadUInt32LittleEndian(bytes),
        bytes[4],
        BinaryPrimitives.ReadInt32LittleEndian(bytes[5..]),
        BinaryPrimitives.ReadInt16LittleEndian(bytes[9..]),
        bytes[11]);

    public readonly void Write(Span<byte> bytes)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, Size);
        bytes[4] = Checksum;
        BinaryPrimitives.WriteInt32LittleEndian(bytes[5..], PacketId);
        BinaryPrimitives.WriteInt16LittleEndian(bytes[9..], Param);
        bytes[11] = IsFlatBuffer;
    }

    /// <summary>Writes a whole packet and returns its part of the target.</summary>
    public static Span<byte> Frame(Span<byte> target, ePACKET_ID id, ReadOnlySpan<byte> body)
    {
        new PacketHeader((uint)body.Length, 0, (int)id, 0, 1).Write(target);
        body.CopyTo(target[Length..]);
        return target[..(Length + body.Length)];
    }
}
