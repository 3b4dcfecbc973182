/*
 * Wraps a cell's text so that assigning it to a typed variable parses it. Numeric and vector
 * conversions pass through Number and Reals to the parsers in Row, while decimal, bool and
 * DateTime parse here. Text that does not fit ends in the exception from Not, which Row.GetColumn
 * catches when it fills an argument array.
 */
using System.Globalization;
using System.Numerics;

namespace GaleHarbour;

/// <summary>A text from a table that turns into the type it is assigned to, or throws.</summary>
public readonly record struct NDataStr(string? str)
{
    public static readonly NDataStr Empty = new(null);

    public string? ToLower() => str?.ToLowerInvariant();

    public override string ToString() => str ?? "";

    /// <summary>
    /// Hands null through unchanged and does not throw, whereas ToString turns null into "".
    /// </summary>
    public static implicit operator string?(NDataStr s) => s.str;
    public static implicit operator int(NDataStr s) => s.Number<int>();
    public static implicit operator uint(NDataStr s) => s.Number<uint>();
    /// <summary>
    /// Out of range throws just as malformed text does: "40000" converts to ushort but not to
    /// short.
    /// </summary>
    public static implicit operator short(NDataStr s) => s.Number<short>();
    public static implicit operator ushort(NDataStr s) => s.Number<ushort>();
    public static implicit operator long(NDataStr s) => s.Number<long>();
    public static implicit operator ulong(NDataStr s) => s.Number<ulong>();
    public static implicit operator byte(NDataStr s) => s.Number<byte>();
    public static implicit operator float(NDataStr s) => s.Number<float>();
    public static implicit operator double(NDataStr s) => s.Number<double>();
    /// <summary>
    /// Takes thousands separators but no exponent: "1,234.5" gives 1234.5, "1e3" throws.
    /// </summary>
    public static implicit operator decimal(NDataStr s) =>
        decimal.TryParse(s.str, NumberStyles.Number, CultureInfo.InvariantCulture, out var value) ? value : throw s.Not<decimal>();
    public static implicit operator bool(NDataStr s) => bool.TryParse(s.str, out var value) ? value : throw s.Not<bool>();
    public static implicit operator DateTime(NDataStr s) =>
        DateTime.TryParse(s.str, CultureInfo.InvariantCulture, out var value) ? value : throw s.Not<DateTime>();
    /// <summary>
    /// The pattern matches any array and only names it; a failed read has already thrown inside
    /// Reals.
    /// </summary>
    public static implicit operator Vector2(NDataStr s) => s.Reals<Vector2>(2) is var v ? new(v[0], v[1]) : default;
    public static implicit operator Vector3(NDataStr s) => s.Reals<Vector3>(3) is var v ? new(v[0], v[1], v[2]) : default;
    public static implicit operator Vector4(NDataStr s) => s.Reals<Vector4>(4) is var v ? new(v[0], v[1], v[2], v[3]) : default;

    T Number<T>() where T : struct, INumberBase<T> => Row.TryNumber(str ?? "", out T value) ? value : throw Not<T>();

    /// <summary>
    /// The number of parts must equal count, so "(1,2,3)" throws for a Vector2. T only names the
    /// target in the message.
    /// </summary>
    float[] Reals<T>(int count) => Row.TryReals(str ?? "", count, out var values) ? values : throw Not<T>();

    InvalidCastException Not<T>() => new($"InvalidCastException: NDataStr({str}) to {typeof(T).Name}.");
}
