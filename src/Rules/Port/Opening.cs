using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour;

/// <summary>
/// From which castle level on something can be done; 0 for what can be from the first day. Whatever names it before waits, or says when.
/// </summary>
public static class Opening
{
    /// <summary>These stand in every port, and open when the castle is high enough.</summary>
    public static readonly HashSet<int> Locked =
    [
        KIND_BUILD_WAREHOUSE, KIND_BUILD_ROYALSOCIETY, KIND_BUILD_GAMBLINGHOUSE, KIND_BUILD_TORPEDO, KIND_BUILD_FORGE, KIND_BUILD_WORKSHOP,
        KIND_BUILD_BOOMHOUSE, KIND_BUILD_TRADING_DELEGATION,
    ];

    /// <summary>Of the others each port has one, but for the silver mine.</summary>
    public static int OfHouse(int kind) => Locked.Contains(kind) || kind == KIND_BUILD_SILVERMINE
        ? TableBuildingInfo.Instance.Get(kind)?.dicNeedBuilding.GetValueOrDefault(KIND_BUILD_CASTLE) ?? 0 : 0;

    /// <param name="which">What it is done with, where the deed itself does not say that.</param>
    public static int Of(eEVENTCONDITION_TYPE deed, int which = 0) => deed switch
    {
        UPGRADE_BUILDING or UPGRADE_OR_CREATE_BUILDING or CREATE_BUILDING or RESOURCEBUILD_NUM => OfHouse(which),
        OPEN_RESOURCE_AREA => First(TableForestInfo.Instance.GetAll().Values.Select(forest => forest.needBuildingLevel)),
        STORYMODE_JOIN or STORYMODE_CLEAR => First(TableStoryInfo.Instance.GetAll().Values.Select(part => part.UnlockCastleLevel)),
        SHIP_MATE_INVITE or SHIP_MATE_BATCH or SHIP_MATE_GIFT => TableConstData.Instance.CONST_MATE_LIMIT_CASTLE_LEVEL,
        TORTUGA_BRAWL_BATTLE or TORTUGA_BRAWL_WIN => TableConstData.Instance.CONST_ENTER_LEVEL_MERIDIA_BATTLEGROUND,
        GUILD_JOIN or SUPPORT_GUILD_WORK or DONATION_GUILD or GUILD_STORE_RESOURCE or RAID_BATTLE_JOIN or GUILD_RALLY_USER_ATTACK_WIN_OVER =>
            TableConstData.Instance.CONST_GUILD_REQUIREMENTS_TO_JOIN,
        _ => OfHouse(HouseOf(deed)),
    };

    static int First(IEnumerable<int> castles) => castles.DefaultIfEmpty().Min();

    /// <summary>The house in which it is done; 0 where it takes none.</summary>
    public static int HouseOf(eEVENTCONDITION_TYPE deed) => deed switch
    {
        USE_ITEM_KEY or CRAFT_LICENSE => KIND_BUILD_CASTLE,
        RECRUIT_UNIT or HAVE_ARMY or RECRUIT_UNIT_OVER or RECRUIT_UNIT_OVER_START => KIND_BUILD_BARRACK,
        USE_SHIPYARD or BUILD_SHIP or BUILD_SHIP_START or HAVE_SHIP or BUILD_SHIP_OVER or CRAFT_RECOVERYTOOL => KIND_BUILD_SHIPYARD,
        SHIP_BATCH => KIND_BUILD_DOCK,
        CRAFT_PIRATECODEX => KIND_BUILD_EMBASSY,
        GOTO_TRADECITY or CHECK_MARKETPRICE or TRADE => KIND_BUILD_WAREHOUSE,
        TREASURE_SKILL_USE or COLLECT_TREASURE_SET or ACQUIRE_TREASURE => KIND_BUILD_REPOSITORIUM,
        >= WATCHTOWER_SEARCH and <= WATCHTOWER_SEARCH_NOTORIOUS => KIND_BUILD_WATCHTOWER,
        REPAIR_RAMPART => KIND_BUILD_RAMPART,
        UPGRADE_RESEARCH or UPGRADE_RESEARCH2 or RESEARCH_PROGRESS => KIND_BUILD_ROYALSOCIETY,
        GAMBLE => KIND_BUILD_GAMBLINGHOUSE,
        CAPTURE_TORPEDO => KIND_BUILD_TORPEDO,
        PRODUCT_MUNTION or PRODUCT_WEAPON or HAVE_MUNITION or HAVE_WEAPON or PRODUCT_WEAPON_OVER or PRODUCT_WEAPON_OVER_START =>
            KIND_BUILD_FORGE,
        PRODUCT_CANNON or HAVE_CANNON or PRODUCT_CANNON_OVER or PRODUCT_CANNON_OVER_START => KIND_BUILD_BOOMHOUSE,
        USE_WORKSHOP or CREATE_EQUIP or CRAFT_EQUIP_OVER or CRAFT_EQUIP_ACCEL or MASTER_LEVEL
            or (>= CRAFT_EQUIP_HEAD and <= CRAFT_EQUIP_ACCESSORY) or (>= CRAFT_EQUIP_HEAD_OVER and <= CRAFT_EQUIP_ACCESSORY_OVER)
            or (>= CRAFT_EQUIP_01LV and <= CRAFT_EQUIP_30LV) => KIND_BUILD_WORKSHOP,
        DELEGATION or DELEGATION_USE_SILVER => KIND_BUILD_TRADING_DELEGATION,
        COLLECT_BREAD => KIND_BUILD_FARM,
        COLLECT_WOOD => KIND_BUILD_LUMBERMILL,
        COLLECT_SILVER => KIND_BUILD_SILVERMINE,
        HEAL_UNIT => KIND_BUILD_HOSPITAL,
        _ => 0,
    };
}
