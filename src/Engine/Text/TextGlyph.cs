namespace GaleHarbour.Engine;

/// <summary>A glyph as the shaper placed it; X and Y in parts of the font size, X counted from the start of the whole text.</summary>
struct TextGlyph
{
    public int Char;
    public int Id;
    /// <summary>The font file, or -1 for a sprite that stands for the character.</summary>
    public sbyte File;
    public byte Style;
    public float X, Y;
}
