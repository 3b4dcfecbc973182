using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;
using static GaleHarbour.Things;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    const long From = 1767225600, Until = 2082758400;   // the years 2026 to 2035
    const string First = "2026-01-01 00:00:00", Last = "2035-12-31 23:59:59";

    void Events()
    {
        (eEVENTCONDITION_TYPE What, int Count, string Title)[] events =
            [(KILL_MONSTER, 35, "The Great Hunt"), (POSSESE_RESOURCE, 60, "Full Nets"),
            (UPGRADE_RESEARCH, 15, "Open Books"), (BUILD_SHIP, 4, "Regatta"), (RECRUIT_UNIT, 2000, "Muster")];
        for (var i = 0; i < events.Length; i++)
            Of<TableEventInfo>().Add(new { Kind = i + 1, Subject = events[i].Title, EventTime = 1, StartTime = From, EndTime = Until,
                ConditionKind = events[i].What,
                TargetValue = events[i].Count, RewardType = 1,
                ItemRewards = new[] { (1102, 1), (2003, 2) }.Select(item => DataText.List(item)),
                Contents = _conditions[events[i].What].Name, Objective = _conditions[events[i].What].Name, BoradView = 1, EventType = 1,
                RewardAtlas = "Atlas_Item",
                RewardSpriteName = "gift", RewardDesc = "A chest from the harbourmaster." });
        // Its rows are read and dropped.
        Of<TableEventItemInfo>().Add(new { itemKind = 1, itemName = "Bread",
            itemInstruction = "Feeds your troops and pays for almost everything.", itemIcon = "bread" });

        object[] week = [(1100, 1), (1200, 1), (2002, 2), (1800, 1), (1400, 2), (2102, 2), (1900, 1)];
        for (var castle = 0; castle <= BuildingLevels; castle += 5)
        {
            var days = new { dbsKind = Math.Max(1, castle), day_dbsDailyType = week.Select(_ => 0),
                day_dbstem = week.Cast<(int, int)>().Select(item => DataText.List(Present(item, castle))),
                day_m_nBoxEnable = week.Select((_, i) => i == 6 ? 1 : 0), day_dbsIconName = week.Select(_ => "gift"),
                day_dbsIconAltas = week.Select(_ => "Atlas_Item") };
            Of<TableDailyBonus_ForCastle_Info>().Add(days);
            // The first week ends with a lugger.
            if (castle == 0)
                Of<TableDailyBonusInfo>().Add(days with { dbsKind = 1, day_dbsDailyType = week.Select((_, i) => i == 6 ? 2 : 0),
                    day_dbstem = days.day_dbstem.Select((gifts, i) => i == 6 ? DataText.List((2, 1)) : gifts) });
            else if (castle < 20) Of<TableDailyBonusInfo>().Add(days with { dbsKind = castle / 5 + 1 });
        }
        (int, int)[] presents = [(1100, 1), (2001, 2), (Hogshead, 1), (2002, 1), (Gold, 10), (1800, 1), (2003, 1)];
        for (var day = 1; day <= 30; day++)
            Of<TableAttendInfo>().Add(new { i32Kind = day, i16TargetType = 0, i16DayType = 1, i16Day = day, strImage = "Calendar",
                i32MinLv = 1, i32MaxLv = 60,
                start = First, end = Last, vecReward = day switch
                {
                    8 or 22 or 29 => DataText.List((1101, 1)), 9 => DataText.List((SergeantsHourglass15, 1)), 15 => DataText.List((QuartermastersChest, 1)),
                    16 => DataText.List((RiggersHourglass15, 1)), 30 => DataText.List((AdmiralsChest, 1), (Gold, 50)),
                    _ => DataText.List(presents[(day - 1) % 7]),
                }, i16RewardType = 0 });
        for (var day = 1; day <= 7; day++)
        {
            for (var place = 0; place < Places.Length; place++)
                Of<TableDailyEventRewardInfo>().Add(new { Kind = day * 10 + place, DayOfWeek = day, MinRanking = Places[place].Best,
                    MaxRanking = Places[place].Worst,
                    listRewards = DataText.List((Gold, 40 >> place), (2001 + (place == 0 ? 1 : 0), 1)), MissionType = 1 });
        }
        for (var place = 0; place < Places.Length; place++)
            Of<TableDailyEventWeekRewardInfo>().Add(new { Kind = place + 1, MinRanking = Places[place].Best,
                MaxRanking = Places[place].Worst,
                listRewards = DataText.List((place < 2 ? 1900 : 1904, 1), (Gold, 100 >> place)),
                MissionType = 1 });
        // By the siren that one has got to: an hour's work of an alliance, once a day
        for (var siren = 1; siren <= 6; siren++)
            for (var rank = 0; rank < 3; rank++)
                Of<TableMermaidEventRewardInfo>().Add(new { Level = siren, RankMin = Ranks[rank].Best, RankMax = Ranks[rank].Worst,
                    rwdItemData = DataText.List((Gold, (6 + 4 * siren) * (3 - rank)), (1101, siren * (siren + 5) / 3 * (4 - rank) / 2),
                        (1201, siren * (siren + 5) / 3 * (4 - rank) / 2)) });
        int[] damage = [1, 5_000, 15_000, 40_000, 100_000, 1_000_000_000];
        for (var i = 0; i + 1 < damage.Length; i++)
            Of<TableMermaidEventUserRewardInfo>().Add(new { Damage_Min = damage[i], Damage_Max = damage[i + 1] - 1,
                rwdItemData = i < 3 ? DataText.List((2001 + i, 2)) : DataText.List((2003, 2), (1900 + i - 3, 1)) });
        for (var rank = 0; rank < 3; rank++)
        {
            var (best, worst) = Ranks[rank];
            Of<TableMarentineRewardInfo>().Add(new { rewardKind = rank + 1, targetUser = rank + 1,
                buff = $"{Percent(AMOUNT_PRODUCE_RESOURCE, 1)}:{new[] { 5, 15, 5 }[rank]}",
                rewardTime = 86400, SpriteName = "crown" });
            Of<TableBattleRoyalRankRewardInfo>().Add(new { _rewardKind = rank + 1, _rewardType = 1, _rewardCriterionMin = best,
                _rewardCriterionMax = worst,
                _listPVPRankRewards = Prize(rank) });
            Of<TableBattleRoyalRankRewardInfo>().Add(new { _rewardKind = rank + 11, _rewardType = 2,
                _rewardCriterionMin = 1000 * (rank + 1),
                _rewardCriterionMax = 1000 * (rank + 2) - 1, _listPVPRankRewards = Prize(2 - rank) });
        }
        Contest();
        Of<TablePeriodEventTimeInfo>().Add(new { eventKind = 1, eventviewTime = First, eventstartTime = First, eventendTime = Last,
            tradeitemTime = Last,
            eventTitle = "Flotsam Market", eventContents = "Bring what you found, take what you need." });
        // What the sea brings twice over against what one lacks; the traders come back each morning.
        ((int, int)[] Given, (int, int) Gain, int Times)[] exchanges =
        [
            ([(FLOTSAM_ITEM_KIND, 5)], (2002, 1), 2), ([(FLOTSAM_ITEM_KIND, 10)], (1800, 1), 1), ([(FLOTSAM_ITEM_KIND, 25)], (1900, 1), 1),
            ([(33100, 1)], (2003, 1), 3), ([(2000, 5)], (2002, 1), 2), ([(1100, 3)], (1200, 2), 2), ([(1200, 3)], (1100, 2), 2), ([(1800, 1), (2001, 2)], (2003, 1), 1),
        ];
        foreach (var (i, (given, gain, times)) in exchanges.Index())
            Of<TablePeriodEventItemInfo>().Add(new { eventKind = 1, combinationKind = i + 1, given = DataText.List(given),
                eventRewards = DataText.List(gain),
                eventTradeType = 2, eventTradeCount = times });
        (eCOMBINE_EVENT_TYPE Type, string Text)[] races =
        [
            (eCOMBINE_EVENT_TYPE.EVENT_MERGE_SERVER_GROWTH, "Gather at sea: each haul that comes home earns 10 points, and more in larger harbours."),
            (eCOMBINE_EVENT_TYPE.EVENT_HUNTER_OF_BEST, "Beat monsters for 10 points each, and merchants for 20."),
            (eCOMBINE_EVENT_TYPE.EVENT_KING_OF_RESERACH, "Each finished study earns 20 points, and more in larger harbours."),
            (eCOMBINE_EVENT_TYPE.EVENT_ATTACK_MERCHANT, "Beat merchants for 30 points each. A haul earns 5, and more in larger harbours."),
            (eCOMBINE_EVENT_TYPE.EVENT_FIGHT_POWER, "All battle power that you gain today counts: build, train, learn."),
            (eCOMBINE_EVENT_TYPE.EVENT_CASTLE_OF_IMPREGNABILITY, "Each fighter whom you train earns a point, a mended rampart 50."),
            (eCOMBINE_EVENT_TYPE.EVENT_ONLY_SHIP, "A repaired ship earns 10 points. New ships and fittings count by the timber in them."),
        ];
        foreach (var (type, text) in races)
            Of<TableCombinePointTextInfo>().Add(new { eventType = type, infoType = 1, targetType = 0, targetKind = 0, textKey = text });
        for (var i = 1; i <= BuildingLevels / 10; i++)
            Of<TableReturnUserSupportInfo>().Add(new { kind = i, type = 1, minLv = i * 10 - 9, maxLv = i * 10,
                listRewardData = DataText.List((1900, i), (2405, i)) });
        for (var i = 1; i <= 3; i++)
            Of<TableSpecialRewardInfo>().Add(new { kind = 4500 + i, isleEffect = i, shipEffect = i, imageName = "trophy" });
        Tower();
    }

    /// <summary>Of goods as much as a young harbour's present is worth, of all else one more with every fifth castle.</summary>
    static (int, int) Present((int Kind, int Count) gift, int castle)
    {
        if (gift.Kind is not (1100 or 1200 or 1400) || castle < 10) return (gift.Kind, gift.Count + castle / 5);
        const int Purse = 500, Sack = 5_000;
        var worth = (gift.Count + 2) * Purse * Yield(1000, castle) / Yield(1000, 10);
        return worth < Sack ? (gift.Kind, (int)(worth / Purse)) : (gift.Kind + 1, (int)((worth + Sack / 2) / Sack));
    }

    /// <summary>What two days of fights between the seas bring: less than two days at home.</summary>
    void Contest()
    {
        for (var grade = 1; grade <= Grades.Length; grade++) Grade(grade);
        for (var place = 0; place < 2; place++)
            Of<TableBattleRoyalWinnerBuffInfo>().Add(new { Rank = Places[place].Best,
                RewardBuffList = DataText.List(((int)Percent(BATTLE_TROOP_ATTACK, 1), 10 - place * 5)),
                DurationTime = 172_800, IconName = "trophy", IconAtlas = "Atlas_Item", BuffName = "Home in Triumph",
                BuffDesc = "For two days your troops attack harder. They have a name to defend." });
    }

    /// <summary>Places at home from which lords sail to each grade of the Sea of Death.</summary>
    static readonly (int Best, int Worst)[] Grades = [(1, 3), (4, 8), (9, 15), (16, 24), (25, 34), (35, 46), (47, 100)];

    /// <summary>
    /// The better the grade, the more gold a place or a point brings; the first one's rewards are also those of the battle royal.
    /// </summary>
    void Grade(int grade)
    {
        var (best, worst) = Grades[grade - 1];
        Of<TableSeaOfDeathConditionInfo>().Add(new { _grade = grade, _serverID = 899 + grade, _rankingMin = best, _rangkingMax = worst,
            _revivalGold = 110 - 10 * grade, _defaultGold = 50, _itemKind1 = 4018, _itemKind1Value = 10 });

        int Share(int gold) => gold * (21 - grade) / 20;
        string[] forPlaces = [DataText.List((1901, 1), (Gold, Share(150))), DataText.List((1901, 1), (Gold, Share(100))),
            DataText.List((1900, 1), (Gold, Share(60))), DataText.List((1900, 1), (Gold, Share(30)))];
        for (var place = 0; place < Places.Length; place++)
            Of<TableSeaOfDeathRewardInfo>().Add(new { _rewardKind = grade * 100 + place + 1, _serverKind = grade, _rewardType = 1,
                _rewardCriterionMin = Places[place].Best, _rewardCriterionMax = Places[place].Worst,
                _listPVPRankRewards = forPlaces[place] });
        (int From, string Reward)[] forPoints = [(0, DataText.List((2002, 1))), (1500, DataText.List((2002, 2), (Gold, Share(10)))),
            (2000, DataText.List((2003, 1), (Gold, Share(25)))), (3000, DataText.List((2003, 2), (Gold, Share(40))))];
        for (var step = 0; step < forPoints.Length; step++)
            Of<TableSeaOfDeathRewardInfo>().Add(new { _rewardKind = grade * 100 + step + 11, _serverKind = grade, _rewardType = 2,
                _rewardCriterionMin = forPoints[step].From,
                _rewardCriterionMax = step + 1 < forPoints.Length ? forPoints[step + 1].From - 1 : 999_999_999,
                _listPVPRankRewards = forPoints[step].Reward });
        for (var place = 1; place <= 3; place++)
            Of<TableSeaOfDeathWinnerBuffInfo>().Add(new { Grade = grade, Rank = place,
                RewardBuffList = DataText.List(((int)Percent(BATTLE_SHIP_ARMOR, 1), 12 - place * 3)),
                DurationTime = 172_800, IconName = "skull",
                IconAtlas = "Atlas_Item", BuffName = "Back From the Dead",
                BuffDesc = "For two days your ships take less harm. They have seen worse." });
    }

    /// <summary>Places in the events of the neighbours, of whom there are sixty.</summary>
    static readonly (int Best, int Worst)[] Places = [(1, 1), (2, 3), (4, 10), (11, 30)];

    static readonly (int Best, int Worst)[] Ranks = [(1, 1), (2, 10), (11, 100)];

    static string Prize(int rank) => rank switch { 0 => DataText.List((1901, 2), (Gold, 1000)), 1 => DataText.List((1901, 1), (Gold, 300)),
        _ => DataText.List((1900, 1), (Gold, 100)) };
}
