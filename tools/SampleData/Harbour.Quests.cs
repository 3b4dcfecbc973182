using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    // What Tobin Marsh says to a new level of the castle, a different mixture for each.
    static readonly string[] _levelNews =
    [
        "Somebody has chalked \"{0}\" on every door.", "{1}, my lord. The gulls have come to look.",
        "{1}! The whole harbour is talking about it.", "{1} already. I am running out of flags.",
        "{1}. The masons ask for a day off. I have said half.",
    ];
    static readonly string[] _levelThoughts =
    [
        "The stairs are longer now. My knees have noticed.", "Rook says that it leans. It does not lean.",
        "There is more to be done, as ever.", "I have copied out the list again. It has not grown shorter.",
        "My rod is packed, my lord. I only mention it.", "The cook asks for a larger pot. He does not say what for.",
        "There is a gull on the roof that salutes. I have begun to salute back.", "I have found a key. Now I only need the door.",
        "Somebody has painted the railing. The gulls were not told.",
        "I have counted the spoons. There is one more than before. That worries me.", "The clock was right again today. Twice.",
        "I went to oil the gate, and somebody had done it. I am looking into it.",
        "The fishermen say that it will be a hard winter. They say so every spring, too.",
        "I slept badly. Everything was in order, and I lay there wondering what I had missed.",
        "Rook has offered to do the accounts. I have locked them away.", "The cat has moved into my office. I have moved my chair.",
    ];
    static readonly string[] _levelPresents =
    [
        "I have put something aside for you.", "This was left over from the scaffolding.", "There is something on the table for you.",
        "Please take this before I find a place for it.", "This stood behind the door, and nobody has asked for it.",
        "I found this while I was looking for my glasses.", "This is yours, my lord. It was only in the way here.",
        "The books say that we never had this. Would you take it?", "Somebody left this for the harbour. I think that means you.",
    ];

    /// <summary>What players read for a condition, with the thing that counts; and the picture that stands for it.</summary>
    static readonly Dictionary<eEVENTCONDITION_TYPE, (string Name, string Icon)> _conditions = new()
    {
        [UPGRADE_BUILDING] = ("Upgrade a building", "hammer"), [CREATE_BUILDING] = ("Put up a building", "hammer"),
        [UPGRADE_RESEARCH] = ("Finish research", "potion"),
        [RECRUIT_UNIT] = ("Train troops", "soldier"),
        [BUILD_SHIP] = ("Build ships", "ship"), [UPGRADE_SHIP] = ("Upgrade a ship", "gear"), [REPAIR_SHIP] = ("Repair ships", "hammer"),
        [KILL_MONSTER] = ("Defeat monsters", "monster"), [KILL_TRADINGSHIP] = ("Capture merchant ships", "cart"),
        [COLLECT_BREAD] = ("Harvest bread", "bread"), [COLLECT_WOOD] = ("Harvest wood", "wood"), [COLLECT_IRON] = ("Harvest iron", "iron"),
        [COLLECT_SILVER] = ("Harvest silver", "silver"), [POSSESE_RESOURCE] = ("Gather at sea", "fish"),
        [HEAL_UNIT] = ("Heal troops", "heart"), [GAMBLE] = ("Play in the gambling house", "dice"),
        [DELEGATION] = ("Buy from the delegation", "cart"),
        [USE_ITEM] = ("Use items", "sack"), [BATTLEREPLAY] = ("Watch a battle", "swords"), [SUPPORT_GUILD_WORK] = ("Help allies", "people"),
        [GUILD_JOIN] = ("Join an alliance", "flag"), [PRODUCT_WEAPON] = ("Forge weapons", "sword"),
        [PRODUCT_CANNON] = ("Cast cannons", "cannon"),
        [CREATE_EQUIP] = ("Make equipment", "armour"), [TRADE] = ("Sell at a profit", "barrel"),
        [NPC_ATTACK_WIN] = ("Beat imperial patrols", "swords"), [RECON] = ("Scout another harbour", "spyglass"),
        [CHANGE_NAME] = ("Choose a name", "quill"),
        [OPEN_RESOURCE_AREA] = ("Clear a forest", "tree"), [REPAIR_RAMPART] = ("Mend the rampart", "wall"),
        [COLLECT_BAGAGE] = ("Open the shipwreck's chest", "chest"), [STORYMODE_CLEAR] = ("Finish a story", "book"),
        [ACQUIRE_TREASURE] = ("Find a treasure", "chest"),
        [EMPIRE_KILL] = ("Sink hostile ships in the bay", "anchor"), [SHIPCREW_MANAGE] = ("Wake sailors", "bell"),
        [SHIP_PAINT] = ("Paint sails", "brush"), [SHIP_MATE_INVITE] = ("Invite navigators", "people"),
        [SHIP_MATE_BATCH] = ("Give ships a navigator", "ship"), [SHIP_MATE_GIFT] = ("Give navigators gifts", "gift"),
        [BATTLEPOWER] = ("Raise your battle power", "muscle"), [HAVE_SHIP] = ("Own ships", "ship"),
        [DONATION_GUILD] = ("Bring things for the alliance", "hammer"), [GUILD_STORE_RESOURCE] = ("Use the alliance's cellar", "crate"),
        [RAID_BATTLE_JOIN] = ("Take part in rallies", "flag"),
        [GUILD_RALLY_USER_ATTACK_WIN_OVER] = ("Beat the guards of other alliances", "swords"),
    };

    void Quests()
    {
        foreach (var (condition, (name, icon)) in _conditions)
        {
            Of<TableEventConditionUIInfo>().Add(new { ConditionKind = condition, AtlasName = "Atlas_Item", IconName = icon });
            Of<TableQuestNameInfo>().Add(new { _conditionKind = condition, _textKey = name });
            Of<TableEventMissionHelpUIInfo>().Add(new { ConditionKind = condition, Title = name,
                Content = $"{name} while the event lasts. What you did before does not count.",
                AtlasName = "Atlas_Item", IconName = icon });
        }

        // The first steps, by the numbers that the adviser's lessons know.
        (int Kind, int Castle, eEVENTCONDITION_TYPE What, int Which, int Count, string Title, string About)[] lessons =
        [
            (551, 1, REPAIR_RAMPART, 0, 1, "Mind the Gap", "Mend the hole in your rampart."),
            (1001, 1, CREATE_BUILDING, KIND_BUILD_FARM, 1, "Daily Bread", "Build a farm. Hungry builders build crooked walls."),
            (1002, 1, CREATE_BUILDING, KIND_BUILD_LUMBERMILL, 1, "Planks and Beams", "Build a lumber mill."),
            (1102, 1, UPGRADE_BUILDING, KIND_BUILD_CASTLE, 2, "A Roof That Holds", "Upgrade the castle to level 2."),
            (1103, 2, CREATE_BUILDING, KIND_BUILD_BARRACK, 1, "Strong Arms", "Build barracks for your first fighters."),
            (802, 2, RECRUIT_UNIT, 0, 20, "Salty Dogs", "Train 20 troops."),
            (1105, 2, CREATE_BUILDING, KIND_BUILD_SHIPYARD, 1, "The Slipway", "Build a shipyard."),
            (FirstShip, 2, BUILD_SHIP, 0, 1, "Launch Day", "Build a ship."),
            (901, 2, KILL_MONSTER, 0, 1, "Something in the Water", "Defeat a monster near your harbour."),
            (1108, 2, UPGRADE_BUILDING, KIND_BUILD_CASTLE, 3, "Up Another Floor", "Upgrade the castle to level 3."),
            (1109, 3, CREATE_BUILDING, KIND_BUILD_ROYALSOCIETY, 1, "Wise Heads", "Unlock the Royal Society."),
            (616, 3, UPGRADE_RESEARCH, 0, 1, "Crop Rotation", "Finish your first research."),
            (806, 3, POSSESE_RESOURCE, 0, 1, "Fishing Grounds", "Gather resources at sea."),
            (550, 3, CHANGE_NAME, 0, 1, "Who Are You?", "Give your lord a name."),
            (406, 3, EMPIRE_KILL, 0, 1, "Uninvited", "Sink a hostile ship that has come into the bay."),
            (1124, 3, UPGRADE_BUILDING, KIND_BUILD_CASTLE, 4, "Room to Grow", "Upgrade the castle to level 4."),
            (1116, 4, CREATE_BUILDING, KIND_BUILD_HOSPITAL, 1, "Clean Sheets", "Build a hospital."),
            (1003, 4, CREATE_BUILDING, KIND_BUILD_FARM, 3, "Crumbs Everywhere", "Own three farms. They work while you sleep."),
            (1004, 4, CREATE_BUILDING, KIND_BUILD_LUMBERMILL, 3, "Sawdust", "Own three lumber mills."),
            (1005, 5, CREATE_BUILDING, KIND_BUILD_SILVERMINE, 2, "Something Shines", "Own two silver mines."),
            (830, 4, SHIPCREW_MANAGE, 0, 1, "Rise and Shine", "Wake a sailor who sleeps on deck."),
            (1117, 4, GUILD_JOIN, 0, 1, "Good Neighbours", "Join an alliance."),
            (1118, 4, SUPPORT_GUILD_WORK, 0, 3, "Many Hands", "Help your allies three times."),
            (1120, 5, KILL_MONSTER, 0, 5, "A Clear Horizon", "Defeat five monsters."),
            (1112, 5, UPGRADE_BUILDING, KIND_BUILD_CASTLE, 6, "The View From Up Here", "Upgrade the castle to level 6."),
            (1119, 4, OPEN_RESOURCE_AREA, 0, 1, "Into the Woods", "Clear a forest for new farms."),
            (1114, 4, RECRUIT_UNIT, 0, 100, "A Hundred Boots", "Train 100 troops."),
            (553, 6, RECRUIT_UNIT, 0, 500, "Half a Thousand", "Train 500 troops."),
            (818, 5, UPGRADE_SHIP, 0, 1, "Better Rigging", "Upgrade one of your ships."),
            (565, 6, CREATE_EQUIP, 0, 1, "Dressed for Duty", "Make a piece of equipment."),
            (1110, 6, TRADE, 0, 1, "Buy Low, Sell High", "Sell something to a city at a profit."),
            (819, 5, SHIP_PAINT, 0, 1, "Anything but White", "Paint a ship's sails."),
            (780, 5, BUILD_SHIP, 0, 3, "A Small Fleet", "Build three ships."),
            (1106, 6, BUILD_SHIP, 0, 5, "A Proper Fleet", "Build five ships."),
            (1104, 7, HAVE_SHIP, 0, 6, "Crowded Docks", "Own six ships."),
            (800, 7, REPAIR_SHIP, 0, 3, "Tar and Oakum", "Repair three ships."),
            (950, 7, NPC_ATTACK_WIN, 0, 1, "Returning the Call", "Beat a patrol of the Empire."),
            (2100, 8, KILL_TRADINGSHIP, 0, 3, "Under a Black Flag", "Capture three merchant ships."),
            (817, 2, COLLECT_BAGAGE, 0, 1, "Washed Ashore", "Look into the shipwreck's chest."),
            (804, 5, USE_ITEM, 0, 3, "That's What It's For", "Use three items."),
            (1113, 7, GAMBLE, 0, 1, "Lucky Seven", "Play in the gambling house."),
            (1115, 8, ACQUIRE_TREASURE, 0, 1, "Old Gold", "Put a piece of a treasure into the Treasure House's book."),
            (1107, 8, STORYMODE_CLEAR, 0, 1, "Once Upon a Tide", "Finish a story."),
            (948, 9, RECON, 0, 1, "Eyes Open", "Scout another harbour."),
            (949, 9, BATTLEREPLAY, 0, 1, "Once More, Slowly", "Watch one of your battles again."),
            (1100, 10, KILL_MONSTER, 0, 20, "Monster Hunter", "Defeat twenty monsters."),
            (1101, 12, KILL_MONSTER, 0, 50, "Terror of the Deep", "Defeat fifty monsters."),
            (11500, 10, SHIP_MATE_INVITE, 0, 1, "A Hand at the Wheel", "Have a navigator visit your harbour."),
            (11501, 10, SHIP_MATE_BATCH, 0, 1, "Who Steers?", "Give a ship a navigator."),
            (11502, 10, SHIP_MATE_GIFT, 0, 1, "Something Small", "Give a navigator a gift."),
            (1121, 10, DELEGATION, 0, 5, "Foreign Goods", "Buy five times from the trading delegation."),
            (1122, 11, HEAL_UNIT, 0, 200, "Back on Their Feet", "Heal 200 troops."),
            (1123, 12, BATTLEPOWER, 0, 10000, "Feared From Afar", "Reach a battle power of 10,000."),
        ];
        var shown = 1;
        foreach (var (kind, castle, what, which, count, title, about) in lessons)
        {
            Quest(kind, castle, shown is > 1 and <= 11 ? lessons[shown - 2].Kind : 0, what, which, count, title, about, shown++);
            if (castle != 5 || what != UPGRADE_BUILDING) continue;
            _storyPlace = shown;
            shown += StoryQuests;
        }

        int[] raised = [KIND_BUILD_CASTLE, KIND_BUILD_RAMPART, KIND_BUILD_BARRACK, KIND_BUILD_SHIPYARD, KIND_BUILD_ROYALSOCIETY];
        for (var i = 0; i < raised.Length; i++)
            for (var level = 5; level <= BuildingLevels; level += 5)
                Quest(100 + i * 10 + level / 5, Math.Max(4, level - 1), level > 5 ? 99 + i * 10 + level / 5 : 0, UPGRADE_BUILDING,
                    raised[i], level,
                    $"{_buildings[raised[i]].Name} {(level > GoldFrom ? "Gold " : "")}{(level > GoldFrom ? level - GoldFrom : level)}",
                    $"Upgrade the {(_buildings[raised[i]].Name is var name && name.Contains(' ') ? name : name.ToLowerInvariant())} to {LevelName(level)}.", shown++);

        shown = GrownQuests(shown);

        // What the top bar counts towards.
        int[] powers = [750, 1500, 3000, 6000, 12000, 25000, 50000, 100000, 250000, 500000];
        for (var i = 0; i < powers.Length; i++)
            Of<TableQuestInfo>().Add(new
            {
                Kind = 12000 + i, RequriedCastleLevel = 1, RequiredQuests = i > 0 ? $"{11999 + i}" : "", ConditionKind = BATTLEPOWER,
                TargetValue = powers[i],
                Rewards = DataText.All((Gold, 10 * (i + 1)), (1100 + i / 4, 1), (1200 + i / 4, 1)), Subject = "Feared at Sea",
                Contents = $"Reach a battle power of {powers[i]:N0}.", RecommandedIndex = shown++, ValidSwitch = 3,
            });

        Stars(shown);

        (eEVENTCONDITION_TYPE What, int[] Counts)[] days =
            [(COLLECT_BREAD, [200, 2000, 30_000]), (COLLECT_WOOD, [200, 2000, 30_000]), (RECRUIT_UNIT, [20, 100, 400]),
                (KILL_MONSTER, [1, 3, 6]),
                (POSSESE_RESOURCE, [1, 2, 4]), (UPGRADE_RESEARCH, [1, 2, 3]), (SUPPORT_GUILD_WORK, [3, 10, 20]), (USE_ITEM, [1, 5, 20])];
        for (var i = 0; i < days.Length; i++)
            Of<TableDailyQuestInfo>().Add(new
            {
                kind = i + 1, conditionKind = days[i].What, targetValues = days[i].Counts, rewardPoints = new[] { 10, 10, 10 },
                Rewards = new[] { (i % 2 == 0 ? Bread : Wood, 300), (2000, 1), (2001, 1) }.Select(item => DataText.All(item)),
                openCastleLevels = new[] { OpensAt(days[i].What), OpensAt(days[i].What), 10 }, Contents = _conditions[days[i].What].Name,
                Desc = new Say("Each step earns 10 points."),
            });
        (int Points, (int, int)[] Rewards)[] chests =
            [(20, [(2001, 2)]), (40, [(1100, 1), (1200, 1)]), (60, [(Gold, 30)]), (100, [(2002, 2)]),
                (120, [(Gold, 50), (2003, 1), (1101, 1), (1201, 1)])];
        for (var i = 0; i < chests.Length; i++)
            Of<TableDailyPointInfo>().Add(new { Kind = i + 1, RequiredCastleLevel = 1, Step = i + 1, RequiredPoint = chests[i].Points,
                Rewards = DataText.All(chests[i].Rewards), CompleteRewards = DataText.All((2002, 1)), Tier = i + 1 });

        (eEVENTCONDITION_TYPE What, double First, double Growth, string Title)[] feats =
            [(KILL_MONSTER, 5, 1.5, "Monster Slayer"), (RECRUIT_UNIT, 100, 1.6, "Recruiter"), (BUILD_SHIP, 2, 1.9, "Shipwright"),
                (UPGRADE_RESEARCH, 3, 1.3, "Scholar"),
                (COLLECT_WOOD, 10000, 1.7, "Woodcutter"), (KILL_TRADINGSHIP, 3, 1.5, "Privateer"), (TRADE, 2, 1.4, "Merchant Prince"),
                (CREATE_EQUIP, 2, 1.35, "Armourer")];
        for (var i = 0; i < feats.Length; i++)
            Of<TableChallengeQuestInfo>().Add(new { kind = i + 1, conditionKind = feats[i].What,
                targetValues = Enumerable.Range(1, 20).Select(level => Curve(feats[i].First, feats[i].Growth, level)),
                rewardGolds = Enumerable.Range(1, 20).Select(level => level * 5), Title = feats[i].Title,
                Contents = feats[i].What == BUILD_SHIP ? "Build ships: every 100 wood counts" : _conditions[feats[i].What].Name });

        // The first one is known by its number: whoever has no alliance is led to it
        (int Kind, eEVENTCONDITION_TYPE What, int Count, string Title, string About, (int, int)[] Rewards)[] ofAllies =
        [
            (8000, GUILD_JOIN, 1, "Welcome Aboard", "Join an alliance.", [(1100, 1), (1200, 1)]),
            (8001, SUPPORT_GUILD_WORK, 5, "Good Ally", "Help allies with five jobs.", [(2001, 3)]),
            (8002, DONATION_GUILD, 5, "A Stone for the Fortress", "Bring something for the alliance, five times.", [(1100, 2), (1200, 2)]),
            (8003, RAID_BATTLE_JOIN, 1, "Sail as One", "Take part in a rally.", [(2002, 2)]),
            (8004, GUILD_STORE_RESOURCE, 1, "Below Stairs", "Store something in the alliance's cellar.", [(1100, 1)]),
            (8005, GUILD_RALLY_USER_ATTACK_WIN_OVER, 1, "Their Wall, Your Shot", "Beat the guard of another alliance's building.",
                [(2003, 1), (Gold, 30)]),
            (8006, DONATION_GUILD, 30, "Pillar of the Alliance", "Bring something for the alliance, thirty times.",
                [(2003, 1), (Gold, 30)]),
        ];
        foreach (var (kind, what, count, title, about, rewards) in ofAllies)
            Of<TableGuildQuestInfo>().Add(new { Kind = kind, RequriedCastleLevel = 4, ConditionKind = what, TargetValue = count,
                RequiredQuests = kind == 8000 ? "" : kind == 8006 ? "8002" : "8000", Rewards = DataText.All(rewards),
                Subject = title, Contents = about, RecommandedIndex = kind - 7999, ValidSwitch = 1 });

        for (var level = 2; level <= BuildingLevels; level++)
        {
            const int Presents = 5;
            var name = LevelName(level);
            for (int i = 0, said = (level - 2) * Presents; i < Presents; i++, said++)
                Of<TableStoryQuestInfo>().Add(new { Kind = i * 100 + level, RequiredCastleLevel = level,
                    dialog1 = new Say(string.Format(_levelNews[level % _levelNews.Length], name,
                        char.ToUpperInvariant(name[0]) + name[1..])),
                    dialog2 = new Say(_levelThoughts[said % _levelThoughts.Length]),
                    dialog3 = new Say(_levelPresents[said % _levelPresents.Length]) });
            Of<TableStoryQuestRewardInfo>().Add(new { CastleLevel = level, Bread = Yield(400, level), Wood = Yield(400, level),
                Silver = level < 8 ? 0 : Yield(80, level), Gold = level * 5,
                reward = DataText.List(PutAside(level)) });
        }
        // What the advisers have to say at a castle's level, by the number of their lesson's bit: the workshop and the first forest open
        foreach (var (bit, castle) in new[] { (3, 6), (7, 4) }) Of<TableTanseyInfo>().Add(new { Kind = bit, CastleLevel = castle });
        // What they put aside: a chest, then hourglasses for what is learned next
        (int Bit, int Castle, int Item, int Count)[] presents =
            [(13, 5, 1904, 1), (14, 6, 2002, 2), (15, 12, 2002, 5), (16, 8, 2003, 1), (17, 14, 2003, 2)];
        foreach (var (bit, castle, item, count) in presents)
            Of<TableTanseyInfo>().Add(new { Kind = bit, CastleLevel = castle, Reward_kind = DataText.List((item, count)) });
        SecretMissions();
    }

    /// <summary>Nobody is asked on the first day for what he cannot do yet.</summary>
    static int OpensAt(eEVENTCONDITION_TYPE what) => what switch
    {
        UPGRADE_RESEARCH => _buildings[KIND_BUILD_ROYALSOCIETY].Castle,
        SUPPORT_GUILD_WORK => TableConstData.Instance.CONST_GUILD_REQUIREMENTS_TO_JOIN,
        _ => 1,
    };

    /// <summary>What Marsh puts aside for a level of the castle: stripes where the barracks learn a new tier, else an hourglass.</summary>
    static (int, int) PutAside(int level) =>
        level >= Lasting && StripesAt(level) is { } stripes ? stripes : (2400 + Math.Min(2, level / 5), 1);

    /// <summary>Levels of the castle before this one are soon over, and what Marsh has not given by then he keeps.</summary>
    const int Lasting = 9;

    static (int, int)? StripesAt(int level)
    {
        int Tier(int at) => (int)_buildings[KIND_BUILD_BARRACK].Values(at)[0];
        return Tier(level) > Tier(level - 1) && Tier(level - 1) <= LastStripes ? (Stripes + Tier(level - 1), 20 * level) : null;
    }

    /// <summary>What the first levels of the castle bring with their quest: a ship for the first berth that is free, and stripes.</summary>
    static (int, int)[] PresentOf(eEVENTCONDITION_TYPE what, int which, int level) =>
        what != UPGRADE_BUILDING || which != KIND_BUILD_CASTLE || level >= Lasting ? []
        : level == 4 ? [(Deed, 1)] : StripesAt(level) is { } stripes ? [stripes] : [];

    /// <summary>How many quests of the story come among the first steps.</summary>
    const int StoryQuests = 4;
    /// <summary>The quest to build one.</summary>
    const int FirstShip = 801;
    /// <summary>Where the first quest of the story stands in the list of what to do next.</summary>
    int _storyPlace;

    void Quest(int kind, int castle, int after, eEVENTCONDITION_TYPE what, int which, int count, string title, string about, int place)
    {
        // No navigator comes before Rook has joined, at the end of the first chapter
        if (what is SHIP_MATE_INVITE or SHIP_MATE_BATCH or SHIP_MATE_GIFT) after = CONST_QUEST_KIND_STORY_1_4;
        // No wreck lies on the beach before the first ship is built
        if (what == COLLECT_BAGAGE) after = FirstShip;
        Of<TableQuestInfo>().Add(new
        {
            Kind = kind, RequriedCastleLevel = castle, RequiredQuests = after > 0 ? $"{after}" : "", ConditionKind = what,
            ConditionValue = which, TargetValue = count,
            Rewards = DataText.All([(Bread, QuestGift(castle)), (Wood, QuestGift(castle)), (Experience, 20 * castle),
                .. PresentOf(what, which, count)]),
            Subject = title,
            Contents = about, RecommandedIndex = place, ValidSwitch = 1, RecommandLabel = place < 10,
        });
    }

    /// <summary>More with each castle, from the tenth on as the fields yield more.</summary>
    static int QuestGift(int castle) => (int)(castle < 10 ? Curve(100, 1.25, castle) : Yield(145, castle));

    /// <summary>Up to three stars for each monster and merchant, and rewards for all of them together.</summary>
    void Stars(int shown)
    {
        const int ForOne = 2, ForAll = 6, EachMonster = 13000, EachMerchant = 13100, Together = 13200;
        const string OfOne = "Win and bring everybody home.";
        void Add(int kind, eEVENTCONDITION_TYPE what, int which, int count, int use, string title, string about,
            params (int, int)[] rewards) =>
            Of<TableQuestInfo>().Add(new
            {
                Kind = kind, RequriedCastleLevel = 1, ConditionKind = what, ConditionValue = which, TargetValue = count,
                Rewards = DataText.All(rewards), Subject = title, Contents = about, RecommandedIndex = shown + kind - EachMonster,
                ValidSwitch = use,
            });

        // What the lookout remembers of those who have no stars
        const int NotShown = 4, EachPatrol = 13300, EachPirate = 13320;
        for (var i = 0; i < 6; i++)
        {
            Add(EachPatrol + i, NPC_ATTACK_WIN, 6 + i * 4, 1, NotShown, "Returning the Call", "Beat a patrol of the Empire.");
            Add(EachPirate + i, NPC_NOTORIOUS_PIRATE_ATTACK_WIN, 8 + i * 4, 1, NotShown, "Known by Name", "Beat a notorious pirate.");
        }

        // The first clean victory over every fifth is a reason to celebrate
        static (int, int)[] First(int level) => level % 5 == 0 ? [(Gold, 2 * level), (2001, 1)] : [];
        for (var level = 1; level <= 40; level++)
            Add(EachMonster + level, MONSTER_KILL_GRADE, level, 3, ForOne, "A Clean Victory", OfOne, First(level));
        for (var level = 1; level <= 10; level++)
            Add(EachMerchant + level, TRADINGSHIP_KILL_GRADE, level, 3, ForOne, "A Clean Victory", OfOne, First(level));
        (eEVENTCONDITION_TYPE What, string About, int[] Counts)[] all =
        [
            (MONSTER_KILL_GRADE_TOTAL, "Win {0} stars against monsters.", [3, 8, 15, 25, 40, 60, 85, 120]),
            (TRADINGSHIP_KILL_GRADE_TOTAL, "Win {0} stars against merchants.", [3, 8, 15, 22, 30]),
        ];
        foreach (var (i, (what, about, counts)) in all.Index())
            foreach (var (step, count) in counts.Index())
                Add(Together + 50 * i + step, what, 0, count, ForAll, "Starlight", string.Format(about, count),
                    (Gold, 10 * (step + 1)), (2001 + step / 3, 1));
    }

    /// <summary>Above this level houses count anew.</summary>
    const int GoldFrom = 30;
    static string LevelName(int level) => level > GoldFrom ? $"gold level {level - GoldFrom}" : $"level {level}";

    /// <summary>
    /// What a grown lord may leave aside, two things with each castle level: each comes back later, and asks for more.
    /// </summary>
    int GrownQuests(int shown)
    {
        const int First = 15000;
        (eEVENTCONDITION_TYPE What, int Count, string Title, string About)[] deeds =
        [
            (UPGRADE_SHIP, 5, "Fitted Out", "Give your ships {0} better fittings."), (KILL_MONSTER, 20, "Old Acquaintances", "Defeat {0} monsters."),
            (SHIP_MATE_GIFT, 10, "Small Attentions", "Give navigators {0} gifts."),
            (TRADE, 3, "Honest Profit", "Sell at a profit on {0} voyages."),
            (CREATE_EQUIP, 2, "Something New to Wear", "Make {0} pieces of equipment."), (KILL_TRADINGSHIP, 10, "No Hard Feelings", "Capture {0} merchant ships."),
            (ACQUIRE_TREASURE, 5, "Dust Them Off", "Put {0} pieces into the Treasure House's book."), (BUILD_SHIP, 2, "Room for One More", "Build {0} ships."),
            (POSSESE_RESOURCE, 30, "Deep Nets", "Gather at sea {0} times."), (NPC_ATTACK_WIN, 3, "Paid in Full", "Beat {0} patrols of the Empire."),
            (DELEGATION, 10, "A Good Customer", "Buy {0} times from the trading delegation."), (HEAL_UNIT, 1000, "Soup and Bandages", "Heal {0} troops."),
            (REPAIR_SHIP, 20, "As Good as New", "Repair {0} ships."), (GAMBLE, 20, "Luck Has a System", "Throw the dice {0} times."),
        ];
        for (var (castle, next) = (QuestRow.Grown, 0); castle <= BuildingLevels; castle++)
            for (var i = 0; i < 2; i++, next++)
            {
                var ((what, count, title, about), again) = (deeds[next % deeds.Length], 1 + next / deeds.Length);
                Quest(First + next, castle, 0, what, 0, count * again, title, string.Format(about, $"{count * again:N0}"), shown++);
            }
        return shown;
    }

    void SecretMissions()
    {
        (eEVENTCONDITION_TYPE What, int Unit, int Points, string About)[] ways =
        [
            (KILL_MONSTER, 1, 10, "10 points for each monster"), (RECRUIT_UNIT, 150, 5, "5 points for {0} troops"),
            (COLLECT_WOOD, 3000, 5, "5 points for {0} wood"),
            (UPGRADE_RESEARCH, 1, 15, "15 points for each study"), (KILL_TRADINGSHIP, 1, 15, "15 points for each merchant ship"),
            (POSSESE_RESOURCE, 1, 5, "5 points for each haul"),
        ];
        for (var kind = 1; kind <= ways.Length; kind++)
        {
            // Three ways at a time, so that there is always one that suits.
            var three = Enumerable.Range(kind - 1, 3).Select(i => ways[i % ways.Length]).ToArray();
            var (what, unit, points, about) = ways[kind - 1];
            Of<TableNewSecretMissionInfo>().Add(new
            {
                _questKind = kind, _missionType = 1, _listConditions = three.Select(way => $"{(int)way.What}"),
                _targetValues = new[] { 30, 60, 100 },
                _listRewardKinds = $"{kind}", _contents = three.Select(way => _conditions[way.What].Name),
                _listContentsDesc = three.Select(way => $"{(int)way.What}"), _imgIdx = three.Select(way => (int)way.What), _rate = 100,
                _minLevel = 1, _maxLevel = 60,
            });
            Of<TableNewSecretMissionRewardInfo>().Add(new { _rewardKind = kind,
                _listRewardItems = new[] { (1101, 1), (2001, 1), (4501, 1) }.Select(item => DataText.List(item)), _rate = 100 });
            Of<TableNewSecretMissionPointInfo>().Add(new { _conditionKind = what, _targetObject = "", _targetType = 1, _targetValue = unit,
                _listPointInfo = DataText.List((1, points)), _descText = about, _secretName = "Secret Orders" });
        }
        (int First, int Last, int Item, int Count, int Least)[] places = [(1, 1, 1900, 1, 100), (2, 3, 1904, 3, 100), (4, 10, 1904, 1, 60)];
        for (var type = 1; type <= 3; type++)
            foreach (var (first, last, item, count, least) in places)
                Of<TableNewSecretMissionRankRewardInfo>().Add(new { _startDT = "2026-01-01 00:00:00", _endDT = "2036-01-01 00:00:00",
                    _missionType = type, _rankMin = first,
                    _rankMax = last, _listRewardItems = DataText.List((item, count)), _rankrankPointMin = least });
    }
}
