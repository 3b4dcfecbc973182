using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    /// <summary>How a captain fights: what all his ships are good at, how they are fitted out, and what his navigators know.</summary>
    sealed record Style(eBUFF_STAT_KIND Stat, int[] Fittings, int[] Skills);

    static readonly Style
        _gunners = new(BATTLE_SHIP_GUNPOWER_SHIP, [1, 7], [1, 2]), _boarders = new(BATTLE_TROOP_ATTACK, [2, 8], [4, 5]),
        _ironclads = new(BATTLE_SHIP_ARMOR, [3, 4], [8, 3]), _burners = new(BATTLE_SHIP_FIRESPEED, [1, 3], [7, 6]);

    /// <summary>Who holds the floors of the cave, from the top down. The hard floors are theirs as well.</summary>
    static readonly (string Name, int Face, Style Style)[] _captains =
    [
        ("The Ferryman's Boy", 59, _gunners), ("Two Tired Smugglers", 56, _boarders), ("The Patient Widow", 49, _ironclads),
        ("The Late Mr Pym", 60, _gunners),
        ("Captain Ambrose Wet", 40, _burners), ("Nan Hollowfoot", 61, _boarders), ("The Toll Collector", 64, _ironclads),
        ("The Brothers Ebb", 62, _gunners),
        ("Crooked Anchor Joan", 30, _boarders), ("Admiral of Nothing", 70, _ironclads), ("The Salt Baker", 74, _burners),
        ("Old Mother Fathom", 48, _ironclads),
        ("Thirteen Oars", 75, _boarders), ("The Lamp Thief", 76, _burners), ("Duke of the Shallows", 35, _gunners),
        ("Lady Undertow", 80, _ironclads),
        ("The Patient Diver", 82, _boarders), ("Nobody's Bosun", 86, _burners), ("The Last Watchman", 88, _gunners),
        ("King Below the Stairs", 57, _ironclads),
    ];

    /// <summary>Without a face it is the one who looks.</summary>
    static readonly (string Name, int Face, Style Style)[] _dreams =
    [
        ("What the Ferry Carried", 95, _boarders), ("A Door That Was Open", 96, _ironclads), ("Everybody You Owe", 97, _gunners),
        ("Your Own Lamp, Out", 98, _burners),
        ("The Tenth Ship", 99, _ironclads), ("The Tide, Coming In", 94, _boarders), ("A Voice You Know", 31, _gunners),
        ("Yourself, Last Winter", 0, _burners),
    ];

    /// <summary>What a dream leaves behind; each weakens the fleet for the rest of the season.</summary>
    static readonly (eBUFF_STAT_KIND Stat, string Icon, string Name, string About)[] _nightmares =
    [
        (BATTLE_SHIP_GUNPOWER_SHIP, "cannon", "Damp Powder", "Guns against ships: {0}"),
        (BATTLE_SHIP_ARMOR, "shield", "Soft Planks", "Armour: {0}"),
        (BATTLE_SHIP_MAX_ENDURANCE, "ship", "Shipworm", "Hulls: {0}"),
        (BATTLE_TROOP_ATTACK, "swords", "Heavy Arms", "The crews' attack: {0}"),
        (BATTLE_TROOP_DEFENSE, "armour", "Cold Feet", "The crews' defence: {0}"),
        (BATTLE_TROOP_HEALTH, "heart", "No Sleep", "The crews' health: {0}"),
    ];

    void Tower()
    {
        // Who plays each day takes the last normal floor after a week or two, and half of the hard ones in a month.
        var kind = 0;
        for (var floor = 1; floor <= _captains.Length; floor++)
            Floor(++kind, 1, floor, floor <= 4 ? 2 + 2 * floor : floor <= 8 ? 6 + floor : floor <= 12 ? 7 + floor : 20 + (floor - 13) * 3 / 4, _captains[floor - 1]);
        for (var floor = 1; floor <= _captains.Length; floor++) Floor(++kind, 2, floor, 24 + floor * 4 / 5, _captains[floor - 1]);
        for (var floor = 1; floor <= _dreams.Length; floor++) Floor(++kind, 3, floor, 26 + floor * 3 / 2, _dreams[floor - 1]);

        foreach (var (stat, icon, name, about) in _nightmares)
            Of<TableTowerOfChallengeNightmareBuffInfo>()
                .Add(new { buffUID = Percent(stat, -1), iconName = icon, iconAtlas = "Atlas_Item", buffName = name, buffDesc = about });
        for (var rank = 0; rank < 3; rank++)
            Of<TableTowerOfChallengeNightmareSeasonRewardInfo>()
                .Add(new { season = 1, rankMin = Ranks[rank].Best, rankMax = Ranks[rank].Worst, rewards = Prize(rank) });
        Of<TableTradeCityInfo>()
            .Add(new { Kind = TOWER_OF_CHALLENGE_PORT, Name = "Cave of the Abyss", Type = TOWER_OF_CHALLENGE_CITY_TYPE, Image = 1 });
    }

    /// <summary>A floor as strong as a monster of that level, but better led.</summary>
    void Floor(int kind, int difficulty, int floor, int strength, (string Name, int Face, Style Style) captain)
    {
        var (fleet, style, learned) = (Math.Min(5, 1 + (strength - 1) / 3), captain.Style, Math.Clamp(strength / 7, 1, 5));
        var led = strength < 12 ? 0 : Math.Min(fleet, strength / 8);
        var ships = Enumerable.Range(0, fleet).ToArray();
        Of<TableTowerOfChallengeInfo>().Add(new
        {
            Season = 1, Kind = kind, Difficulty = difficulty, Stamina = 5, Level = floor, Portrait = captain.Face,
            Name = new Say(captain.Name, $"TOWER_FLOOR_{kind}"),
            ship_ShipKind = ships.Select(i => $"({Math.Clamp(ClassOf(strength, i, fleet), 1, OrdinaryShips)}:1)"),
            ship_ListShipUpgradeInfo = ships.Select(_ => strength < 8 ? ""
                : DataText.List(style.Fittings.Select(fitting => (fitting, Math.Min(20, strength / 3))))),
            ship_ListUnitInfo = ships.Select(_ => DataText.List((Math.Clamp(strength / 3, 1, 12), Hands(strength)))),
            ship_ShipMateKind = ships.Select(i => i < led ? $"({9101 + (kind * 5 + i) % 26}:{strength})" : ""),
            ship_ListShipMateSkillInfo = ships.Select(i => i < led ? $"({style.Skills[i % 2]}:{learned})" : ""),
            buffElems = DataText.List(((int)Percent(style.Stat, 1), strength)),
            Pos_X = new[] { 2, 3, 4, 3, 2, 1, 0, 1 }[(floor - 1) % 8], Pos_Y = floor - 1,
        });

        // Each star has its own reward; the dreams give theirs at once.
        var crate = Math.Min(5, strength / 15);
        (int, int)[][] stars = difficulty == 3 ? [[(1900, 1), (2004, 1), (Gold, 20 * floor)]]
            : [[(1100 + crate, 1), .. floor % 5 == 0 ? [(Gold, 4 * strength)] : Array.Empty<(int, int)>(),
                .. difficulty == 2 && floor % 3 == 0 ? [(4021, 1)] : Array.Empty<(int, int)>()],
                [(1200 + crate, 1), (2001, 1)], [(1400 + crate / 2, 1), (2002, 1)]];
        foreach (var (i, items) in stars.Index())
            Of<TableTowerOfChallengeRewardInfo>()
                .Add(new { Season = 1, stageKind = kind, Grade = difficulty == 3 ? 0 : i + 1, RewardItems = DataText.List(items) });
    }
}
