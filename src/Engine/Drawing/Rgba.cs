namespace GaleHarbour.Engine;

/// <summary>A colour in four bytes, as vertices and pixels hold it; not premultiplied.</summary>
public readonly record struct Rgba(byte R, byte G, byte B, byte A)
{
    public static readonly Rgba White = new(255, 255, 255, 255);

    public static implicit operator Rgba(Color c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));
    public static implicit operator Color(Rgba c) => Color.Bytes(c.R, c.G, c.B, c.A);

    static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
