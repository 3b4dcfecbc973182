namespace GaleHarbour;

/// <summary>One line of the log of the port's protection: when a truce began or ended, and why.</summary>
public sealed class ProtectionLog
{
    const string Begun = "icon_Protect", Over = "icon_ProtectConfine", Scouted = "icon_Scout", Attacked = "icon_Attcak",
        Allied = "icon_DeclareWar";

    /// <summary>What fills the blanks of a line.</summary>
    enum With { Nothing, Item, Minutes, Hours, Place }

    /// <summary>By their cause: the text, after UI_PROTECT_LOG_.</summary>
    static readonly (string Text, string Icon, With With)[] _causes =
    [
        ("", "", With.Nothing),
        ("ACVIVATE_NORMAL", Begun, With.Item), ("ACVIVATE_GM", Begun, With.Minutes), ("ACVIVATE_MAINTENANCE", Begun, With.Minutes),
        ("CANCEL_TIME_OUT", Over, With.Nothing),
        ("CANCEL_SCOUT_CITY", Scouted, With.Place), ("CANCEL_SCOUT_RESOURCE_ISLAND", Scouted, With.Place),
        ("CANCEL_SCOUT_ADMC", Scouted, With.Place),
        ("CANCEL_ATTACK_CITY", Attacked, With.Place), ("CANCEL_ATTACK_RESOURCE_ISLAND", Attacked, With.Place),
        ("CANCEL_ATTACK_ADMC", Attacked, With.Place),
        ("CANCEL_JOIN_RALLY", Allied, With.Nothing), ("CANCEL_JOIN_RALLY", Allied, With.Nothing),
        ("ACVIVATE_LEVEL_BEGINNER", Begun, With.Nothing), ("CANCEL_LEVEL_LIMIT", Over, With.Nothing),
        ("ACVIVATE_GUILD_SKILL", Begun, With.Minutes),
        ("CANCEL_ASSULT_BLOCK", Attacked, With.Place), ("CANCEL_ATTACK_GUILD_BUILDING", Attacked, With.Place),
        ("CANCEL_JOIN_OCCUPY", Allied, With.Nothing), ("CANCEL_MOVE_GUILD_TERRITORY", Over, With.Place),
        ("POSEIDON_GRACE", Begun, With.Hours),
    ];

    public readonly long logID, time;
    /// <summary>The place on the sea map that the line is about.</summary>
    public readonly int posX, posY;
    public readonly int param1, param2, param3;
    public readonly string charParam1, charParam2;
    public readonly ePROTECTION_LOG_TYPE eLogType;

    public ProtectionLog(Fb.PROTECTION_LOG log)
    {
        logID = log.LogID;
        time = log.ServerTime;
        eLogType = (ePROTECTION_LOG_TYPE)log.ProtectionLogType;
        param1 = log.Param1;
        param2 = log.Param2;
        param3 = log.Param3;
        (charParam1, charParam2) = (log.CharParam1, log.CharParam2);
        if (IsMoveType()) (posX, posY) = (param1, param2);
        SetLogText();
    }

    public string logText { get; private set; } = "";
    public string IconAtlas => "Atlas_Icon_Menu";
    public string IconImage => Cause.Icon;
    public string BackImage => Cause.Icon switch { "" => "", Begun => "skin_row_on", _ => "skin_row" };

    (string Text, string Icon, With With) Cause =>
        _causes.ElementAtOrDefault((int)eLogType) is { Icon: not null } known ? known : _causes[0];

    /// <summary>The line leads to a place on the sea map.</summary>
    public bool IsMoveType() => Cause.With is With.Place;

    /// <summary>Writes the line in the language of now.</summary>
    public void SetLogText()
    {
        var (text, icon, with) = Cause;
        var place = $"[url={param1}:{param2}][u][3A7D1F]{param1}:{param2}[-][/u][/url]";
        logText = text == "" ? ""
            : Text(icon == Begun ? "UI_PROTECT_LOG_ACVIVATE"
                : "UI_PROTECT_LOG_CANCEL") + string.Format(Text($"UI_PROTECT_LOG_{text}"), with switch
        {
            With.Item => [Text(TableItemInfo.Instance.Get(param1)?.itemName ?? "")],
            With.Minutes => [Math.Max(0, param1) / 60],
            With.Hours => [(int)MathF.Round(param1 / 3600f)],
            With.Place => [Markup.Escape(TableAINameInfo.Instance.Parse(charParam1)), place],
            _ => (object[])[],
        });
    }
}
