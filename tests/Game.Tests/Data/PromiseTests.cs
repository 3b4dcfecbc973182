using System.Text.RegularExpressions;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What the shipped tables promise is there to be had, and to be used. Each test names all that is not.</summary>
public sealed class PromiseTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    static IEnumerable<NrItemDataInfo> Items => TableItemInfo.Instance.GetAll().Values;
    static string Named(int item) => $"{item} {NTextManager.Instance.GetText(TableItemInfo.Instance.Get(item)?.itemName ?? "")}";

    /// <summary>Base materials of equipment, by the group that recipes ask for.</summary>
    static Dictionary<int, int> Materials => Items.Where(item => item.itemType == (int)eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL && item.grade == 1)
        .ToDictionary(item => int.Parse($"{item.itemvalue1}"), item => item.itemKind);

    static HashSet<int> Asked =>
    [
        .. TableBarrackInfo.Instance.GetAll().Values.Select(troops => troops.HireItemKind),
        .. TableArmyTierupInfo.Instance.GetAll().Values.Select(rise => rise.NeedWeaponKind),
        .. TableShipInfo.Instance.GetAll().Values.SelectMany(levels => levels).SelectMany(ship => ship.needItemCannon).Select(gun => gun.kind),
        .. TableShipInfo.Instance.GetAll().Values.Select(levels => levels[0].shiptierup_itemkind),
        .. TableCraftEquipmentRecipeInfo.Instance.GetAll().Values.SelectMany(recipe => recipe._materialgroup).Where(Materials.ContainsKey)
            .Select(group => Materials[group]),
    ];

    [Fact]
    public void Whatever_forges_make_and_monsters_leave_for_the_smith_is_needed_by_somebody()
    {
        var made = Items.Where(item => item.IsForgeItem() && item.ForgeLevel <= GuildTerms.HighestCastle).Select(item => item.itemKind);
        Assert.Empty(made.Concat(Materials.Values).Except(Asked).Select(Named));
    }

    [Fact]
    public void Whatever_the_smith_and_navigators_ask_for_can_be_had()
    {
        HashSet<int> had =
        [
            .. TableMonsterInfo.Instance.GetAll().Values.SelectMany(monster => monster.MonsterRewards).Select(reward => reward.Kind),
            .. TableDelegationShopInfo.Instance.GetAll().Values.Select(ware => ware.itemKind),
            .. new[] { KIND_BUILD_SHIPYARD, KIND_BUILD_EMBASSY, KIND_BUILD_DEPOT }
                .SelectMany(house => (TableCraftItemInfo.Instance.GetTargetMap(house) ?? []).Values).Select(made => made.itemKind),
            .. TableAttendInfo.Instance.GetAll().Values.SelectMany(day => day.vecReward).Select(gift => gift.itemKind),
            .. TableShopResourceInfo.Instance.GetAll().Values.Select(offer => offer.itemKind),
            .. TableShopStaminaInfo.Instance.GetAll().Values.Select(offer => offer.itemKind),
            .. Items.Where(item => item.IsForgeItem()).Select(item => item.itemKind),
        ];
        var presents = TableShipMateGiftInfo.Instance.GetAll().Values.SelectMany(gifts => gifts).SelectMany(gift => gift.giftItems).Select(item => item.kind);
        Assert.Empty(Asked.Concat(presents).Where(item => item > 0).Except(had).Select(Named));
    }

    [Fact]
    public void What_a_monster_leaves_fills_few_packs_and_is_all_that_its_page_tells()
    {
        const int MostPacks = 8;
        foreach (var (monster, kind) in TableMonsterInfo.Instance.GetAll().Values
            .SelectMany(monster => monster.MonsterRewards.Select(reward => (monster, reward.Kind)))
            .Where(find => MonsterSpoils.Amount(find.monster, find.Kind) > 0))
        {
            var packs = MonsterSpoils.Packed(monster, kind).ToArray();
            Assert.Equal(MonsterSpoils.Amount(monster, kind), packs.Sum(pack => pack.Count * TableItemInfo.Instance.Get(pack.Kind)!.Amount));
            Assert.True(packs.Length <= 2 && packs.Sum(pack => pack.Count) < MostPacks, $"Monster {monster.MonsterKind} leaves {packs.Length} sorts");
        }
    }

    [Fact]
    public void There_is_a_field_for_each_house_that_a_castle_lets_in()
    {
        const int Fields = 27;   // the port's other places have their house
        Assert.Equal(Fields, TableBuildingInfo.Instance.GetEnum().Values.Where(house => house.removable)
            .Sum(house => TableBuildingInfo.Instance.GetPossessionLimitCount(house.buildingKind, GuildTerms.HighestCastle)));
    }

    [Fact]
    public void The_quests_of_a_day_bring_enough_for_its_last_chest_at_each_castle() => Assert.All(Enumerable.Range(1, GuildTerms.HighestCastle),
        castle => Assert.True(TableDailyPointInfo.Instance.GetMaxPoint(castle) <= TableDailyQuestInfo.Instance.GetEnum().Values
            .Sum(quest => quest.rewardPoints.Where((_, step) => quest.openCastleLevels[step] <= castle).Sum()), $"castle {castle}"));

    [Fact]
    public void Whatever_a_quest_asks_for_is_open_at_the_castle_that_brings_it()
    {
        var orders = TableConstData.Instance.CONST_NEW_SECRETMISSION_MIN_CASTLE_LEVEL;
        IEnumerable<(int Castle, string Title, int What, int Which)> quests =
        [
            .. TableQuestInfo.Instance.GetAll().Values.Concat<QuestRow>(TableGuildQuestInfo.Instance.GetAll().Values)
                .Select(quest => (quest.RequriedCastleLevel, quest.Subject, quest.ConditionKind, quest.ConditionValue)),
            .. TableDailyQuestInfo.Instance.GetEnum().Values
                .Select(quest => (quest.openCastleLevels[0], quest.Contents, quest.conditionKind, quest.conditionValue)),
            .. TableNewSecretMissionInfo.Instance.GetAll().Values
                .SelectMany(order => order._listConditions.SelectMany(deeds => deeds).Select(deed => (orders, order._contents[0], deed, 0))),
        ];
        Assert.Empty(quests.Where(quest => quest.Castle < Opening.Of((eEVENTCONDITION_TYPE)quest.What, quest.Which))
            .Select(quest => $"{quest.Castle} {NTextManager.Instance.GetText(quest.Title)}"));
    }

    [Fact]
    public void Help_and_advice_say_of_what_opens_later_when_that_is()
    {
        static string Text(string key) => NTextManager.Instance.GetText(key);
        var rules = TableConstData.Instance;
        (string Name, int Castle)[] later =
        [
            .. TableBuildingInfo.Instance.GetEnum().Values.Select(house => (Text(house.buildingName), Opening.OfHouse(house.buildingKind))),
            ("Arena", rules.CONST_ENTER_LEVEL_MERIDIA_BATTLEGROUND), ("Battle Royal", rules.CONST_BATTLEROYAL_SHOW_FORTRESS_LEVEL),
            ("Secret Orders", rules.CONST_NEW_SECRETMISSION_MIN_CASTLE_LEVEL), ("Bottles", Opening.Of(eEVENTCONDITION_TYPE.STORYMODE_JOIN)),
            ("Alliance War", GD_GuildPVPReward.Ref.CONST_GUILD_BATTLEGROUND_ENTER_CASTLE_LEVEL),
            ("Navigator", rules.CONST_MATE_LIMIT_CASTLE_LEVEL), ("join them", rules.CONST_GUILD_REQUIREMENTS_TO_JOIN),
        ];
        IEnumerable<(int Castle, string Text)> pages =
        [
            .. TableGuideBookInfo.Instance.GetAll().Values.Select(page => (1, $"{Text(page.title)}: {Text(page.content)}")),
            .. TableHelpInfo.Instance.GetAll().Values.Select(page => (1, $"{Text(page.HELPNAME)}: {Text(page.HELPDESC)}")),
            .. TableNoviceGuideInfo.Instance.GetAll().Values.Select(tip => ((int)tip.LevelMin, $"{Text(tip.Title)}: {Text(tip.Sub_Content)}")),
        ];
        Assert.Empty(from page in pages
                     from thing in later
                     where page.Castle < thing.Castle && page.Text.Contains(thing.Name, StringComparison.OrdinalIgnoreCase)
                         && !page.Text.Contains($"castle level {thing.Castle} on")
                     select $"{thing.Name} from {thing.Castle} on: {page.Text}");
    }

    [Fact]
    public void What_an_alliance_has_taken_down_it_can_put_up_again() => Assert.All(
        TableGuildBuildingInfo.Instance.Keys.Cast<int>().SelectMany(kind => TableGuildBuildingInfo.Instance.Get(kind)!.listLevelData),
        house => Assert.InRange(house.RELOCATIONPOINT, 0, MovePoints.Most));

    [Fact]
    public void Nobody_earns_by_building_ships_and_selling_them()
    {
        foreach (var ship in TableShipInfo.Instance.GetAll().Values.Select(levels => levels[0]))
            foreach (var grade in ship.collectionGrades)
            {
                var sale = ShipSale.Of(ship);
                var cost = (ship.breadCost + ship.woodCost - sale.Bread - sale.Wood) / 100.0 + (ship.silverCost - sale.Silver) / 25.0
                    + ship.makeTime / 60.0;
                const int OneIn = 5;   // turns out so well
                var gain = grade.Items.Sum(item => (double)TableItemInfo.Instance.Get(item.kind)!.GoldPrice * item.count);
                Assert.True(gain / Math.Pow(OneIn, grade.Grade) < cost, $"{NTextManager.Instance.GetText(ship.strName)}, grade {grade.Grade}: {gain} gold for {cost:F1}");
            }
    }

    [Fact]
    public void Nobody_earns_by_selling_a_city_what_he_has_bought_there()
    {
        var settle = _client.Server.Settle!;
        _client.Server.Settle = player =>
        {
            settle(player);
            foreach (int kind in TableRoyalSocietyUIInfo.Instance.Keys) player.Research[kind] = 10;
        };
        _client.EnterPort("ann");
        var (trader, markets) = (_client.Server.Sessions[0].At<StrengthDesk>().Orderer, _client.Server.Markets);
        Assert.True(trader.Buffed(eBUFF_STAT_KIND.TRADE_DISCOUNT, 100) < 94);   // else the taxes would keep him from it
        Assert.Empty(from int city in TableTradeCityInfo.Instance.Keys
                     from good in Markets.Row(city)!.dictValues.Keys
                     let price = new TradePrice(trader, city, 0)
                     where Markets.Sells(city, good) && price.Got(good, markets.Pays(city, good)) > price.Paid(markets.Price(city, good))
                     select $"{city}: {good}");
    }

    [Fact]
    public void Nothing_takes_more_to_make_than_to_buy()
    {
        static double InGold(int stock, double amount) => amount / (stock == (int)eRESOURCE_TYPE.eSILVERMINE ? 25 : 100);
        static double Price(int item) => TableDelegationShopInfo.Instance.GetAll().Values
            .Where(ware => ware.itemKind == item && ware.tokenKind == (int)eRESOURCE_TYPE.eSILVERMINE)
            .Select(ware => InGold(ware.tokenKind, ware.PriceAt(0, 1)) / ware.itemQuantity)
            .Append(TableItemInfo.Instance.Get(item)!.GoldPrice).Where(price => price > 0).DefaultIfEmpty(double.MaxValue).Min();
        IEnumerable<(int Item, double Cost)> made =
        [
            .. new[] { KIND_BUILD_SHIPYARD, KIND_BUILD_EMBASSY, KIND_BUILD_DEPOT }
                .SelectMany(house => (TableCraftItemInfo.Instance.GetTargetMap(house) ?? []).Values)
                .Select(made => (made.itemKind, (InGold(made.reqAssetType, made.reqAssetValue) + InGold(made.reqAssetType1, made.reqAssetValue1)
                    + InGold(made.reqAssetType2, made.reqAssetValue2)) / made.itemAmount)),
            .. Items.Where(item => item.IsForgeItem()).Select(arms =>
                (arms.itemKind, (arms.itemvalue2 + arms.itemvalue3) / 100.0 + arms.itemvalue4 / 25.0)),
        ];
        Assert.Empty(made.Where(made => made.Cost > Price(made.Item)).Select(made => $"{Named(made.Item)}: {made.Cost} for {Price(made.Item)} gold"));
    }

    [Fact]
    public void Each_stat_that_something_changes_is_read_by_a_rule()
    {
        var sources = Path.Combine(Shipped.Folder("assets"), "../src");
        var code = string.Concat(Directory.GetFiles(sources, "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Contains("/obj/") && !file.EndsWith("eBUFF_STAT_KIND.cs")).Select(File.ReadAllText));
        var read = Regex.Matches(code, "[A-Z][A-Z0-9_]{4,}").Select(word => word.Value).ToHashSet();
        Assert.Empty(TableBuffElemInfo.Instance.GetAll().Values.SelectMany(buff => buff.statKinds).Select(stat => $"{(eBUFF_STAT_KIND)stat}")
            .Except(read));
    }

    [Fact]
    public void Whatever_something_changes_can_be_told() => Assert.Empty(TableBuffElemInfo.Instance.GetAll().Values
        .Where(buff => PublicUIMethod.MakeBuffString(buff, 1) == "").Select(buff => $"{(eBUFF_STAT_KIND)buff.buffDescKind}"));

    static bool Changes(IEnumerable<NrBuffElemInfo> buffs, int level) =>
        buffs.Any(buff => buff.MakeQuantity(level, true) != buff.MakeQuantity(level - 1, true));

    [Fact]
    public void Whoever_learns_a_step_of_anything_has_more_of_it()
    {
        HashSet<int> opens =
        [
            .. TableBarrackInfo.Instance.GetAll().Values.Select(troops => troops.SkillKind),
            .. TableShipInfo.Instance.GetAll().Values.SelectMany(levels => levels).Select(ship => ship.unlockSkill.kind),
        ];
        var (research, lord, alliance, skills, treasures) = (TableRoyalSocietyInfo.Instance, TableLordSkillInfo.Instance,
            TableGuildResearchInfo.Instance, TableGuildSkillInfo.Instance, TableTreasureInfo.Instance.GetAll().Values);
        IEnumerable<(string What, int Level, bool Brings)> steps =
        [
            .. from int kind in TableRoyalSocietyUIInfo.Instance.Keys
               from level in Enumerable.Range(1, 100)
               let row = research.GetAny(kind, level)
               where row != null
               select ($"research {kind}", level, opens.Contains(kind) || Changes(row.buffElems, level)),
            .. from int kind in lord.Keys
               from level in Enumerable.Range(1, lord.GetMaxLevel(kind))
               select ($"lord's skill {kind}", level, Changes(lord.Get(kind, level)!.buffElems, level)),
            .. from int kind in alliance.Keys
               from level in Enumerable.Range(1, alliance.GetMaxLevel(kind))
               select ($"alliance's research {kind}", level, Changes(alliance.Get(kind, level)!.buffElems, level)),
            .. from int kind in skills.Keys
               from level in Enumerable.Range(1, skills.GetMaxLevel(kind))
               let row = skills.Get(kind, level)
               where row.buffElems.Count > 0   // the others do their work in a moment
               select ($"alliance's skill {kind}", level, Changes(row.buffElems, level)),
            .. from fitting in TableShipUpgradeInfo.Instance.GetAll().Values.SelectMany(levels => levels)
               select ($"fitting {fitting.kind}", fitting.level, Changes(fitting.buffElems, fitting.level)),
            .. from treasure in treasures
               from level in Enumerable.Range(1, GameDefine.MAX_TREASURE_LEVEL)
               select ($"treasure {treasure.treasureKind}", level,
                   Changes(treasure.treasureBuffKinds.Select(buff => TableBuffElemInfo.Instance.Get((uint)buff)!), level)),
        ];
        Assert.Empty(steps.Where(step => !step.Brings).Select(step => $"{step.What}, level {step.Level}"));
    }

    [Fact]
    public void Each_level_of_a_house_says_what_it_brings()
    {
        _client.EnterPort("ann");
        var table = TableBuildingInfo.Instance;
        Assert.Empty(from int kind in table.Keys
                     from level in Enumerable.Range(2, GuildTerms.HighestCastle - 1)
                     where table.Get(kind, level, 0) != null && table.Get(kind)!.possessionLimitNum > 0
                         && MainDetailDlg.Gains(new() { kind = kind, Level = level - 1 }, level) == ""
                     select $"{NTextManager.Instance.GetText(table.Get(kind)!.buildingName)} {level}");
    }
}
