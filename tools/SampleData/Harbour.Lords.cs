using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    void Lords()
    {
        // Experience counts from the first level on, and so do the skill points.
        long experience = 0;
        for (var level = 1; level <= 60; level++)
            Of<TableLordInfo>().Add(new { _level = level, _requireExp = experience += Curve(200, 1.22, level), _stamina = 100 + level,
                _staminaRegentime = 360,
                _skillPoint = new[] { 1 + level / 2, 1 + level / 2, 1 + level }, _battlePower = level * 100,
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

        (int Group, string Title, eBUFF_STAT_KIND[] Stats)[] shown =
        [
            (1, "Harbour", [TIME_BUILD, RESOURCE_BUILD, TIME_RESEARCH, AMOUNT_PRODUCE_RESOURCE]),
            (2, "Troops", [BATTLE_TROOP_ATTACK, BATTLE_TROOP_DEFENSE, BATTLE_TROOP_HEALTH]),
            (3, "Ships", [BATTLE_SHIP_GUNPOWER_SHIP, BATTLE_SHIP_ARMOR, BATTLE_SHIP_MAX_ENDURANCE, SPEED_SAIL]),
        ];
        foreach (var (group, title, stats) in shown)
        {
            for (var i = 0; i < stats.Length; i++)
                Of<TableLordSkillStatusUIInfo>().Add(new { group, order = i + 1, kind = stats[i], showType = 1, unlockLevel = 1,
                    iconSprite = "potion",
                    keyBuffName = _stats[stats[i]], iconAtlas = "Atlas_Item", keyValueSuffix = new Say("%", "MEASURE_PERCENT"),
                    calc = "MULTIPLY" });
            Of<TableLordBuffDetailUIInfo>().Add(new { contentsName = new Say(title), showOnlyValid = 0,
                contentTypes = group == 1 ? "1;3" : group == 2 ? "4;5" : "2;23" });
        }
    }
}
