using System.Globalization;

namespace GaleHarbour;

/// <summary>
/// The facts that a line of the system brings along, as pieces parted by "&amp;". Those that are missing are empty, or 0.
/// </summary>
readonly struct ChatFacts(CHAT_INFO chat)
{
    readonly string[] _pieces = chat.Param == "" ? [] : chat.Param.Split('&');

    public int Count => _pieces.Length;
    /// <summary>Nothing in it counts as a tag: a name in it may have been chosen by a player.</summary>
    public string this[int piece] => Markup.Escape(Raw(piece));
    public string Raw(int piece) => _pieces.ElementAtOrDefault(piece) ?? "";
    public long Number(int piece) => long.TryParse(Raw(piece), CultureInfo.InvariantCulture, out var number) ? number : 0;

    const string GoldTag = "[FFD800FF]";

    public static string Gold(string text) => text == "" ? "" : $"{GoldTag}{text}[-]";
    /// <summary>Gold cannot be read on paper.</summary>
    public static string OnPaper(string text) => text.Replace(GoldTag, "[8A4B00FF]");
    public static string Bracketed(string guild) => guild == "" ? "" : $"[{guild}]";

    public string Guild => Gold(Bracketed(chat.GuildNameSender));
    public string Lord => Gold(Markup.Escape(TableAINameInfo.Instance.Parse(chat.LordNameSender)));
    public string Who => Named(chat.GuildNameSender, Lord);
    /// <summary>A lord behind his alliance, if he has any.</summary>
    public static string Named(string guild, string lord) => guild == "" ? lord : $"{Gold(Bracketed(guild))} {lord}";
    /// <summary>The speaker with his guild.</summary>
    public string Speaker =>
        PublicUIMethod.MergeGuildAndLrodName(chat.GuildNameSender, Markup.Escape(TableAINameInfo.Instance.Parse(chat.LordNameSender)));
    public string GuildOr(int piece, string key) => this[piece] == "" ? Text(key) : this[piece];

    /// <summary>News of a city name it in place of the speaker.</summary>
    public string City => TableTradeCityInfo.Instance.Get((int)chat.UserIDSender) is { } city
        ? CHAT_INFO.Link($"{CHAT_INFO.ToCity}{chat.UserIDSender}", Text(city.Name)) : "";
    public string Goods(int piece) => TableItemInfo.Instance.Get((int)Number(piece)) is { } item ? Text(item.itemName) : "";
    public string Monster(int piece) => TableMonsterInfo.Instance.Get((int)Number(piece)) is { } monster ? Text(monster.MonsterName) : "";
}
