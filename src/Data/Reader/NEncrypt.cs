using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace GaleHarbour;

/// <summary>Table files that cannot be read or edited as plain text: recognised by their header, and put in order again.</summary>
public static class NEncrypt
{
    public const int HEADER_SIZE = 24;
    const int VersionAt = 4, MethodAt = 6, SizeAt = 8, KeyAt = 12;
    const byte Version = 1, Method = 3;
    const uint Base = 0x6A09E667;

    static ReadOnlySpan<byte> Mark => "NCR"u8;
    static ReadOnlySpan<byte> Steps => [3, 11, 7, 29, 2, 17, 5, 41, 13, 1, 23, 37, 8, 19, 31, 4, 43, 10, 47];

    public static bool IsForwarded(ReadOnlySpan<byte> file) =>
        file.Length >= HEADER_SIZE && file.StartsWith(Mark) && file[VersionAt] == Version && file[MethodAt] is 1 or 2 or Method;

    /// <summary>What becomes of a file; with AUTO a plain one is scrambled and a scrambled one put in order.</summary>
    public enum PT { PT_ENC, PT_DEC, PT_AUTO }

    /// <summary>Changes a table file in its place, and leaves its time; false when it is scrambled in a way that is not known.</summary>
    public static bool ProcessFile(string filename, byte key, PT pt)
    {
        var (file, time) = (File.ReadAllBytes(filename), File.GetLastWriteTimeUtc(filename));
        if (IsForwarded(file)) return pt == PT.PT_ENC || Decrypt(file) && Write(file[HEADER_SIZE..]);
        return pt != PT.PT_DEC && Write(Encrypt(file, key));

        bool Write(byte[] changed)
        {
            File.WriteAllBytes(filename, changed);
            File.SetLastWriteTimeUtc(filename, time);
            return true;
        }
    }

    /// <summary>Scrambles a plain file.</summary>
    public static byte[] Encrypt(ReadOnlySpan<byte> plain, byte key)
    {
        var file = new byte[HEADER_SIZE + plain.Length];
        Mark.CopyTo(file);
        file[VersionAt] = Version;
        file[MethodAt] = Method;
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(SizeAt), plain.Length);
        file[KeyAt] = key;
        plain.CopyTo(file.AsSpan(HEADER_SIZE));

        var words = MemoryMarshal.Cast<byte, uint>(file.AsSpan(HEADER_SIZE));
        uint before = 0, offset = Base - key;
        foreach (ref var word in words)
        {
            before = word = offset + word - before;
            offset -= key;
        }
        for (var j = 0; j < words.Length; j++) Swap(words, j);
        return file;
    }

    /// <summary>Puts the data behind the header in order, in its place; false when the file is cut off or written in another way.</summary>
    public static bool Decrypt(Span<byte> file)
    {
        if (!IsForwarded(file) || file[MethodAt] != Method
            || BinaryPrimitives.ReadInt32LittleEndian(file[SizeAt..]) != file.Length - HEADER_SIZE) return false;
        var words = MemoryMarshal.Cast<byte, uint>(file[HEADER_SIZE..]);
        for (var j = words.Length - 1; j >= 0; j--) Swap(words, j);
        uint before = 0, key = file[KeyAt], offset = key - Base;
        foreach (ref var word in words)
        {
            var scrambled = word;
            word = offset + before + scrambled;
            before = scrambled;
            offset += key;
        }
        return true;
    }

    static void Swap(Span<uint> words, int j)
    {
        var other = (j + Steps[j % Steps.Length]) % words.Length;
        (words[j], words[other]) = (words[other], words[j]);
    }
}
