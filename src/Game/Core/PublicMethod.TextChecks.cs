using System.Text;

namespace GaleHarbour;

public static partial class PublicMethod
{
    public static bool CheckEnglish(string letter) => letter.Any(char.IsAsciiLetter);
    public static int GetStringByteLength(string str) => Encoding.UTF8.GetByteCount(str);
    public static string ConvertStringArrayToString(string[] array) => string.Concat(array);
    public static string GetMaskedText(string input)
    {
        foreach (var row in TableChatFiltering.Instance.GetList())
            if (row.strFilteringData != "") input = input.Replace(row.strFilteringData, new('*', row.strFilteringData.Length), StringComparison.OrdinalIgnoreCase);
        return input;
    }

    /// <summary>Reads a list of rewards as mails and packages carry it.</summary>
    public static void ParseAppedings(string? appendingString, List<ITEM_INFO> itemList)
    {
        foreach (var reward in (appendingString ?? "").Split('&', StringSplitOptions.RemoveEmptyEntries))   // as (5001:3)&(5002:1)
            if (reward.Split('(', ':', ')') is [_, var kind, var count, ..] && int.TryParse(kind, out var item) && int.TryParse(count, out var number)) itemList.Add(new() { ItemKind = item, ItemNum = number });
    }

    /// <summary>A colour from six hexadecimal digits.</summary>
    public static Color HexToRGB(string hex) => Color.Hex(hex[..6]);
    public static Color RGBToFloat(Color color) => new(color.R / 255, color.G / 255, color.B / 255);
}
