using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;
using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    const int FreightTicket = 35100;

    void Guild()
    {
        // What it takes is a share of the fortress's: a tower costs less, and of walls one needs many
        (int Kind, string Name, string About, string Icon, int Size, int Share)[] houses =
        [
            (KIND_BUILD_GUILD_FORTRESS, "Alliance Fortress", "Claims the waters around it.", "castle", 2, 1),
            (KIND_BUILD_GUILD_DEPOT, "Alliance Cellar", "Keeps resources for all members.", "crate", 2, 1),
            (KIND_BUILD_GUILD_CANNON_TOWER, "Gun Tower", "Fires on enemies that come near.", "cannon", 1, 2),
            (KIND_BUILD_GUILD_BUOY, "Buoy", "Carries your waters further out.", "anchor", 2, 2),
            (KIND_BUILD_GUILD_FENCE, "Sea Wall", "Raiders have to deal with it first.", "wall", 1, 5),
        ];
        foreach (var (kind, name, about, icon, size, share) in houses)
            for (var row = 0; row <= 5; row++)
            {
                var level = Math.Max(1, row);   // what is not built yet has a row of its own, 0
                var (goods, silver, whole) = (Curve(4000, 2, level) / share, Curve(1000, 2, level) / share, Curve(50_000, 1.8, level));
                Of<TableGuildBuildingInfo>().Add(new
                {
                    KIND = kind, NAME = new Say(name, $"BUILDING_GUILD_KIND_{kind}_NAME"), LEVEL = row, SIZE_X = DataText.List((size,
                        size)),
                    sRESOURCE = $"({goods}:200:10);({goods}:200:10);(0:0:0);({silver}:50:10)", RESOURCE_SOLDIER = 100 * level,
                    sRESOURCE_ITEM = $"(4300:{level * 10}:1)", BUILD_TIME = Curve(3600, 2, level),
                    CONDITION_POPULATION = level, CONDITION_POWER = level * 10_000,
                    sCONDITION_BUILD = kind == KIND_BUILD_GUILD_FORTRESS ? "" : DataText.List((KIND_BUILD_GUILD_FORTRESS, level)),
                    DURABILITY = whole,
                    sVALUE1 = kind switch
                    {
                        // room for each member, and how much of it a day
                        KIND_BUILD_GUILD_DEPOT => [$"({level * 400_000}:{level * 100_000}:{level})"],
                        // against ships, against troops, and how many guns; then how long they load, and how long they turn
                        KIND_BUILD_GUILD_CANNON_TOWER => new[] { $"({level * 150}:{level * 10}:5)", "(30:6)" },
                        _ => [$"({level * 1000}:{level * 10}:{level})"],
                    },
                    RELOCATIONPOINT = (kind == KIND_BUILD_GUILD_FENCE ? 10 : 40) * level,   // nobody has more than 200
                    DISCIPTION = about,
                    ICONNAME = icon, REPAIR_COUNT = 200 * level, REPAIR_HP = whole / 10,
                });
                if (row > 0) Of<TableGuildBuildingConditionInfo>().Add(new { KIND = kind, NAME = new Say(name,
                    $"BUILDING_GUILD_KIND_{kind}_NAME"), ORDER = row,
                    CONDITION_POPULATION = 2 * row - 1, CONDITION_POWER = (row - 1) * 10_000,
                    sCONDITION_BUILD = kind == KIND_BUILD_GUILD_FORTRESS ? "" : DataText.List((KIND_BUILD_GUILD_FORTRESS, 1)) });
            }

        // By what it costs if it goes wrong; nobody promotes, demotes or expels his equals
        (eGUILD_AUTH_KIND Right, string About, int From, int To)[] rights =
        [
            (eGUILD_AUTH_LEAVE_MEMBER, "Leave the alliance", 1, 4), (eGUILD_AUTH_INVITE, "Invite lords", 3, 5),
            (eGUILD_AUTH_RANK_UP, "Promote lower ranks", 3, 5), (eGUILD_AUTH_RANK_DOWN, "Demote lower ranks", 3, 5),
            (eGUILD_AUTH_OUT_MEMBER, "Expel lower ranks", 3, 5), (eGUILD_AUTH_LET_IN, "Let applicants in", 4, 5),
            (eGUILD_AUTH_CHANGE_APPLY_CONDITION, "Set the terms of joining", 4, 5),
            (eGUILD_AUTH_CHANGE_RECRUIT_MSG, "Write the motto", 4, 5), (eGUILD_AUTH_CHANGE_LANGUAGE, "Choose the language", 4, 5),
            (eGUILD_AUTH_WRITE_NOTICE, "Write notices", 4, 5), (eGUILD_AUTH_CALL_ROLL, "Call the roll", 4, 5),
            (eGUILD_AUTH_LOCK_REQUIRE_RESEARCH_SKILL, "Choose studies, use skills", 4, 5),
            (eGUILD_AUTH_LOCK_REQUIRE_BUILDING, "Build and pull down at sea", 4, 5),
            (eGUILD_AUTH_TURN_GUNS, "Turn the guns", 4, 5), (eGUILD_AUTH_START_EVENT, "Sign up for the war", 4, 5),
            (eGUILD_AUTH_GIVE_UP_CITY, "Give up a city", 4, 5), (eGUILD_AUTH_SET_TOLL, "Set the alliance tax", 5, 5),
            (eGUILD_AUTH_DISTRIBUTE_FUNDS, "Share out the funds", 5, 5), (eGUILD_AUTH_CHANGE_FLAG, "Change the flag", 5, 5),
            (eGUILD_AUTH_CHANGE_GUILDNAME, "Change the alliance's name", 5, 5),
            (eGUILD_AUTH_NAME_RANKS, "Name ranks and home waters", 5, 5),
            (eGUILD_AUTH_CHANGE_MASTER, "Hand over the lead", 5, 5), (eGUILD_AUTH_DELETE_GUILD, "Disband the alliance", 5, 5),
        ];
        foreach (var (i, (right, about, from, to)) in rights.Index())
            Of<TableGuildRankAuthorityInfo>().Add(new { GUILD_AUTHORITY = (int)right,
                GUILD_RANK = Enumerable.Range(1, 5).Select(rank => rank >= from && rank <= to ? 1 : 0),
                AUTHORITY_DESC = about, LIST_ARRAY = i + 1 });

        // By fields, each a small tree; the numbers are those that saved alliances know
        (int Number, string Name, string Icon, eBUFF_STAT_KIND Stat)[][] fields =
        [
            [(1, "Common Drill", "soldier", BATTLE_TROOP_ATTACK), (2, "Common Armoury", "armour", BATTLE_TROOP_DEFENSE),
                (11, "Shared Sergeants", "bell", TIME_TRAIN_TROOPS), (3, "Surgeons' Guild", "heart", TIME_HOSPITAL_CURE),
                (12, "Second Helping", "bread", RESOURCE_TRAIN_TROOPS), (13, "Thick Soup", "barrel", BATTLE_TROOP_HEALTH)],
            [(4, "Fleet Signals", "flag", SPEED_SAIL), (5, "Powder Mill", "bomb", BATTLE_SHIP_GUNPOWER_SHIP),
                (14, "Borrowed Shipwrights", "ship", TIME_SHIP_BUILDING), (6, "Dry Dock", "hammer", BATTLE_SHIP_ARMOR),
                (15, "Spare Planks", "wood", RESOURCE_SHIP_REPAIR), (16, "Old Oak", "tree", BATTLE_SHIP_MAX_ENDURANCE)],
            [(8, "Helping Hands", "hourglass", GUILD_TIME_SUPPORT), (7, "More Seats", "people", GUILD_MAXMEMBER),
                (17, "Lent Ladders", "house", TIME_BUILD), (18, "Reading Circle", "book", TIME_RESEARCH),
                (19, "Nets for All", "fish", SPEED_COLLECT_ISLE), (20, "False Floors", "chest", AMOUNT_DEPOT_PROTECTED_CAPACITY)],
            [(9, "Common Fields", "wheat", AMOUNT_PRODUCE_RESOURCE), (10, "Tax Rights", "coin", TRADE_TAX),
                (21, "Bakers' Round", "bread", AMOUNT_PRODUCE_RESOURCE_BREAD), (22, "A Good Word", "letter", TRADE_DISCOUNT),
                (23, "Sawyers' Round", "wood", AMOUNT_PRODUCE_RESOURCE_WOOD), (24, "Deep Shafts", "mine", AMOUNT_PRODUCE_RESOURCE_SILVER)],
        ];
        // Two roots, a branch from each, and where both meet
        (int X, int Y, int[] Parents)[] places = [(1, 0, []), (3, 0, []), (1, 1, [0]), (3, 1, [1]), (2, 2, [2, 3]), (2, 3, [4])];
        for (var group = 1; group <= fields.Length; group++)
            for (var i = 0; i < places.Length; i++)
            {
                var (field, (x, y, parents)) = (fields[group - 1], places[i]);
                var (number, name, icon, stat) = field[i];
                for (var level = 0; level <= 5; level++)
                    Of<TableGuildResearchInfo>().Add(new { lsKind = SKILL_GUILDSKILL_KIND + number, lsLevel = level,
                        _researchCount = 2 * level, _fortressLevel = Math.Clamp(level, 1, 5), _requirements = Gifts(level),
                        _reqSecond = Curve(3600, 1.8, level + 1), _category = group * 100 + 1,
                        buffElems = Shared(stat, stat == GUILD_TIME_SUPPORT ? 10 : 1),
                        reqParents = DataText.All(parents.Select(parent => (SKILL_GUILDSKILL_KIND + field[parent].Number, 1))) });
                Of<TableGuildResearchUIInfo>().Add(new { _category = group * 100 + 1, _kind = SKILL_GUILDSKILL_KIND + number, _icon = icon,
                    _positionX = x, _positionY = y, _branchList =
                        DataText.List(parents.Select(parent => (places[parent].X, places[parent].Y))),
                    _name = name, _instruction = _stats[stat], _measure = MeasureOf(stat) });
            }
        // Those without a stat do their work at once
        (int Kind, string Name, string About, string Icon, eBUFF_STAT_KIND Stat, int Levels, int X, int Y, int[] Parents)[] orders =
        [
            (1, "Truce", "Nobody may attack a member for an hour, longer with each level.", "shield", ITEM_PROTECT, 3, 3, 2, [2]),
            (2, "War Cry", "All members attack harder for an hour.", "swords", BATTLE_TROOP_ATTACK, 3, 3, 1, [3]),
            (3, "Tailwind", "Fleets that set out within the hour sail faster.", "wind", SPEED_SAIL, 3, 3, 0, []),
            (4, "Harvest Feast", "For an hour every harvest brings more.", "wheat", AMOUNT_PRODUCE_RESOURCE, 3, 1, 0, []),
            (MERMAID_SKILL_KIND, "Call of the Mermaids", "Their isle comes up for an hour, with sirens for all members to fight.",
                "mermaid", 0, 1, 2, 3, [1, MASONS_SKILL_KIND]),
            (SURGEONS_SKILL_KIND, "Travelling Surgeons", "A fifth of all members' wounded get up at once, more with each level.",
                "heart", 0, 3, 1, 1, [4]),
            (MASONS_SKILL_KIND, "Night Masons", "Everything that the alliance has built is mended by a fifth at once, more with each level.",
                "hammer", 0, 3, 1, 2, [SURGEONS_SKILL_KIND]),
        ];
        for (var i = 0; i < orders.Length; i++)
        {
            var (kind, name, about, icon, stat, levels, x, y, parents) = orders[i];
            for (var level = 0; level <= levels; level++)
                Of<TableGuildSkillInfo>().Add(new { lsKind = kind, lsLevel = level, _researchCount = 2 * level,
                    _fortressLevel = Math.Max(1, level), _requirements = Gifts(level), _reqSecond = 7200 * (level + 1),
                    buffElems = stat == 0 ? "" : $"{(stat == ITEM_PROTECT ? Plus(stat, 1) : Percent(stat, 5))}", _category = 101,
                    reqParents = DataText.All(parents.Select(parent => (parent, 1))) });
            Of<TableGuildSkillUIInfo>().Add(new { _category = 101, _kind = kind, _icon = icon, _positionX = x, _positionY = y,
                _branchList = DataText.List(parents.Select(parent => orders.First(order => order.Kind == parent)).Select(order =>
                    (order.X, order.Y))),
                _name = name, _instruction = about, _measure = MeasureOf(stat) });
            Of<TableGuildActiveSkillInfo>().Add(new { guildbuff_Kind = kind, guildbuff_Name = name, guildbuff_cooltime = 86400,
                guildbuff_duration = kind is SURGEONS_SKILL_KIND or MASONS_SKILL_KIND ? 0 : 3600,
                guildbuff_usepoint = kind is SURGEONS_SKILL_KIND or MASONS_SKILL_KIND ? 1000 : 500 * (i + 1), description = about,
                guildbuff_order = i + 1, guildbuff_Type = 1 });
        }
        for (var level = 1; level <= BuildingLevels; level++) Of<TableGuildSupportInfo>().Add(new { _castlelevel = level,
            _research_ratio = Worth(level),
            _skill_ratio = Worth(level) });
        for (var i = 1; i <= 3; i++)
            Of<TableGuildAttendanceReward>()
                .Add(new { _id = i, _attendanceMemberNum = i * 3, items = new[] { 1100, i, 1200, i, FreightTicket, i } });
        Of<TableGuildSupportItemInfo>().Add(new { Kind = 4300, Value = 10 });

        string[] colors = ["Red", "Blue", "Green", "Gold", "Purple", "Grey", "White", "Orange"],
        signs = ["Anchor", "Crown", "Skull", "Ship", "Star", "Wheel", "Swords", "Compass", "Fish", "Tower"];
        for (var i = 0; i < colors.Length; i++) Of<TableGuildFlagInfo>().Add(new { FlagID = i + 1, Name = colors[i],
            SprName = $"Guild_Flag_{i + 1}",
            Instruction = $"{colors[i]}, all of it.", BG_COLOR = "FFFFFF" });
        for (var i = 0; i < signs.Length; i++)
            Of<TableGuildSymbolInfo>().Add(new { SymbolID = i + 1, Name = signs[i], SprName = signs[i].ToLowerInvariant() });
        // The whole sea's, and one for each of its cities
        for (var i = 0; i <= _cities.Length; i++)
            Of<TableGuildNationalFlagInfo>().Add(new { _kind = i + 1, _icon = $"National_Flag_{i + 1}",
                _nationalName = i == 0 ? "The Marentine" : _cities[i - 1].Name, _mccCode = $"{i:000}" });
        for (var i = 0; i < 3; i++)
            Of<TableGuildBattleGroundDummyInfo>().Add(new { lordImage = i + 1,
                lordName = new Say(new[] { "Captain Straw", "Captain Sand", "Captain Stone" }[i]),
                guildName = new Say("The Scarecrows"), guildNickName = "SCR", guildFlag = i + 1, guildSymbol = i + 1,
                battlePower = 10_000 * (i + 1),
                ship = new[] { i + 1, i + 2 }, pirates = new[] { DataText.List((i + 1, 100)), DataText.List((i + 1, 100)) },
                mate = new[] { "(9101:1)", "(9102:1)" } });
    }

    /// <summary>
    /// What members give for the next level, of bread, wood, iron and silver: in all, at a time, and the
    /// honour for it. One member can do it in a day.
    /// </summary>
    static string[] Gifts(int level) => [$"{4000 * (level + 1)}:200:10", $"{4000 * (level + 1)}:200:10", "0:0:0",
        $"{1000 * (level + 1)}:50:10"];

    /// <summary>A gift stays worth five minutes of output, however large the harbour is.</summary>
    static long Worth(int castle) => 10_000 * Yield(1000, castle) / Yield(1000, 7);
}
