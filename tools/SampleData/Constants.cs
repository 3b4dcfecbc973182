using System.Globalization;

namespace GaleHarbour.SampleData;

/// <summary>Writes the named numbers of the game as the program knows them, to be changed in the files.</summary>
static class Constants
{
    /// <summary>The pace of the game. 1 gold buys 1 minute, wherever gold buys time; times are in ten-thousandths of a second.</summary>
    static readonly Dictionary<string, object> _changed = new()
    {
        [nameof(TableConstData.CONST_SAIL_OPEN_QUEST)] = 1001,   // whoever has anything to do may go to sea
        [nameof(TableConstData.CONST_BUILDING_SLEEP_OPEN_QUEST)] = 802,   // whoever has trained troops sees which workplaces doze
        [nameof(TableConstData.CONST_TERRITORY_WEATHER_SNOW_START_TIME)] = "0001-12-01",   // every winter
        [nameof(TableConstData.CONST_TERRITORY_WEATHER_SNOW_END_TIME)] = "0001-03-01",
        [nameof(TableConstData.CONST_MAMMOTH_GALION_BLUEPRINT_CNT)] = 60, [nameof(TableConstData.CONST_POSEIDON_GLORY_BLUEPRINT_CNT)] = 90,
        [nameof(TableConstData.CONST_EYEOFSTORM_BLUEPRINT_CNT)] = 120, [nameof(TableConstData.CONST_THEBLUESIREN_BLUEPRINT_CNT)] = 150,
        [nameof(TableConstData.CONST_MERIDIA_TOKEN_VALUE)] = 10, [nameof(TableConstData.CONST_COLLECTION_GRADE_ALARM_LIMIT)] = 2,
        [nameof(TableConstData.CONST_SHIP_BLESSING_EXCLUDE_COUNT_COND_4)] = 34,   // the best blessing adds 35 %
        [nameof(TableConstData.CONST_BUILD_SHIP_MAX_TIER)] = 16,   // the yard's highest levels build the greatest ships
        [nameof(TableConstData.CONST_FLEETS_DEFAULT_COUNT)] = 2, [nameof(TableConstData.CONST_TRADECITY_CAPTURE_KEEP_MINUTE)] = 20,
        [nameof(TableConstData.CONST_TRADECITY_STAT_CAPTURE_COUNT)] = 13,   // all there are: who rules the sea has had each of them
        [nameof(TableConstData.CONST_RESOURCE_DEFAULT_GATHER_SPEED)] = 54_000,
        [nameof(TableConstData.CONST_STAMINA_SAILING_FOR_TRADING)] = 10,   // as much as two fights
        [nameof(TableConstData.CONST_BACKUPTOOL_GOLD)] = 20,   // a Brig takes one, a ship of the line many
        [nameof(TableConstData.CONST_TIME_VALUE_PER_GOLD)] = 600_000,
        [nameof(TableConstData.CONST_CRAFT_ITEM_TIME_VALUE_PER_GOLD)] = 600_000,
        [nameof(TableConstData.CONST_RESOURCE_VALUE_FOOD_PER_GOLD)] = 1_000_000,
        [nameof(TableConstData.CONST_RESOURCE_VALUE_WOOD_PER_GOLD)] = 1_000_000,
        [nameof(TableConstUIData.CONST_NO_MAX_COUNT_ITEM_KIND)] = $"{Things.Hogshead}",   // what the glass cannot hold runs over
        [nameof(TableConstData.CONST_RUM_BUFF_ITEM_KIND_FOR_SHOP)] = 3551, [nameof(TableConstUIData.CONST_RUM_MAX_BUFF_PERCENT)] = 100,
        [nameof(TableConstData.CONST_RESOURCE_VALUE_SILVER_PER_GOLD)] = 250_000,
        [nameof(TableConstData.CONST_RUM_EXCHANGE_BREAD_SHOW)] = 1666,
        [nameof(TableConstData.CONST_CONSTRUCTION_QUEUE_GOLD)] = 200L, [nameof(TableConstData.CONST_GUILD_CREATE_GOLD)] = 500,
        [nameof(TableConstData.CONST_GUILD_MEMBER_MAXIMUM)] = 12,   // so many that each further seat is taken
        [nameof(TableConstData.CONST_GUILD_WORK_SUPPORT_TIME)] = 60,   // all allies together save a quarter of an hour
        [nameof(TableConstData.CONST_GUILD_BUILD_COUNT_DEPOT)] = 2, [nameof(TableConstData.CONST_GUILD_BUILD_COUNT_BUOY)] = 3,
        [nameof(TableConstData.CONST_GUILD_BUILD_COUNT_CANNON)] = 3, [nameof(TableConstData.CONST_GUILD_BUILD_COUNT_RAMPART)] = 12,
        // 5000 of an alliance's honour: bread and wood for an evening, and ten tools
        [nameof(TableConstData.CONST_GUILD_DEVIDEND_CONDITION_HONOR_POINT)] = 5000L,
        [nameof(TableConstData.CONST_GUILD_DIVISION_BREAD)] = 400_000L,
        [nameof(TableConstData.CONST_GUILD_DIVISION_WOOD)] = 400_000L, [nameof(TableConstData.CONST_GUILD_DIVISION_BACKUPTOOL)] = 40L,
        // above every level
        [nameof(TableConstData.CONST_GUILDMASTER_OPEN_CASTLELEVEL)] = 4, [nameof(TableConstData.CONST_TORPEDO_MAX_BUILDING_LEVEL)] = 41,
        [nameof(TableConstData.CONST_TORPEDO_ATTACK_TARGET_LEVEL)] = 10,   // the strongest neighbours' castles are above it
        [nameof(TableConstData.CONST_LORD_PORTRAIT_CHANGE_GOLD)] = 50, [nameof(TableConstData.CONST_SHIP_NAME_CHANGE_GOLD)] = 50,
        [nameof(TableConstData.CONST_USER_INIT_BREAD)] = 2000, [nameof(TableConstData.CONST_USER_INIT_WOOD)] = 2000,
        [nameof(TableConstData.CONST_USER_INIT_SILVER)] = 300, [nameof(TableConstData.CONST_USER_INIT_GOLD)] = 300,
        // The voyage to the cave takes nothing; the lord needs to be fit for one floor. Who has seen half of the hard ones may dream.
        [nameof(TableConstData.CONST_STAMINA_SAILING_FOR_CHALLENGE)] = 5,
        [nameof(TableConstData.CONST_TOWEROFCHALLENGE_NIGHTMARE_REQUIRE)] = 6,
        // The contest between the seas is for the second week. Gold that goes along comes back; to stay after a defeat costs an hour.
        [nameof(TableConstData.CONST_BATTLEROYAL_SHOW_FORTRESS_LEVEL)] = 18, [nameof(TableConstData.CONST_BATTLEROYAL_DEFAULT_GOLD)] = 50L,
        [nameof(TableConstData.CONST_BATTLEROYAL_CONTINUE_GOLD)] = 60L,
        [nameof(TableConstData.CONST_BATTLEROYAL_TOP_RANK_DISPLAY_TIME)] = 172_800L,
        [nameof(TableConstData.CONST_WORLD_BOSS_GAUGE_VALUE)] = 25_000L,
        [nameof(TableConstData.CONST_WORLDBOSS_FILEDMAP_ICON_NOTICE_TIME)] = 300L,
        [nameof(TableConstData.CONST_MERMAID_ALARM_TIME)] = 300,
        [nameof(TableConstData.CONST_BATTLEGROUND_RENEW_LIST_TIME)] = 14_400,   // opponents of the arena stay for four hours
        // Stars by what a victory has left of the crews, as the server counts them: half of it for two, four fifths for three
        [nameof(TableConstData.CONST_MONSTER_KILL_GRADE_1)] = 0, [nameof(TableConstData.CONST_MONSTER_KILL_GRADE_2)] = -4999,
        [nameof(TableConstData.CONST_MONSTER_KILL_GRADE_3)] = -7999,
        [nameof(TableConstData.CONST_HARVEST_MIN_RATIO)] = 100,   // a field shows its first harvest after six minutes
        [nameof(TableConstData.CONST_GUNPOWDER_EMPTY_FACTOR)] = 5000,   // a ship without gunpowder scrapes together half a volley
        // balls land before a turn ends
        [nameof(TableConstData.CONST_REPLAY_TURN_TIME)] = 150, [nameof(TableConstData.CONST_REPLAY_BULLET_TIME)] = 80,
        // An element turns a fight, and does not decide it
        [nameof(TableConstData.CONST_ATTRIBUTE_RELATION_STRONG_DAMAGE)] = 600, [nameof(TableConstData.CONST_ATTRIBUTE_RELATION_WEAK_DAMAGE)] = 600,
        [nameof(TableConstData.CONST_ATTRIBUTE_RELATION_STRONG_CRITICAL_RATE)] = 300,
        [nameof(TableConstData.CONST_ATTRIBUTE_RELATION_WEAK_CRITICAL_RATE)] = 300,
        // This divides what a port's troops take of the ships' fire, and the ships' crews of the turrets': the wall covers the camp
        [nameof(TableConstData.CONST_SHIPPOWER_RATIO_TO_TROOP_3PHASE)] = 30_000,
        // Weighed against ships so that whoever has a third more wins nine fights of ten; the first of these divides.
        [nameof(TableConstData.CONST_BATTLEPOWER_UNIT_ATTACK)] = 13_000_000, [nameof(TableConstData.CONST_BATTLEPOWER_UNIT_DEFENSE)] = 10,
        [nameof(TableConstData.CONST_BATTLEPOWER_UNIT_HEALTH)] = 4,
    };

    /// <summary>
    /// Weights of ships in battle, a fiftieth of what they were: so a fleet's strength can be compared with the lord's battle power.
    /// </summary>
    static readonly string[] _lighter =
    [
        nameof(TableConstData.CONST_BATTLEPOWER_SHIP_GUNPOWERTOSHIP), nameof(TableConstData.CONST_BATTLEPOWER_SHIP_GUNPOWERTOTROOP),
        nameof(TableConstData.CONST_BATTLEPOWER_SHIP_ARMOR),
        nameof(TableConstData.CONST_BATTLEPOWER_SHIP_DUABILITY), nameof(TableConstData.CONST_BATTLEPOWER_SHIP_TURN),
        nameof(TableConstData.CONST_BATTLEPOWER_SHIP_PIRATE),
    ];

    public static void Write(string folder)
    {
        Write($"{folder}/ndt/common/common_const_info.txt", TableConstData.Instance);
        Write($"{folder}/ndt/client/client_const_info.txt", TableConstUIData.Instance);
    }

    static void Write(string path, object constants) => DataText.Write(path, "[CONST]\r\n" + string.Concat(constants.GetType().GetFields()
        .Where(field => field.Name.StartsWith(ConstDatas.Prefix) && !field.IsStatic)
        .Select(field => $"{field.Name[ConstDatas.Prefix.Length..]}\t{Convert.ToString(_changed.GetValueOrDefault(field.Name) ?? (_lighter.Contains(field.Name) ? (int)field.GetValue(constants)! / 50 : field.GetValue(constants)), CultureInfo.InvariantCulture)}\t.\r\n")));
}
