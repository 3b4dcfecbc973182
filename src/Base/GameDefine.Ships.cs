namespace GaleHarbour;

public static partial class GameDefine
{
    /// <summary>Ship classes.</summary>
    public enum eSHIP_CLASS_TYPE
    {
        eSHIP_CLASS_TYPE_NONE, eSHIP_CLASS_TYPE_ARMOR, eSHIP_CLASS_TYPE_BOMBARD, eSHIP_CLASS_TYPE_TRANSPORT
    }

    /// <summary>Troop classes.</summary>
    public enum eUNIT_CLASS_TYPE
    {
        eUNIT_CLASS_TYPE_NONE, eUNIT_CLASS_TYPE_PIKEMAN, eUNIT_CLASS_TYPE_SWORDMAN, eUNIT_CLASS_TYPE_MUSKETEER
    }

    /// <summary>What a slot of the hold carries.</summary>
    public enum eFREIGHT_TYPE
    {
        eFREIGHT_TYPE_NONE = -1, eFREIGHT_TYPE_SOL, eFREIGHT_TYPE_GUNPOWDER
    }

    /// <summary>Ships of which there is one of a kind.</summary>
    public enum eUniqueShipKind
    {
        DARK_GULL = 301, GREY_WRAITH, RED_LANTERN, HMS_TENACITY, HOLLOW_BELL
    }

    /// <summary>Elements of navigators.</summary>
    public enum eSHIPMATE_ATTRIBUTE
    {
        ATTRIBUTE_NONE, ATTRIBUTE_FIRE, ATTRIBUTE_WATER, ATTRIBUTE_WIND, ATTRIBUTE_HOLY, ATTRIBUTE_DARK
    }

    /// <summary>How a navigator came.</summary>
    public enum eMATE_EMPLOY_TYPE
    {
        MATE_EMPLOY_TYPE_NONE, MATE_EMPLOY_TYPE_NORMAL, MATE_EMPLOY_TYPE_ITEM
    }

    /// <summary>How one element stands to another.</summary>
    public enum eATTRIBUTE_RELATION
    {
        RELATION_WIN, RELATION_DRAW, RELATION_LOSE
    }

    /// <summary>What the player is about to do when another equipment is advised.</summary>
    public enum ePRESET_ADVICE_TYPE
    {
        BUILDING_UPGRADE = 1, ATTACK_USER, ATTACK_NPC, PRODUCT_WEAPON, PRODUCT_ARMY, PRODUCT_CANNON, CRAFT_EQUIP, BUILD_SHIP,
        POSSESE_RESOURCE, RESEARCH, RAMPART_REPAIR, ATTACK_MONSTER, ATTACK_MERCHANT, TRADE,
        ATTACK_TRADECITY, TREASURE, ATTACK_RAIDMONSTER, ATTACK_MERMAID, ATTACK_WORLDBOSS
    }
}
