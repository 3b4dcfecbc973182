namespace GaleHarbour;

public static partial class GameDefine
{
    /// <summary>The kind of an item; it says what the item's values mean.</summary>
    public enum eITEM_TYPE
    {
        ITEM_NATIVE_RESOURCE, ITEM_TYPE_RESOURCE, ITEM_TYPE_ACCELATOR, ITEM_TYPE_BUFF, ITEM_TYPE_TICKET,
        ITEM_TYPE_MUNITION, ITEM_TYPE_TREASUREITEM, ITEM_TYPE_TREASURE, ITEM_TYPE_EQUIPMENT, ITEM_TYPE_POINT,
        ITEM_TYPE_CRAFT_MATERIAL, ITEM_TYPE_SHIP_BOTTLE, ITEM_TYPE_COMBINATION, ITEM_TYPE_SHIPUPGRADE,
        ITEM_TYPE_UNITUPGRADE, ITEM_TYPE_RAID_TICKET, ITEM_TYPE_TORPEDO, ITEM_TYPE_INSURANCE, ITEM_TYPE_SHIP_STAMINA,
        ITEM_TYPE_SHIPUPGRADE_VULCAN, ITEM_TYPE_SHIPMATE_GIFT, ITEM_TYPE_SHIP_GIFT, ITEM_TYPE_EVENT_ITEM,
        ITEM_TYPE_SHIPUPGRADE_POSEIDON_GLORY, ITEM_TYPE_SHIPUPGRADE_EYEOFSTORM, ITEM_TYPE_SHIPUPGRADE_BLUESIREN,
    }

    /// <summary>The use of an item within its type; the same number means another thing under another type.</summary>
    public enum eITEM_USE_TYPE
    {
        // resource items
        RESOURCE_NONE = 0, RESOURCE_VALUE = 1, RESOURCE_PACKAGE = 2, CASH_SHOP_PACKAGE = 3, RESOURCE_ITEM = 4,
        ARMY_VALUE = 5, RUM_VALUE = 6, SELECT_PACKAGE = 7,
        // speed-up items
        ACCELATOR_COMMON = 1, ACCELATOR_HEAL = 2, ACCELATOR_RESARCH = 3, ACCELATOR_RECRUIT = 4, ACCELATOR_BUILDING = 5,
        ACCELATOR_SHIP = 6, ACCELATOR_SHIP_UPGRADE = 7, ACCELATOR_CREFT = 8, ACCELATOR_MARCH = 9, ACCELATOR_FORGE = 10,
        ACCELATOR_POW = 11, ACCELATOR_ASSEMBLE = 12, ACCELATOR_SHIP_LEVELUP = 13, ACCELATOR_CRAFT_ITEM = 14,
        // munitions
        FORGE_PIKE = 1000, FORGE_SWORD = 1001, FORGE_MUSKET = 1002, FORGE_CANNON = 1003, FORGE_GUNPOWDER = 1004,
        // buff items
        BUFF_SHIELD = 2, SUBSTRIPTION_BUFF = 5, BUFF_BUILD_FEVER = 6, BUFF_HOT_TIME = 7,
        // combination use
        COMBINATION_ITEM_GET = 1,
    }

    /// <summary>What a ticket item is good for.</summary>
    public enum eTICKET_TYPE
    {
        TICKET_LORD_PORTRAIT = 1, TICKET_LORD_NAME, TICKET_TERRITORY_RANDOM_MOVE = 4, TICKET_TERRITORY_SPECIFIC_MOVE,
        TICKET_ASSAULT_BLOCK, TICKET_LORD_SKILL_INIT = 9, TICKET_DICE, TICKET_ASSAULT_USE = 12, TICKET_ATTACK_AI,
        TICKET_TRADECITY_QUOTES, TICKET_AUTO_BATTLE = 16, TICKET_MARQUE_LICENSE, TICKET_SHIP_RECOVERY_TOOL = 20, TICKET_MERIDIA_TOKEN = 25,
        TICKET_RUM = 26, TICKET_EQUIP_PRESET_OPEN, TICKET_SHIP_BLUEPRINT, TICKET_SHIP_MATE_INVITE = 31,
        TICKET_TOWEROFCHALLENGE_NIGHTMARE = 36,
    }

    /// <summary>How items are combined.</summary>
    public enum eITEM_COMBINATION_TYPE
    {
        NONE, ITEM_COMBINATION, ITEM_SWAP
    }

    /// <summary>Sets of equipment.</summary>
    public enum eEQUIPMENT_SET_TYPE
    {
        NONE, NORMAL, MASTER
    }

    /// <summary>Show around an opened package.</summary>
    public enum eOPEN_PACKAGE_EFFECT_TYPE
    {
        NONE, NORMAL, JACKPOT
    }

    /// <summary>What a daily reward gives.</summary>
    public enum eDAILY_ITEM_TYPE
    {
        ITEM, SOLDER, SHIP
    }

    /// <summary>Discounts of the trading delegation.</summary>
    public enum eTDSHOP_DISCOUNT_TYPE
    {
        NORMAL, SMALL_DISCOUNT, MIDLE_DISCOUNT, LARGE_DISCOUNT
    }

    /// <summary>Crafts that a master knows.</summary>
    public enum eMasterCraft_Type
    {
        MASTER_CRAFT_HEAD = 1, MASTER_CRAFT_BODY, MASTER_CRAFT_HAND, MASTER_CRAFT_FOOT, MASTER_CRAFT_WEAPON, MASTER_CRAFT_ACCESSORY,
        MASTER_END
    }
}
