using static GaleHarbour.eBUFF_CONTENTS_TYPE;
using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    void Lords()
    {
        // Experience counts from the first level on, and so do the skill points; more than all skills take would stay over for good.
        long experience = 0;
        for (var level = 1; level <= 60; level++)
            Of<TableLordInfo>().Add(new { _level = level, _requireExp = experience += Curve(200, 1.22, level), _stamina = 100 + level,
                _staminaRegentime = 360,
                _skillPoint = new[] { Math.Min(30, 1 + level / 2), Math.Min(30, 1 + level / 2), Math.Min(40, 1 + level) }, _battlePower = level * 100,
                _sackMaxPoint = 1000 * level });
        // The kind is the face; 6 and 8 are Marsh and Rook.
        (int Kind, string Name, string About, int Gender)[] lords =
        [
            (1, "Marian Holt", "Grew up between nets and tar.", 2), (2, "Edmund Fairwater", "Lost a title, found a ship.", 1),
            (3, "Gregor Stone", "Builds as he fights: slowly and for good.", 1), (4, "Captain Sable", "Keeps her real name to herself.", 2),
            (5, "Bartholomew Gray", "Too old to drown.", 1), (7, "Lucinda Pryce", "Knows every price from here to the horizon.", 2),
            (9, "Tobias Crane", "Never paid for a drink in his life.", 1), (10, "Isaura Venn", "Reads the stars and most people.", 2),
        ];
        foreach (var (kind, name, about, gender) in lords)
            Of<TableLordCharacterInfo>().Add(new { lordchar_kind = kind, lordchar_name = name, lordchar_desc = about,
                lordchar_sortno = kind,
                lordchar_gender = gender, lordchar_voice = $"Voice_{kind}" });

        Strengths();
    }

    /// <summary>The overview of what makes a player strong, and the sources that it knows.</summary>
    void Strengths()
    {
        // What is saved comes as discounts, but equipment makes faster and thriftier: those lines are there when they say something.
        const int Factor = 1, Saved = 3;
        (int Group, string Name, string Icon, eBUFF_STAT_KIND Stat, int Show, bool Always)[] lines =
        [
            (1, "Construction time saved", "hammer", TIME_BUILD, Saved, true),
            (1, "Construction speed", "hammer", TIME_BUILD, Factor, false),
            (1, "Construction materials saved", "wood", RESOURCE_BUILD, Saved, true),
            (1, "Thrift at construction", "wood", RESOURCE_BUILD, Factor, false),
            (1, "Research time saved", "potion", TIME_RESEARCH, Saved, true), (1, "Research speed", "potion", TIME_RESEARCH, Factor, false),
            (1, "Research materials saved", "book", RESOURCE_RESEARCH, Saved, false),
            (1, "Thrift at research", "book", RESOURCE_RESEARCH, Factor, false),
            (1, "Resource output", "sack", AMOUNT_PRODUCE_RESOURCE, Factor, true),
            (1, "Bread output", "bread", AMOUNT_PRODUCE_RESOURCE_BREAD, Factor, false),
            (1, "Wood output", "wood", AMOUNT_PRODUCE_RESOURCE_WOOD, Factor, false),
            (1, "Silver output", "silver", AMOUNT_PRODUCE_RESOURCE_SILVER, Factor, false),
            (2, "Troop attack", "sword", BATTLE_TROOP_ATTACK, Factor, true),
            (2, "Troop defence", "shield", BATTLE_TROOP_DEFENSE, Factor, true),
            (2, "Troop health", "armour", BATTLE_TROOP_HEALTH, Factor, true),
            (2, "Training time saved", "soldier", TIME_TRAIN_TROOPS, Saved, true),
            (2, "Healing time saved", "potion", TIME_HOSPITAL_CURE, Saved, false),
            (2, "Bread that troops do without", "bread", RESOURCE_TROOP_FOODCONSUMPTION, Factor, false),
            (3, "Gun power against ships", "cannon", BATTLE_SHIP_GUNPOWER_SHIP, Factor, true),
            (3, "Gun power against troops", "cannon", BATTLE_SHIP_GUNPOWER_TROOP, Factor, false),
            (3, "Ship armour", "shield", BATTLE_SHIP_ARMOR, Factor, true),
            (3, "Ship durability", "ship", BATTLE_SHIP_MAX_ENDURANCE, Factor, true),
            (3, "Sailing speed", "compass", SPEED_SAIL, Factor, true), (3, "Gathering speed", "barrel", SPEED_COLLECT_ISLE, Factor, true),
            (3, "Ship load", "barrel", AMOUNT_SHIP_MAXLOADAGE, Factor, false),
            (3, "Finds on monsters", "chest", AMOUNT_MONSTER_REWARD, Factor, false),
        ];
        for (var i = 0; i < lines.Length; i++)
        {
            var (group, name, icon, stat, show, always) = lines[i];
            Define(stat);
            Of<TableLordSkillStatusUIInfo>().Add(new { group, order = i + 1, kind = stat, showType = show, showOnlyValid = always ? 0 : 1,
                unlockLevel = 1, iconSprite = icon, keyBuffName = name, iconAtlas = "Atlas_Item",
                keyValueSuffix = new Say("%", "MEASURE_PERCENT"), calc = show == Saved ? "DISCOUNT" : "MULTIPLY" });
        }

        (string Name, eBUFF_CONTENTS_TYPE[] Contents)[] sources =
        [
            ("Research", [BUFF_RESEARCH]), ("Your lord's skills", [BUFF_LORD_SKILL_PASSIVE, BUFF_LORD_SKILL_ACTIVE]),
            ("Equipment", [BUFF_ITEM_EQUIPMENT, BUFF_ITEM_EQUIPMENT_SET, BUFF_EQUIPMENT_GROWING]),
            ("Treasures", [BUFF_TREASURE, BUFF_TREASURE_SKILL_ACTIVE]), ("Masters", [BUFF_MASTER, BUFF_MASTER_SUPPORTED]),
            ("Your alliance", [BUFF_GUILD_RESEARCH, BUFF_GUILD_SKILL_ACTIVE, BUFF_GUILD_TERRITORY, BUFF_CITY]),
            ("Effects of items", [BUFF_ITEM_PERIOD_CONSUMABLE]), ("Patronage", [BUFF_VIP]),
            ("Hunger", [BUFF_DEBUFF_BREAD]), ("Anything else", []),
        ];
        foreach (var (name, contents) in sources)
            Of<TableLordBuffDetailUIInfo>().Add(new { contentsName = name, showOnlyValid = name is "Hunger" or "Anything else" ? 1 : 0,
                contentTypes = string.Join(';', contents.Select(content => (int)content)) });
    }
}
