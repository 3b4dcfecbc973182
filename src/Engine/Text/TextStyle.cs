namespace GaleHarbour.Engine;

/// <summary>What the tags before a stretch of text ask for.</summary>
/// <param name="Color">Null for the label's own.</param>
readonly record struct TextStyle(Color? Color, float Alpha, bool Bold, bool Underline, string? Link)
{
    public static readonly TextStyle Plain = new(null, 1, false, false, null);
}
