/*
 * Turns records into bytes and back by walking their fields through reflection. Write and Read are
 * mirror images that call themselves for array elements and nested records, so a change to one
 * needs the same change in the other. Both take their span by reference and move it past what they
 * have handled, which is how the next field finds its place.
 */
using System.Buffers.Binary;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;

namespace ZUzuZi.Net.Serialization;

/// <summary>
/// Writes a record as its bare public fields in the order of their declaration, little-endian, without names or tags.
/// Texts and arrays without a fixed length begin with their count, two bytes.
/// </summary>
public static class RawSerializer
{
    /// <returns>The bytes written.</returns>
    public static int Serialize(object record, Span<byte> target)
    {
        // Write shortens this as it goes: of 100 bytes with 60 left, 40 were written.
        var left = target;
        Write(record.GetType(), record, null, ref left);
        return target.Length - left.Length;
    }

    /// <summary>What the source is too short for reads as zero.</summary>
    public static T Deserialize<T>(ReadOnlySpan<byte> source) where T : new() => (T)Read(typeof(T), null, ref source);

    /// <summary>
    /// GetFields promises no order, so the metadata token supplies that of the declaration. Moving
    /// a field in a record changes its bytes.
    /// </summary>
    static IEnumerable<FieldInfo> Fields(Type record) =>
        record.GetFields(BindingFlags.Instance | BindingFlags.Public).OrderBy(f => f.MetadataToken);

    /// <summary>
    /// Null means that the count travels with the data.
    /// </summary>
    static int? Length(FieldInfo field) => field.GetCustomAttribute<LengthAttribute>()?.Length;

    /// <summary>
    /// An enum has the type code of its underlying type and so its width. 0 marks a type that is
    /// handled as a record.
    /// </summary>
    static int Width(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Boolean or TypeCode.Byte or TypeCode.SByte => 1,
        TypeCode.Int16 or TypeCode.UInt16 or TypeCode.Char => 2,
        TypeCode.Int32 or TypeCode.UInt32 or TypeCode.Single => 4,
        TypeCode.Int64 or TypeCode.UInt64 or TypeCode.Double => 8,
        _ => 0,
    };

    /// <summary>
    /// The length holds for the text or array itself; elements are written with none, so texts in
    /// an array carry their own counts.
    /// </summary>
    static void Write(Type type, object? value, int? length, ref Span<byte> target)
    {
        if (type == typeof(string))
        {
            var text = (string?)value ?? "";
            // Counts characters, each of which takes two bytes.
            var count = Count(text.Length, length, ref target);
            // Zeros fill what the text leaves free: "abc" at length 37 gives 6 bytes of text and
            // 68 zeros. A longer text is cut.
            target[..(2 * count)].Clear();
            MemoryMarshal.AsBytes(text.AsSpan(0, Math.Min(count, text.Length))).CopyTo(target);
            target = target[(2 * count)..];
        }
        else if (type.IsArray)
        {
            var element = type.GetElementType()!;
            // A null array is written like an empty one.
            var array = value as Array ?? Array.CreateInstance(element, 0);
            var count = Count(array.Length, length, ref target);
            // With a fixed length, missing elements are filled with default ones and surplus ones
            // are dropped.
            for (var i = 0; i < count; i++)
                Write(element, i < array.Length ? array.GetValue(i) : Activator.CreateInstance(element), null, ref target);
        }
        else if (Width(type) is > 0 and var width)
        {
            Span<byte> bytes = stackalloc byte[8];
            // Floating-point values keep their bits, as Convert would round them, and it would
            // overflow on a ulong above long.MaxValue.
            BinaryPrimitives.WriteInt64LittleEndian(bytes, value switch
            {
                char c => c,
                float f => BitConverter.SingleToInt32Bits(f),
                double d => BitConverter.DoubleToInt64Bits(d),
                ulong u => (long)u,
                _ => Convert.ToInt64(value),
            });
            // The low bytes come first, so the first ones are the value in its own width.
            bytes[..width].CopyTo(target);
            target = target[width..];
        }
        else
        {
            foreach (var field in Fields(type))
                Write(field.FieldType, field.GetValue(value), Length(field), ref target);
        }
    }

    static int Count(int there, int? length, ref Span<byte> target)
    {
        // Nothing is written for a fixed length, since the reader knows it from the attribute.
        if (length is { } known) return known;
        // The count must fit two bytes; the caller writes only as many elements as are returned
        // here.
        there = Math.Min(there, ushort.MaxValue);
        Write(typeof(ushort), (ushort)there, null, ref target);
        return there;
    }

    static object Read(Type type, int? length, ref ReadOnlySpan<byte> source)
    {
        if (type == typeof(string))
        {
            var bytes = source[..Math.Min(source.Length, 2 * (length ?? (ushort)Read(typeof(ushort), null, ref source)))];
            // Moves past the whole field, padding included, before the text is cut at its first
            // zero.
            source = source[bytes.Length..];
            var text = Encoding.Unicode.GetString(bytes[..^(bytes.Length % 2)]);   // half a sign is none
            return text.IndexOf('\0') is >= 0 and var end ? text[..end] : text;
        }
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, length ?? (ushort)Read(typeof(ushort), null, ref source));
            for (var i = 0; i < array.Length; i++) array.SetValue(Read(type.GetElementType()!, null, ref source), i);
            return array;
        }
        if (Width(type) is > 0 and var width)
        {
            Span<byte> bytes = stackalloc byte[8];
            // Bytes that the source lacks stay zero: an int with only 34 12 (hex) left reads as
            // 0x1234.
            bytes.Clear();
            var there = Math.Min(width, source.Length);
            source[..there].CopyTo(bytes);
            source = source[there..];
            var bits = BinaryPrimitives.ReadInt64LittleEndian(bytes);
            // Each value is boxed in its exact type, which SetValue needs. The narrowing cast also
            // restores the sign: 0xff as an SByte is -1.
            object value = Type.GetTypeCode(type) switch
            {
                TypeCode.Boolean => bits != 0,
                TypeCode.Byte => (byte)bits,
                TypeCode.SByte => (sbyte)bits,
                TypeCode.Char => (char)bits,
                TypeCode.Int16 => (short)bits,
                TypeCode.UInt16 => (ushort)bits,
                TypeCode.Int32 => (int)bits,
                TypeCode.UInt32 => (uint)bits,
                TypeCode.Single => BitConverter.Int32BitsToSingle((int)bits),
                TypeCode.Double => BitConverter.Int64BitsToDouble(bits),
                TypeCode.UInt64 => (ulong)bits,
                _ => bits,
            };
            // Turns the underlying number into the enum type of the field.
            return type.IsEnum ? Enum.ToObject(type, value) : value;
        }
        // Nested record classes need a public constructor without parameters.
        var record = Activator.CreateInstance(type)!;
        foreach (var field in Fields(type)) field.SetValue(record, Read(field.FieldType, Length(field), ref source));
        return record;
    }
}
