using System.Buffers.Binary;
using System.IO.Compression;

namespace GaleHarbour.Engine;

/// <summary>
/// A small PNG can unpack to gigabytes, which the decoder would all take in. This looks first, for pictures from outside.
/// </summary>
public static class PngSize
{
    const int Signature = 8, ChunkHead = 8, ChunkSum = 4;

    /// <exception cref="InvalidDataException">It unpacks to more than its sides have room for.</exception>
    public static void Check(ReadOnlySpan<byte> file)
    {
        if (!PictureFile.IsPng(file)) return;
        using var packed = new MemoryStream();
        var room = 0L;
        for (var rest = file[Math.Min(Signature, file.Length)..]; rest.Length > ChunkHead;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(rest);
            var kind = rest[4..ChunkHead];
            rest = rest[ChunkHead..];
            if (length < 0 || length > rest.Length) break;   // cut off: the decoder says so
            var data = rest[..length];
            if (kind.SequenceEqual("IHDR"u8) && length >= 8)
                room = Room(BinaryPrimitives.ReadUInt32BigEndian(data), BinaryPrimitives.ReadUInt32BigEndian(data[4..]));
            if (kind.SequenceEqual("IDAT"u8)) packed.Write(data);
            rest = rest[Math.Min(length + ChunkSum, rest.Length)..];
        }
        packed.Position = 0;
        if (Unpacks(packed, room)) throw new InvalidDataException("The picture unpacks to more than its sides have room for");
    }

    /// <summary>At most 8 bytes a pixel, and a little for each row of each pass.</summary>
    static long Room(uint width, uint height) =>
        (8L * Math.Min(width, PictureFile.LargestSide) + 16) * Math.Min(height, PictureFile.LargestSide);

    static bool Unpacks(Stream packed, long toMoreThan)
    {
        using var pixels = new ZLibStream(packed, CompressionMode.Decompress);
        var buffer = new byte[1 << 16];
        for (var all = 0L; pixels.Read(buffer) is > 0 and var read;)
            if ((all += read) > toMoreThan) return true;
        return false;
    }
}
