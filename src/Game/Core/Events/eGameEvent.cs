namespace GaleHarbour;

/// <summary>
/// What changed, told over the event bus; each id is followed by the flags that go with it, so a flag means something only with its id.
/// </summary>
public enum eGameEvent : long
{
    None = 0,
        Flag_None = 0,

    UserAssetsUpdated = 1,
        Assets_Flag_Bread = 1,
        Assets_Flag_Wood = 2,
        Assets_Flag_Silver = 4,
        Assets_Flag_Gold = 8,
        Assets_Flag_Honor = 16,
        Assets_Flag_All = 31,

    Items = 2,

    BuildingDataUpdated = 3,
        Building_Barrack = 1,
        Building_Castle = 2,
        Building_Depot = 4,
        Building_Dock = 8,
        Building_Embassy = 16,
        Building_ForgeCannon = 32,
        Building_ForgeWeapon = 64,
        Building_Gamble = 128,
        Building_Hospital = 256,
        Building_MarketPlace = 512,
        Building_Powcamp = 1024,
        Building_Shipyard = 2048,
        Building_Treasure = 4096,
        Building_WareHouse = 8192,
        Building_Cave = 16384,
        Building_Torpedo = 32768,
        Building_Harvest = 65536,
        Building_MealPlace = 131072,

    ForestDataUpdated = 4,
    ShipDataUpdated = 5,
    NPCDataUpdated = 6,
    HeadupDlgCreated_Building = 7,
    HeadupDlgCreated_Ship = 8,
    HeadupDlgCreated_Forest = 9,

    UserLordInfoUpdated = 10,
        LordInfo_Level = 1,
        LordInfo_Exp = 2,
        LordInfo_Stamina = 4,
        LordInfo_Sack = 8,
        LordInfo_All = 15,

    GuildInfoUpdated = 11,
        GuildInfo_Created = 1,
        GuildInfo_Deleted = 2,
        GuildInfo_Flag = 4,
        GuildInfo_Member = 8,
        GuildInfo_Join = 16,
        GuildInfo_Out = 32,
        GuildInfo_Skill = 64,
        GuildInfo_BuildingResource = 128,
        GuildInfo_MemberLoginTime = 256,

    StoryModeUpdated = 12,
        StoryMode_Created = 1,
        StoryMode_Deleted = 2,
        StoryMode_Failed = 4,
        StoryMode_Success = 8,

    StageChanged = 13,
    ChangeEquipPreset = 14,
    BattlePowerUpdated = 15,
    TorpedoProduce = 16,

    NewSecretMissionUpdated = 16,   // as TorpedoProduce: listeners of either are told of both
        NewSecretMission_Complete = 1,
        NewSecretMission_Point = 2,

    CaveStorage = 20,
    FleetsUpdated = 21,
    /// <summary>What runs in the port: workers, effects, shields.</summary>
    WorksUpdated = 22,
    /// <summary>What is known of the things on a sea map.</summary>
    SeaUpdated = 23,
        Sea_Patrols = 1,
        /// <summary>Something has come up from the deep, or has gone: a boss, or the mermaids' isle.</summary>
        Sea_Deep = 2,
    /// <summary>What the shops offer.</summary>
    ShopUpdated = 24,
    BlockListUpdated = 25,
    /// <summary>Which events run, and how the player does in them.</summary>
    EventsUpdated = 26,
        /// <summary>An event quest is done; the list of quests has to be asked for anew.</summary>
        Events_Mission = 1,
    /// <summary>How often the player may still do what is counted.</summary>
    LimitsUpdated = 27,
    MailUpdated = 28,
        /// <summary>The boxes are empty until the server is asked again.</summary>
        Mail_Cleared = 1,
    QuestsUpdated = 29,
    BookmarksUpdated = 30,
    /// <summary>Goods, prices and the cities that trade.</summary>
    TradeUpdated = 31,
        Trade_Done = 1,
    /// <summary>The cave's season, or what was won there.</summary>
    ChallengesUpdated = 32,
    ArenaUpdated = 33,
    /// <summary>Dispatched at once, with <see cref="WorkNews"/>.</summary>
    WorkChanged = 34,
    /// <summary>The alliance war: its days, the player's fleets, flags and places.</summary>
    GuildBattleGroundUpdated = 35,
    /// <summary>Friends at the social network, and what they have left.</summary>
    FriendsUpdated = 40,
    /// <summary>The battle between servers: its season, and how the player stands in it.</summary>
    BattleRoyalUpdated = 46,
}
