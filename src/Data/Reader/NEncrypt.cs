using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace GaleHarbour;

/// <summary>Recognises, writes and reads scrambled data files.</summary>
public static partial class NEncrypt
{
    public enum enc_type { ENC_NONE, ENC_DEFAULT, ENC_NIF, ENC_DDS, ENC_TGA, ENC_END }

    public const int HEADER_SIZE = 24;
    const int SizeAt = 8, KeyAt = 12;
    const uint Base = 0x6A09E667;
    static ReadOnlySpan<byte> Steps => [3, 11, 7, 29, 2, 17, 5, 41, 13, 1, 23, 37, 8, 19, 31, 4, 43, 10, 47];

    /// <summary>Whether a whole file, or its beginning, is scrambled in one way.</summary>
    public static bool IsForwarded(ReadOnlySpan<byte> buffer, enc_type eType) => eType switch
    {
        enc_type.ENC_DEFAULT => buffer.Length >= HEADER_SIZE && buffer.StartsWith("NCR"u8) && buffer[4] == 1 && buffer[6] is 1 or 2 or 3,
        _ => false,
    };

    /// <summary>Puts the text behind its header in order again; false when the file is cut off or written in another way.</summary>
    internal static bool UnscrambleTable(Span<byte> file)
    {
        if (file[6] != 3 || BinaryPrimitives.ReadInt32LittleEndian(file[SizeAt..]) != file.Length - HEADER_SIZE) return false;
        var words = MemoryMarshal.Cast<byte, uint>(file[HEADER_SIZE..]);
        for (var j = words.Length - 1; j >= 0; j--) Swap(words, j);
        uint before = 0, offset = file[KeyAt] - Base;
        foreach (ref var word in words)
        {
            var scrambled = word;
            word = offset + before + scrambled;
            before = scrambled;
            offset += file[KeyAt];
        }
        return true;
    }

    static void Swap(Span<uint> words, int j)
    {
        var other = (int)(((uint)j + Steps[j % Steps.Length]) % (uint)words.Length);
        (words[j], words[other]) = (words[other], words[j]);
    }
}
