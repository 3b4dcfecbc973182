using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;
using static GaleHarbour.Things;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    const int BuildingLevels = 40, MonsterLevels = 40;
    /// <summary>The lowest tiers that anybody needs: whoever joins brings his own pike, and small ships their own guns.</summary>
    const int FirstWeapon = 2, FirstGun = 4;

    /// <param name="Cost">Wood for the first level; the other resources follow from it.</param>
    /// <param name="Seconds">Time for the first level.</param>
    /// <param name="Castle">The castle level that allows the first one.</param>
    /// <param name="Most">How many a harbour can have; 0 for what nobody builds, as the iron mine: no stock of iron is kept.
    /// The last of them may wait for a gold castle, see <see cref="_golden"/>.</param>
    /// <param name="Stat">What each level adds to for the whole harbour, and by how much.</param>
    /// <param name="Values">The six values of a level; what they mean depends on the building.</param>
    record Building(string Name, string About, int Cost, double Seconds, int Castle, Func<int, double[]> Values, int Most = 1,
        eBUFF_STAT_KIND Stat = ZERO, double Step = 0,
        int Levels = BuildingLevels);

    static readonly Dictionary<int, Building> _buildings = new()
    {
        [KIND_BUILD_CASTLE] = new("Castle", "The heart of your harbour. No other building can stand higher.", 100, 15, 0,
            level => [Curve(5000, 1.2, level)]),
        [KIND_BUILD_FARM] = new("Farm", "Grows the corn for your bread.", 20, 0.9, 1, level => [Crop(300, level), Yield(1200, level)], 8),
        [KIND_BUILD_LUMBERMILL] = new("Lumber Mill", "Cuts the wood for houses and hulls.", 20, 0.9, 1,
            level => [Crop(300, level), Yield(1200, level)], 8),
        [KIND_BUILD_IRONMINE] = new("Iron Mine", "Digs the ore for weapons and guns.", 20, 0.9, 3,
            level => [Yield(60, level), Yield(600, level)], 0),
        [KIND_BUILD_SILVERMINE] = new("Silver Mine", "Silver pays scholars and crews.", 20, 0.9, 5,
            level => [Crop(75, level), Yield(300, level)], 7),
        [KIND_BUILD_BARRACK] = new("Barracks", "Turns dockhands into fighters.", 40, 4.5, 1,
            level => [Math.Min(12, 1 + level * 11 / 30), 40 * level]),
        [KIND_BUILD_SHIPYARD] = new("Shipyard", "Builds and upgrades your ships.", 40, 4.5, 1,
            level => [NewestShip(level), level * 50, level * 50, Math.Max(1, level / 10)]),
        [KIND_BUILD_DOCK] = new("Dock", "Berths for your ships.", 30, 1.8, 1,
            level => [Math.Min(12, 4 + level / 2), 0, 0, 1 + level / 5, 2 + level / 3], Stat: RESOURCE_SHIP_REPAIR, Step: 0.5),
        [KIND_BUILD_DEPOT] = new("Cellar", "Keeps part of your resources safe from raiders.", 30, 1.8, 1,
            level => [0, 0, 0, Curve(100, 1.15, level)]),
        [KIND_BUILD_EMBASSY] = new("Embassy", "Here allies lend each other a hand.", 30, 1.8, 4,
            level => [Curve(500, 1.2, level), 4 + (level + 3) / 4]),   // no more than an alliance can have
        [KIND_BUILD_WAREHOUSE] = new("Warehouse", "Holds the goods that you trade in.", 30, 1.8, 6, level => [Curve(1000, 1.15, level)]),
        [KIND_BUILD_REPOSITORIUM] = new("Treasure House", "Shows what the sea gave back.", 30, 1.8, 6,
            level => [Math.Min(5, 1 + level / 4), Math.Min(14, 1 + level / 2)],
            Stat: TREASURE_EXPERIENCE, Step: 2),
        [KIND_BUILD_WATCHTOWER] = new("Watchtower", "Sees who comes, and with how many.", 30, 1.8, 3,
            level => [level, Math.Min(MonsterLevels, level + TableConstData.Instance.CONST_WATCHTOWER_SEARCH_LIMIT_LEVEL), 5 * level]),
        [KIND_BUILD_RAMPART] = new("Rampart", "Walls and guns against raiders.", 50, 6, 1,
            level => [Curve(2000, 1.2, level), 0, 0, 0, 0, 5000], Stat: BATTLE_RAMPART_MAXENDURANCE, Step: 1),
        [KIND_BUILD_ROYALSOCIETY] = new("Royal Society", "Scholars here make everything better.", 40, 4.5, 3,
            level => [level, 1, 1, 1, 5, GoldLevel]),   // then what opens troops, ships, resources, battle and the high fields
        [KIND_BUILD_POWCAMP] = new("Prison Camp", "Captured fighters may change their minds.", 30, 1.8, 8,
            level => [Curve(50, 1.15, level)]),
        // a beaten fleet and a half
        [KIND_BUILD_HOSPITAL] = new("Hospital", "Saves the wounded for whom a bed is free. The others are lost.", 30, 1.8, 4,
            level => [Curve(500 + 15 * (level - 1), 1.15, level)], 4),
        [KIND_BUILD_GAMBLINGHOUSE] = new("Gambling House", "Dice, and better luck next time.", 30, 1.8, 7, level => [level, Math.Round(100 * (Math.Pow(1.05, level - 1) - 1))]),
        [KIND_BUILD_TORPEDO] = new("Torpedo Works", "Small boats full of powder.", 30, 1.8, 15,
            level => [4 + level, 80 + 2 * level, level < 11 ? 1 : 2]),
        [KIND_BUILD_FORGE] = new("Forge", "Arms for your troops.", 30, 1.8, 5, level => [Math.Clamp(1 + level * 11 / 30, FirstWeapon, 12), 40 * level]),
        [KIND_BUILD_WORKSHOP] = new("Workshop", "Makes the equipment that your lord wears.", 30, 1.8, 6,
            level => [level * 100, level * 50]),
        [KIND_BUILD_BOOMHOUSE] = new("Cannon Forge", "Casts guns for your ships.", 30, 1.8, 5,
            level => [Math.Clamp(1 + level / 2, FirstGun, 11), 10 + level * 2]),
        [KIND_BUILD_MEALPLACE] = new("Mess Hall", "Good cooks make a little bread go far.", 30, 1.8, 6,
            level => [Curve(1250, 1.2, level), 12.0 * level * level * level, Curve(125, 1.2, level)]),
        [KIND_BUILD_SECONDBAGGAGE] = new("Unclaimed Baggage", "Whose it was nobody remembers.", 0, 1, 0, _ => [], Levels: 1),
        [KIND_BUILD_TRADING_DELEGATION] = new("Trading Delegation", "Merchants from overseas. They bring other goods each night, and when you ask.", 30, 1.8, 4,
            level => [Math.Min(6, 2 + level * 4 / 10)], Stat: TRADE_TAX, Step: 2, Levels: 10),
        [KIND_BUILD_NOTICEBOARD] = new("Notice Board", "News of the day.", 0, 1, 0, _ => [], Levels: 1),
        [KIND_BUILD_SHIPWRECK] = new("Shipwreck", "The tide leaves something here now and then.", 0, 1, 0, _ => [], Levels: 1),
        [KIND_BUILD_CAVE] = new("Smugglers' Cave", "Hides troops from raiders.", 30, 1.8, 10,
            level => [0, Curve(100, 1.2, level), Curve(20, 1.2, level), level * 100]),
    };

    /// <summary>What a gold level of the castle lets in: further houses of these kinds, until all fields of the port are taken.</summary>
    static readonly Dictionary<int, int> _golden = new()
    {
        [31] = KIND_BUILD_FARM, [32] = KIND_BUILD_LUMBERMILL, [33] = KIND_BUILD_SILVERMINE, [35] = KIND_BUILD_FARM,
        [36] = KIND_BUILD_LUMBERMILL,
    };

    /// <summary>The other gold levels: more fleets, and a larger rally.</summary>
    static readonly int[] _fleets = [34, 40], _rally = [37, 38, 39];

    void Buildings()
    {
        string atCastle = $"{Plus(VIP_FREE_TIME_BUILD, 0.1)}", atGold = $"{atCastle}:{MoreAt(AMOUNT_MAXFLEETS, 1, _fleets)}",
            atLast = $"{atGold}:{MoreAt(AMOUNT_MAXMEMBER_ASSEMBLY, 2, _rally)}";
        foreach (var (kind, building) in _buildings)
        {
            for (var level = 1; level <= building.Levels; level++)
            {
                var cost = Cost(building.Cost, level);
                List<(int, int)> needs = [];
                if (kind != KIND_BUILD_CASTLE && building.Cost > 0)
                    needs.Add((KIND_BUILD_CASTLE, Math.Min(BuildingLevels, Math.Max(building.Castle, level))));
                if (kind == KIND_BUILD_CASTLE && level > 2) needs.Add((KIND_BUILD_RAMPART, level - 1));
                if (kind == KIND_BUILD_CASTLE && level > 5)   // in turn, so that the fleet keeps up
                    needs.Add((new[] { KIND_BUILD_ROYALSOCIETY, KIND_BUILD_BARRACK, KIND_BUILD_SHIPYARD }[level % 3], level - 1));
                Of<TableBuildingInfo>().Add(new
                {
                    buildingKind = kind, buildingName = new Say(building.Name, $"BUILDING_KIND_{kind}_NAME"),
                    buildingType = building.Most > 1 ? 2 : 1, buildingLevel = level,
                    buildCostBread = cost, buildCostWood = cost, buildCostIron = 0, buildCostSilver = level < 10 ? 0 : cost / 10,
                    buildTime = Time(building.Seconds, level), dicNeedBuilding = DataText.List(needs), possessionLimitNum = building.Most,
                    dicOtherPossessionLimit = kind != KIND_BUILD_CASTLE ? "" : DataText.List(_golden.Values.Distinct()
                        .Select(house => (house, _buildings[house].Most - _golden.Count(gold => gold.Value == house && gold.Key > level)))),
                    removable = building.Most > 1, removeTime = 60 * level,
                    value = building.Values(level),
                    buffElems = kind == KIND_BUILD_CASTLE ? level < _fleets[0] ? atCastle : level < _rally[0] ? atGold : atLast
                        : building.Stat == ZERO ? "" : $"{Percent(building.Stat, building.Step)}", battlePower = Curve(20, 1.2, level),
                });
            }
            _texts.Add($"The {building.Name} is open.", $"BUILDING_KIND_{kind}_FUNCTION", "");
            Detail(kind, building);
        }

        for (var level = 1; level <= BuildingLevels; level++)
        {
            // The depot may lag ten levels behind and still hold the next big work.
            // Raiders shall find something: what is hidden is an hour's harvest, not a night's.
            long store = Math.Max(8_000 + 2_000 * level, Cost(1500, level)), safe = Curve(2000, 1.11, level);
            Of<TableDepotInfo>().Add(new { Depot_Level = level, Protected_Food = safe, Max_Food = store, Protected_Wood = safe,
                Max_Wood = store,
                Protected_Silver = safe / 5, Max_Silver = store / 5 });
            Of<TableGamblingInfo>().Add(new { BuildingLevel = level, FreeCount = $"({1 + level / 10}:{1 + level / 10})" });
            // For each pip: a throw is worth some 17 gold, so that the first two for gold pay.
            Of<TableGambleDiceInfo>().Add(new { BuildingLevel = level, BonusBread = Curve(250, 1.05, level),
                BonusWood = Curve(250, 1.05, level),
                BonusIron = 0, BonusSilver = Curve(60, 1.05, level), FreeCount = 1 + level / 10 });
            Of<TableGambleDartInfo>()
                .Add(new { BuildingLevel = level, PrizeMultipliers = new[] { 2, 3, 5 }, FreeCount = 1 + level / 10, PackageID = 1 });
        }
        // Each takes a third of the time that it saves.
        (int Level, int Hourglass, int Count, int Minutes, int Silver)[] smith =
            [(1, 2703, 1, 20, 60), (3, 2704, 1, 60, 170), (8, 2704, 2, 120, 450), (12, 2705, 1, 160, 900), (18, 2705, 2, 320, 2700),
                (24, 2706, 1, 480, 8000), (30, 2706, 2, 960, 24000)];
        foreach (var made in smith)
            Of<TableBlacksmithInfo>().Add(new { level = made.Level, itemKind = made.Hourglass, itemAmount = made.Count,
                reqTimeSec = made.Minutes * 60, reqSilver = made.Silver });
        Of<TableGamblingHouseInfo>().Add(new { GambleKind = 1, MaxPlayCount = 20, CostBase = 10, CostAdd = 5 });
        Of<TableGamblingHouseInfo>().Add(new { GambleKind = 2, MaxPlayCount = 20, CostBase = 10, CostAdd = 5 });
        Of<TableMaxBuildLevelInfo>().Add(new { day = 0, build_level = BuildingLevels });
        for (var forest = 1; forest <= 8; forest++)
            Of<TableForestInfo>().Add(new { forestId = forest, posIndex = 52 + forest,
                name = $"{new[] { "Pine", "Birch", "Oak", "Beech", "Cedar", "Elm", "Ash", "Yew" }[forest - 1]} Wood", kind = 1,
                needBuildingKind = DataText.List((KIND_BUILD_CASTLE, 2 + forest * 2)),
                listEmptyDummyIndex = $"{21 + forest * 2}:{22 + forest * 2}" });

        for (var level = 1; level <= 5; level++)
        {
            Of<TableCraftItemInfo>().Add(new { buildkind = KIND_BUILD_SHIPYARD, level = level * 6, Index = level, itemKind = 302011,
                itemAmount = level,
                reqTimeSec = 3600 * level, reqAssetType = Bread, reqAssetValue = 5000 * level, reqAssetType1 = Wood,
                reqAssetValue1 = 20000 * level,
                reqAssetType2 = Silver, reqAssetValue2 = 2000 * level, accelationValue = 1 });
            Make(KIND_BUILD_CASTLE, level * 6 - 3, 4011, level, Silver, 3000 * level);   // for raids: dear enough that those of patrols stay welcome
            Make(KIND_BUILD_SHIPYARD, level * 6, 4400, level, Wood, 1000 * level);
            Make(KIND_BUILD_EMBASSY, level * 6 - 5, 4300, level, Silver, 600 * level);
        }
        Make(KIND_BUILD_EMBASSY, 8, 4502, 1, Silver, 5000);   // from here on the embassy makes lures
        int[] stocks = [Bread, Wood, Silver], prices = [5000, 10_000, 3600];
        for (var i = 0; i < stocks.Length; i++) Make(KIND_BUILD_DEPOT, 30, 33000, i + 1, stocks[i], prices[i], i + 1);

        void Make(int building, int level, int item, int count, int stock, int price, int index = 0) => Of<TableCraftItemInfo>().Add(new
        {
            buildkind = building, level, Index = index, itemKind = item, itemAmount = count, reqTimeSec = 300 * count, reqAssetType = stock,
            reqAssetValue = price, accelationValue = 1,
        });
        Of<TableCraftItem2Info>().Add(new { buildkind = KIND_BUILD_EMBASSY, level = 1, Index = 0, needItems = DataText.List((4300, 2)),
            rewardItems = DataText.List((4502, 1)), cancelItems = DataText.List((4300, 1)), reqTimeSec = 7200, accelationValue = 1 });

        // 100 silver for a minute, and no hourglass above 15: what is sold is replaced at once.
        (int Item, int Count, int Price)[] wares = [(2401, 3, 1500), (2402, 1, 1500), (1101, 1, 1250), (1201, 1, 1250), (1102, 1, 2500),
            (2201, 3, 1500), (2801, 2, 200),
            (4006, 2, 1500), (1800, 1, 1500), (33000, 2, 2500), (3006, 1, 1600), (4400, 1, 2000),
            (41001, 1, 1500), (4022, 5, 1250), (4010, 1, 15000), (32016, 1, 15000), (32018, 1, 50000), (4003, 1, 10000)];
        // Each castle lets in another one; these come when there is a use for them.
        int[] later = [6, 10, 10, 10, 18, 10];
        var fromFour = wares.Length - later.Length;
        foreach (var (i, (item, count, price)) in wares.Index())
            Sell(i + 1, i < fromFour ? 4 + i : later[i - fromFour], item, count, Silver, price);
        // What allies have a use for and seldom find: who brings something twice a day earns the honour for one of them.
        (int Item, int Count, int Price)[] forAllies =
            [(4022, 10, 200), (SignalRocket, 2, 300), (3004, 1, 200), (3005, 1, 200), (4011, 1, 400)];
        foreach (var (i, (item, count, price)) in forAllies.Index()) Sell(101 + i, 4, item, count, Honour, price);

        void Sell(int kind, int castle, int item, int count, int stock, int price) => Of<TableDelegationShopInfo>().Add(new
        {
            shopItemKind = kind, castleLevel = castle, itemKind = item, itemQuantity = count, tokenKind = stock,
            tokenFluctuation = new[] { 100, 90, 70, 50 }.Select(percent => price * percent / 100), buildingRatio = 1.1,
        });
    }

    /// <summary>The lines of a building's information panel.</summary>
    void Detail(int kind, Building building)
    {
        var lines = _lines.GetValueOrDefault(kind, [new("", 0, "info")]);
        for (var i = 0; i < lines.Length; i++)
            Of<TableBuildingDetailInfo>().Add(new
            {
                BuildingKind = kind, LineNumber = lines[i].Title == "" ? 0 : i + 1, IconName = lines[i].Icon, lines[i].Title,
                RefValue = lines[i].Value, MarkType = lines[i].Percent ? 1 : 0,
                Description = new Say(building.About, $"BUILDING_KIND_{kind}_DESC"), Related_stat_Kind = (int)lines[i].Stat,
                Buff_Display_flag = lines[i].Gives ? 1 : 0, Con_Building_Level_Min = DataText.List((lines[i].From, building.Levels + 1)),   // up to but not including the second
            });
    }

    /// <param name="Value">Which of the level's values it shows, from 1; with 0 the client knows what
    /// belongs there, or it is a line of words.</param>
    /// <param name="Stat">What the player's buffs add to it.</param>
    /// <param name="Gives">It shows what this building itself adds to the stat.</param>
    /// <param name="From">The level that first has the line.</param>
    record Line(string Title, int Value, string Icon, eBUFF_STAT_KIND Stat = ZERO, bool Percent = false, bool Gives = false, int From = 1);

    static readonly Dictionary<int, Line[]> _lines = new()
    {
        [KIND_BUILD_CASTLE] = [new("Durability", 1, "heart"), new("New in your harbour", 0, "hammer"),
            new("Further fleets at sea", 0, "ship", AMOUNT_MAXFLEETS, Gives: true, From: _fleets[0]),
            new("Further ships in a rally", 0, "flag", AMOUNT_MAXMEMBER_ASSEMBLY, Gives: true, From: _rally[0])],
        [KIND_BUILD_FARM] = [new("Bread an hour", 1, "bread", AMOUNT_PRODUCE_RESOURCE_BREAD),
            new("Room in the barn", 2, "crate", AMOUNT_KEEP_RESOURCE_CAPACITY_BREAD)],
        [KIND_BUILD_LUMBERMILL] = [new("Wood an hour", 1, "wood", AMOUNT_PRODUCE_RESOURCE_WOOD),
            new("Room in the shed", 2, "crate", AMOUNT_KEEP_RESOURCE_CAPACITY_WOOD)],
        [KIND_BUILD_IRONMINE] = [new("Iron an hour", 1, "iron"), new("Room in the shed", 2, "crate")],
        [KIND_BUILD_SILVERMINE] = [new("Silver an hour", 1, "silver", AMOUNT_PRODUCE_RESOURCE_SILVER),
            new("Room in the strongbox", 2, "crate", AMOUNT_KEEP_RESOURCE_CAPACITY_SILVER)],
        [KIND_BUILD_BARRACK] = [new("Highest tier of troops", 1, "soldier"), new("Troops at a time", 2, "people", AMOUNT_TRAIN_TROOPS),
            new("New undying troops", 0, "skull"), new("New at this level", 0, "star")],
        [KIND_BUILD_SHIPYARD] = [new("New at this level", 0, "ship"), new("Salvage tackle at a time", 0, "anchor"),
            new("Saved on each ship", 2, "wood", Percent: true),
            new("Time saved on each ship", 3, "clock", Percent: true),
            new("Great ships from plans alone", 4, "blueprint", From: 30)],   // the first yard that builds what they are made of
        [KIND_BUILD_DOCK] = [new("Berths", 1, "anchor"),
            new("Saved on repairs of ships", 0, "hammer", RESOURCE_SHIP_REPAIR, Gives: true)],
        [KIND_BUILD_DEPOT] =
        [
            new("What raiders cannot take:", 0, "shield"),
            new("Safe bread", 0, "bread", AMOUNT_DEPOT_PROTECTED_CAPACITY), new("Safe wood", 0, "wood", AMOUNT_DEPOT_PROTECTED_CAPACITY),
            new("Safe silver", 0, "silver", AMOUNT_DEPOT_PROTECTED_CAPACITY),
            new("Room for bread", 0, "bread"), new("Room for wood", 0, "wood"), new("Room for silver", 0, "silver"),
        ],
        [KIND_BUILD_EMBASSY] = [new("Room for allied troops", 1, "soldier"), new("Helping hands for a job", 2, "people"),
            new("Codices at a time", 0, "book"), new("Lures at a time", 0, "monster")],
        [KIND_BUILD_WAREHOUSE] = [new("Room for goods", 1, "crate", AMOUNT_WAREHOUSE_CAPACITY)],
        [KIND_BUILD_REPOSITORIUM] = [new("Treasures rise to level", 2, "chest"),
            new("More experience for treasures", 0, "star", TREASURE_EXPERIENCE, Gives: true)],
        [KIND_BUILD_WATCHTOWER] = [new("Tells you of every fleet that is coming", 0, "spyglass"),
            new("From level 5 on, which ships they are", 0, "ship"),
            new("From level 10 on, who is aboard", 0, "people"),
            new("Finds monsters up to level", 2, "monster"), new("Sees attackers earlier, in seconds", 3, "clock")],
        [KIND_BUILD_RAMPART] = [new("Durability", 1, "heart", BATTLE_RAMPART_MAXENDURANCE)],
        [KIND_BUILD_ROYALSOCIETY] = [new("Steps of research that it allows", 0, "potion")],
        [KIND_BUILD_POWCAMP] = [new("Cells", 1, "lock", BATTLE_TROOP_PRISONERCAPACITY)],
        [KIND_BUILD_HOSPITAL] = [new("Beds", 1, "heart", AMOUNT_HOSPITAL_CAPACITY)],
        [KIND_BUILD_GAMBLINGHOUSE] = [new("Free throws, every two hours", 0, "dice"), new("More for each pip, in %", 2, "coin")],
        [KIND_BUILD_TORPEDO] = [new("Torpedoes that it holds", 1, "torpedo"), new("How far they sail, in miles", 2, "compass"),
            new("New at this level", 0, "star")],
        [KIND_BUILD_FORGE] = [new("Highest tier of weapons", 1, "sword"), new("Weapons at a time", 2, "anvil"),
            new("New at this level", 0, "star")],
        [KIND_BUILD_WORKSHOP] = [new("Silver saved on equipment", 1, "silver", Percent: true),
            new("Time saved on equipment", 2, "clock", Percent: true)],
        [KIND_BUILD_BOOMHOUSE] = [new("Highest tier of cannons", 1, "cannon"), new("Cannons at a time", 2, "anvil"),
            new("New at this level", 0, "star")],
        [KIND_BUILD_MEALPLACE] = [new("Seats for troops", 1, "soldier", VIP_SOLDIER_COUNT),
            new("Seats for undying troops", 3, "skull", VIP_SOLDIER_COUNT),
            new("Bread saved an hour", 0, "bread")],
        [KIND_BUILD_TRADING_DELEGATION] = [new("Goods on offer", 1, "cart"),
            new("Trade tax saved", 0, "coin", TRADE_TAX, Gives: true)],
        [KIND_BUILD_CAVE] = [new("Troops that it hides", 2, "soldier"), new("Undying troops that it hides", 3, "skull"),
            new("Bread saved an hour", 0, "bread")],
    };
}
