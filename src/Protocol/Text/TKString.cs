using System.Runtime.InteropServices;

namespace GaleHarbour;

/// <summary>Protocol text: UTF-16 code units, low byte first, with a two-byte zero at the end.</summary>
public static class TKString
{
    public static byte[] StringBytes(string text)
    {
        var bytes = new byte[2 * text.Length + 2];
        MemoryMarshal.AsBytes(text.AsSpan()).CopyTo(bytes);
        return bytes;
    }

    /// <summary>The text without the zeros around it; an absent field is the empty text.</summary>
    public static string BytesString(ArraySegment<byte>? bytes) => Units(bytes).Trim('\0').ToString();

    /// <summary>The text without its one final zero; any other stays.</summary>
    public static string BytesStringDiscard0(ArraySegment<byte>? bytes)
    {
        var units = Units(bytes);
        return (units is [.., '\0'] ? units[..^1] : units).ToString();
    }

    /// <summary>Writes the text over the front of a name buffer, cut to its length; an empty text changes nothing.</summary>
    public static void StringChar(string text, char[] target) =>
        text.AsSpan(0, Math.Min(text.Length, target.Length)).CopyTo(target);

    /// <summary>What a name buffer holds before its first zero.</summary>
    public static string NEWString(char[] source) =>
        source.AsSpan() is var units && units.IndexOf('\0') is >= 0 and var end ? units[..end].ToString() : new(source);

    static ReadOnlySpan<char> Units(ArraySegment<byte>? bytes) => MemoryMarshal.Cast<byte, char>(bytes.GetValueOrDefault().AsSpan());
}
