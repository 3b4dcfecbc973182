using System.Globalization;
using System.Text;

namespace GaleHarbour.Engine;

public enum MarkupKind { Colour, Alpha, EndColour, Bold, EndBold, Underline, EndUnderline, Raw, EndRaw, Link, EndLink }

/// <summary>
/// The tags a text may hold: [RRGGBB], [RRGGBBAA] and [-] that ends it, [AA] for alpha, [b], [u], [c], [url=target] with their end tags. A
/// colour replaces the label's own, with or without [c].
/// Anything else in brackets, such as a guild's [ABC], is plain text.
/// </summary>
public readonly record struct Markup(MarkupKind Kind, int Length, Color Color, Range Target)
{
    static readonly (string Tag, MarkupKind Kind)[] Fixed =
    [
        ("[-]", MarkupKind.EndColour), ("[b]", MarkupKind.Bold), ("[/b]", MarkupKind.EndBold), ("[u]", MarkupKind.Underline),
        ("[/u]", MarkupKind.EndUnderline),
        ("[c]", MarkupKind.Raw), ("[/c]", MarkupKind.EndRaw), ("[/url]", MarkupKind.EndLink),
    ];

    /// <summary>Reads the tag that starts at an index; false when there is none.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, int at, out Markup tag)
    {
        tag = default;
        if ((uint)at >= (uint)text.Length || text[at] != '[') return false;
        var rest = text[at..];
        foreach (var (name, kind) in Fixed)
            if (rest.StartsWith(name))
            {
                tag = new(kind, name.Length, default, default);
                return true;
            }
        if (rest.StartsWith("[url="))
        {
            var close = rest.IndexOf(']');
            if (close < 0) return false;
            tag = new(MarkupKind.Link, close + 1, default, (at + 5)..(at + close));
            return true;
        }
        var end = rest[..Math.Min(rest.Length, 10)].IndexOf(']');
        if (end == 3 && byte.TryParse(rest[1..3], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var alpha))
            tag = new(MarkupKind.Alpha, 4, new(1, 1, 1, alpha / 255f), default);
        else if (end is 7 or 9 && rest[1] != '#' && Color.TryParse(rest[1..end], out var color))
            tag = new(MarkupKind.Colour, end + 1, color, default);
        return tag.Length > 0;
    }

    /// <summary>The text so that nothing in it counts as a tag: what somebody typed stands there as he typed it.</summary>
    public static string Escape(string text)
    {
        const char Joiner = '\u2060';   // cannot be seen, and parts the bracket from the tag
        if (!text.Contains('[')) return text;
        var plain = new StringBuilder(text.Length + 8);
        for (var i = 0; i < text.Length; i++)
        {
            plain.Append(text[i]);
            if (TryRead(text, i, out _)) plain.Append(Joiner);
        }
        return plain.ToString();
    }

    /// <summary>The text as one reads it, without its tags.</summary>
    public static string Strip(string text)
    {
        if (!text.Contains('[')) return text;
        var plain = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length;)
            if (TryRead(text, i, out var tag)) i += tag.Length;
            else plain.Append(text[i++]);
        return plain.ToString();
    }
}
