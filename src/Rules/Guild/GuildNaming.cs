namespace GaleHarbour;

/// <summary>What an alliance may be called.</summary>
public static class GuildNaming
{
    public const int TagLength = 3;

    public static bool IsName(string name) => name.Length is >= 4 and <= 20;
    public static bool IsTag(string tag) => tag.Length == TagLength && tag.All(char.IsLetterOrDigit);
}
