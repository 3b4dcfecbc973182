using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    /// <summary>Where the ten researches of a group stand in its tree, and which they grow from. The middle column is 2.</summary>
    static readonly (int X, int Y, int[] Parents)[][] _trees =
    [
        [(2, 0, []), (1, 1, [0]), (3, 1, [0]), (0, 2, [1]), (2, 2, [1, 2]), (4, 2, [2]), (1, 3, [3, 4]), (3, 3, [4, 5]),
            (2, 4, [6, 7]), (2, 5, [8])],
        [(1, 0, []), (3, 0, []), (0, 1, [0]), (2, 1, [0, 1]), (4, 1, [1]), (1, 2, [2, 3]), (3, 2, [3, 4]), (0, 3, [5]),
            (2, 3, [5, 6]), (4, 3, [6])],
    ];

    /// <summary>Research by group.</summary>
    static readonly (int Group, (string Name, string Icon, eBUFF_STAT_KIND Stat, double Step)[] Nodes)[] _research =
    [
        (3, [("Crop Rotation", "wheat", AMOUNT_PRODUCE_RESOURCE_BREAD, 3), ("Water Saws", "wood", AMOUNT_PRODUCE_RESOURCE_WOOD, 3),
            ("Scaffolding", "hammer", TIME_BUILD, 1), ("Assaying", "silver", AMOUNT_PRODUCE_RESOURCE_SILVER, 3),
            ("Brickwork", "wall", RESOURCE_BUILD, 1), ("Printing Press", "book", TIME_RESEARCH, 1),
            ("Statutes", "scroll", RESOURCE_RESEARCH, 1),
            ("Vaulted Cellars", "crate", AMOUNT_DEPOT_PROTECTED_CAPACITY, 5), ("Bookkeeping", "coin", TRADE_TAX, 1),
            ("Crane Wheels", "gear", AMOUNT_WAREHOUSE_CAPACITY, 5)]),
        (1, [("Drill", "soldier", BATTLE_TROOP_ATTACK, 2), ("Buff Coats", "armour", BATTLE_TROOP_DEFENSE, 2),
            ("Field Surgery", "heart", TIME_HOSPITAL_CURE, 2),
            ("Recruiting Songs", "people", TIME_TRAIN_TROOPS, 1),
            ("Lime Juice", "bottle", BATTLE_TROOP_HEALTH, 2), ("Sharp Whetstones", "sword", TIME_PRODUCE_WEAPON, 2),
            ("Hardtack", "bread", RESOURCE_TRAIN_TROOPS, 1), ("Long Barracks", "house", AMOUNT_TRAIN_TROOPS, 5),
            ("Clean Linen", "heart", AMOUNT_HOSPITAL_CAPACITY, 5), ("Signal Flags", "flag", AMOUNT_MAXMEMBER_ASSEMBLY, 1)]),
        (20, [("Gun Carriages", "cannon", BATTLE_SHIP_GUNPOWER_SHIP, 2), ("Double Planking", "ship", BATTLE_SHIP_ARMOR, 4),
            ("Chain Shot", "bomb", BATTLE_SHIP_GUNPOWER_TROOP, 2), ("Slipways", "anchor", TIME_SHIP_BUILDING, 1),
            ("Seasoned Oak", "wood", BATTLE_SHIP_MAX_ENDURANCE, 2), ("Staysails", "wind", SPEED_SAIL, 1),
            ("Powder Measures", "target", BATTLE_SHIP_CRITICAL_DAMAGE_RATE, 3),
            ("Casting Pits", "fire", RESOURCE_PRODUCE_CANNON, 2), ("Rudder Chains", "wheel", BATTLE_SHIP_TURNINGABILITY, 3),
            ("Lower Deck", "crate", AMOUNT_SHIP_MAXLOADAGE, 3)]),
        (5, [("Better Nets", "fish", SPEED_COLLECT_ISLE, 3), ("Harpoons", "monster", AMOUNT_MONSTER_REWARD, 3),
            ("Sextant", "compass", SPEED_SAIL, 1),
            ("Sea Charts", "map", LORD_EXPERIENCE, 2),
            ("Admiralty", "ship", AMOUNT_MAXFLEETS, 1), ("Haggling", "cart", TRADE_DISCOUNT, 1),
            ("Ship's Biscuit", "muscle", LORD_MAXSTAMINA, 5),
            ("Careening", "hammer", RESOURCE_SHIP_REPAIR, 2), ("Bastions", "tower", BATTLE_RAMPART_CANNONTOWER, 3),
            ("Old Legends", "chest", TREASURE_EXPERIENCE, 3)]),
        (30, [("Three-Deckers", "ship", BATTLE_SHIP_MAX_ENDURANCE, 3), ("Carronades", "cannon", BATTLE_SHIP_GUNPOWER_SHIP, 3),
            ("Iron Knees", "wall", BATTLE_SHIP_ARMOR, 3),
            ("Grapeshot", "bomb", BATTLE_SHIP_GUNPOWER_TROOP, 3), ("Gun Drill", "people", BATTLE_SHIP_CRITICAL_RATE, 3),
            ("Copper Bottoms", "shield", SPEED_SAIL, 2),
            ("Fighting Tops", "target", BATTLE_SHIP_CRITICAL_RATE, 4), ("Studding Sails", "wind", BATTLE_SHIP_TURNINGABILITY, 4),
            ("Red-hot Shot", "fire", BATTLE_SHIP_CRITICAL_DAMAGE_RATE, 3), ("Flagship Cabins", "flag", BATTLE_SHIP_CABIN, 2)]),
        (40, [("Sabre Masters", "swords", BATTLE_TROOP_ATTACK, 0.5), ("Riveted Mail", "armour", BATTLE_TROOP_DEFENSE, 0.5),
            ("Second Breakfast", "bread", BATTLE_TROOP_HEALTH, 0.5), ("Drill by Lamplight", "people", AMOUNT_TRAIN_TROOPS, 0.5),
            ("Night Nurses", "heart", AMOUNT_HOSPITAL_CAPACITY, 1)]),
        (50, [("Longer Barrels", "cannon", BATTLE_SHIP_GUNPOWER_SHIP, 0.3), ("Pitch and Patience", "wall", BATTLE_SHIP_ARMOR, 1),
            ("Slow Oak", "wood", BATTLE_SHIP_MAX_ENDURANCE, 0.5), ("Bags of Nails", "bomb", BATTLE_SHIP_GUNPOWER_TROOP, 0.5),
            ("The Art of Stowing", "crate", AMOUNT_SHIP_MAXLOADAGE, 0.5), ("Trophy Hooks", "monster", AMOUNT_MONSTER_REWARD, 0.5)]),
    ];

    /// <summary>
    /// The high fields are for harbours of gold level, and for those who know all else: their small steps go on for years.
    /// </summary>
    const int HighField = 40, HighLevels = 100, GoldLevel = 31;

    /// <summary>What a step in a high field takes: it goes on growing when the society cannot, by a hundredth each time.</summary>
    static long High(Func<double, int, long> grow, double first, int level) => Curve(
        grow(first, Math.Min(BuildingLevels, GoldLevel + level)) * (1 + 0.01 * Math.Max(0, GoldLevel + level - BuildingLevels)), 1, 1);

    /// <summary>
    /// Researches that open something new: which, where they stand, what they grow from, and for which level of the royal society they are.
    /// </summary>
    static readonly (int Kind, int Group, string Name, string About, string Icon, int X, int Y, int Parent, (int, int) Branch,
        int Level)[] _plans =
    [
        (Fencing, 1, "Fencing School", "Amazons and Musketeers", "swords", 2, 4, 209, (2, 3), 9),
        (Fencing + 1, 1, "War College", "Pauldrons, Berserkers and Hawkeyes", "shield", 2, 5, Fencing, (2, 4), 15),
        (Fencing + 2, 1, "Corsairs' Oath", "Ironskulls and beyond", "skull", 2, 6, Fencing + 1, (2, 5), 22),
        (Frigates, 20, "Frigate Plans", "Ships of tier 5 to 8", "scroll", 0, 4, 307, (1, 3), 8),
        (Frigates + 1, 20, "Line of Battle", "Ships of tier 9 and more", "scroll", 4, 4, 308, (3, 3), 14),
    ];

    /// <summary>The research that opens troops, and the one that opens ships, of a tier.</summary>
    const int Fencing = 211, Frigates = 2001;
    static string TroopPlan(int tier) => tier < 5 ? "" : DataText.List((tier < 7 ? Fencing : tier < 10 ? Fencing + 1 : Fencing + 2, 1));
    static string ShipPlan(int tier) => tier < 5 ? "" : DataText.List((tier < 9 ? Frigates : Frigates + 1, 1));

    static readonly (string Name, string Icon, eBUFF_STAT_KIND Stat, double Step)[] _lordSkills =
    [
        ("Foreman", "hammer", TIME_BUILD, 1), ("Thrift", "coin", RESOURCE_BUILD, 1),
        ("Good Harvest", "wheat", AMOUNT_PRODUCE_RESOURCE_BREAD, 2),
        ("Woodsman", "wood", AMOUNT_PRODUCE_RESOURCE_WOOD, 2), ("Bookworm", "book", TIME_RESEARCH, 1),
        ("Swift Nets", "fish", SPEED_COLLECT_ISLE, 2), ("Hoarder", "crate", AMOUNT_DEPOT_PROTECTED_CAPACITY, 3),
        ("Master Builder", "castle", TIME_BUILD, 2),
        ("Fierce", "swords", BATTLE_TROOP_ATTACK, 1), ("Steadfast", "shield", BATTLE_TROOP_DEFENSE, 1),
        ("Hale", "heart", BATTLE_TROOP_HEALTH, 1), ("Drillmaster", "soldier", TIME_TRAIN_TROOPS, 1),
        ("Healer", "heart", TIME_HOSPITAL_CURE, 2),
        ("Rallying Cry", "flag", AMOUNT_MAXMEMBER_ASSEMBLY, 1), ("Sea Dog", "ship", BATTLE_SHIP_ARMOR, 2),
        ("Master Gunner", "cannon", BATTLE_SHIP_GUNPOWER_SHIP, 1), ("Old Salt", "wind", SPEED_SAIL, 1),
        ("Monster Hunter", "monster", AMOUNT_MONSTER_REWARD, 2),
        ("Careful Captain", "anchor", BATTLE_SHIP_MAX_ENDURANCE, 1), ("Scourge of the Sea", "skull", BATTLE_TROOP_ATTACK, 2),
    ];

    void Skills()
    {
        for (var group = 0; group < _research.Length; group++)
            for (var i = 0; i < _research[group].Nodes.Length; i++)
            {
                var (name, icon, stat, step) = _research[group].Nodes[i];
                var (x, y, parents) = _trees[group % _trees.Length][i];
                int first = (group + 1) * 100 + 1, kind = first + i, category = _research[group].Group;
                var high = category >= HighField;
                var levels = high ? HighLevels : stat == AMOUNT_MAXFLEETS ? 3 : 10;
                // Great ships are for great harbours: they fill the society's later levels up to the last
                var society = high ? GoldLevel : category == 30 ? 11 + y * 4 : 1 + y * 2;
                for (var level = 0; level <= levels; level++)
                    Of<TableRoyalSocietyInfo>().Add(new
                    {
                        _kind = kind, _level = level, _category = category,
                        _reqReserches = DataText.All(parents.Select(parent => (first + parent, 1 + y / 2))),
                        _reqBuildings = DataText.List((KIND_BUILD_ROYALSOCIETY, Math.Min(BuildingLevels, society + level))),
                        buffElems = high ? InSmallSteps(stat, step) : By(stat, step),
                        _reqBread = Price(50, level), _reqWood = Price(50, level), _reqIron = 0, _reqSilver = Price(12, level),
                        _reqTime = high ? High(Time, 8, level) : Math.Max(30, Time(5, society + level)),
                        _battlePower = level * (high ? 100 : 10 * (i + 1)),
                    });
                Of<TableRoyalSocietyUIInfo>().Add(new
                {
                    _category = category * 100 + 1, _kind = kind, _iconName = icon, _AtalsName = "Atlas_Item", _positionX = x,
                    _positionY = y,
                    _branchList = DataText.List(parents.Select(parent =>
                        (_trees[group % _trees.Length][parent].X, _trees[group % _trees.Length][parent].Y))), _name = name,
                    _desc = new[] { _stats[stat] }, _measure = MeasureOf(stat), _tier = 0,
                });

                long Price(double first, int level) => high ? High(Cost, 2 * first, level) : Cost(first, society + level);
            }

        foreach (var (kind, group, name, about, icon, x, y, parent, branch, society) in _plans)
        {
            for (var level = 0; level <= 1; level++)
                Of<TableRoyalSocietyInfo>().Add(new
                {
                    _kind = kind, _level = level, _category = group, _reqReserches = DataText.List((parent, 1)),
                    _reqBuildings = DataText.List((KIND_BUILD_ROYALSOCIETY, society)),
                    _reqBread = Cost(100, society), _reqWood = Cost(100, society), _reqIron = 0, _reqSilver = Cost(25, society),
                    _reqTime = Time(5, society),
                    _battlePower = level * 100,
                });
            Of<TableRoyalSocietyUIInfo>().Add(new { _category = group * 100 + 1, _kind = kind, _iconName = icon, _AtalsName = "Atlas_Item",
                _positionX = x, _positionY = y,
                _branchList = DataText.List(branch), _name = name, _desc = new[] { about }, _tier = 0 });
        }

        for (var i = 0; i < _lordSkills.Length; i++)
        {
            var (name, icon, stat, step) = _lordSkills[i];
            int kind = SKILL_LORDSKILL_KIND + i + 1;
            var (category, place) = i < 8 ? (3, i) : i < 14 ? (1, i - 8) : (2, i - 14);   // harbour, troops, ships
            var tree = _trees[category == 2 ? 1 : 0];
            var (x, y, parents) = tree[place];
            for (var level = 0; level <= 5; level++)
                Of<TableLordSkillInfo>().Add(new { lsKind = kind, lsLevel = level, lsCategory = category,
                    reqParents = DataText.All(parents.Select(parent => (kind - place + parent, 1))), buffElems = By(stat, step) });
            Of<TableLordSkillUIInfo>().Add(new { _category = category, _kind = kind, _iconName = icon, _atlasName = "Atlas_Item",
                _positionX = x, _positionY = y, _branchList = DataText.List(parents.Select(parent => (tree[parent].X, tree[parent].Y))),
                _name = name, _desc = _stats[stat], _measure = MeasureOf(stat) });
        }
    }
}
