using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.ePRESET_ADVICE_TYPE;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    void Help()
    {
        (string Title, string Text, string Icon, int Building)[] pages =
        [
            ("The Harbour", "Tap a free place to build, tap a building to upgrade it. Nothing stands higher than the castle.", "castle", KIND_BUILD_CASTLE),
            ("Resources", "Farms, mills and mines fill up by themselves. Tap them to harvest.", "wheat", KIND_BUILD_FARM),
            ("Troops", "Train troops in the barracks and arm them in the forge.", "soldier", KIND_BUILD_BARRACK),
            ("Ships", "Ships carry troops and guns. The dock decides how many you can keep.", "ship", KIND_BUILD_SHIPYARD),
            ("Research", "The Royal Society makes everything else better, bit by bit.", "potion", KIND_BUILD_ROYALSOCIETY),
            ("The Sea", "Gather, hunt and trade. What you leave in the open can be taken.", "map", KIND_BUILD_WATCHTOWER),
            ("Alliances", "Allies shorten your works and stand by you in war.", "flag", KIND_BUILD_EMBASSY),
        ];
        for (var i = 0; i < pages.Length; i++)
        {
            var (title, text, icon, building) = pages[i];
            Of<TableGuideBookInfo>().Add(new { order = i + 1, title, content = text, atlas = "Atlas_Item", icon });
            Of<TableHelpInfo>().Add(new { NO = i + 1, DLGNAME = "HelpDlg", PRIORITY = i + 1, HELPICON_ATLAS = "Atlas_Item", HELPICON_NAME = icon, HELPNAME = title,
                HELPDESC = text, GROUPTYPE = 1, GUIDEBOOK_LINK = i + 1 });
            Of<TableNoviceGuideInfo>().Add(new { GuideKind = i + 1, LevelMin = 1, LevelMax = 10, Title = title, Content = text, Atlas = "Atlas_Item", Icon = icon,
                Sub_Content = "Show me", Atlas_Image = "Atlas_Item", Image = icon, BuildingKind = building, TextKey = "Go there" });
        }
        string[] sayings = ["Fresh fish! Well, fish.", "Mind the rope, my lord.", "They say the wind will turn tonight.", "Have you seen my parrot?",
            "One more barrel and we're done.", "The gulls know something."];
        for (var i = 0; i < sayings.Length; i++) Of<TableTerritoryNpcTooltipInfo>().Add(new { npc_tooltip_kind = i + 1, npc_tooltip_desc = sayings[i] });
        (int Place, string Title, string Icon)[] days =
            [(1, "Today's present", "gift"), (2, "Today's tasks", "scroll"), (4, "Arena", "icon_MeridiaArena"), (5, "Secret orders", "lock"), (6, "Urgent orders", "alarm"), (9, "Hunts on their own", "skull")];
        foreach (var (order, title, icon) in days) Of<TableWorkPresentInfo>().Add(new { order, titleName = title, atlasName = "Atlas_Item", iconName = icon });

        (string Name, string Color)[] tiers = [("Common", "9A9A9AFF"), ("Good", "5FA55AFF"), ("Fine", "4B83C3FF"), ("Rare", "8E5BB5FF"), ("Epic", "D98A2BFF"),
            ("Legendary", "C94A3BFF"), ("Mythic", "E3C04AFF"), ("Ancient", "3FB8AFFF"), ("Divine", "F2F2F2FF"), ("Eternal", "FF7FB0FF")];
        for (var i = 0; i < tiers.Length; i++) Of<TableTierColorInfo>().Add(new { Tier = i + 1, ColorString = tiers[i].Color, TextColorString = tiers[i].Color,
            TierTextKey = tiers[i].Name, EffectValue = i < 8 ? "" : $"FX_UI_EquipmentTier{i + 1:00}" });

        for (var mode = 2; mode <= 5; mode++)
            Of<TableRestrictionInfo>().Add(new { type_unique = mode, title = mode == 5 ? "Access blocked" : "Chat blocked",
                reason = "The rules of the harbour were broken.", msg = mode == 5 ? "Please write to the harbourmaster's office." : "You can write again in {0}." });
        string[] words = ["damn", "bastard", "scumbag"];
        for (var i = 0; i < words.Length; i++)
        {
            Of<TableFiltering>().Add(new { iKind = i + 1, strFilteringData = words[i] });
            Of<TableChatFiltering>().Add(new { iKind = i + 1, strFilteringData = words[i] });
        }
        for (var i = 0; i < 6; i++) Of<TableSpecialCharacter>().Add(new { iKind = i + 1, strFilteringData = "<>[]|\\"[i] });
        Of<TableProhibitedInfo>().Add(new { prohibitedItemKind = 4008 });
        Of<TablePackageItemLabel>().Add(new { ItemKind = 1901, CastleLevel = 10 });
        // What helps with an action: the stats that the sets of equipment change.
        (ePRESET_ADVICE_TYPE[] Actions, eBUFF_STAT_KIND[] Stats)[] advice =
        [
            ([BUILDING_UPGRADE], [TIME_BUILD, RESOURCE_BUILD]), ([RESEARCH], [TIME_RESEARCH, RESOURCE_RESEARCH]), ([POSSESE_RESOURCE], [AMOUNT_PRODUCE_RESOURCE, SPEED_COLLECT_ISLE]),
            ([ATTACK_USER, ATTACK_NPC, ATTACK_MONSTER, ATTACK_TRADECITY, ATTACK_RAIDMONSTER, ATTACK_MERMAID, ATTACK_WORLDBOSS], [BATTLE_TROOP_ATTACK, BATTLE_TROOP_HEALTH]),
            ([ATTACK_MERCHANT], [BATTLE_SHIP_GUNPOWER_SHIP, BATTLE_SHIP_ARMOR]),
        ];
        foreach (var (actions, stats) in advice)
            foreach (var action in actions)
                Of<TableActionAdviceInfo>().Add(new { ActionType = (int)action, SetKindArr = stats.Select(stat => (int)stat).ToArray(), SituationType = new int[stats.Length], StatWeight = stats.Select(_ => 10_000).ToArray() });

        (string Part, string Word)[] names = [("FIRST_1", "Grim"), ("FIRST_2", "Salty"), ("FIRST_3", "One-Eyed"), ("LAST_1", "Hook"), ("LAST_2", "Barlow"), ("LAST_3", "Finch")];
        foreach (var (part, word) in names)
        {
            Of<TableAINameInfo>().Add(new { type = part, name = word });
            Of<TableAIPirateNameInfo>().Add(new { _type = part, _name = word });
        }
        Of<TableAIMessageInfo>().Add(new { kind = "ATTACK", message = "The Empire does not forget." });
        for (var grade = 1; grade <= 3; grade++) Of<TableAITicketInfo>().Add(new { grade, minLevel = grade * 10 - 9, maxLevel = grade * 10, itemKind = 4011 });

        for (var i = 1; i <= 6; i++)
        {
            var stat = new[] { BATTLE_TROOP_ATTACK, BATTLE_SHIP_GUNPOWER_SHIP, AMOUNT_PRODUCE_RESOURCE, BATTLE_TROOP_HEALTH, BATTLE_SHIP_ARMOR, TIME_BUILD }[i - 1];
            for (var level = 0; level <= 10; level++) Of<TableEndlessSkillInfo>().Add(new { lsKind = SKILL_ENDLESSSKILL_KIND + i, lsLevel = level, lsCategory = 101,
                buffElems = Percent(stat, 0.2), strBuffName = new Say(_stats[stat]), strEffectText = new Say("Grows without end.") });
        }
        Masters();
        Of<TableEndlessItemInfo>().Add(new { ItemKind = 33100, Title = new Say("Bloody Gold"), Content = new Say("Found on pirate ships.") });

        Of<TableLanguageInfo>().Add(new { _languageBtnTextkey = "English", _languageSequence = 1, _languageName = "ENG", _languageKind = eLANGUAGE_CODE.ENG,
            _languageDevice = eLANGUAGE_CODE.ENG, _languageUse = 1, _translationCode = "en", _languageFontType = "ENGLISH" });
    }
}
