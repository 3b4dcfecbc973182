using static GaleHarbour.GameDefine.eCHAT_TYPE;

namespace GaleHarbour;

/// <summary>What the system tells in the chat, in the player's language: a title, and a text made from the line's facts.</summary>
/// <param name="Battle">The battle that can be watched; 0 for none.</param>
public sealed record ChatNotice(string Title, string Said, long Battle = 0)
{
    const string City = "CITY_WAR_TITLE", Royal = "UI_COMBINE_SERVER_BATTLE_TITLE", Death = "UI_SEA_OF_DEATH_TITLE",
        Arena = "UI_BATTLEFIELD_TITLE", Lucky = "UI_CHAT_SYSTEM_MESSAGE_RANDOMBOX_REWARD_TITLE";

    static readonly Dictionary<eCHAT_TYPE, Func<ChatFacts, ChatNotice?>> _all = new()
    {
        [GUILD_JOIN] = f => Short("UI_GUILD_LOG_MEMBER_JOIN", f.Lord),
        [GUILD_LEAVE] = f => Short("UI_GUILD_LOG_MEMBER_LEAVE", f.Lord),
        [CHATROOM_JOIN] = f => Short("UI_CHAT_MESSAGE_INVITE_MEMBER_FORMAT", f.Speaker),
        [CHATROOM_LEAVE] = f => Short("UI_CHAT_MESSAGE_LEAVE_MEMBER_FORMAT", f.Speaker),
        [CHATROOM_KICKED] = f => Short("UI_CHAT_MESSAGE_KICK_MEMBER_FORMAT", f.Speaker),
        [SUMMON_RAID_MONSTER] = f => Short("UI_CHAT_SYSTEM_RAID_MONSTER_SUMMON", f.Lord, ChatFacts.Gold(f.Monster(0))),

        [CITYOCCUPATION_REMAIN_TIME] = f => Told(City, "UI_TRADE_ANNOUNCE_CITY_WAR_TIME_REMAIN_FORMAT_01", f.City, f.Number(0)),
        [CITYOCCUPATION_WAR_START] = f => Told(City, "UI_TRADE_ANNOUNCE_CITY_WAR_START_FORMAT_01", f.City),
        [CITYOCCUPATION_WAR_END] = f => Told(City, "UI_TRADE_ANNOUNCE_CITY_WAR_END_FORMAT_01", f.City),
        [CITYOCCUPATION_STRUGGLE] = f => f[1] == "" ? Told(City, "UI_TRADE_CITY_OCCUPY_RELAY_SUCCESS_OCCUPY", f.Who, f.City)
            : Told(City, "UI_TRADE_CITY_OCCUPY_STRUGGLE", f.Who, f.City, ChatFacts.Named(f[0], ChatFacts.Gold(f[1]))),
        [CITYOCCUPATION_SAIL_BACK] = f => Told(City, "UI_TRADE_CITY_OCCUPY_SAIL_BACK", f.Who, f.City),
        [CITYOCCUPATION_DEFENCE_SUCCES] = f =>
            Told(City, "UI_TRADE_CITY_OCCUPY_DEFENCE_SUCCES", f.Who, f.City, ChatFacts.Named(f[4], ChatFacts.Gold(f[5])))
                with { Battle = f.Number(3) },
        [CITYOCCUPATION_RELAY_WIN] = Taken,

        [CHATTYPE_FREEPACKAGE_GET] = f => f.Goods(0) == "" ? null
            : Told("FREEPACKAGE_KIND_3330001_NAME", "UI_CHAT_SYSTEM_BOAST_FREEPACKAGE_LUCKY", f.Who, f.Goods(0)),
        [CHATTYPE_DISASSEMBLE_CRITICAL] = f => f.Goods(0) == "" ? null
            : Told("UI_WORKSHOP_DISASSEMBLE", "TEARDOWN_CRITICAL_SUCCESS_CHATING", f.Speaker, f.Goods(0), f.Number(1)),
        [CHATTYPE_PACKAGE_NOTICE_NATION] = f => f.Number(1) < 1 ? Found(f)
            : f.Goods(2) == "" || f.Goods(3) == "" ? null
            : Told(Lucky, "UI_CHAT_SYSTEM_MESSAGE_RANDOMBOX_REWARD_GUILD", f.Guild, f[5], f.Goods(2), f.Number(4), f.Goods(3)),
        [CHATTYPE_PACKAGE_NOTICE_GUILD] = Found,
        [CHATTYPE_SHIPMATE] = f => TableShipMateInfo.Instance.Get((int)f.Number(0)) is not { } mate ? null
            : f[2] == ""
                ? Told(Lucky, "UI_CHAT_SYSTEM_MESSAGE_MATE_REWARD_USER", f[1], Text(mate.mateNameText), mate.GetShipMateAttributeText())
            : Told(Lucky, "UI_CHAT_SYSTEM_MESSAGE_MATE_REWARD_GUILD", f[2], f[1], Text(mate.mateNameText), mate.GetShipMateAttributeText()),
        [CHATTYPE_MERMAID_REWARD] = f =>
            Told("UI_CHAT_SYSTEM_MERMAID_END_NOTICE_TITLE", "UI_CHAT_SYSTEM_MERMAID_END_NOTICE_CONTENTS", ChatFacts.Gold(f[0]), f[1], f[2]),
        [CHATTYPE_CONQUEST_COMPLETE] = f => Told("UI_MARENTINESEA_CONQUEST", "UI_MARENTINESEA_CONQUEST_SUCCESS_BLESS", f.Who),
        [CHATTYPE_BATTLEPOWER_MISSTION] = f => f.Count < 3 ? null
            : Told("UI_CHAT_POWER_ACHIEVEMENT_TITLE", "UI_CHAT_POWER_ACHIEVEMENT_CONTENTS", f[0] == "" ? "-" : f[0], f[1],
                $"{f.Number(2):N0}") is var told ? told with { Said = told.Said.Replace("[-] ", "") } : null,
        [CHATTYPE_RALLY] = f => Rally(f),

        [CHATTYPE_MERIDIA] = f => f[0] switch
        {
            "0" => Told(Arena, "UI_CHAT_SYSTEM_BATTLEFIELD_START"),
            "1" => Told(Arena, "UI_CHAT_SYSTEM_BATTLEFIELD_END"),
            "2" => Told(Arena, "UI_CHAT_SYSTEM_BATTLEFIELD_START_NOTICE", f.Number(1) / 60),
            "3" => Told(Arena, "UI_CHAT_SYSTEM_BATTLEFIELD_END_NOTICE", f.Number(1) / 60),
            "4" => Told(Arena, "UI_BATTLEFIELD_SEASON_RESULT_MESSAGE", PublicUIMethod.GetServerName((int)f.Number(2)),
                PublicUIMethod.MergeGuildAndLrodName(f[6], f[4])),
            _ => null,
        },
        [CHATTYPE_WORLDBOSS] = f => f[0] switch
        {
            "0" when f.Monster(1) != "" => Told("UI_CHAT_WORLDBOSS_START_TITLE", "UI_CHAT_WORLDBOSS_START_CONTENTS", f.Monster(1)),
            "1" => Told("UI_CHAT_WORLDBOSS_KILL_USER_TITLE", "UI_CHAT_WORLDBOSS_KILL_USER_CONTENTS", f[1]),
            "2" => Told("UI_CHAT_WORLDBOSS_FIRST_ATTACK_TITLE", "UI_CHAT_WORLDBOSS_FIRST_ATTACK_CONTENTS", f[1]),
            "3" => Told("UI_CHAT_WORLDBOSS_KILL_FAIL_USER_TITLE", "UI_CHAT_WORLDBOSS_KILL_FAIL_USER_CONTENTS"),
            _ => null,
        },
        [CHATTYPE_BATTLEROYAL] = f => f[0] switch
        {
            "1" or "2" or "3" or "4" or "5" => Told(Royal, "UI_COMBINE_SERVER_BATTLE_CHAT_NOTIES_0" + f[0]),
            "6" => Told(Royal, "UI_COMBINE_SERVER_BATTLE_MAIL_FINISHED_CONTENTS"),
            "100" => Told(Royal, f[1], f[8], f[2], f.GuildOr(9, "UI_COMBINE_SERVER_BATTLE_NOT_GUILD")),
            "101" => Told(Royal, f[1], f[8], f.GuildOr(9, "UI_COMBINE_SERVER_BATTLE_NOT_GUILD"), f[2]),
            _ => null,
        },
        [CHATTYPE_SEAOFDEATH] = f => f.Number(0) switch
        {
            1 or 3 or 5 or 7 => Told(Death, $"UI_COMBINE_SERVER_BATTLE_CHAT_NOTIES_0{(f.Number(0) + 1) / 2}"),
            8 => Told(Death, "UI_COMBINE_SERVER_BATTLE_CHAT_NOTIES_05"),
            9 => Told(Death, "UI_COMBINE_SERVER_BATTLE_MAIL_FINISHED_CONTENTS"),
            110 => Told(Death, "UI_COMBINE_SERVER_BATTLE_CHAT_NOTIES_06"),
            111 => Told(Death, "UI_COMBINE_SERVER_BATTLE_CHAT_NOTIES_07"),
            100 => Told(Death, f[1], f[8], f[3], f.GuildOr(9, "UI_COMBINE_SERVER_BATTLE_NOT_GUILD"), f[2]),
            101 => Told(Death, f[1], f[8], f.GuildOr(9, "UI_COMBINE_SERVER_BATTLE_NOT_GUILD"), f[3], f[2]),
            _ => null,
        },
    };

    /// <summary>None for what players say, and for news without the facts that they need.</summary>
    public static ChatNotice? Of(CHAT_INFO chat) => _all.GetValueOrDefault(chat.ChatType)?.Invoke(new(chat));

    static ChatNotice Told(string title, string key, params object[] facts) => new(Text(title), Filled(key, facts));
    static ChatNotice Short(string key, params object[] facts) => new("", Filled(key, facts));

    /// <summary>
    /// Keys and facts come from the server, or from another client: one that wants more facts than there are stands as it is.
    /// </summary>
    internal static string Filled(string key, params object[] facts)
    {
        try
        {
            return Text(key, facts);
        }
        catch (FormatException e)
        {
            Log.Error($"The chat cannot tell {key}: {e.Message}");
            return Text(key);
        }
    }

    static ChatNotice? Found(ChatFacts f) => f.Goods(2) == "" || f.Goods(3) == "" ? null
        : Told(Lucky, "UI_CHAT_SYSTEM_MESSAGE_RANDOMBOX_REWARD_USER", f[5], f.Goods(2), f.Goods(3), f.Number(4));

    static ChatNotice Taken(ChatFacts f)
    {
        var won = Told(City, "UI_TRADE_CITY_OCCUPY_RELAY_WIN_01", f.Who, f.City) with { Battle = f.Number(3) };
        return f.Number(0) < 0 ? won : won with { Said = $"{won.Said}\n{Filled("UI_TRADE_CITY_OCCUPY_RELAY_WIN_02", f.Number(0))}" };
    }

    /// <summary>Both sides of a rally that is called out; null for all other lines.</summary>
    public static GuildBattleReport? RallyOf(CHAT_INFO chat)
    {
        var f = new ChatFacts(chat);
        return chat.ChatType != CHATTYPE_RALLY || f.Count < 19 ? null : new()
        {
            isMyAction = true, MyImgID = (short)f.Number(5), OtherImgID = (short)f.Number(7), OtherGuildID = f.Number(12),
            MyVip = (short)f.Number(6), OtherVip = (short)f.Number(8),
            isleType = (eWT_TARGET_ISLE_TYPE)f.Number(16), targetIsleKind = (int)f.Number(18),
        };
    }

    /// <summary>Who leads, whom they attack, how strong and where both are: by that an ally knows whether to join.</summary>
    static ChatNotice? Rally(ChatFacts f)
    {
        if (f.Count < 19) return null;
        var (from, to) = ($"{f.Number(3)}:{f.Number(4)}", $"{f.Number(13)}:{f.Number(14)}");
        var target = f.Number(16) switch
        {
            1 => TableFieldResourceInfo.Instance.Get((int)f.Number(18)) is { } place
                ? PublicUIMethod.GetLevelAndName(place.level, Text(place.name)) : "",
            2 => Text(TableTradeCityInfo.Instance.Get((int)f.Number(18))?.Name ?? ""),
            4 or 5 or 7 => TableMonsterInfo.Instance.Get((int)f.Number(18)) is { } monster
                ? PublicUIMethod.GetLevelAndName(monster) : "",
            (int)eWT_TARGET_ISLE_TYPE.eWT_GUILDOBJECT =>
                PublicUIMethod.MergeGuildAndLrodName(f[10], Text(TableGuildBuildingInfo.Instance.Get((int)f.Number(18), 1)?.NAME ?? "")),
            _ => null,
        };
        var there = target == null ? Lord(f[10], f.Raw(11), f.Number(9), to)
            : $"{target} {CHAT_INFO.Link(f.Number(16) == 2 ? $"{CHAT_INFO.ToCity}{f.Number(18)}" : to, to)}";
        return new(Text("UI_BATTLE_RALLY_TITLE"),
            $"{Text("UI_CHAT_SYSTEM_RALLY_START")}\n{Lord(f[1], f.Raw(2), f.Number(0), from)}\n{there}");

        static string Lord(string guild, string name, long level, string place) =>
            $"{PublicUIMethod.MergeGuildAndLrodName(guild, Markup.Escape(TableAINameInfo.Instance.Parse(name)))} {CHAT_INFO.Link(place, place)}\n"
            + IMailTitle.LevelOf(name, (int)level);
    }
}
