using System.Buffers.Binary;

namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>The header of the authentication server's packets, in both directions.</summary>
/// <param name="Size">Bytes of the whole packet, this header included.</param>
/// <param name="CheckSum">Always 0.</param>
public record struct HEADER(ushort Size, byte CheckSum, COMMAND Command) : IPacketHeader<HEADER>
{
    public static int Length => 5;

    public readonly long BodyLength => Command is > COMMAND.BEGIN_AU_PACKET and < COMMAND.END_AU_PACKET ? Size - Length : -1;

    public static HEADER Read(ReadOnlySpan<byte> bytes) => new(
        BinaryPrimitives.ReadUInt16LittleEndian(bytes),
        bytes[2],
        (COMMAND)BinaryPrimitives.ReadUInt16LittleEndian(bytes[3..]));

    public readonly void Write(Span<byte> bytes)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(bytes, Size);
        bytes[2] = CheckSum;
        BinaryPrimitives.WriteUInt16LittleEndian(bytes[3..], (ushort)Command);
    }

    /// <summary>Writes a whole packet and returns its part of the target.</summary>
    public static Span<byte> Frame(Span<byte> target, COMMAND command, object record)
    {
        var length = Length + RawSerializer.Serialize(record, target[Length..]);
        new HEADER((ushort)length, 0, command).Write(target);
        return target[..length];
    }
}
