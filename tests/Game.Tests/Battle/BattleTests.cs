using static GaleHarbour.GameDefine.eBATTLE_EFFECT;
using static GaleHarbour.Tests.TestReport;

namespace GaleHarbour.Tests;

public class BattleTests : InBattle
{
    /// <summary>Fires at nothing, so that only her crew counts.</summary>
    static readonly Fighter Unarmed = new(Speed: 0);

    [Fact]
    public void Battles_of_any_sides_end_and_end_alike_each_time()
    {
        for (var seed = 1; seed <= 1000; seed++)
        {
            var report = Any(seed).Write();
            Battle first = new Battle(report), second = new Battle(report);
            for (var phases = 0; first.Next != BattlePhase.None; phases++)
            {
                Assert.True(phases < 50, $"battle {seed} goes on and on");
                first.Run();
                second.Run();
            }
            Assert.Equal(first.Checks.Values, second.Checks.Values);
            Assert.Equal(first.Winner, second.Winner);
            Assert.NotEqual(WinType.DRAW, first.Winner);
        }
    }

    // worked out by hand: without defence a crew's damage is its attack, and a round counts more often the less it does, up to three times
    [Theory]
    [InlineData(100, 10, 10, 100, 10, 10, 0, 0)]     // both fall in the same round
    [InlineData(100, 10, 10, 200, 1, 10, 60, 0)]     // half of one side a round: twice
    [InlineData(100, 10, 100, 350, 1, 10, 89, 0)]    // less than a third: three times, then once
    [InlineData(100, 0, 10, 100, 0, 10, 100, 100)]   // nobody can hurt anybody
    public void Crews_fight_alike_at_sea_and_ashore(
        int count, int attack, int health, int enemies, int theirAttack, int theirHealth, int left, int enemiesLeft)
    {
        Fighter ours = Unarmed with { Crews = [new(count, attack, 0, health)] };
        Crew theirs = new(enemies, theirAttack, 0, theirHealth);

        var atSea = Fight(new([ours], [Unarmed with { Crews = [theirs] }]), out _);
        Assert.Equal((left, enemiesLeft), (atSea.Attacker.GetTotalUnitCount(), atSea.Defender.GetTotalUnitCount()));
        Assert.Equal(left > 0 && enemiesLeft == 0 ? WinType.ATTACK : WinType.DEFENDER, atSea.Winner);

        var ashore = Fight(new([ours], [], null, [theirs]), out var phases);
        Assert.IsType<LandingCombatRecord>(phases[^1]);
        Assert.Equal((left, enemiesLeft), (ashore.Attacker.GetTotalUnitCount(), ashore.Defender.GetTotalUnitCount()));
        Assert.Equal(left > 0 ? WinType.ATTACK : WinType.DEFENDER, ashore.Winner);   // who holds out ashore keeps what the ships have won
    }

    [Fact]
    public void A_ship_fires_at_a_wall_as_long_as_her_gunpowder_lasts()
    {
        var battle = Fight(new([new(Power: 1000, Gunpowder: 25)], [], new(10000)), out var phases);
        var fire = Assert.IsType<FortressFireRecord>(Assert.Single(phases));
        Assert.Equal([1000, 1000, 500], fire.Turns.SelectMany(turn => turn.WallHits));   // ten a volley
        Assert.Equal(7500, battle.Defender.m_Wall.GetCurDurability());
        Assert.Equal((10, false, WinType.ATTACK), (fire.Turns.Count, fire.IsDecided, battle.Winner));
    }

    [Fact]
    public void Turrets_sink_ships_until_their_wall_falls()
    {
        Crew tough = new(100, Health: 10000);
        Fighter weak = new(Hull: 1500, Power: 0) { Crews = [tough] }, strong = new(Hull: 100000, Power: 9000) { Crews = [tough] };
        Fight(new([weak, strong], [], new(20000, Turrets: 1, Power: 1000, Focus: 10000), [tough]), out var phases);
        var turns = ((FortressFireRecord)phases[0]).Turns.Take(4).ToList();
        Assert.Equal([11000, 2000, 0, 0], turns.Select(turn => turn.WallDurability));
        // the weaker ship is hit until she sinks, then the other; without a wall nobody fires back
        Assert.Equal([500, 0, 99000, 99000], turns.Select(turn => turn.Ships.MinBy(ship => ship.Durability)!.Durability));
    }

    [Fact]
    public void Whoever_is_left_lands_although_turrets_have_sunk_others()
    {
        Crew strong = new(500, 50, 0, 10000), weak = new(5, 1, 0, 1);
        Fighter attacker = new(Hull: 400, Power: 10, Speed: 0) { Crews = [strong] };
        Fight(new([attacker, attacker with { Hull = 100000 }], [Unarmed with { Crews = [weak] }],
            new(100000, Turrets: 1, Power: 1000, Focus: 10000), [weak]),
            out var phases);
        Assert.Equal([typeof(SeaFireRecord), typeof(SeaCombatRecord), typeof(FortressFireRecord), typeof(LandingCombatRecord)],
            phases.Select(phase => phase.GetType()));
        Assert.Single(phases[3].Attacker.m_ListShips);
    }

    [Fact]
    public void Ships_without_a_crew_are_no_match()
    {
        var battle = Fight(new([new()], [new() { Crews = [] }, new() { Left = 0 }]), out var phases);
        Assert.Empty(((SeaFireRecord)Assert.Single(phases)).Steps);
        Assert.Equal(WinType.ATTACK, battle.Winner);
    }

    [Fact]
    public void Ships_of_equal_speed_fire_ten_times_and_then_board()
    {
        Fight(new([new(Power: 10)], [new(Power: 10), Unarmed]), out var phases);
        var steps = ((SeaFireRecord)phases[0]).Steps;
        Assert.Equal(10, steps.Count);
        Assert.All(steps, step => Assert.Equal(2, step.fDData.Values.Count(told => told.targetID.Count == 1)));   // the third never acts
        Assert.IsType<SeaCombatRecord>(phases[1]);
    }

    static Battle Fight(TestReport report, out List<PhaseRecord> phases)
    {
        var battle = new Battle(report.Write());
        phases = [];
        while (battle.Next != BattlePhase.None) phases.Add(battle.Run());
        return battle;
    }
}
