using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace GaleHarbour.Engine;

/// <summary>Reads PNG and JPG, writes PNG; on any thread.</summary>
public static class PictureFile
{
    internal const int LargestSide = 8192;

    /// <exception cref="InvalidDataException">The bytes are no picture, or one too large to show.</exception>
    public static Texture Read(byte[] file, string name = "")
    {
        if (!IsPng(file) && !IsJpg(file)) throw new InvalidDataException($"'{name}' is neither PNG nor JPG");
        try
        {
            using var stream = new Whole(file);
            if (ImageInfo.FromStream(stream) is { } info && Math.Max(info.Width, info.Height) > LargestSide)
                throw new InvalidDataException($"The picture '{name}' is larger than {LargestSide} pixels");
            stream.Position = 0;
            var image = ImageResult.FromStream(stream, ColorComponents.RedGreenBlueAlpha);
            return new(image.Width, image.Height, MemoryMarshal.Cast<byte, Rgba>(image.Data).ToArray()) { Name = name };
        }
        catch (Exception e) when (e is not InvalidDataException)
        {
            throw new InvalidDataException($"'{name}' is no picture that can be read: {e.Message}", e);
        }
    }

    internal static bool IsPng(ReadOnlySpan<byte> file) => file is [0x89, (byte)'P', (byte)'N', (byte)'G', ..];
    static bool IsJpg(ReadOnlySpan<byte> file) => file is [0xff, 0xd8, ..];

    /// <summary>The decoder takes the end for zeros and can go on for ever; here it fails.</summary>
    sealed class Whole(byte[] file) : MemoryStream(file)
    {
        public override int ReadByte() => base.ReadByte() is >= 0 and var b ? b : throw new EndOfStreamException();

        public override int Read(byte[] buffer, int offset, int count)
        {
            var read = base.Read(buffer, offset, count);
            return read > 0 || count == 0 ? read : throw new EndOfStreamException();
        }
    }

    public static byte[] WritePng(Texture picture)
    {
        using var rows = new MemoryStream();
        using (var packed = new ZLibStream(rows, CompressionLevel.Fastest, true))
            for (var y = 0; y < picture.Height; y++)
            {
                packed.WriteByte(0);   // no filter
                packed.Write(MemoryMarshal.AsBytes(picture.Pixels.AsSpan(y * picture.Width, picture.Width)));
            }

        var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), picture.Height);
        (head[8], head[9]) = (8, 6);   // eight bits each of red, green, blue and alpha
        Chunk("IHDR"u8, head);
        Chunk("IDAT"u8, rows.ToArray());
        Chunk("IEND"u8, []);
        return file.ToArray();

        void Chunk(ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
        {
            Span<byte> number = stackalloc byte[4];
            BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
            file.Write(number);
            file.Write(kind);
            file.Write(data);
            BinaryPrimitives.WriteUInt32BigEndian(number, ~Sum(data, Sum(kind, ~0u)));
            file.Write(number);
        }
    }

    static readonly uint[] Sums = [.. Enumerable.Range(0, 256).Select(n =>
    {
        var sum = (uint)n;
        for (var bit = 0; bit < 8; bit++) sum = (sum & 1) != 0 ? sum >> 1 ^ 0xEDB88320 : sum >> 1;
        return sum;
    })];

    static uint Sum(ReadOnlySpan<byte> data, uint sum)
    {
        foreach (var b in data) sum = Sums[(byte)(sum ^ b)] ^ sum >> 8;
        return sum;
    }
}
