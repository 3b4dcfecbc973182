using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    const int ShipLevels = 10, OrdinaryShips = 12, Blueprint = 302011;
    /// <summary>Plans by which a ship of that kind becomes one of the next.</summary>
    const int ShipPlans = 302100;

    /// <summary>The level of the shipyard that each kind of ship needs. She costs as much wood as the castle of that day.</summary>
    static readonly int[] Yards = [1, 2, 4, 6, 9, 12, 15, 18, 21, 24, 27, 30, 31, 33, 35, 38];

    static int NewestShip(int yard) => Yards.Count(level => level <= yard);

    static readonly string[] _ships =
        ["Cutter", "Lugger", "Sloop", "Brigantine", "Pinnace", "Schooner", "Brig", "Corvette", "Barque", "Frigate", "Galleon",
         "Ship of the Line",
         "Mammoth Galleon", "Glory of Poseidon", "Eye of the Storm", "Blue Siren"];

    static readonly (int Kind, string Name, string About)[] _unique =
    [
        ((int)eUniqueShipKind.DARK_GULL, "Dark Gull", "Nobody hears her come."),
        ((int)eUniqueShipKind.GREY_WRAITH, "Grey Wraith", "Made of fog and old debts."),
        ((int)eUniqueShipKind.RED_LANTERN, "Red Lantern", "Her light has led many astray."),
        ((int)eUniqueShipKind.HMS_TENACITY, "HMS Tenacity", "She has never struck her flag."),
        ((int)eUniqueShipKind.HOLLOW_BELL, "Hollow Bell", "Her bell rings before each storm."),
    ];

    /// <summary>
    /// Each costs the same, so a level of each turns about as many fights. None is for firing speed: a ship fires one tick sooner or she
    /// does not, so most levels would bring nothing.
    /// </summary>
    static readonly (string Name, string Icon, eBUFF_STAT_KIND Stat, double Step)[] _fittings =
    [
        ("Heavy Guns", "cannon", BATTLE_SHIP_GUNPOWER_SHIP, 1), ("Grapeshot", "bomb", BATTLE_SHIP_GUNPOWER_TROOP, 2),
        ("Copper Sheathing", "armour", BATTLE_SHIP_ARMOR, 3), ("Oak Ribs", "ship", BATTLE_SHIP_MAX_ENDURANCE, 2),
        ("Fine Rigging", "wind", SPEED_SAIL, 1), ("Wide Hold", "crate", AMOUNT_SHIP_MAXLOADAGE, 2),
        ("Gun Drill", "target", BATTLE_SHIP_CRITICAL_RATE, 4), ("Bunks", "people", BATTLE_SHIP_CABIN, 0.5),
    ];

    /// <summary>Where each of them is on a ship.</summary>
    static readonly string[] _places = ["Guns", "Guns", "Hull", "Hull", "Sails", "Deck", "Guns", "Stern"];

    void Ships()
    {
        for (var kind = 1; kind <= _ships.Length; kind++) Ship(kind, kind, _ships[kind - 1],
            (kind % 3) switch { 1 => "Tough and steady.", 2 => "All guns.", _ => "Room for troops and spoils." }, 2,
            kind % 3 == 0 ? 3 : kind % 3);
        for (var i = 0; i < _unique.Length; i++)
            Ship(_unique[i].Kind, Math.Max(9, 6 + i), _unique[i].Name, _unique[i].About, 3, _unique[i].Kind % 3 + 1);
        for (var i = 0; i < 2; i++) Ship(TORPEDO_SHIP_START_KIND + i, i + 1, i == 0 ? "Powder Boat" : "Fire Boat", "Sails once.", 4, 2);

        for (var level = 2; level <= ShipLevels; level++)
            for (var tier = 1; tier <= _ships.Length; tier++)
            {
                var (bread, wood, silver, seconds) = ShipLevel(tier, level);
                Of<TableShipLevelUpRequirementInfo>().Add(new
                {
                    shipLevelUpKind = tier, shipLevel = level, buildShipyardLevel = Math.Min(30, tier + level), breadCost = bread,
                    woodCost = wood, ironCost = 0, silverCost = silver, reqTimeSec = seconds,
                    needItems = level > 5 ? DataText.List((302011, level - 5)) : "",
                });
            }

        for (var kind = 1; kind <= _fittings.Length; kind++)
        {
            var (name, icon, stat, step) = _fittings[kind - 1];
            for (var level = 1; level <= 20; level++)
                Of<TableShipUpgradeInfo>().Add(new
                {
                    kind, kindGroup = kind, strName = name, maxLevel = 20, level, needBread = Curve(100, 1.35, level),
                    needWood = Curve(200, 1.35, level),
                    needIron = 0, needSilver = Curve(20, 1.35, level),
                    needUpgradePoint = 200, needUpgradeTime = Curve(30, 1.5, level), iconName = icon, desc = $"{_stats[stat]} +{level * step:0.#}%",
                    modelRotatePos = _places[kind - 1], modelPartsName = _places[kind - 1] == "Sails" ? "Sails" : "Hull",
                    buffElems = Percent(stat, step),
                });
            Of<TableShipUpgradeGoldInfo>()
                .Add(new { _kind = kind, _listUpgradeGoldCostPerLevel = Levels(20, level => Curve(5, 1.25, level)) });
        }
        for (var i = 1; i <= 5; i++)
            Of<TableShipBlessBonusInfo>().Add(new { _kind = i, _bonusValue = i * 500, _blessMin = i * 100, _blessStandard = i * 200,
                _blessMax = i * 300, _blessProbabilty = 60 - i * 10 });
        string[] colors =
        [
            "250:244:228", "196:62:54", "52:104:170", "60:140:92", "232:182:62", "122:84:170", "84:90:104", "232:128:58",
            "78:178:196", "222:122:164", "146:98:62", "160:178:64", "38:42:54", "128:38:52", "28:56:98", "204:186:150",
        ];
        // The patterns, the two colours of the sail, the emblems and their colour. Patterns and emblems count from 0.
        foreach (var (dye, first, count) in ((int, int, int)[])[(1, 0, 16), (2, 1, colors.Length), (3, 1, colors.Length), (4, 0, 17),
            (5, 1, colors.Length)])
            Of<TableSailDyeingInfo>().Add(new { Dyekind = dye, DyeList = "(" + string.Join(":", Enumerable.Range(first, count)) + ")" });
        for (var i = 0; i < colors.Length; i++)
            Of<TableSailDyeingColorInfo>().Add(new { DyeColorKind = i + 1, DyeColorRgb = $"({colors[i]})" });
        Navigators();
    }

    /// <summary>What a ship's levels cost from the second on.</summary>
    static (long Bread, long Wood, long Silver, long Seconds) ShipLevel(int tier, int level) => (Curve(200 * tier, 1.5, level),
        Curve(400 * tier, 1.5, level), Curve(40 * tier, 1.5, level), Curve(60 * tier, 1.6, level));

    static double InGold(long bread, long wood, long silver, long seconds) => (bread + wood) / 100.0 + silver / 25.0 + seconds / 60.0;

    /// <summary>
    /// Guns, hulls and crews count alike: in a fight among equals some ships go down under fire, and the others are boarded. Each class is
    /// better than the one before it in all of this, whatever it is best at.
    /// </summary>
    void Ship(int kind, int tier, string name, string about, int type, int role)
    {
        const double Salvage = 0.05;   // of what she has cost, or nobody would raise her
        var levels = type == 4 ? 1 : ShipLevels;
        var yard = Yards[tier - 1];
        long bread = Cost(50, yard), wood = Cost(100, yard), silver = tier < 3 ? 0 : Cost(10, yard), seconds = Math.Max(60, Time(5, yard));
        var worth = InGold(bread, wood, silver, seconds);
        for (var level = 1; level <= levels; level++)
        {
            double better = 1 + (level - 1) * 0.08, strong = type == 3 ? 1.25 : 1;
            if (level > 1)
            {
                var more = ShipLevel(tier, level);
                worth += InGold(more.Bread, more.Wood, more.Silver, more.Seconds);
            }
            int Value(double first, double growth = 1.25) => (int)(Curve(first * strong, growth, tier) * better);
            Of<TableShipInfo>().Add(new
            {
                shipKind = kind, shipTier = tier, shipLevel = level, levelUpRequirementKind = type == 4 ? 0 : tier, strName = name,
                shipIconName = $"Ship_{(type == 4 ? 1 : kind)}", shipType = type, shipClass = role, shipCoolTime = 600,
                buildShipyardLevel = type == 2 ? yard : 1, breadCost = bread, woodCost = wood, ironCost = 0, silverCost = silver,
                makeTime = seconds, unlockSkill_kind = type == 2 ? ShipPlan(tier) : "",
                needItemCannon = type == 2 && tier > 3 ? DataText.List((tier < 11 ? Cannons + tier - 1 : 32013, 4 + tier * 2)) : "",
                repairValue = 2000, maxLoadage = Value(role == 3 ? 900 : 700), specGunPowerToShip = Value(role == 2 ? 96 : 80),
                specGunPowerToTroop = Value(role == 2 ? 720 : 600, 1.45), specFireSpeed = 115 + tier * 2,
                specArmor = Value(role == 1 ? 36 : 28), durability = Value(role == 1 ? 440 : 360),
                specSpeed = 500 + (role == 3 ? 100 : 50) - tier * 5,
                specTurn = 200 - tier * 2, specGunpowder = 200,   // for a fight at sea and the port behind it
                specPirates = Value(role == 3 ? 120 : 100),
                specCriticalRate = 1000 + tier * 20, specCriticalPowerRate = 15000, specLuck = 10, specUpgradePoint = 200 * (10 + tier * 2),
                specAddUpgradePoint = 1,
                specCannonCnt = Math.Min(5, 1 + tier / 3), turningRadius = 1.5,
                upgradeKindGroup = string.Join(';', Enumerable.Range(1, _fittings.Length)), upgradeMaxLevel = Math.Min(20, 5 + tier),
                explain = about,
                levelBuffElems = type == 3 ? $"{Percent(BATTLE_SHIP_GUNPOWER_SHIP, 0.5)}" : "",
                fleetBuffElems = type == 3 ? $"{Percent(BATTLE_SHIP_ARMOR, 0.5)}" : "",
                fleetBuffName = type == 3 ? "Her whole fleet" : "",
                recoveryGold = (int)Math.Max(1, Curve(Salvage * worth, 1, 1)), shiptierup_itemkind = type == 2 && kind < OrdinaryShips ? ShipPlans + kind : 0,
                grades = type == 2 ? "(1:0);(2:0);(3:0)" : "",
                resale = type == 2 ? Resale(Math.Max(60, Time(5, Yards[tier - 1]))) : "",
                ship_stamina = type == 3 ? 100 : 0, ship_stamina_time = type == 3 ? 360 : 0,
            });
            if (type == 3 || type == 2 && level == 1)
                Of<TableShipBlessingInfo>().Add(new
                {
                    shipKind = kind, shipTier = tier, shipLevel = level, statCountRange_minimum = 1, statCountRange_maximum = 3,
                    listBonusRange = DataText.List((100, 500), (500, 1000), (1000, 2000)), specMaxLoadageRange_minimum = "(1:10)",
                    specDurabilityRange_minimum = "(1:10)", specGunPowerToShipRange_minimum = "(1:10)",
                    specGunPowerToTroopRange_minimum = "(1:10)",
                    specFireSpeedRange_minimum = "(1:5)", specArmorRange_minimum = "(1:10)",
                    specSpeedRange_minimum = "(5:25)", specTurnRange_minimum = "(1:5)", specGunpowderRange_minimum = "(1:10)",
                    needGoldBase = 50, needGoldMax = 500,
                    needGoldRatio = 1000, bonusMinBase = 100, bonusMinMax = 1000, bonusMinRatio = 500,
                });
        }
    }

    /// <summary>What collectors add for a ship of the first, second and third grade: the larger, the more, and never what she cost.</summary>
    static string Resale(long seconds)
    {
        var glass = 2000 + (seconds < 1200 ? 0 : seconds < 3600 ? 1 : seconds < 7200 ? 2 : 3);
        return seconds < 3600 ? $"({glass}:1);({glass}:2);({glass}:3)" : $"({glass}:1);({glass}:2&33000:1);({glass}:3&33000:2&1500:1)";
    }

    void Navigators()
    {
        // The face is the one that the world's book gives; the present is what each likes best.
        (int Kind, string Name, short Face, string Present)[] names =
        [
            (9000, "Rook Vannor", 8, "Small Draught"), (9001, "Morrow Kell", 41, "Purse of Silver"),
            (9002, "Corvane", 24, "Felt"), (9003, "Grimsald", 43, "Copper Rivets"),
            (9101, "Ysolde Quick", 45, "Waxed Thread"), (9102, "Old Barnaby", 72, "Ox Leather"),
            (9103, "Tamsin Reef", 23, "Iron Nails"), (9104, "Dario Lune", 34, "Silver Buckle"),
            (9105, "Hilde Storm", 39, "Whalebone"), (9106, "Felix Amber", 66, "Ivory Dice"),
            (9107, "Nerissa Vale", 83, "Pearl"), (9108, "Jonas Pike", 81, "Purse of Bread"),
            (9109, "Odile Marl", 17, "Merchant's Newsletter"), (9110, "Kasimir Blot", 32, "Navigator's Codex"),
            (9111, "Mirelle Knott", 58, "Tarred Cord"), (9112, "Ezra Fathom", 85, "Brass Badge"),
            (9113, "Petronella Gust", 87, "Sailcloth"), (9114, "Bastian Cole", 18, "Salvage Tackle"),
            (9115, "Lavinia Spry", 67, "Horsehair"), (9116, "Lazar Vesper", 28, "Good Draught"),
            (9117, "Zenobia Reeve", 84, "Gold Wire"), (9118, "Little Gunnar", 92, "Kid Leather"),
            (9119, "Philomena Crumb", 90, "Sack of Bread"), (9120, "Sandor Quince", 69, "Blue Steel"),
            (9121, "Ione Marr", 71, "Flint"), (9122, "Brother Odo", 91, "Hogshead of Rum"),
            (9123, "Posy Halloway", 46, "Ivory Dice"), (9124, "Ulric Pomfret", 79, "Walnut Grip"),
            (9125, "Calla Moon", 77, "Amber"), (9126, "Tib Nettle", 44, "Small Draught"),
        ];
        const int Duellist = 9120;   // Sandor Quince lets others begin
        for (var i = 0; i < names.Length; i++)
        {
            var (kind, name, face, present) = names[i];
            var famous = kind < 9100;
            var best = famous || i % 4 == 3;   // they know what others do not
            Of<TableShipMateInfo>().Add(new
            {
                mateKind = kind, mateAttribute = i % 5 + 1, mateGrade = famous ? 5 : 1 + i % 4, mateExpTableKind = 1, mateNameText = name,
                mateSkillUID = $"{(kind == Duellist ? Riposte : i % 6 + 1)}:{(best ? 7 + (i + i / 4) % 6 : (i + 2) % 6 + 1)}",
                mateImageAtlas = "Atlas_Mate", mateImageID = face,
                mateGrowingType = 1, mateType = famous ? 1 : 0,
                mateBatchShipKind = famous ? 301 + (kind == 9002 ? 4 : kind == 9003 ? 2 : kind - 9000) : 0, mateFixBatch = famous ? 1 : 0,
                mateLevelBattlePowers = Levels(50, _ => 10),
            });
            if (!famous) Of<TableShipMateVisitInfo>().Add(new { mateKind = kind, mateType = 0, mateRate = 1000 / (1 + i % 4) });
            Of<TableShipMateGiftInfo>().Add(new { mateKind = kind, mateLvMin = 1, mateLvMax = 50,
                giftItems = DataText.List((_items.Where(item => item.Value.Name == present).Min(item => item.Key), 1)), addExp = 100 });
            // Each is best at one thing.
            eBUFF_STAT_KIND[] talents = [MATE_BATTLE_SHIP_GUNPOWER_SHIP, MATE_BATTLE_SHIP_ARMOR, MATE_BATTLE_SHIP_MAX_ENDURANCE,
                MATE_BATTLE_TROOP_ATTACK, MATE_BATTLE_TROOP_DEFENSE];
            var grade = famous ? 5 : 1 + i % 4;
            var gifts = talents.Select((stat, at) => (Stat: stat, Step: (at == (i * 2 + 1) % talents.Length ? 0.1 : 0.05) * (1 + grade)))
                .ToArray();
            Of<TableShipMateStatInfo>().Add(new { iMateKind = kind, stat_lBuffUID = gifts.Select(gift => Percent(gift.Stat, gift.Step)),
                stat_lBuffMaxValue = gifts.Select(_ => 3000), stat_strBuffName = gifts.Select(gift => new Say(_stats[gift.Stat])) });
        }
        for (var level = 1; level <= 50; level++)
            Of<TableShipMateExpInfo>().Add(new { mateExpKind = 1, mateLevel = level, needExp = level == 1 ? 0 : 50 * level });
        Of<TableShipMateSkillGrowInfo>().Add(new { GrowType = 1, GrowLevels = "10:20:30:40:50" });
    }
}
