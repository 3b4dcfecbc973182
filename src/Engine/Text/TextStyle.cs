namespace GaleHarbour.Engine;

/// <summary>What the tags before a stretch of text ask for.</summary>
readonly record struct TextStyle(Color Color, bool Bold, bool Underline, bool IsRaw, string? Link)
{
    public static readonly TextStyle Plain = new(Color.White, false, false, false, null);
}
