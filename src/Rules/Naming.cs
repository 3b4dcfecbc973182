using System.Globalization;

namespace GaleHarbour;

/// <summary>What lords and ships may be called.</summary>
public static class Naming
{
    public const int LongestOfLord = 12, LongestOfShip = 8;

    public static bool IsLord(string name) => name.Length is >= 3 and <= LongestOfLord && name.All(IsLetter);
    public static bool IsShip(string name) => name.Length is >= 2 and <= LongestOfShip && name.All(IsLetter);

    /// <summary>Letters of any script with their marks, digits, and what stands between the words of a name.</summary>
    public static bool IsLetter(char letter) => char.IsLetterOrDigit(letter) || letter is ' ' or '-' or '\''
        || char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;
}
