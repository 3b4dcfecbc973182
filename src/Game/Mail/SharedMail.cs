namespace GaleHarbour;

/// <summary>
/// How a chat line names the report that it offers: which one, the key of what the line says, and whom or what that is about.
/// </summary>
public static class SharedMail
{
    const char Between = '&', Floor = '~';

    const string Attack = "UI_MAIL_SHARE_ATTACK_{0}_CHAT", Occupy = "UI_MAIL_SHARE_OCCUPY_{0}_CHAT",
        Scouted = "UI_MAIL_SHARE_SCOUT_SUCCESS_CHAT";

    /// <summary>All clients read this text, so it must be exactly so.</summary>
    public static string Write(IMailTitle mail)
    {
        var battle = mail as MailTitle_Battle;
        var (message, name, isKey) = battle != null ? Of(battle) : mail is MailTitle_Recon recon ? Of(recon) : ("", "", false);
        var said = message == "" ? "" : $"{message}{Between}{name}";
        return string.Join(Between, mail.mailID, (int)mail.category, (int)mail.mailType, battle?.titleInfo.BattleID ?? 0,
            said, isKey ? 1 : 0);
    }

    static (string, string, bool) Of(MailTitle_Battle mail)
    {
        var about = mail.titleInfo;
        var outcome = about.IsWin ? "SUCCESS" : "FAIL";
        var defended = about.IsWin ? "UI_MAIL_SHARE_DEFEND_SUCCESS_CHAT" : "UI_MAIL_SHARE_DEFENF_FAIL_CHAT";
        var (lord, place) = (NameOf(about.GuildName, about.LordName), KeyOf(about.ResourceType));
        var city = TableTradeCityInfo.Instance.Get(about.TradeCityKind)?.Name ?? " ";
        return mail.subtype switch
        {
            _ when mail.mailType == eMAIL_TYPE.MAIL_TYPE_TORPEDO => ("", "", false),
            eBATTLE_TYPE.CITY_ATTACK or eBATTLE_TYPE.STORY_ATTACK => (string.Format(Attack, outcome), lord, false),
            eBATTLE_TYPE.CITY_DEFENCE => (defended, lord, false),
            eBATTLE_TYPE.RESOURCE_ATTACK => (string.Format(Attack, outcome), place, true),
            eBATTLE_TYPE.RESOURCE_DEFENCE => (defended, place, true),
            eBATTLE_TYPE.GUILDOBJECT_ATTACK =>
                (string.Format(Attack, outcome), TableGuildBuildingInfo.Instance.Get(about.GuildBuildKind)?.NAME ?? " ", true),
            eBATTLE_TYPE.TRADECITY_ATTACK => (string.Format(Occupy, outcome), city, true),
            eBATTLE_TYPE.TRADECITY_DEFENCE => (defended, city, true),
            eBATTLE_TYPE.BATTLEGROUND_ATTACK or eBATTLE_TYPE.BATTLEGROUND_DEFENCE =>
                (about.IsWin ? "UI_CHAT_BATTLEFIELD_WIN" : "UI_CHAT_BATTLEFIELD_LOSE", lord, false),
            eBATTLE_TYPE.GUILD_BATTLEGROUND_ATTACK or eBATTLE_TYPE.GUILD_BATTLEGROUND_DEFENSE =>
                (about.IsWin ? "UI_CHAT_GUILD_BATTLEFIELD_WIN" : "UI_CHAT_GUILD_BATTLEFIELD_LOSE", lord, false),
            eBATTLE_TYPE.TOWEROFCHALLENGE when mail.TowerStage is var (difficulty, number) =>
                ($"UI_BATTLE_REPORT_ABYSSAL_CAVE_STAGE_{(about.IsWin ? "SUCCEED" : "FAIL")}",
                    $"{Difficulty(difficulty)}{Floor}{number}", false),
            _ => ("", "", false),
        };
    }

    static (string, string, bool) Of(MailTitle_Recon mail)
    {
        var about = mail.titleInfo;
        var name = mail.mailType switch
        {
            eMAIL_TYPE.RECON_CITY => NameOf(about.GuildName, about.LordName),
            eMAIL_TYPE.RECON_RESOURCE => KeyOf(about.ResourceType),
            _ => TableGuildBuildingInfo.Instance.Get(about.GuildBuildKind, 1)?.NAME ?? "",
        };
        return (name == "" ? "" : Scouted, name, mail.mailType != eMAIL_TYPE.RECON_CITY);
    }

    static string Difficulty(int difficulty) => difficulty is >= 1 and <= 3
        ? "UI_BATTLE_REPORT_ABYSSAL_CAVE_" + new[] { "NORMAL", "HARD", "NIGHTMARE" }[difficulty - 1] : "";

    /// <summary>Names of computer lords stay as they are: each reader says them in his own language.</summary>
    static string NameOf(string guild, string lord) => lord.StartsWith('@') ? lord : PublicUIMethod.GuildName(guild) + lord;

    static string KeyOf(long resource) => resource switch
    {
        1 => "FIELD_RESOURCE_FARM", 2 => "FIELD_RESOURCE_SAWMILL", 3 => "FIELD_RESOURCE_IRONMINE", 4 => "FIELD_RESOURCE_SILVERMINE", 5 =>
            "FIELD_RESOURCE_GOLDMINE", _ => "",
    };
}
