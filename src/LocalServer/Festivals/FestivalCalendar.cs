using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eCOMBINE_EVENT_TYPE;
using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;
using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>
/// What the harbours celebrate follows from the date alone. Each day has a race of its own, whose winners are honoured on the day after;
/// each week the scholars hurry in another field, by turns the builders at another house or the barracks and the forge, and another
/// thing is worth using.
/// </summary>
static class FestivalCalendar
{
    /// <summary>The groups of the festivals; the week's work and the event quests have pages of their own.</summary>
    public const int ThisWeek = 1, Today = 2, Work = 0, Quests = 3;

    /// <summary>The number of the week's work; the next five are those of its days, the last of which lasts until Sunday.</summary>
    public const int WholeWeek = 50, WorkDays = 5;

    /// <summary>Whoever has reached the first step of a day's work is ranked.</summary>
    const int FirstStep = 50;

    const int Week = 7 * OneDay, FirstRace = 11, Scholars = 1, Builders = 2, Custom = 3, Payback = 4, Present = 5, Drill = 6;
    const int Bread = 1, Wood = 2, Gold = 5;

    static readonly NrRoaySocietyDataInfo.Group[] _fields =
        [NrRoaySocietyDataInfo.Group.ARMY, NrRoaySocietyDataInfo.Group.RESOURCE, NrRoaySocietyDataInfo.Group.MANAGEMENT,
            NrRoaySocietyDataInfo.Group.FLEET];
    static readonly int[] _houses = [KIND_BUILD_SHIPYARD, KIND_BUILD_DEPOT, KIND_BUILD_HOSPITAL, KIND_BUILD_EMBASSY, KIND_BUILD_WAREHOUSE];

    /// <summary>Things that everybody has and uses, and how many make a step.</summary>
    static readonly (int Kind, int Few)[] _customs = [(Hourglass5, 3), (PurseOfBread, 2), (Hourglass1, 4), (SmallDraught, 1)];

    /// <summary>A race for each day, from Sunday on. What counts are deeds, so that young harbours have their chance.</summary>
    static readonly (eCOMBINE_EVENT_TYPE Type, string Icon, long First, long Best, Festival.Deed[] Deeds)[] _races =
    [
        (EVENT_MERGE_SERVER_GROWTH, "wheat", 20, 400, [new(POSSESE_RESOURCE, 10)]),
        (EVENT_HUNTER_OF_BEST, "monster", 20, 300, [new(KILL_MONSTER, 10), new(KILL_TRADINGSHIP, 20)]),
        (EVENT_KING_OF_RESERACH, "potion", 20, 240, [new(UPGRADE_RESEARCH, 20)]),
        (EVENT_ATTACK_MERCHANT, "barrel", 20, 360, [new(KILL_TRADINGSHIP, 30), new(POSSESE_RESOURCE, 5)]),
        (EVENT_FIGHT_POWER, "muscle", 200, 20, []),
        (EVENT_CASTLE_OF_IMPREGNABILITY, "soldier", 40, 2400, [new(RECRUIT_UNIT, 1), new(REPAIR_RAMPART, 50)]),
        (EVENT_ONLY_SHIP, "ship", 30, 700, [new(BUILD_SHIP, 100), new(UPGRADE_SHIP, 100), new(REPAIR_SHIP, 10)]),
    ];

    static readonly Festival.Place[] _places =
        [new(1, 1, (Gold, 50), (Hourglass60, 1), (HarbourmastersChest, 1), (WINNERS_LIGHT_ITEM_KIND, 1)),
            new(2, 3, (Gold, 30), (Hourglass15, 2)), new(4, 10, (Gold, 20), (Hourglass15, 1)), new(11, 30, (Hourglass5, 1))];

    /// <summary>What counts on each day of the week's work.</summary>
    static readonly Festival.Deed[][] _work =
    [
        [new(UPGRADE_BUILDING_COUNT, 50)], [new(POSSESE_RESOURCE, 20)], [new(UPGRADE_RESEARCH, 50)], [new(RECRUIT_UNIT, 1)],
        [new(KILL_MONSTER, 20), new(KILL_TRADINGSHIP, 40)],
    ];

    /// <summary>Event quests. The first comes each week, and four of the others.</summary>
    static readonly (string Icon, eEVENTCONDITION_TYPE What, long Target, (int, int)[] Gifts)[] _quests =
    [
        ("wheat", COLLECT_BREAD, 100, [(Hourglass5, 1), (PurseOfWood, 1)]), ("wood", COLLECT_WOOD, 1000, [(PurseOfBread, 2)]),
        ("monster", KILL_MONSTER, 5, [(Hourglass15, 1), (SmallDraught, 1)]), ("fish", POSSESE_RESOURCE, 10, [(Gold, 10)]),
        ("potion", UPGRADE_RESEARCH, 3, [(Hourglass15, 1)]),
        ("soldier", RECRUIT_UNIT, 100, [(PurseOfBread, 2)]), ("heart", HEAL_UNIT, 20, [(Hourglass5, 2)]),
        ("anchor", REPAIR_SHIP, 3, [(PurseOfWood, 2)]),
        ("hammer", UPGRADE_BUILDING_COUNT, 5, [(Hourglass15, 2)]), ("people", SUPPORT_GUILD_WORK, 5, [(SmallDraught, 1)]),
        ("dice", GAMBLE, 3, [(Gold, 5)]),
    ];

    /// <summary>What runs at a time, and what can still be fetched then.</summary>
    public static Festival[] At(long now)
    {
        var (day, week) = (now / OneDay, now / Week);
        var isEven = week % 2 == 0;
        return [Research(week), isEven ? Building(week) : Arms(week), Using(week), isEven ? PartBack(week) : WithPresent(week), Race(day),
            Race(day - 1), WeekOfWork(WeekOf(now)), DayOfWork(WeekOf(now), WorkDay(now)), .. EventQuests(week)];
    }

    public static Festival? Find(int id, long start) => Array.Find(At(start), festival => (festival.Id, festival.Start) == (id, start));

    public static bool IsWork(int id) => id is >= WholeWeek and <= WholeWeek + WorkDays;

    static IEnumerable<Festival> EventQuests(long week)
    {
        const int First = 60, Others = 4;
        return Enumerable.Range(0, 1 + Others).Select(i => i == 0 ? 0 : 1 + (int)((week * Others + i) % (_quests.Length - 1)))
            .Select(number =>
            new Festival(First + number, Quests, EVENT_EVENT_MISSION, $"UI_EVENT_QUEST_{number}", _quests[number].Icon, "", week * Week,
                (week + 1) * Week)
            {
                Deeds = [new(_quests[number].What, 1)], Steps = [new(_quests[number].Target, _quests[number].Gifts)],
            });
    }

    /// <summary>Weeks of work begin on Mondays.</summary>
    public static long WeekOf(long now) => (now / OneDay + 3) / 7;
    public static int WorkDay(long now) => (int)Math.Min((now / OneDay + 3) % 7 + 1, WorkDays);

    static long Monday(long week) => (week * 7 - 3) * OneDay;

    /// <summary>Its points are those of all days.</summary>
    public static Festival WeekOfWork(long week) => new(WholeWeek, Work, NONE, "UI_WORK_WEEK", "trophy", "", Monday(week), Monday(week + 1))
    {
        Best = 2400, Places = [.. TableDailyEventWeekRewardInfo.Instance.GetEnum().Values
            .Select(row => new Festival.Place(row.MinRanking, row.MaxRanking,
                [.. row.listRewards.Select(gift => (gift.itemKind, gift.itemCnt))]))],
    };

    public static Festival DayOfWork(long week, int number) => new(WholeWeek + number, Work, NONE, $"UI_WORK_DAY_{number}", "star",
        $"Work{number}",
        Monday(week) + (number - 1) * OneDay, number == WorkDays ? Monday(week + 1) : Monday(week) + number * OneDay)
    {
        Best = 1200, Values = [0, 0, FirstStep], Deeds = _work[number - 1],
        Steps =
        [
            new(FirstStep, (Hourglass1, 2)), new(150, (Hourglass5, 1)), new(350, (Gold, 10), (Hourglass5, 1)),
            new(700, (Gold, 20), (Hourglass15, 1)),
        ],
        Places = [.. TableDailyEventRewardInfo.Instance.GetEnum().Values.Where(row => row.DayOfWeek == number)
            .Select(row => new Festival.Place(row.MinRanking, row.MaxRanking,
                [.. row.listRewards.Select(gift => (gift.itemKind, gift.itemCnt))]))],
    };

    static Festival Research(long week) => new(Scholars, ThisWeek, EVENT_DECREASE_RESEARCH, "UI_FESTIVAL_EVENT_RESEARCH",
        "potion", "Scholars",
        week * Week, (week + 1) * Week) { Targets = [(int)_fields[week % _fields.Length]], Values = [2000] };

    static Festival Building(long week) => new(Builders, ThisWeek, EVENT_DECREASE_BUILD, "UI_FESTIVAL_EVENT_BUILD", "hammer", "Builders",
        week * Week, (week + 1) * Week) { Targets = [_houses[week % _houses.Length]], Values = [1000] };

    static Festival Arms(long week) => new(Drill, ThisWeek, EVENT_DECREASE_PIRATE_WEAPON, "UI_FESTIVAL_EVENT_ARMS", "soldier", "Drill",
        week * Week, (week + 1) * Week) { Targets = [0], Values = [2000] };

    static Festival Using(long week)
    {
        var (kind, few) = _customs[week % _customs.Length];
        return new(Custom, ThisWeek, EVENT_USE_ITEM, "UI_FESTIVAL_EVENT_CUSTOM", "sack", "Custom", week * Week, (week + 1) * Week)
        {
            Targets = [kind], Rounds = 3, Deeds = [new(eEVENTCONDITION_TYPE.USE_ITEM, 1, kind)],
            Steps = [new(few, (PurseOfWood, 1)), new(few * 2, (Hourglass15, 1)), new(few * 3, (SmallDraught, 1)),
                new(few * 5, (Gold, 10), (Hourglass15, 1))],
        };
    }

    /// <summary>Each crown that is spent on these packages counts; what comes back is in the mail at once.</summary>
    static Festival PartBack(long week)
    {
        Offer[] packages = [.. Offer.All.Where(offer => offer.Shelf == Shelf.Shop).Skip((int)(week / 2 % 2) * 3).Take(3)];
        return new(Payback, ThisWeek, EVENT_PAYBACK_RESOURCE, "UI_FESTIVAL_EVENT_PAYBACK", "coin", "Payback", week * Week,
            (week + 1) * Week)
        {
            Targets = [.. packages.Select(offer => (long)offer.Kind)],
            Deeds = [.. packages.Select(offer => new Festival.Deed(PURCHASE_PACKAGE_CASH, offer.Price / 100, offer.Kind))],
            Steps = [new(2, (Hourglass15, 1)), new(4, (Gold, 50)), new(7, (Hourglass60, 2)), new(10, (Gold, 200))],
        };
    }

    /// <summary>Whoever buys this package finds a present beside it, a few times.</summary>
    static Festival WithPresent(long week)
    {
        Offer[] packages = [.. Offer.All.Where(offer => offer.Shelf == Shelf.Shop).Take(4)];
        var package = packages[week / 2 % packages.Length];
        return new(Present, ThisWeek, EVENT_REPEAT_PURCHASE_IMMEDIATE, "UI_FESTIVAL_EVENT_PRESENT", "gift", "Present", week * Week,
            (week + 1) * Week)
        {
            Targets = [package.Kind], Rounds = 3, Deeds = [new(PURCHASE_PACKAGE_CASH, 1, package.Kind)],
            Steps = [new(1, (SmallDraught, 1), (Hourglass15, 1))],
        };
    }

    static Festival Race(long day)
    {
        var weekday = (int)((day + 4) % 7);   // the first day of all was a Thursday
        var (type, icon, first, best, deeds) = _races[weekday];
        return new(FirstRace + weekday, Today, type, $"UI_FESTIVAL_RACE_{weekday}", icon, $"Race{weekday}",
            day * OneDay, (day + 1) * OneDay)
        {
            Values = [0, 0, first], Deeds = deeds, Best = best, Places = _places,
            Steps =
            [
                new(first, (PurseOfBread, 1), (PurseOfWood, 1)), new(first * 3, (Hourglass5, 1)),
                new(first * 6, (SmallDraught, 1), (Hourglass5, 1)), new(first * 10, (Gold, 15), (Hourglass15, 1)),
            ],
        };
    }
}
