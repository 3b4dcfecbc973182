using static GaleHarbour.CamController_FieldObjectFinder;
using static GaleHarbour.DlgIndicator.DLG_TYPE;
using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour;

/// <summary>Chooses who leads the player to a quest, by what it asks for.</summary>
public static class QuestHelpers
{
    /// <summary>Merchants stand behind the monsters in their table.</summary>
    public const int Merchants = 10000;

    public static IQuestHelper Choose(eEVENTCONDITION_TYPE what, int which, int target) => what switch
    {
        START_UPGRADE_UNIQUE_SHIP or UPGRADE_UNIQUE_SHIP or START_LEVELUP_UNIQUE_SHIP or LEVELUP_UNIQUE_SHIP =>
            ShipIndicator.To(which, isUnique: true),
        REPAIR_SHIP or UPGRADE_SHIP or SHIP_PAINT or START_UPGRADE_SHIP or UNIT_ORGANIZE or BLESSING_SHIP_SET =>
            ShipIndicator.To(which, isUnique: false),
        USE_GUILD_COLOR => ShipIndicator.To(0, isUnique: false),
        SHIP_MATE_BATCH => ShipIndicator.ToAny(),
        SHIPCREW_MANAGE => ShipIndicator.ToCrew(),
        BLESSING_SHIP_USE_GOLD => ShipIndicator.ToUnblessed(),
        BATTLEPOWER => Power((BattlePower_Kind)which),
        GUILD_DRAG_ALLIANCE => new GuildMemberIndicator(),
        KILL_USER_UNIT_OVER or NPC_ATTACK_WIN_LOST_BATTLEPOWER_OVER or GUILD_SHARE_COORDINATE => new ToFieldIndicator(),

        SUPPORT_GUILD_WORK => new AlliesIndicator(),
        EMPIRE_KILL => new RaiderIndicator(),
        COLLECT_BAGAGE => new BuildingIndicator(KIND_BUILD_SHIPWRECK, onlymove: true),
        UPGRADE_BUILDING or UPGRADE_OR_CREATE_BUILDING when target != 1 => new BuildingIndicator(which),
        UPGRADE_BUILDING or UPGRADE_OR_CREATE_BUILDING or CREATE_BUILDING or RESOURCEBUILD_NUM => new PlateIndicator(which, false),
        PRODUCTION_RESOURCE => new PlateIndicator(0, true),
        COLLECT_BREAD or COLLECT_WOOD or COLLECT_SILVER => new BuildingIndicator(Opening.HouseOf(what), onlymove: true),
        OPEN_RESOURCE_AREA => new ForestIndicator(),
        TORTUGA_BRAWL_BATTLE or TORTUGA_BRAWL_WIN => new UnitIndicator(KIND_OBJ._LORD_BEGIN_),
        STORYMODE_JOIN or STORYMODE_CLEAR or SHIP_MATE_INVITE or SHIP_MATE_GIFT => new UnitIndicator(KIND_OBJ.T_RookVannor),

        (>= EQUIP_HEAD and <= EQUIP_ACCESSORY) or REFORGE_EQUIP_LEVEL_OVER =>
            Inventory.Instance.GetEquipments().Count > 0 ? new DlgIndicator(DLG_LORD)
            : new BuildingIndicator(KIND_BUILD_WORKSHOP, onlymove: true),
        SELL_EQUIPMENT or eEVENTCONDITION_TYPE.USE_ITEM or EQUIP_FULLSET => new DlgIndicator(DLG_INVENTORY),
        BATTLEREPLAY => new DlgIndicator(DLG_MAIL),
        CHANGE_NAME => new DlgIndicator(DLG_LORD),
        SHARE_TRADEINFO or GUILD_JOIN or GUILD_RECEIVE_TRADE_INFO or DONATION_GUILD => new DlgIndicator(DLG_GUILD),
        GUILD_CHAT_USE => new DlgIndicator(GUILD_CHAT),
        GUILD_SHARE_REPORT_SCOUT or GUILD_SHARE_REPORT_BATTLE => new DlgIndicator(SHARE_MAIL),

        KILL_MONSTER_UNIQUE_SHIP or KILL_MONSTER => Monster(which, which),
        KILL_TRADINGSHIP => Monster(which + Merchants, which),
        ACQUIRE_STRIKELICENSE => new FieldObjectIndicator(OBJECT_FIND_TARGET.MONSTER),
        POSSESE_RESOURCE => new FieldObjectIndicator(OBJECT_FIND_TARGET.RESOURCE, 1, 1, 2),
        NPC_ATTACK_WIN_UNIQUE_SHIP or NPC_ATTACK_WIN or NPC_ATTACK_WIN_OVER or GUILD_RALLY_ADMC_ATTACK_WIN_OVER
            or GUILD_RALLY_KILL_ADMC_OVER => new FieldObjectIndicator(OBJECT_FIND_TARGET.ADMC, which),
        RECON => new FieldObjectIndicator(OBJECT_FIND_TARGET.HARBOUR),
        RAID_BATTLE_JOIN => new FieldObjectIndicator(OBJECT_FIND_TARGET.MONSTER, 0, KindsOf(eMONSTER_CATEGORY.MONSTER_RAID)),
        GUILD_RALLY_USER_ATTACK_WIN_OVER => new FieldObjectIndicator(OBJECT_FIND_TARGET.RIVAL_BUILDING),
        GUILD_SUPPORT_FLEET => new FieldObjectIndicator(OBJECT_FIND_TARGET.ALLY_ISLE),
        GUILD_STORE_RESOURCE => new FieldObjectIndicator(OBJECT_FIND_TARGET.ALLY_DEPOT),
        TOWER_OF_CHALLENGE_WIN_GRADE => new FieldObjectIndicator(OBJECT_FIND_TARGET.TOWER_OF_CALLENGE),
        _ => Opening.HouseOf(what) is > 0 and var house ? new BuildingIndicator(house) : new DlgIndicator(DLG_CONVERT),
    };

    static IQuestHelper Monster(int kind, int which) =>
        TableMonsterInfo.Instance.Get(kind) is { } monster ? new FieldObjectIndicator(OBJECT_FIND_TARGET.MONSTER, monster.MonsterLevel, kind)
            : which > 0 ? new FieldObjectIndicator(OBJECT_FIND_TARGET.MONSTER, which, which)
            : new PreyIndicator(kind >= Merchants ? eMONSTER_CATEGORY.MONSTER_MERCHANT : eMONSTER_CATEGORY.MONSTER_MONSTER);

    /// <summary>Where battle power of one sort is gained.</summary>
    static IQuestHelper Power(BattlePower_Kind kind) => kind switch
    {
        BattlePower_Kind.SHIP => new BuildingIndicator(KIND_BUILD_SHIPYARD),
        BattlePower_Kind.STRIKING => new BuildingIndicator(KIND_BUILD_BARRACK),
        BattlePower_Kind.LORD => new DlgIndicator(DLG_INVENTORY),
        BattlePower_Kind.MAKING => new BuildingIndicator(KIND_BUILD_WORKSHOP),
        BattlePower_Kind.RESERCH => new BuildingIndicator(KIND_BUILD_ROYALSOCIETY),
        _ => new BuildingIndicator(0),
    };
}
