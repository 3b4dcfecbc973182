using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.ePRESET_ADVICE_TYPE;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    void Help()
    {
        (string Title, string Text, string Icon)[] pages =
        [
            ("The Harbour", "Click a free place to build, and a building to see what it can do. Nothing stands higher than the castle, so the castle comes first. Work goes on while you are away.", "castle"),
            ("Bread, Wood and Silver", "Farms and mills fill up by themselves, and from castle level 5 on silver mines, too. They stop when they are full: small ones after some hours, large ones after a night. Click them, or sweep over all of them. The cellar keeps part of it safe; the rest is what raiders come for.", "wheat"),
            ("Troops", "The barracks train them, the hospital saves the wounded, and from castle level 5 on the forge arms them. They eat bread, but only while you are about: on their own they eat fish. Hungry ones hit a fifth less hard.", "soldier"),
            ("Ships", "The shipyard builds them, and every few levels it learns a larger class. A ship fights with the crew and the guns that are aboard, so look into her before she sails. The dock mends what comes home in pieces.", "ship"),
            ("Research", "From castle level 3 on the Royal Society makes everything else better, bit by bit. It never runs out of questions, so never let it sit idle.", "potion"),
            ("The Sea", "Click what you see: places to gather from, wrecks, cities, other harbours. A fleet needs time to get there, and more ships carry more. The map button shows the whole of it.", "map"),
            ("Monsters", "Each has a level, and so does your patience. A hunt costs stamina, which comes back by itself. Whoever beats one may try the next, and the hunting reports show how it went.", "monster"),
            ("Trade", "Twelve cities want what others make, and from castle level 6 on you have a warehouse. Buy where it is cheap, sell where it is not: your dealers know the prices of the cities that you have seen. Prices fall when everybody has the same idea.", "barrel"),
            ("Raids and Truces", "Young harbours are left in peace until the castle is level 7. Then the watchtower tells you who is coming. Walls, troops at home and a truce flag out of the bag help; what is not there cannot be taken.", "shield"),
            ("Alliances", "Allies shorten your work, send what you lack and stand by you in war. Ask for help with every long job: they like to be asked. You can join them from castle level 2 on.", "flag"),
            ("Hourglasses and Gold", "An hourglass shortens a job by its time, a gold piece by a minute. Both are best kept for the last minutes before you want to go to bed.", "hourglass"),
            ("Every Day", "A present, daily quests with their chests, the week's work, and from castle level 17 on secret orders: what is still open today is listed under Work, on the page Today. Click it to go there.", "gift"),
            ("The Arena", "Five of your ships fight other lords' for a season's points, and nobody is hurt. From castle level 5 on you find it under Work, Today. Choose them when their crews are full: they fight with the hands that are aboard at that moment.", "icon_MeridiaArena"),
            ("The Cave of the Abyss", "Click the cave on the sea map and send a fleet. Each floor is held by somebody stronger than the last. Whoever has beaten six of the hard ones may go on into the nightmare.", "skull"),
            ("The Battle Royal", "For two days at a time lords of all seas fight for points, each with a copy of the harbour at home. From castle level 18 on you find it under Work, Today. Only gold goes along, so take some.", "swords"),
            ("Ilvesa's Bottles", "Ilvesa keeps five stories on a shelf in her cave, and each has a ship in it. The first can be opened from castle level 6 on. Click a bottle to go on where you left off.", "bottle"),
        ];
        for (var i = 0; i < pages.Length; i++)
        {
            var (title, text, icon) = pages[i];
            Of<TableGuideBookInfo>().Add(new { order = i + 1, title, content = text, atlas = "Atlas_Item", icon });
        }

        // What an alliance is good for, then what a member has of it; the last number is a page of the guide book.
        const int Alliance = 1, Member = 2, Monsters = 7, Trade = 8, Allies = 10;
        (int Group, string Title, string Text, string Icon, int More)[] help =
        [
            (Alliance, "Helping Hands", "Ask for help with every long job: each ally who has time takes a little off it. They will ask you, too.", "people", Allies),
            (Alliance, "Roll-call", "Answer it once a day. There is a present for whoever is here.", "bell", 0),
            (Alliance, "Learning Together", "Members bring what a study takes. What the alliance has learned, all of them know.",
                "potion", 0),
            (Alliance, "Skills", "For honour the alliance calls on a skill. It helps all members for a while, wherever they are.",
                "star", 0),
            (Alliance, "Rallies", "What is too strong for one is sunk by several. Call a rally, or join one that is waiting.",
                "swords", Monsters),
            (Alliance, "Waters of Your Own", "A fortress at sea claims the waters around it. It comes first: towers, walls and cellars need it.", "castle", 0),
            (Alliance, "Alliance War", "From castle level 10 on you fight for flags. At the season's end all who fought are paid.", "flag", 0),
            (Member, "Honour", "What you bring earns it, for the alliance and for you. From castle level 4 on the trading delegation takes yours.", "honour", 0),
            (Member, "Trade Points", "You get them for telling your allies what the cities pay, and spend them on the prices that others have seen.", "coin", Trade),
            (Member, "Your Share", "What you bring counts. When the alliance tax is shared out, it decides how much is yours.", "trophy", 0),
            (Member, "The Cellar", "What boats have carried there is yours, and out of every raider's reach. They carry it back, too.",
                "barrel", 0),
        ];
        foreach (var (i, (group, title, text, icon, more)) in help.Index())
            Of<TableHelpInfo>().Add(new { NO = i + 1, DLGNAME = "GuildMainQuestionDlg", PRIORITY = i + 1, HELPICON_ATLAS = "Atlas_Item",
                HELPICON_NAME = icon,
                HELPNAME = title, HELPDESC = text, GROUPTYPE = group, GUIDEBOOK_LINK = more });

        // What helps after a lost fight; the last column is the button over the building.
        const int Ship = 1, Hero = 2, Equipment = 3;
        (int From, string Title, string Text, string More, string Icon, int Building, int Other, string Button)[] tips =
        [
            (1, "More Hands", "Half a crew loads half the guns.",
                "Train troops in the barracks and send them aboard. A full ship lasts longer and hits harder.", "soldier",
                KIND_BUILD_BARRACK, 0, "UI_BUILDING_MENU_BARRACK_TRAIN_TROOP"),
            (1, "Another Ship", "Two against one is unfair. Be the two.",
                "The shipyard builds larger classes as it grows. The dock decides how many ships you can keep.", "ship",
                KIND_BUILD_SHIPYARD, 0, "UI_BUILDING_MENU_SHIPYARD_BUILD_SHIP"),
            (1, "A Better Ship", "She can learn, too.",
                "Click a ship in the harbour and train her. Each level makes her hull and her guns better.", "up", 0, Ship, ""),
            (5, "Better Arms", "A pike is good. A newer pike is better.", "The forge makes the arms that better troops ask for.", "sword",
                KIND_BUILD_FORGE, 0, "UI_BUILDING_MENU_FORGE_CRAFT_WEAPON"),
            (5, "Better Guns", "The other side has noticed yours.",
                "The cannon forge casts heavier ones. Larger ships cannot be built without them.", "cannon", KIND_BUILD_BOOMHOUSE, 0,
                "UI_BUILDING_MENU_FORGE_CRAFT_CANNON"),
            (3, "Something Learned", "Somebody has written down how it is done.",
                "The Royal Society has fields for crews, hulls and guns. What is known there counts in every fight.", "potion",
                KIND_BUILD_ROYALSOCIETY, 0, ""),
            (6, "Dressed for It", "A good coat has turned many a sabre.",
                "Your lord fights better in good equipment. The workshop makes it, the bag holds it.", "armour", 0, Equipment, ""),
            (10, "Somebody at the Wheel", "Ships like to be steered.",
                "A navigator aboard brings skills of his own into the fight. Rook knows some who look for a berth.", "wheel", 0, Hero, ""),
        ];
        for (var i = 0; i < tips.Length; i++)
        {
            var tip = tips[i];
            Of<TableNoviceGuideInfo>().Add(new { GuideKind = i + 1, LevelMin = tip.From, LevelMax = TableConstUIData.NOVICEGUIDE_LEVEL_MAX,
                tip.Title, Content = tip.Text,
                Atlas = "Atlas_Item", tip.Icon, Sub_Content = tip.More, Atlas_Image = "Atlas_Item", Image = tip.Icon,
                BuildingKind = tip.Building, EtcKind = tip.Other, TextKey = tip.Button });
        }
        string[] sayings = ["Fresh fish! Well, fish.", "Mind the rope, my lord.", "They say the wind will turn tonight.",
            "Have you seen my parrot?",
            "One more barrel and we're done.", "The gulls know something."];
        for (var i = 0; i < sayings.Length; i++)
            Of<TableTerritoryNpcTooltipInfo>().Add(new { npc_tooltip_kind = i + 1, npc_tooltip_desc = sayings[i] });
        (int Place, string Title, string Icon)[] days =
            [(1, "Daily presents", "gift"), (2, "Daily quests", "scroll"), (3, "The week's work", "star"),
                (4, "Arena", "icon_MeridiaArena"), (5, "Secret orders", "letter"), (6, "Special orders", "letter"),
                (7, "Roll-call", "people"), (8, "Lookout", "spyglass"), (9, "Hunts on their own", "skull"), (10, "Battle royal", "swords"),
                (50, "First hunts of the day", "monster")];
        foreach (var (order, title, icon) in days)
            Of<TableWorkPresentInfo>().Add(new { order, titleName = title, atlasName = "Atlas_Item", iconName = icon });

        // Texts stand on light paper
        (string Name, string Color, string Text)[] tiers =
            [("Common", "9A9A9AFF", "6F6F6FFF"), ("Good", "5FA55AFF", "3F8A3AFF"), ("Fine", "4B83C3FF", "2F6BB0FF"),
            ("Rare", "8E5BB5FF", "7D45A8FF"), ("Epic", "D98A2BFF", "B86A12FF"), ("Legendary", "C94A3BFF", "B5362AFF"),
            ("Mythic", "E3C04AFF", "8F6C00FF"),
            ("Ancient", "3FB8AFFF", "1B8A82FF"), ("Divine", "F2F2F2FF", "5F7185FF"), ("Eternal", "FF7FB0FF", "C93F7EFF")];
        for (var i = 0; i < tiers.Length; i++)
            Of<TableTierColorInfo>().Add(new { Tier = i + 1, ColorString = tiers[i].Color, TextColorString = tiers[i].Text,
            TierTextKey = tiers[i].Name, EffectValue = i < 8 ? "" : $"FX_UI_EquipmentTier{i + 1:00}" });

        for (var mode = 2; mode <= 5; mode++)
            Of<TableRestrictionInfo>().Add(new { type_unique = mode, title = mode == 5 ? "Access blocked" : "Chat blocked",
                reason = "The rules of the harbour were broken.",
                msg = mode == 5 ? "Please write to the harbourmaster's office." : "You can write again in {0} {0|minute|minutes}." });
        string[] words = ["damn", "bastard", "scumbag"];
        for (var i = 0; i < words.Length; i++)
        {
            Of<TableFiltering>().Add(new { iKind = i + 1, strFilteringData = words[i] });
            Of<TableChatFiltering>().Add(new { iKind = i + 1, strFilteringData = words[i] });
        }
        for (var i = 0; i < 6; i++) Of<TableSpecialCharacter>().Add(new { iKind = i + 1, strFilteringData = "<>[]|\\"[i] });
        // The pilot's chart, and truces: in the battle between servers they cost points, and who buys one is asked first
        foreach (var item in (int[])[4008, 3000, 3001, 3002]) Of<TableProhibitedInfo>().Add(new { prohibitedItemKind = item });
        Of<TablePackageItemLabel>();   // without rows
        // What helps with an action: the stats that the sets of equipment change.
        (ePRESET_ADVICE_TYPE[] Actions, eBUFF_STAT_KIND[] Stats)[] advice =
        [
            ([BUILDING_UPGRADE], [TIME_BUILD, RESOURCE_BUILD]), ([RESEARCH], [TIME_RESEARCH, RESOURCE_RESEARCH]),
            ([POSSESE_RESOURCE], [AMOUNT_PRODUCE_RESOURCE, SPEED_COLLECT_ISLE]),
            ([ATTACK_USER, ATTACK_NPC, ATTACK_MONSTER, ATTACK_TRADECITY, ATTACK_RAIDMONSTER], [BATTLE_TROOP_ATTACK, BATTLE_TROOP_HEALTH]),
            ([ATTACK_MERCHANT, ATTACK_MERMAID, ATTACK_WORLDBOSS],   // what dives is fought with guns alone
                [BATTLE_SHIP_GUNPOWER_SHIP, BATTLE_SHIP_ARMOR]),
        ];
        foreach (var (actions, stats) in advice)
            foreach (var action in actions)
                Of<TableActionAdviceInfo>().Add(new { ActionType = (int)action, SetKindArr = stats.Select(stat => (int)stat).ToArray(),
                    SituationType = new int[stats.Length], StatWeight = stats.Select(_ => 10_000).ToArray() });

        // The Company goes by numbers, pirates by what others call them.
        foreach (var (part, word) in ((string, string)[])[("@ACC", "Company"), ("R1", "Post"), ("R2", "Wharf"), ("R3", "Store")])
            Of<TableAINameInfo>().Add(new { type = part, name = word });
        foreach (var (part, word) in ((int, string)[])[(1, "Hook"), (2, "Barlow"), (3, "Finch"), (11, "Grim"), (12, "Salty"),
            (13, "One-Eyed"), (201, "Mother Undertow")])
            Of<TableAIPirateNameInfo>().Add(new { _type = part, _name = word });
        foreach (var message in (string[])["The Empire does not forget.", "Your harbour has been noted. Twice.",
            "We are only here to count the ships. Yours, too.", "Please sink in an orderly manner."])
            Of<TableAIMessageInfo>().Add(new { kind = "ATTACK", message });
        for (var grade = 1; grade <= 3; grade++)
            Of<TableAITicketInfo>().Add(new { grade, minLevel = grade * 10 - 9, maxLevel = grade * 10, itemKind = 4011 });

        for (var i = 1; i <= 6; i++)
        {
            var stat = new[] { BATTLE_TROOP_ATTACK, BATTLE_SHIP_GUNPOWER_SHIP, AMOUNT_PRODUCE_RESOURCE, BATTLE_TROOP_HEALTH,
                BATTLE_SHIP_ARMOR, TIME_RESEARCH }[i - 1];
            for (var level = 0; level <= 20; level++)
                Of<TableEndlessSkillInfo>().Add(new { lsKind = SKILL_ENDLESSSKILL_KIND + i, lsLevel = level, lsCategory = 101,
                    buffElems = Percent(stat, 1), strBuffName = new Say(_stats[stat]),
                    strEffectText = new Say("{0} in all. The scholars go on looking.") });
        }
        Masters();
        Of<TableEndlessItemInfo>().Add(new { ItemKind = 4019, Title = new Say("Wardrobe Key"),
            Content = new Say("Your lord has room for seven sets of equipment.") });

        Of<TableLanguageInfo>().Add(new { _languageBtnTextkey = "English", _languageSequence = 1, _languageName = "ENG",
            _languageKind = eLANGUAGE_CODE.ENG,
            _languageDevice = eLANGUAGE_CODE.ENG, _languageUse = 1, _translationCode = "en", _languageFontType = "ENGLISH" });
    }
}
