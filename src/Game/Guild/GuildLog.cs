using static GaleHarbour.eGUILD_LOG_TYPE;

namespace GaleHarbour;

/// <summary>One line of the guild's log, and the place or skill that it points to.</summary>
public sealed class GuildLog
{
    public readonly long logID, time;
    public readonly eGUILD_LOG_TYPE eLogType;
    public readonly int param1, param2, param3;
    public readonly string charParam1, charParam2;
    /// <summary>Empty for what is not told.</summary>
    public string logText { get; private set; } = "";

    public GuildLog(Fb.GUILD_LOG table)
    {
        logID = table.LogID;
        time = table.ServerTime;
        eLogType = (eGUILD_LOG_TYPE)table.GuildLogType;
        param1 = table.Param1;
        param2 = table.Param2;
        param3 = table.Param3;
        (charParam1, charParam2) = (table.CharParam1, table.CharParam2);
        SetLogText();
    }

    /// <summary>A tap leads to a cell of the sea map.</summary>
    public bool IsMoveType() => eLogType is eGUILD_LOG_DEFENCE_WIN_ISLE or eGUILD_LOG_DEFENCE_LOSE_ISLE
        or (>= eGUILD_LOG_BUILD_START and <= eGUILD_LOG_BUILD_FENCE_DESTORY)
        or (>= eGUILD_LOG_BUILD_LOCATION and <= eGUILD_LOG_BUILD_RESOUCE_PLUNDED);
    public int posX => IsMoveType() ? param1 : 0;
    public int posY => IsMoveType() ? param2 : 0;

    /// <summary>A tap leads to a research or skill.</summary>
    public bool IsMoveMenuType() => eLogType is (>= eGUILD_LOG_RESEARCH_START and <= eGUILD_LOG_BUFF_COMPLETE) or eGUILD_LOG_RESEARCH_OPEN;
    public int menuKind => IsMoveMenuType() ? param1 : 0;

    /// <summary>In the language of the moment.</summary>
    public void SetLogText()
    {
        var (key, values) = Line();
        logText = key == "" || Array.Exists(values, value => value == null) ? "" : string.Format(Text(key), values);
    }

    (string Key, object?[] Values) Line() => eLogType switch
    {
        eGUILD_LOG_MEMBER_JOIN => ("UI_GUILD_LOG_MEMBER_JOIN", [charParam1]),
        eGUILD_LOG_MEMBER_LEAVE => ("UI_GUILD_LOG_MEMBER_LEAVE", [charParam1]),
        eGUILD_LOG_MEMBER_OUT => ("UI_GUILD_LOG_MEMBER_OUT", [charParam1]),
        eGUILD_LOG_DEFENCE_WIN_ISLE => ("UI_GUILD_LOG_DEFENCE_SUCCESS", [charParam1, Cell, Opponent]),
        eGUILD_LOG_DEFENCE_LOSE_ISLE => ("UI_GUILD_LOG_DEFENCE_FAIL", [charParam1, Cell, Opponent]),
        eGUILD_LOG_BATTLE_WIN_TRADECITY => ("UI_GUILD_LOG_CITY_OCCUPY_SUCCESS", [City(param3)]),
        eGUILD_LOG_BATTLE_LOSE_TRADECITY => ("UI_GUILD_LOG_CITY_OCCUPY_FAIL", [City(param3)]),
        eGUILD_LOG_RESEARCH_COMPLETE when param2 is 0 or > GUILD_LOG_SKILL_MAXLEVEL => ("UI_GUILD_LOG_RESEARCH_COMPLETE", [Skill]),
        eGUILD_LOG_RESEARCH_COMPLETE => ("UI_GUILD_LOG_RESEARCH_COMPLETE2", [Skill, param2]),
        eGUILD_LOG_BUFF_START => ("UI_GUILD_LOG_FORTRESS_SKILL_START", [charParam1, ActiveSkillName]),
        eGUILD_LOG_BUFF_COMPLETE => ("UI_GUILD_LOG_FORTRESS_SKILL_END", [ActiveSkillName]),
        eGUILD_LOG_BUILD_START => ("UI_GUILD_LOG_BUILDING_PLACE", [charParam1, $"({Cell})", Building]),
        eGUILD_LOG_BUILD_COMPLETE => ("UI_GUILD_LOG_BUILDING_CONSTRUCT_COMPLETE", [$"({Cell})", Building]),
        eGUILD_LOG_BUILD_FORTRESS_DESTORY => ("UI_GUILD_LOG_BUILDING_01_BROKEN", [Destroyer, Cell]),
        eGUILD_LOG_BUILD_BUOY_DESTORY => ("UI_GUILD_LOG_BUILDING_02_BROKEN", [Destroyer, Cell]),
        eGUILD_LOG_BUILD_FENCE_DESTORY => ("UI_GUILD_LOG_BUILDING_03_BROKEN", [Destroyer, Cell]),
        eGUILD_LOG_RESEARCH_OPEN => ("UI_GUILD_LOG_GUILD_RESEARCH_OPEN", [charParam1, Skill]),
        eGUILD_LOG_APPROVE => ("UI_GUILD_LOG_MEMBER_JOIN_APPROVAL", [charParam1, charParam2]),
        eGUILD_LOG_BUILD_LOCATION => ("UI_GUILD_LOG_BUILDING_RELOCATE", [charParam1, Building, Cell]),
        eGUILD_LOG_BUILD_WITHDRAW => ("UI_GUILD_LOG_BUILDING_DEMOLISH", [charParam1, Building, Cell]),
        eGUILD_LOG_BUILD_BE_RECON => ("UI_GUILD_WAR_NEWS_FORT_01", [Building, Cell, charParam1]),
        eGUILD_LOG_BUILD_DEFENSE_SUCCESS => ("UI_GUILD_WAR_NEWS_FORT_03", [Building, Cell, charParam1]),
        eGUILD_LOG_BUILD_RESOUCE_PLUNDED => ("UI_GUILD_WAR_NEWS_FORT_02", [Building, Cell, charParam1]),
        eGUILD_LOG_ECONOMICIAL_SUPPORT => Sent("UI_GUILD_LOG_SENT_THINGS"),
        eGUILD_LOG_RESOUCES_SEND => Sent("UI_GUILD_LOG_SENT_RESOURCES"),
        eGUILD_LOG_TRADECITY_GIVEUP => ("UI_GUILD_LOG_GIVEUP_TRADECITY", [charParam1, City(param1)]),
        _ => ("", []),
    };

    (string, object?[]) Sent(string what) => ("UI_GUILD_RESOURCE_SUPPORT_TRANSPORT_NOTICE_REPORT", [charParam1, charParam2, Text(what)]);

    // The parts of a line; what no table knows is null, and then the line stays empty
    string Cell => $"{param1}:{param2}";
    string Opponent => TableAINameInfo.Instance.Parse(charParam2);
    string Destroyer => charParam2 == "" ? charParam1 : $"[{charParam2}]{charParam1}";
    string? Building => Named(TableGuildBuildingInfo.Instance.Get(param3)?.NAME);
    string? ActiveSkillName => Named(TableGuildActiveSkillInfo.Instance.Get(param1)?.guildbuff_Name);
    string? Skill => PublicMethod.IsGuildActiveSkill(param1) ? ActiveSkillName
        : Named(TableGuildResearchUIInfo.Instance.Get(param1)?._name);
    static string? City(int kind) => Named(TableTradeCityInfo.Instance.Get(kind)?.Name);
    static string? Named(string? key) => key == null ? null : Text(key);
}
