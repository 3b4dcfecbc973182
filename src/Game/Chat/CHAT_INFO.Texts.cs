using System.Text.RegularExpressions;

namespace GaleHarbour;

// How a line reads.
public sealed partial class CHAT_INFO
{
    /// <summary>Targets of the links in a line, besides places of the sea.</summary>
    public const string ToBattle = "battle", ToReport = "report", ToCity = "city ";

    const string LinkColor = "2E7D32FF", TagColor = "E3C27DFF";

    public bool IsMine => UserIDSender == User.Instance.UID && !IsAboutCity;

    /// <summary>Such news name a city in place of whoever speaks.</summary>
    bool IsAboutCity => ChatType is >= eCHAT_TYPE.CITYOCCUPATION_REMAIN_TIME and <= eCHAT_TYPE.CITYOCCUPATION_STRUGGLE
        or eCHAT_TYPE.CITYOCCUPATION_DEFENCE_SUCCES or eCHAT_TYPE.CITYOCCUPATION_SAIL_BACK;

    /// <summary>Other players' lines follow the options, unless the player wants to see this one the other way.</summary>
    public bool ShowsTranslation => TransMessage != "" && !IsMine && User.Instance.IsAutoTranslateChat != IsToggleTrans;

    /// <summary>The whole line for a single row of text, without who said it.</summary>
    public string GetMessage() => (ChatNotice.Of(this) is { } notice
        ? (notice.Title == "" ? "" : $"[b]{ChatFacts.Gold(notice.Title)}[/b]: ") + LinkTag().Replace(notice.Said, "")
        : GetWords("")).Replace('\n', ' ');

    /// <summary>What a player says. Nothing that he has typed counts as a tag, and places of the sea can be tapped.</summary>
    public string GetWords(string linkColor = LinkColor)
    {
        string Link(string target, string shown) => linkColor == "" ? shown : CHAT_INFO.Link(target, shown, linkColor);
        string Places(string text) => linkColor == "" ? text : Coordinate().Replace(text, place => Link(place.Value, place.Value));

        var facts = new ChatFacts(this);
        switch (ChatType)
        {
            case eCHAT_TYPE.COORD_SHARE when facts.Count >= 2:
                return Places(string.Format(Text("UI_BOOKMARK_SHARE_COORDINATE_CHAT"), facts.Number(0), facts.Number(1)));
            case eCHAT_TYPE.MAIL_SHARE when facts.Count >= 7:
                return ChatNotice.Filled(facts[4], Link(ToReport, SharedName(facts)));
            case eCHAT_TYPE.EQUIP or eCHAT_TYPE.CHATTYPE_EQUIPMENT_REFORGE or eCHAT_TYPE.CHATTYPE_PACKAGE_NOTICE_EQUIP:
                return AboutEquipment() ?? Markup.Escape(Message);
        }
        if (ShowsTranslation) return $"[{TagColor}]({Text("UI_CHAT_TRANSLATE_TAG")})[-] {Places(Markup.Escape(TransMessage))}";
        return Places(Markup.Escape(Message));
    }

    /// <summary>Whom or what a shared report is about: a name, or a text's key, perhaps with a level.</summary>
    static string SharedName(ChatFacts facts)
    {
        var (parts, isKey) = (facts.Raw(5).Split('~'), facts.Number(6) != 0);
        parts[0] = parts[0].Replace("[b]", "").Replace("[/b]", " ");   // the alliance before a lord's name comes in bold
        var name = isKey || parts.Length > 1 ? Text(parts[0]) : TableAINameInfo.Instance.Parse(parts[0]);
        return Markup.Escape(parts.Length > 1 ? $"{name} {parts[1]}" : name);
    }

    /// <summary>The piece that is shown around.</summary>
    public EQUIPMENT_INFO? Equipment =>
        ChatType is eCHAT_TYPE.EQUIP or eCHAT_TYPE.CHATTYPE_EQUIPMENT_REFORGE or eCHAT_TYPE.CHATTYPE_PACKAGE_NOTICE_EQUIP
            && EQUIPMENT_INFO.FromString(Param) is { } piece && TableCraftEquipmentRecipeInfo.Instance.Get(piece._kind) != null
            ? piece : null;

    string? AboutEquipment()
    {
        if (Equipment is not { } piece) return null;
        piece.RefreshDisplayInfo(range: false);
        var (display, grade) = (piece.GetDisplayInfo(), PublicUIMethod.GetEquipmentGradeColorForText(piece._grade));
        if (display.Name == "") return null;
        var name = $"[b]{display.Name}[/b]";
        return ChatType switch
        {
            eCHAT_TYPE.EQUIP => $"{ChatNotice.Filled("UI_CHAT_SYSTEM_BOAST_EQUIPMENT_FORMAT", grade, name)} {Markup.Escape(Message)}".TrimEnd(),
            eCHAT_TYPE.CHATTYPE_EQUIPMENT_REFORGE => ChatNotice.Filled(Markup.Escape(Message), grade, name),
            _ when Markup.Escape(Message).Split(';') is [var key, var who, var what] => ChatNotice.Filled(key, who, what),
            _ => name,
        };
    }

    public static string Link(string target, string shown, string color = LinkColor) =>
        $"[url={target}][u][{color}]{shown}[-][/u][/url]";

    [GeneratedRegex(@"\[/?(u|url|url=[^\]]*)\]")]
    private static partial Regex LinkTag();

    /// <summary>Reads the target of a link as a place of the sea.</summary>
    public static (int X, int Y)? PlaceOf(string target) =>
        target.Replace('：', ':').Split(':') is [var x, var y] && int.TryParse(x, out var column) && int.TryParse(y, out var row)
            ? (column, row) : null;

    [GeneratedRegex(@"\b[0-9]{1,3}\s*[:：]\s*[0-9]{1,3}\b")]
    private static partial Regex Coordinate();
}
