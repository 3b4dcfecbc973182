using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>
/// The numbers that go into a fight, fought out against each other with fixed luck. Change a ship, a skill, a research or a monster, and
/// this says what has become worthless, or decides everything.
/// </summary>
public sealed class FightBalanceTests : IDisposable
{
    const int Me = 1, You = 2, Ships = 5;
    /// <summary>A ship of the middle of the game, the troops of that day, and how far somebody has come with what makes them better.</summary>
    const int Barque = 9, Musketeers = 8, Learned = 10;

    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    static readonly LordStrength _nobody = new(Me, []);

    /// <summary>Ships that are alike, each with all the hands that she has room for.</summary>
    static ReportShip[] Fleet(int kind, int troops, LordStrength? lord = null, Func<int, FittedShip, FittedShip>? fit = null) =>
    [
        .. Enumerable.Range(0, Ships).Select(i =>
        {
            var ship = new FittedShip(1000 + i, kind, 1);
            if (fit != null) ship = fit(i, ship);
            int Cabins(FittedShip of) => (lord ?? _nobody).Ready(of)[eSTAT_SHIP.STAT_SHIP_CABIN];
            return (lord ?? _nobody).Ready(ship with { Crew = [new(troops, Cabins(ship))] });
        }),
    ];

    /// <summary>The share of the fights that the first fleet wins; it attacks in every other one.</summary>
    static double Wins(ReportShip[] mine, ReportShip[] theirs, int fights) => Enumerable.Range(0, fights).Count(luck =>
    {
        ReportLord me = new(Me, "", 1, mine), you = new(You, "", 1, [.. theirs.Select(ship => ship with { Uid = ship.Uid + 100 })]);
        var attacks = luck % 2 == 0;
        return Battle(attacks ? me : you, attacks ? you : me, luck).AttackerWins == attacks;
    }) / (double)fights;

    static FoughtBattle Battle(ReportLord attacker, ReportLord defender, int luck) =>
        FoughtBattle.Try(new(Encounter.NewId(new(luck * 7919 + 13), 0), [attacker], [defender]) { IsHunt = true });

    [Fact]
    public void Each_class_of_ships_beats_the_one_before_it_unless_that_was_cared_for()
    {
        const int Classes = 16, BestTroops = 12, Month = 6;
        foreach (var kind in Enumerable.Range(2, Classes - 1))
        {
            var troops = Math.Min(kind, BestTroops);
            var (older, newer) = (TableShipInfo.Instance.Get(kind - 1, 1)!, TableShipInfo.Instance.Get(kind, 1)!);
            Assert.True(newer.specPirates >= older.specPirates, $"Ships of kind {kind} have fewer hands than those before them");
            Assert.InRange(Wins(Fleet(kind, troops), Fleet(kind - 1, troops), 10), 0.9, 1);
            Assert.InRange(Wins(Fleet(kind - 1, troops, fit: (_, ship) => ship with { Level = Month }), Fleet(kind, troops), 10), 0.5, 1);
        }
    }

    /// <summary>All that one can buy, learn or wear for a fight.</summary>
    static IEnumerable<(string Name, ReportShip[] Fleet)> Preparations()
    {
        ReportShip[] With(LordStrength? lord = null, Func<int, FittedShip, FittedShip>? fit = null) => Fleet(Barque, Musketeers, lord, fit);

        foreach (var fitting in TableShipUpgradeInfo.Instance.Keys.Cast<int>())
            if (IsForBattle(TableShipUpgradeInfo.Instance.Get(fitting, Learned)!.buffElems))
                yield return ($"fitting {fitting}", With(fit: (_, ship) => ship with { Upgrades = [new(fitting, Learned)] }));
        foreach (var research in TableRoyalSocietyUIInfo.Instance.Keys.Cast<int>())
        {
            var last = Enumerable.Range(1, 1000).Select(level => TableRoyalSocietyInfo.Instance.GetAny(research, level))
                .TakeWhile(row => row != null).Last()!;
            if (IsForBattle(last.buffElems))
                yield return ($"research {research}", With(new(Me, last.buffElems.Select(buff => (buff, (int)last._level)))));
        }
        foreach (var skill in TableSkillBaseInfo.Instance.GetAll().Keys.Where(skill => skill < 1000))
            yield return ($"skill {skill}", With(fit: (_, ship) => ship with { Skills = [(skill, 4)] }));
        int[] mates = [.. TableShipMateInfo.Instance.GetAll().Values.Where(mate => mate.mateType == 0).Select(mate => mate.mateKind).Order()];
        yield return ("navigators", With(fit: (i, ship) => ship with { Navigator = (mates[i * 5], Learned) }));
        yield return ("a set of equipment", With(new(Me, 0, Dressed(set: 3))));
    }

    static bool IsForBattle(IEnumerable<NrBuffElemInfo> buffs) => buffs.SelectMany(buff => buff.statKinds).Any(stat =>
        ((eBUFF_STAT_KIND)stat).ToString() is var name && (name.StartsWith("BATTLE_SHIP_") || name.StartsWith("BATTLE_TROOP_")));

    static BuffTable Dressed(int set)
    {
        const int User = (int)eBUFF_OWNERTYPE.USER, Tier = 1;
        var (row, buffs) = (TableCraftEquipmentSetInfo.Instance.Get(set)!, new BuffTable());
        buffs.SetTag(Me, User);
        foreach (var recipe in Enumerable.Range(1, 6).Select(part => TableCraftEquipmentRecipeInfo.Instance.Get(60_000 + set * 100 + part)!))
        {
            int[] options = [.. recipe._bufUidSlots.Where(option => option > 0).Select(option => (int)option)];
            buffs.AddBuffs(EquipmentBuffs.OfOptions(Me, User, options, new float[options.Length],
                [.. options.Select(option => recipe.GetOptionAmount(TableBuffElemInfo.Instance.Get(option)!, row.level, Tier, 0.5f))]));
        }
        buffs.AddBuffs(EquipmentBuffs.OfSet(Me, User, set, Tier));
        return buffs;
    }

    [Fact]
    public void Whatever_one_prepares_turns_a_share_of_the_even_fights_and_nothing_turns_them_all()
    {
        var even = Fleet(Barque, Musketeers);
        var unprepared = Wins(even, even, 40);
        var wins = Preparations().ToDictionary(each => each.Name, each => Wins(each.Fleet, even, 40));
        Assert.True(wins.Count > 30);
        Assert.All(wins, each => Assert.InRange(each.Value, unprepared + 0.01, 0.97));
    }

    /// <summary>Any five of them, as they come to the door, and against whatever is there: not only where their element fits.</summary>
    [Fact]
    public void Who_takes_navigators_along_wins_more_hunts()
    {
        const int FirstElder = 11, Elders = 24, Taught = 700, Tries = 24;
        Navigator[] mates = [.. TableShipMateInfo.Instance.GetAll().Values.Where(mate => mate.mateType == 0)
            .OrderBy(mate => mate.mateKind).Select(mate => new Navigator { Kind = mate.mateKind, Exp = Taught })];
        var elders = Enumerable.Range(FirstElder, Elders).Select(level => ReportLord.Of(TableMonsterInfo.Instance.Get(level)!)).ToArray();
        int Won(Func<int, ReportShip[]> fleet) => Enumerable.Range(0, Tries)
            .Sum(luck => elders.Count(elder => Battle(new(Me, "", 1, fleet(luck)), elder, luck).AttackerWins));
        FittedShip Steered(FittedShip ship, Navigator mate) => ship with
        {
            Navigator = (mate.Kind, mate.Level), Skills = [.. mate.Row!.mateSkillUID.Select((skill, i) => ((int)skill, mate.SkillLevel(i)))],
        };

        // Most hunts are won or lost in any case; if all ships of a monster had its element, some 20 would be left of these
        Assert.InRange(new[] { 5, 7, Barque }.Sum(kind =>
            Won(luck => Fleet(kind, kind - 1, fit: (i, ship) => Steered(ship, mates[(luck * 7 + i * 5) % mates.Length])))
                - Won(_ => Fleet(kind, kind - 1))), 35, 150);
    }

    [Theory]
    [InlineData(6), InlineData(12), InlineData(18), InlineData(24), InlineData(30)]
    public void Who_has_a_third_more_power_wins_nine_fights_of_ten(int castle)
    {
        var all = Person.AllNeighbours;
        var won = (from i in Enumerable.Range(0, 5)
                   from j in Enumerable.Range(5, 6)
                   let strong = Rivals.LordOf(all[i], castle)
                   select Battle(strong, Rivals.LordOf(all[j], (long)(strong.Power * 0.75)), i * 10 + j)).Count(battle => battle.AttackerWins);
        Assert.InRange(won, 26, 30);
    }

    /// <summary>Neighbours have navigators and have learned a lot: their power says so, and ships with neither need no more of it.</summary>
    [Theory]
    [InlineData(6), InlineData(8), InlineData(10)]
    public void The_same_holds_for_ships_that_nobody_has_prepared(int kind)
    {
        var mine = new ReportLord(Me, "", 1, Fleet(kind, kind - 1));
        Assert.InRange(Person.AllNeighbours.Take(20).Index().Count(who =>
            Battle(mine, Rivals.LordOf(who.Item, (long)(mine.Power * 0.75)), who.Index).AttackerWins), 18, 20);
    }

    /// <summary>When a chapter opens, the newest ships that can be had win its fights, and those of yesterday do not.</summary>
    [Theory]
    [InlineData(0, 6, 4), InlineData(1, 15, 7), InlineData(2, 18, 8), InlineData(3, 21, 9), InlineData(4, 24, 10)]
    public void A_fight_of_the_story_can_be_lost_and_costs_less_than_a_new_fleet(int chapter, int castle, int tier)
    {
        const int Yesterday = 3;
        var foe = TableMonsterInfo.Instance.Get(MIN_STORY_MONSTER_KIND + chapter)!;
        var ahead = chapter == 0 ? 2 : 4;   // later he has a ship from the chapter before
        Assert.InRange(foe.MonsterLevel, castle + ahead, castle + ahead + 2);
        Assert.InRange(BattleForecast.Of(Fleet(tier, tier - 1), foe), BattleForecast.Odds.Costly, BattleForecast.Odds.Easy);
        Assert.InRange(BattleForecast.Of(Fleet(tier - Yesterday, tier - Yesterday), foe), BattleForecast.Odds.Lost, BattleForecast.Odds.Even);

        var ship = TableShipInfo.Instance.Get(tier, 1)!;
        Assert.InRange(Salvage.Of(ship, tackle: 0).Gold, 1, (ship.breadCost + ship.woodCost) / 200.0 + 1);
    }

    [Theory]
    [InlineData(14, 1500, 6, 7), InlineData(26, 3000, 8, 9)]
    public void A_torpedo_opens_a_port_to_some_who_would_have_failed(int castle, int defenders, int oldest, int crew)
    {
        int Stormed(int breach) => Enumerable.Range(0, 20).Count(luck =>
        {
            var wall = ReportWall.Of(castle);
            var port = new ReportLord(You, "", 1, []) { Troops = _nobody.Garrison([new(crew, defenders)]),
                Wall = ReportWall.Of(castle, wall.Durability - breach) };
            return Battle(new(Me, "", 1, Fleet(oldest + luck % 4, crew)), port, luck).AttackerWins;
        });
        var torpedo = TableTorpedoInfo.Instance.GetAll().Values.MaxBy(row => row.Tier)!;
        Assert.InRange(Stormed(Torpedo.Breach(torpedo, ReportWall.Of(castle).Durability)) - Stormed(0), 2, 15);
    }
}
