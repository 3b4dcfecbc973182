using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    void Lords()
    {
        // Experience counts from the first level on, and so do the skill points.
        long experience = 0;
        for (var level = 1; level <= 60; level++)
            Of<TableLordInfo>().Add(new { _level = level, _requireExp = experience += Curve(200, 1.22, level), _stamina = 100 + level, _staminaRegentime = 360,
                _skillPoint = new[] { 1 + level / 2, 1 + level / 2, 1 + level }, _battlePower = level * 100, _sackMaxPoint = 1000 * level });
        (string Name, string About, int Gender)[] lords =
        [
            ("Marian Holt", "Grew up between nets and tar.", 2), ("Edmund Fairwater", "Lost a title, found a ship.", 1),
            ("Captain Sable", "Keeps her real name to herself.", 2), ("Gregor Stone", "Builds as he fights: slowly and for good.", 1),
            ("Isaura Venn", "Reads the stars and most people.", 2), ("Tobias Crane", "Never paid for a drink in his life.", 1),
            ("Lucinda Marsh", "Knows every price from here to the horizon.", 2), ("Bartholomew Gray", "Too old to drown.", 1),
        ];
        for (var i = 0; i < lords.Length; i++)
            Of<TableLordCharacterInfo>().Add(new { lordchar_kind = i + 1, lordchar_name = lords[i].Name, lordchar_desc = lords[i].About, lordchar_sortno = i + 1,
                lordchar_gender = lords[i].Gender, lordchar_voice = $"Voice_{i + 1}" });

        (int Group, string Title, eBUFF_STAT_KIND[] Stats)[] shown =
        [
            (1, "Harbour", [TIME_BUILD, RESOURCE_BUILD, TIME_RESEARCH, AMOUNT_PRODUCE_RESOURCE]), (2, "Troops", [BATTLE_TROOP_ATTACK, BATTLE_TROOP_DEFENSE, BATTLE_TROOP_HEALTH]),
            (3, "Ships", [BATTLE_SHIP_GUNPOWER_SHIP, BATTLE_SHIP_ARMOR, BATTLE_SHIP_MAX_ENDURANCE, SPEED_SAIL]),
        ];
        foreach (var (group, title, stats) in shown)
        {
            for (var i = 0; i < stats.Length; i++)
                Of<TableLordSkillStatusUIInfo>().Add(new { group, order = i + 1, kind = stats[i], showType = 1, unlockLevel = 1, iconSprite = "potion",
                    keyBuffName = _stats[stats[i]], iconAtlas = "Atlas_Item", keyValueSuffix = new Say("%", "MEASURE_PERCENT"), calc = "MULTIPLY" });
            Of<TableLordBuffDetailUIInfo>().Add(new { contentsName = new Say(title), showOnlyValid = 0, contentTypes = group == 1 ? "1;3" : group == 2 ? "4;5" : "2;23" });
        }
    }
}
