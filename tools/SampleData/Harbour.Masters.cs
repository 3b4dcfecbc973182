using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour.SampleData;

// Masters learn from what the player has made: one for each part of a lord's equipment, and three for the sea.
partial class Harbour
{
    void Masters()
    {
        const int Highest = 10;
        (string Name, string Icon, eBUFF_STAT_KIND Stat, GameDefine.eEVENTCONDITION_TYPE Deed, int Which, int Exp)[] masters =
        [
            ("Hatter", "hat", TIME_TRAIN_TROOPS, CREATE_EQUIP, 1, 40), ("Tailor", "armour", BATTLE_TROOP_HEALTH, CREATE_EQUIP, 2, 40),
            ("Glover", "glove", AMOUNT_PRODUCE_RESOURCE, CREATE_EQUIP, 3, 40), ("Cobbler", "boot", SPEED_COLLECT_ISLE, CREATE_EQUIP, 4, 40),
            ("Swordsmith", "sword", BATTLE_TROOP_ATTACK, CREATE_EQUIP, 5, 40),
            ("Jeweller", "ring", AMOUNT_MONSTER_REWARD, CREATE_EQUIP, 6, 40),
            ("Chaplain", "light", BATTLE_SHIP_ARMOR, BLESSING_SHIP_SET, 0, 20), ("Merchant", "barrel", SPEED_SAIL, TRADE, 0, 10),
            ("Shipwright", "anchor", BATTLE_SHIP_GUNPOWER_SHIP, BUILD_SHIP, 0, 30),
        ];
        for (var i = 0; i < masters.Length; i++)
        {
            var (name, icon, stat, deed, which, exp) = masters[i];
            for (var level = 0; level <= Highest; level++)   // a row tells what the next level takes and gives
                Of<TableMasterInfo>().Add(new { CategoryInfo_Kind = i < 6 ? 1 : 2, Kind = i + 1, Level = level,
                    LevelInfo_RequiredExp = Curve(100, 1.5, level + 1), LevelInfo_Reward_Buffs = Percent(stat, 0.5),
                    LevelInfo_Reward_GuildBuffs = Percent(stat, 0.2), SupportTime = 86400,
                    CategoryInfo_Name = new Say(i < 6 ? "Masters of the Workshop" : "Masters of the Sea"), MasterName = new Say(name),
                    IconName = icon,
                    AtlasName = "Atlas_Item" });
            Of<TableMasterEventInfo>()
                .Add(new { Kind = i + 1, ConditionKind = deed, ConditionValue = which, GiveExp = exp.ToString(), MasterKind = i + 1 });
        }
    }
}
