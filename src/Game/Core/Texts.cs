using System.Text.RegularExpressions;

namespace GaleHarbour;

/// <summary>The short way to a text of the player's language; every file of the game has it at hand.</summary>
public static partial class Texts
{
    public static string Text(string? key) => NTextManager.Instance.GetText(key);

    /// <summary>A text with its values; "{0} {0|fight|fights} left" says "1 fight left" and "2 fights left".</summary>
    public static string Text(string key, params object?[] values) => string.Format(Counted().Replace(Text(key), word =>
        word.Groups[values.ElementAtOrDefault(int.Parse(word.Groups[1].Value))?.ToString() == "1" ? 2 : 3].Value), values);

    [GeneratedRegex(@"\{(\d)\|([^|}]*)\|([^}]*)\}")]
    private static partial Regex Counted();
}
