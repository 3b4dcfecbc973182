namespace GaleHarbour.Engine;

/// <summary>An upright box in space, by its lowest and highest corner.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing; the start for <see cref="With(Vector3)"/>.</summary>
    public static readonly Box Empty = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public static Box Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;
    public bool IsEmpty => Min.X > Max.X;

    public bool Contains(Vector3 p) => Vector3.Clamp(p, Min, Max) == p;
    public Box With(Vector3 p) => new(Vector3.Min(Min, p), Vector3.Max(Max, p));
    public Box With(Box other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The upright box around this one after a move, turn or stretch.</summary>
    public Box Moved(in Matrix4x4 by)
    {
        if (IsEmpty) return this;
        var center = Vector3.Transform(Center, by);
        var half = Size / 2;
        var reach = new Vector3(
            MathF.Abs(by.M11) * half.X + MathF.Abs(by.M21) * half.Y + MathF.Abs(by.M31) * half.Z,
            MathF.Abs(by.M12) * half.X + MathF.Abs(by.M22) * half.Y + MathF.Abs(by.M32) * half.Z,
            MathF.Abs(by.M13) * half.X + MathF.Abs(by.M23) * half.Y + MathF.Abs(by.M33) * half.Z);
        return new(center - reach, center + reach);
    }
}
