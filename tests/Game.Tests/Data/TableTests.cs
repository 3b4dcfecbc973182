/*
 * Checks the rules of single tables, such as duplicates, fallbacks, level lookups and links to
 * other tables, on a handful of rows written in the test. Load finds the registered table of the
 * wanted type, fills it through the generic loader and hands it back. The tables are shared
 * instances, so one loaded earlier in a test can be consulted by the next, and the order of loads
 * matters where rows refer to each other. xUnit builds a new instance of the class for each case,
 * which gives each its own world, left again in Dispose.
 */
namespace GaleHarbour;

/// <summary>Small made-up tables, asked as the game asks them. In the lines a comma stands for a tab.</summary>
public sealed class TableTests : IDisposable
{
    readonly World.Back _world = new World().Enter();

    public void Dispose() => _world.Dispose();

    internal static TTable Load<TTable>(params string[] lines) where TTable : class, ITable
    {
        // First throws if no registered file has a table of this type, so a table must be listed
        // in TableFile.All before it can be tested here.
        var file = TableFile.All.First(file => file.Table() is TTable);
        Assert.True(NDataGenericLoader.LoadResources("[Table]\r\n" + string.Join("\r\n", lines).Replace(',', '\t'), file.Table(),
            file.NewRow));
        return (TTable)file.Table();
    }

    /// <summary>
    /// Both ; and &amp; part the items. A third number is ignored, and an item without a count,
    /// like (102:) or (103), is dropped without an error.
    /// </summary>
    [Theory]
    [InlineData("(101:5);(102:3)", "101x5 102x3")]
    [InlineData("(101:5)&(102:3)", "101x5 102x3")]
    [InlineData("(101:5:9);;(102:);(103);", "101x5")]
    [InlineData("", "")]
    public void ItemsAreWrittenAsPairs(string cell, string expected)
    {
        var row = Load<TableVipDailyBonusInfo>($"1,7,{cell},.").Get(7)!;
        Assert.Equal(expected, string.Join(' ', row.Rewards.Select(item => $"{item.kind}x{item.num}")));
    }

    [Fact]
    public void AWordWhereANumberBelongsEndsTheLoadAndIsNamed()
    {
        var error = Assert.Throws<TableException>(() => Load<TableVipDailyBonusInfo>("1,7,(101:5),.", "2,8,(101:many),."));
        Assert.Contains("line 3, column 3", error.Message);
        Assert.Contains("'many'", error.Message);
        // The row read before the bad one stays in the table; a failed load is not rolled back.
        Assert.NotNull(TableVipDailyBonusInfo.Instance.Get(7));
    }

    [Fact]
    public void ASecondRowOfAKeyIsRefusedDroppedOrTakesThePlaceOfTheFirst()
    {
        // What a repeated key does depends on the table: the first of these throws, the second
        // keeps the earlier row, and the third takes the later row but leaves it at the earlier
        // one's position.
        Assert.Throws<TableException>(() => Load<TableTorpedoInfo>("1,1", "1,2"));
        Assert.Equal(100, Load<TableShopResourceInfo>("5,100", "5,200").Get(5)!.itemPrice);
        Assert.Equal(["later", "other"],
            Load<TableEndlessItemInfo>("5,first", "6,other", "5,later").GetAll().Values.Select(row => row.Title));
    }

    [Fact]
    public void BuffElementsGiveTheirValueByLevelAndUnit()
    {
        Log.Sink = (_, _) => { };
        var buffs = Load<TableBuffElemInfo>(
            "7,0,0,,,,0,BUFF,40300:0:x:40300:30100, MULTIPLY ,BP,1500~2500@50,300,~200,,.",
            "8,1,0,,,,0,BUFF,,ADD,,12,,.");
        var rate = buffs.Get(7)!;
        // Zero, the unreadable x and the repeated 40300 are left out of the list, and the order of
        // the rest is kept.
        Assert.Equal([40300, 30100], rate.statKinds);
        Assert.Equal(40300, rate.buffDescKind);
        Assert.True(rate.isMultiplier && rate.isBasisPoint && rate.isRangedData);
        // A level holds its base, its spread and its step: 1500~2500@50 becomes 1500, 1000 and 50.
        // Without an @ the step is 100, without a ~ the spread is 0, and a missing lower bound
        // counts as 0. The empty fourth cell has no data, so default stands in for it.
        Assert.Equal([new(1500, 1000, 50), new(300, 0, 100), new(0, 200, 100), default],
            Enumerable.Range(1, 4).Select(level => rate.GetLevelData(level, out var data) ? data : default));
        // With true the table answers in ten-thousandths, with false in plain units: 1500 basis
        // points are 0.15. A level without data, here 9, gives 0.
        Assert.Equal((1500.0, 0.15, 0.0),
            (buffs.MakeQuantity(7, 1, true), buffs.MakeQuantity(7, 1, false), buffs.MakeQuantity(7, 9, true)));

        var amount = buffs.Get(8)!;
        Assert.Equal([0], amount.statKinds);
        Assert.Equal((120000.0, 12.0), (buffs.MakeQuantity(8, 1, true), buffs.MakeQuantity(8, 1, false)));
        // The flag works the other way round on the row itself: true gives the plain value, 12 for
        // the flat amount and 0.03 for 300 basis points. Mixing up the two methods is wrong by a
        // factor of 10000.
        Assert.Equal((12.0, 300 * 0.0001), (amount.MakeQuantity(1, true), rate.MakeQuantity(2, true)));
        // A reference unit carries its value in ten-thousandths as well, so 12 becomes 120000; an
        // unknown uid gives null.
        Assert.Equal(120000, buffs.MakeReferenceBuffUnit(8, 1)!.unitValue);
        Assert.Null(buffs.MakeReferenceBuffUnit(99, 1));
    }

    [Fact]
    public void BuffsThatATableNamesAreLookedUpAndUnknownOnesLeftOut()
    {
        // The buff comes first, as the items below name it by its uid.
        Load<TableBuffElemInfo>("7,0,0,,,,0,BUFF,40300,ADD,,1,,.");
        var items = Load<TableItemInfo>("100,NAME,3,2,7:0:x:9:7,30,.", "101,NAME,4,1,7,30,.");
        // In 7:0:x:9:7 the 0, the x and the unknown 9 fall away, but the second 7 stays; unlike
        // stat kinds, buffs may repeat.
        Assert.Equal([7u, 7u], items.Get(100)!.buffElems.Select(elem => elem.uid));
        // For item 100, of type 3, the cell is a list of buffs and value 1 stays 0, while for type
        // 4 the same cell is read as a plain number.
        Assert.Equal((0, 7), (items.Get(100)!.itemvalue1, items.Get(101)!.itemvalue1));

        List<NrBuffElemInfo> mine = [];
        Assert.True(items.GetBuffElems(100, mine));
        // An item without buffs answers false and leaves the caller's list as it was, hence still
        // two entries.
        Assert.False(items.GetBuffElems(101, mine));
        Assert.Equal(2, mine.Count);
    }

    [Theory]   // type, use type, values 1, 2, 3 and 7: use, use several, combine, recipe
    [InlineData(1, 1, 0, 0, 0, 0, true, true, false, 0)]
    [InlineData(2, 5, -300, 0, 0, 0, false, false, false, 0)]
    [InlineData(4, 0, 1, 0, 0, 9, true, false, false, 9)]
    [InlineData(4, 1, 13, 0, 0, 9, false, false, true, 9)]
    [InlineData(4, 1, 16, 0, 0, 9, false, true, false, 9)]
    [InlineData(8, 0, 16, 0, 0, 0, true, true, false, 0)]
    [InlineData(12, 0, 5, 0, 0, 0, false, false, true, 5)]
    [InlineData(19, 0, 301, 1, 8, 0, true, false, true, 8)]
    [InlineData(25, 0, 301, 2, 8, 0, true, false, false, 0)]
    public void WhatAnItemIsGoodForFollowsFromItsType(int type, int use, int v1, int v2, int v3, int v7, bool canUse, bool canUseMany,
        bool canCombine, int recipe)
    {
        var item = Load<TableItemInfo>($"100,NAME,{type},{use},{v1},{v2},{v3},0,0,0,{v7},(1203:4),.").Get(100)!;
        // The recipe sits in a different value for each type: value 7 for type 4, value 1 for type
        // 12 and value 3 for type 19.
        Assert.Equal((canUse, canUseMany, canCombine, recipe),
            (item.CanUseInInventory(), item.CanMultiUseInInventory(), item.CanCombineInInventory(), item.GetCombinationInfoKind()));
        Assert.Equal((1203, 4), (item.skillkind, item.skilllevel));
        // The time of a speed-up item is written as a negative number, -300, and returned without
        // its sign.
        Assert.Equal(type == 2 ? 300 : 0, item.GetAccelSecond());
    }

    [Fact]
    public void ItemsInTiersStandInARun()
    {
        // The tier goes into value 7 and the amount into value 2.
        static string Item(int kind, int tier, int group = 0, int amount = 0) =>
            $"{kind},N,1,1,0,{amount},0,0,0,0,{tier},,I,,D,A,0,0,0,{group},.";
        var items = Load<TableItemInfo>(Item(5000, 1, 3, 100), Item(5001, 2, 3, 1000), Item(5003, 4, 3, 10));
        // A tier is found by counting on from the first kind, and the run ends at a gap: 5002 is
        // missing, so tier 4 is not found although 5003 carries it.
        Assert.Equal((5001, null), (items.Get(5000, 2)?.itemKind, items.Get(5000, 4)?.itemKind));
        // Of the amounts 100, 1000 and 10 in group 3, a limit of 500 admits the first and the
        // last, and 5003 is the answer. A limit of 5 admits none and gives 0.
        Assert.Equal((5003, 0), (items.GetItemByAddingTypeAndLimitValue(3, 500), items.GetItemByAddingTypeAndLimitValue(3, 5)));

        // A patch replaces the rows it names in place and leaves the others, where a second Load
        // would start the table over.
        Assert.True(NDataGenericLoader.RTPatch("[Table]\r\n" + Item(5001, 9).Replace(',', '\t'), items, () => new NrItemDataInfo()));
        Assert.Equal([1, 9, 4], items.GetAll().Values.Select(item => item.itemvalue7));
    }

    [Fact]
    public void BuildingsGrowThroughTheirSubLevels()
    {
        static string Step(int kind, int level, int sub, string allows = "", int own = 5) =>
            $"{kind},N,,1,{level},{sub},0,0,0,0,,0,60,(2:5);(7:3),{own},{allows},.";
        var buildings = Load<TableBuildingInfo>(Step(3, 1, 0), Step(3, 2, 0), Step(3, 2, 1), Step(3, 2, 2), Step(3, 3, 0),
            Step(1, 1, 0, "(3:2)&(4:1)"));
        static string? At(NrBuildingDataInfo? step) => step == null ? null : $"{step.buildingLevel}.{step.buildingSubLevel}";
        // Going up passes through each sub level before the next level: 2.0, 2.1, 2.2, 3.0. Level
        // 0 leads to the first step, and the last step has no next.
        Assert.Equal(["1.0", "2.0", "2.1", "3.0", null],
            new[] { (0, 0), (1, 0), (2, 0), (2, 2), (3, 0) }.Select(at => At(buildings.GetNext(3, at.Item1, at.Item2))));
        // Going down is not the mirror image: from 3.0 it lands on 2.0, not on 2.2.
        Assert.Equal([null, "1.0", "2.1", "2.0"],
            new[] { (1, 0), (2, 0), (2, 2), (3, 0) }.Select(at => At(buildings.GetPrev(3, at.Item1, at.Item2))));
        // Sub level 0 is not counted. The limit for kind 3 comes from the row of kind 1 at the
        // given level, which allows 2; level 9 has no such row, so the building's own 5 applies.
        Assert.Equal((2, 2, 5),
            (buildings.GetSubLevelCount(3, 2), buildings.GetPossessionLimitCount(3, 1), buildings.GetPossessionLimitCount(3, 9)));
        Assert.Equal(3, buildings.Get(3)!.dicNeedBuilding[7]);
    }

    [Fact]
    public void ShipsAreFoundByLevelHoweverTheFileOrdersThem()
    {
        static string Ship(int level) => $"301,3,{level},2,NAME,,ICON,3,.";
        var ships = Load<TableShipInfo>(Ship(4), Ship(1), Ship(2));
        // A level without a row takes the next higher one, so 3 gives 4; levels outside the range
        // take the lowest or the highest row.
        Assert.Equal([1, 1, 2, 4, 4], new[] { -5, 1, 2, 3, 99 }.Select(level => ships.Get(301, level)!.shipLevel));
        Assert.True(ships.IsUniqueShip(301));
        Assert.False(ships.IsUniqueShip(302));

        // These rows are keyed by 2, the fourth cell of the ship's row, and not by its kind 301,
        // so the ships must be loaded for the lookups to work.
        var needs = Load<TableShipLevelUpRequirementInfo>("2,2,,1,0,0,0,0,60,(700:3),(100:2);;(101:5),.", "2,3,,1,.");
        Assert.Equal((700, 3, 2),
            (needs.Get(301, 2)!.reqSkill.kind, needs.Get(301, 2)!.reqSkill.count, needs.Get(301, 2)!.needItems.Count));
        // Unlike ship levels, a requirement level that is not in the table gives null and no
        // neighbour.
        Assert.Equal((true, 3, null), (needs.IsLevelUpShipType(301), needs.GetAllowableMaxLevel(301), needs.Get(301, 7)));
    }

    sealed class Limit : ILimitCastleLevelInfo
    {
        public int LimitCastleLevel { get; set; }
    }

    [Fact]
    public void ResearchOpensAsFarAsCastlesMayGrow()
    {
        static string Level(int kind, int level, int building) => $"{kind},{level},1,(101:1)|(102:3)&(103:2),(17:{building}),,.";
        var research = Load<TableRoyalSocietyInfo>(Level(5, 0, 10), Level(5, 1, 20), Level(5, 2, 32), Level(5, 3, 33), Level(6, 0, 32));
        // Without a source for the castle limit the table gives out no rows.
        Assert.Null(research.Get(5, 0));

        var limit = new Limit { LimitCastleLevel = 30 };
        research.SetLimitCastleLevelInfo(limit);
        // A row's building level is the price of leaving it. Under a limit of 30, kind 5 can pay
        // 10 and 20 and so reaches level 2, where 32 is too much; kind 6 cannot leave level 0.
        // Rows above the maximum are hidden.
        Assert.Equal((2, 0, null), (research.GetMaxLevel(5), research.GetMaxLevel(6), research.Get(5, 3)));
        // The highest reachable level asks for nothing more, so its requirements are blanked.
        Assert.Empty(research.Get(5, 2)!._reqBuildings);
        Assert.Equal([INode.Operation.OR, INode.Operation.AND], research.Get(5, 0)!._operations);

        // The table holds on to the limit object and must notice the change without being told. At
        // 35 level 3 opens, and the requirement of 32 blanked at level 2 is back.
        limit.LimitCastleLevel = 35;
        Assert.Equal((3, 32), (research.GetMaxLevel(5), research.Get(5, 2)!.needRoyalSocietyLevel));
        Assert.Equal(GameDefine.SKILL_ROYALSOCIETYSKILL_KIND, TableCommonSkillInfo.Instance.Get(5, 3)!.skillGroupKind);
    }

    [Fact]
    public void WhatAStepOfTheStoryChangesStaysForTheNext()
    {
        Log.Sink = (_, _) => { };
        var story = Load<TableStoryTriggerInfo>(
            "1,1,,(5:0:1:10:20:3:0);(6:0:1:30:40:1);(7:0:1:9:9),,,,,,,,,,A,.",
            "1,2,,(5:0:1:99:99:1),(4:5:11:21),(2:0:3:101:102:103),,,,(5:8);(6:2),,,,A,.",
            "1,3,,,,,,,,,,,,,(7:8),.",
            "1,4,,,,,,,,,,,,B,.");
        // Step 2 moves building 5 by its command (4:5:11:21), which wins over the 99:99 of its
        // placement, and step 3 inherits the result.
        Assert.Equal([(10, 20), (11, 21), (11, 21)],
            new[] { 1, 2, 3 }.Select(step => story.GetPosData(1, step, 5)!).Select(at => (at.m_PosX, at.m_PosY)));
        // Menu data is carried on in the same way, 3 and then 8; step 5 does not exist and gives
        // 0.
        Assert.Equal([3, 8, 8, 0], new[] { 1, 2, 3, 5 }.Select(step => story.GetMenuData(1, step, 5)));
        // The count rises when a new notice appears: A, A again, none and B give 1, 1, 1 and 2.
        Assert.Equal([1, 1, 1, 2], new[] { 1, 2, 3, 4 }.Select(step => story.Get(1, step)!.noticeCount));
        Assert.Equal([101, 102, 103], story.Get(1, 2)!.StoryCommand2!.ShipInfo.Select(ship => ship.shipKind));
        // The entry for 7 breaks off after five numbers, so it is not taken.
        Assert.Null(story.GetPosData(1, 1, 7));
    }

    [Fact]
    public void EquipmentMaterialsAreNumberedThrough()
    {
        var errors = new List<string>();
        Log.Sink = (_, text) => errors.Add(text);
        static string Material(int kind, int number) => $"{kind},N,10,0,{number},.";
        var recipes = Load<TableCraftEquipmentRecipeInfo>("900,1,1,1,(5:10),,(7:2),,,,0,900,0,901,0,0,5,.", "901,1,1,1,,,,,,,,,,,,,4,.");

        Load<TableItemInfo>(Material(51101, 1), Material(51102, 2), Material(51201, 3));
        // The list is built from the numbers in the items' value 1, so it has to be built again
        // after items are loaded. Position 0 is a filler, which lets a material's number serve as
        // its index.
        recipes.InitRecipeGroupTable(true);
        Assert.Equal([0, 51101, 51102, 51201], recipes.rcpBaseKindList);
        Assert.Empty(errors);

        Load<TableItemInfo>(Material(51101, 1), Material(51201, 4));
        recipes.InitRecipeGroupTable(true);
        // The numbering must have no gaps. After 1 comes 4, so the list ends there and one error
        // is logged.
        Assert.Equal([0, 51101], recipes.rcpBaseKindList);
        Assert.Single(errors);

        var (ten, four) = (recipes.Get(900)!, recipes.Get(901)!);
        // Two slots are filled, the first and the third; the empty one between them keeps its
        // place, so the second material is at index 2.
        Assert.Equal((2, 2, 7, 2), (ten.needSlotCnt, ten.bufUidCnt, ten._materialgroup[2], ten._cntMaterial[2]));
        // The lowest tier is the grade held between 1 and 5 for recipe 900, so 0 gives 1 and 7
        // gives 5. The highest depends on the recipe too: grade 3 reaches 10 here and 8 below.
        Assert.Equal([(1, 6), (3, 10), (5, 10)], new[] { 0, 3, 7 }.Select(grade => (ten.GetMinTier(grade), ten.GetMaxTier(grade))));
        Assert.Equal([(3, 8), (4, 9)], new[] { 3, 4 }.Select(grade => (four.GetMinTier(grade), four.GetMaxTier(grade))));
    }

    [Theory]
    [InlineData("Ann", "Ann")]
    [InlineData("<>7", "NPC7")]
    [InlineData("@a_999_b_110_5_c", "Captain")]
    [InlineData("@a_999_b_7_12_c", "Grim Jack")]
    [InlineData("@a_999_b_8_12_c", "Grim")]
    [InlineData("@a_999_b_7_13_c", "Empire_713")]
    [InlineData("@a_1_2_x_y_z", "Empire_Northy")]
    [InlineData("@a_1", "@a_1")]
    public void CodedNamesArePutIntoWords(string coded, string expected)
    {
        NTextManager.Instance.RegistTextGroup(NTextManager.DEFAULT_GROUP, false);
        NTextManager.Instance.LoadTextGroupFromContext(NTextManager.DEFAULT_GROUP,
            "[Table]\r\nT1\tCaptain\r\nT2\tGrim\r\nT3\tJack\r\nT4\tEmpire\r\nT5\tNorth\r\nUI_ALLIANCE_BATTLE_NPC_NAME_2\tNPC");
        Load<TableAIPirateNameInfo>("205,T1", "12,T2", "7,T3");
        // With 999 in second place the last two numbers are looked up as pirate names, the later
        // one first: 7 and 12 give "Grim Jack". An unknown 8 is dropped, but an unknown 13 falls
        // back to the first code's text and the joined numbers, "Empire_713". Too few parts leave
        // the name as it is.
        Assert.Equal(expected, Load<TableAINameInfo>("@a,T4", "x,T5").Parse(coded));
    }

    [Fact]
    public void GuildBuildingsKeepTheirNumbersInGroups()
    {
        var buildings = Load<TableGuildBuildingInfo>(
            "1411,NAME,,0,(2:3),(100:10:1);(200:20:2),0,(5:6:7),60,0,0,(1401:1),,500,(7:1),(1000:100:0),(30:40),7,.",
            "1411,NAME,,1,(2:2:1),,.",
            "1411,NAME,,2,,,.");
        var first = buildings.Get(1411)!;
        Assert.Equal((2, 3, 1000L, 100L, 40L, 7L),
            (first.SIZE_X, first.SIZE_Y, first.sVALUE1[0].PARAM1, first.sVALUE1[0].PARAM2, first.sVALUE1[1].PARAM2,
                first.sVALUE1[2].PARAM1));
        // The resource list has four places whatever the cell holds; unused ones total 0.
        Assert.Equal([100, 200, 0, 0], first.sRESOURCE.Select(resource => resource.TOTALRESOURCE));
        Assert.Equal([0, 2, -1], new[] { 0, 2, 5 }.Select(level => buildings.Get(1411, level)?.LEVEL ?? -1));
    }

    [Fact]
    public void TheBattlegroundOfTheGuildsHasItsNumbersAndRowsInOneFile()
    {
        var set = new GD_GuildPVPReward();
        const string File = "[POINT]\r\n1\t10\t-5\r\n[Table]\r\n1\t1\t3\t(1001:5);(1002:x)\r\n";
        // Both tables get the same text and pick out their own section.
        foreach (var table in set.Tables)
        {
            Assert.True(table.LoadFromContext("guild", File));
        }
        Assert.Equal([10, -5], set.GetGuildPVPPointInfo(1)!.pointValue);
        // An unreadable count becomes 0 here and does not end the load.
        Assert.Equal([new(1001, 5), new(1002, 0)], set.GetGuildPVPRewardInfo(1)!.items);
        Assert.Null(set.GetGuildPVPRewardInfo(2));
        // Dummy users begin at exactly 10 to the 18th.
        Assert.Equal((false, true), (set.IsDummyUserID(999999999999999999), set.IsDummyUserID(1000000000000000000)));
    }
}
