using static GaleHarbour.GameDefine.eBATTLE_EFFECT;
using static GaleHarbour.Tests.TestReport;

namespace GaleHarbour.Tests;

public class CombatModelTests : InBattle
{
    static CombatUser Side(params Fighter[] ships) => new Battle(new TestReport(ships, [new()]).Write()).Attacker;
    static CombatShip Ship(params Crew[] crews) => Side(new Fighter(Gunpowder: 100) { Crews = crews }).m_ListShips[0];

    [Theory]
    [InlineData(0, 1000, 1000, 750)]
    [InlineData(1, 1000, 1000, 800)]
    [InlineData(1, 1000, 4000, 500)]
    [InlineData(1, 999, 1, 998)]     // never rounded up
    [InlineData(0, -5, 100, 0)]
    [InlineData(-1, 1000, 0, 0)]     // no formula at all
    public void Armour_stops_a_part_of_a_shot(int formula, int power, int armour, int damage)
    {
        var table = TableConstData.Instance;
        table.CONST_PURE_DAMAGE_RATIO = 5000;
        table.CONST_DEFENSE_VALUE_RATIO = 10000;
        table.CONST_NEW_FORMULA_ON = formula;
        Assert.Equal(damage, new BattleRules().ShipDamage(power, armour));
    }

    [Theory]
    [InlineData(1234, 1550, 0, 1426)]
    [InlineData(1000, -3000, 0, 700)]
    [InlineData(100, -20000, 0, 0)]
    [InlineData(500, 0, -120, 380)]
    public void A_stat_is_rounded_away_from_zero_at_each_change(int stat, int share, int amount, int changed) =>
        Assert.Equal(changed, new CombatStat(stat).Change(share, amount));

    [Theory]
    [InlineData(2500, 700, 176)]      // 175.00000000000003
    [InlineData(12345, -1000, -1235)]
    public void So_is_a_share_of_one(int stat, int share, int amount) => Assert.Equal(amount, CombatStat.Share(stat, share));

    // five with a health of 10, then three with 20
    [Theory]
    [InlineData(70, 1, "5 1", 40)]
    [InlineData(65, 1, "5 0", 45)]
    [InlineData(50, 1, "5 0", 60)]
    [InlineData(500, 1, "5 3", 0)]
    [InlineData(1, 0, "5 3", 0)]      // she has sunk
    public void Troops_fall_kind_by_kind(int damage, int hull, string died, int health)
    {
        var ship = Ship(new(3, Health: 20, Kind: 2), new(5, Health: 10, Kind: 1));
        List<UnitDeadData> dead = [];
        ship.DecUnitHealth(hull, damage, dead);
        Assert.Equal(died, string.Join(' ', dead.Select(fell => fell.deadCount)));
        Assert.Equal(health, ship.GetUnitHealth());
    }

    [Theory]
    [InlineData(12, 100, 15000, 1800)]
    [InlineData(1250, 1, 9999, 1249)]
    public void Troops_strike_as_hard_as_they_are_fast(int attack, int count, int speed, int together) =>
        Assert.Equal(together, Ship(new Crew(count, attack, Speed: speed)).GetUnitAttack(10000));

    [Fact]
    public void Gunpowder_is_spent_before_more_comes_aboard()
    {
        var ship = Ship(new Crew(1));
        int Turn(int shots, int gained)
        {
            ship.SetConsumeGunpowder(shots);
            ship.m_PreGunpowder = gained;
            return ship.ConsumeGunpowder();
        }
        Assert.Equal([100, 80, 4], [Turn(2, 30), Turn(2, 0), Turn(50, 4)]);
        Assert.Equal((0.4, 0), (ship.DecCurCapGunpowder(), ship.GetCurGunPowder()));
    }

    // a line of twelve, of which eight are near
    [Theory]
    [InlineData(2, 0, "3 2 4 1 5 6 7 8")]
    [InlineData(0, 0, "1 2 3 4 5 6 7 8")]
    [InlineData(20, 0, "12 11 10 9 8 7 6 5")]
    [InlineData(2, 4, "3 2 1 5 6 7 8")]     // nobody takes the place of a ship that is left out
    public void The_ships_around_a_place_are_near(int place, int except, string near)
    {
        List<long> found = [];
        Side([.. Enumerable.Repeat(new Fighter(), 12)]).GetShipsNearbyByAttribute(8, found, place, 99, 0, new(1), except);
        Assert.Equal(near, string.Join(' ', found));
    }

    // fire beats wind (3), and water (2) beats fire
    [Theory]
    [InlineData(new[] { 2, 3 }, 1, "2", 0)]
    [InlineData(new[] { 2, 1, 3 }, 2, "3 2", 0)]
    [InlineData(new[] { 2, 2, 2 }, 3, "1 2 3", 0)]
    [InlineData(new[] { 2, 3, 3 }, 1, "2|3", 1)]     // by lot
    public void An_element_chooses_whom_it_beats(int[] elements, int count, string chosen, int draws)
    {
        List<long> found = [];
        WellRandom.Random luck = new(4711);
        Side([.. elements.Select(element => new Fighter { Element = element })])
            .GetShipsNearbyByAttribute(count, found, 0, 99, eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE, luck, 0);
        Assert.Contains(string.Join(' ', found), chosen.Split('|'));
        Assert.Equal(draws, luck.callCount);
    }

    // ships 1, 3 and 5 belong to one lord, 2 and 4 to another
    [Theory]
    [InlineData(3, 0, "3 1 5", 0)]
    [InlineData(4, 3, "1 5 2 4", 0)]
    [InlineData(5, 3, "1 2 4 5", 0)]
    [InlineData(2, 0, null, 2)]     // two of his three by lot
    public void A_lords_own_ships_come_first(int count, int except, string? chosen, int draws)
    {
        List<long> found = [];
        WellRandom.Random luck = new(4711);
        Side([.. Enumerable.Repeat(new Fighter(), 5)]).GetShipsNearbyByUserID(count, found, luck, 3, except);
        if (chosen != null) Assert.Equal(chosen, string.Join(' ', found));
        Assert.Equal((Math.Min(count, except == 0 ? 5 : 4), draws), (found.Count, luck.callCount));
    }

    // three enemies with 500, 800 and 800 left of a hull of 1000, and with 0, 40 and 20 gunpowder; the caster has 800 and 30
    [Theory]
    [InlineData(eBATTLE_SKILL_CONDITION.APPLY_RATE, 10000, "1 2 3", 1)]
    [InlineData(eBATTLE_SKILL_CONDITION.LOWER_SHIP_HP_THAN_ME, 0, "1", 0)]
    [InlineData(eBATTLE_SKILL_CONDITION.HIGHER_GUNPOWDER_THAN_ME, 0, "2", 0)]
    [InlineData(eBATTLE_SKILL_CONDITION.SHIP_HP_LOW, 5000, "1", 0)]
    [InlineData(eBATTLE_SKILL_CONDITION.SHIP_HP_LOW, 4999, "", 0)]
    [InlineData(eBATTLE_SKILL_CONDITION.SHIP_HP_HIGH_APPLY_RATE, 8000, "2 3", 2)]
    [InlineData(eBATTLE_SKILL_CONDITION.HIGHEST_SHIP_HP_APPLY_RATE, 10000, "3", 1)]     // the caster's element beats her
    [InlineData(eBATTLE_SKILL_CONDITION.LOWEST_SHIP_HP_APPLY_RATE, 10000, "1", 1)]
    [InlineData(eBATTLE_SKILL_CONDITION.LOWEST_GUNPOWDER_APPLY_RATE, 10000, "3", 1)]    // one without any does not count
    [InlineData(eBATTLE_SKILL_CONDITION.CRITICAL_APPLY_RATE, 10000, "", 0)]             // nobody has fired
    [InlineData(eBATTLE_SKILL_CONDITION.TARGETED_CRITICAL_APPLY_RATE, 10000, "", 0)]
    [InlineData((eBATTLE_SKILL_CONDITION)850, 10000, "", 0)]
    public void An_effect_reaches_the_ships_that_meet_its_condition(eBATTLE_SKILL_CONDITION condition, int limit, string reached, int draws)
    {
        Effect any = new(DAMAGE_INT) { Tested = eBATTLE_CONDITION_TARGET.ENEMY_ALL, Condition = condition, Limit = limit };
        Fighter enemy = new(1000) { Left = 800, Element = 1 };
        var battle = new Battle(new TestReport([new(1000, Gunpowder: 30) { Left = 800, Element = 1, Skills = [new(2000, any)] }],
            [enemy with { Left = 500, Gunpowder = 0 }, enemy with { Gunpowder = 40 }, enemy with { Gunpowder = 20, Element = 3 }]).Write());
        var (caster, targets) = (battle.Attacker.m_ListShips[0], new SkillTargets(battle));
        var skill = caster.m_OwnSkills[0];
        targets.Find(skill, 0, skill.m_pSkillDetail.effect_list[0], caster, battle.Defender.m_ListShips[0], 1);
        Assert.Equal(reached, string.Join(' ', targets.Found.Select(uid => uid - 1000)));
        Assert.Equal(draws, battle.WellRand.callCount);
    }

    [Fact]
    public void A_kind_of_effect_lies_on_a_ship_once_and_the_stronger_stays()
    {
        var ship = Ship(new Crew(1));
        bool Put(eBATTLE_EFFECT effect, int value, int turns, int at = 1, eBATTLE_SKILL_TYPE type = eBATTLE_SKILL_TYPE.ACTIVE) =>
            ship.OverrideSkillEffect(
                new(2000) { effect = effect, effect_value = value, duration = (short)turns, skill_type = type }, at, true, false);

        Assert.True(Put(DEFENCE_INT, 1000, 3));
        Assert.False(ship.HaveBuff(1));                       // from the next turn on
        Assert.True(ship.HaveBuff(2));
        Assert.False(Put(DEFENCE_INT, 500, 9));
        Assert.False(Put(DEFENCE_INT, 1000, 2));
        Assert.True(Put(DEFENCE_INT, 1500, 1));
        Assert.True(ship.HaveBuff(1));                        // at once, in the other's place
        Assert.True(Put(DEFENCE_INT, -500, 1));               // what lowers lies beside what raises
        Assert.False(Put(DEFENCE_INT, -400, 1));
        Assert.True(Put(DEFENCE_INT, -600, 1));
        Assert.Equal([1500, -600], ship.m_AppliedEffectList.Select(effect => effect.effect_value));

        Assert.True(Put(DAMAGE_PER_TURNS, 10, 2));
        Assert.False(Put(DAMAGE_PER_TURNS, 90, 2));           // there is room for one
        ship.DecreaseNumberOverlapDot(ship.m_AppliedEffectList[^1]);
        Assert.True(Put(DAMAGE_PER_TURNS, 90, 2));

        Assert.True(Put(IMMUNE_DEBUFF, 1, 5, at: 2));
        Assert.True(Put(STUN, 1, 1, at: 2));
        Assert.False(Put(PROVOKE, 1, 1, at: 3));
        Assert.False(Put(PIRATE_HEALTH_INT, 1, 1));           // nobody has boarded her
    }
}
