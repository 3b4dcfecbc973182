using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace GaleHarbour;

// What names, chat and letters may hold. True means that something was found, except for the two word filters.
public static partial class PublicMethod
{
    /// <summary>Pictures among the letters, and the bracket with which colours begin.</summary>
    public static bool CheckingEmojiText(string txt) =>
        txt.Any(letter => letter is '[' or '\uD83D' || char.IsLowSurrogate(letter)) || txt.Contains("\uFFFD]");

    /// <summary>Nothing at all, or a character that texts may not hold.</summary>
    public static bool CheckingSpecialCharcater(string? txt)
    {
        if (string.IsNullOrEmpty(txt)) return true;
        var barred = TableSpecialCharacter.Instance;
        if (barred.GetList().Any(row => row.strFilteringData != "" && txt.Contains(row.strFilteringData, StringComparison.Ordinal)))
            return true;
        return barred.GetUnicode() is { Length: > 0 } codes && Regex.IsMatch(txt, codes);
    }

    /// <summary>Lets an input take nothing else.</summary>
    public static char NameLetter(ReadOnlySpan<char> text, int at, char typed) => Naming.IsLetter(typed) ? typed : '\0';

    public static string RemoveWhitespace(string input) => string.Concat(input.Where(letter => !char.IsWhiteSpace(letter)));

    /// <summary>A character that the game cannot draw.</summary>
    public static bool CheckInvalidChar(string input) => input.EnumerateRunes().Any(letter => !Font.Default.Has(letter.Value));

    /// <summary>For names in one word.</summary>
    public static bool CheckRestrictChar(string input) =>
        RemoveWhitespace(input) != input || CheckInvalidChar(input) || CheckingSpecialCharcater(input);

    /// <summary>For names whose words stand apart, as those of most neighbours do.</summary>
    public static bool HasRestrictChar(string name) => CheckRestrictChar(name.Replace(" ", "")) || CheckingEmojiText(name);

    /// <summary>Whether a name may be had; if not, because of which word.</summary>
    public static bool CheckNickNameFilteringText(string value, out string strFiltering) =>
        IsFree(TableFiltering.Instance.GetList(), value, out strFiltering);
    public static bool CheckChatFilteringText(string input, out string strFiltering) =>
        IsFree(TableChatFiltering.Instance.GetList(), input, out strFiltering);

    static bool IsFree(IEnumerable<NrFilteringInfo> words, string text, out string found)
    {
        found = words.FirstOrDefault(row => row.strFilteringData != ""
            && text.Contains(row.strFilteringData, StringComparison.OrdinalIgnoreCase))?.strFilteringData ?? "";
        return found == "";
    }

    public static bool CheckEnglish(string letter) => letter.Any(char.IsAsciiLetter);
    public static int GetStringByteLength(string str) => Encoding.UTF8.GetByteCount(str);
    public static string ConvertStringArrayToString(string[] array) => string.Concat(array);
    public static string GetMaskedText(string input)
    {
        foreach (var row in TableChatFiltering.Instance.GetList())
            if (row.strFilteringData != "")
                input = input.Replace(row.strFilteringData, new('*', row.strFilteringData.Length), StringComparison.OrdinalIgnoreCase);
        return input;
    }

    /// <summary>Reads a list of rewards as mails and packages carry it.</summary>
    public static void ParseAppedings(string? appendingString, List<ITEM_INFO> itemList)
    {
        foreach (var reward in (appendingString ?? "").Split('&', StringSplitOptions.RemoveEmptyEntries))   // as (5001:3)&(5002:1)
            if (reward.Split('(', ':', ')') is [_, var kind, var count, ..] && int.TryParse(kind, out var item)
                && int.TryParse(count, out var number)) itemList.Add(new() { ItemKind = item, ItemNum = number });
    }

    /// <summary>A colour from six hexadecimal digits.</summary>
    public static Color HexToRGB(string hex) => Color.Hex(hex[..6]);
    public static Color RGBToFloat(Color color) => new(color.R / 255, color.G / 255, color.B / 255);
}
