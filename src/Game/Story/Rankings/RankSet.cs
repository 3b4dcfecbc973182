using static GaleHarbour.RankSet.Category;

namespace GaleHarbour;

/// <summary>One of the rankings that everybody can look up: what it is called, and what it counts.</summary>
public sealed record RankSet(int Kind, RankSet.Category Of, string Name, string Value, string Icon)
{
    public enum Category { Guilds, Lords, Strength, Masters }

    const string Power = "UI_MAIL_COMBAT_POWER", Kills = "UI_RANK_KILL", Level = "UI_REPOSITORIUM_TREASURE_LEVEL", Craft = "MASTER_LEVEL";
    const int FirstMaster = TableMasterInfo.FirstRanking, Castle = 9;

    public static readonly RankSet[] All =
    [
        new(0, Guilds, "UI_RANK_GUILD_POWER", Power, "swords"), new(1, Guilds, "UI_RANK_GUILD_KILL", Kills, "skull"),
        new(2, Guilds, "UI_RANK_GUILD_KILL_EMPIRE", Kills, "flag"),
        new(3, Guilds, "UI_RANK_CITY_POPULATION", "UI_RANK_POPULATION", "people"),
        new(4, Guilds, "UI_MARENTINESEA_CONQUEST_RANKING", "UI_MARENTINESEA_CONQUEST_RANKING_POINT", "isle"),
        new(5, Lords, "UI_RANK_LORD_POWER", Power, "swords"), new(6, Lords, "UI_RANK_LORD_EQUIPMENT", Power, "armour"),
        new(7, Lords, "UI_RANK_LORD_KILL", Kills, "skull"),
        new(8, Lords, "UI_RANK_LORD_KILL_EMPIRE", Kills, "flag"), new(Castle, Lords, "UI_RANK_LORD_CASTLE", Level, "castle"),
        new(10, Lords, "UI_RANK_LORD_LEVEL", Level, "crown"),
        new(11, Lords, "UI_RANK_LORD_TRADE", "UI_RANK_TRADE", "silver"), new(12, Lords, "UI_RANK_LORD_KILL_OCCUPY", Kills, "target"),
        new(22, Strength, "UI_RANK_USERDETAIL_SHIP", Power, "ship"), new(23, Strength, "UI_RANK_USERDETAIL_EQUIP", Power, "armour"),
        new(24, Strength, "UI_RANK_USERDETAIL_PIRATE", Power, "soldier"), new(25, Strength, "UI_RANK_USERDETAIL_RESEARCH", Power, "potion"),
        new(26, Strength, "UI_RANK_USERDETAIL_TERRITORY", Power, "house"), new(27, Strength, "UI_RANK_USERDETAIL_CAPTAIN", Power, "crown"),
        new(FirstMaster, Masters, "UI_RANK_MASTER_HEAD", Craft, "hat"), new(14, Masters, "UI_RANK_MASTER_BODY", Craft, "armour"),
        new(15, Masters, "UI_RANK_MASTER_HAND", Craft, "glove"),
        new(16, Masters, "UI_RANK_MASTER_FOOT", Craft, "boot"), new(17, Masters, "UI_RANK_MASTER_WEAPON", Craft, "sword"),
        new(18, Masters, "UI_RANK_MASTER_ACCESSORY", Craft, "ring"),
        new(19, Masters, "UI_RANK_MASTER_SHIP_BLESSING", Craft, "light"), new(20, Masters, "UI_RANK_MASTER_TRADE", Craft, "barrel"),
        new(21, Masters, "UI_RANK_MASTER_MAKESHIP", Craft, "anchor"),
    ];

    public static RankSet? Get(int kind) => Array.Find(All, set => set.Kind == kind);

    /// <summary>Alliances are ranked, not lords.</summary>
    public bool IsOfGuilds => Of == Guilds;

    /// <summary>Whose places it shows, when it isn't one of the rankings that everybody can look up.</summary>
    public Ranking? Source { get; init; }
    /// <summary>Shows its leaders, when it has a page of its own.</summary>
    public Action? Opens { get; init; }
    /// <summary>Nobody here knows more of its rankers.</summary>
    public bool IsElsewhere { get; init; }
    /// <summary>Shows more of a ranker than who he is; false when there is nothing now.</summary>
    public Func<RankingInfo, bool>? Shows { get; init; }
    /// <summary>Writes what a ranker has, when it is no plain number.</summary>
    public Func<long, string>? Write { get; init; }

    public Ranking Ranking => Source ?? RankManager.Instance.Get(GameDefine.eRANK_TYPE.MAIN_UI_RANK, Kind);

    /// <summary>
    /// What a ranker has, as players read it: of masters the server tells what they have learned, of castles also the step.
    /// </summary>
    public string Show(long value) =>
        Write != null ? Write(value) : Of == Masters ? LevelOf(value).ToString()
            : Kind == Castle ? CastleOf(value)
        : $"{value:N0}";

    /// <summary>Gold levels count anew, and would look lower than all others without their name.</summary>
    static string CastleOf(long value) => (PublicMethod.IsGoldLevel((int)(value / 100)) ? Text("UI_BUILDING_INFO_SLEVEL_03") : "")
        + PublicUIMethod.MergeMainAndSubLevelString(value);

    int LevelOf(long experience)
    {
        var master = Kind - FirstMaster + 1;
        foreach (var (level, row) in TableMasterInfo.Instance.GetLevelData(master) ?? [])
            if (row.LevelInfo.RequiredExp > experience) return level;
        return TableMasterInfo.Instance.GetMaxLevel(master);
    }
}
