using static GaleHarbour.GameDefine.eBATTLE_EFFECT;
using static GaleHarbour.Tests.TestReport;

namespace GaleHarbour.Tests;

public class SeaFireTests : InBattle
{
    const long Enemy = 1001, Second = 2;

    /// <summary>Works every turn beside the shot.</summary>
    static Fighter With(Skill skill) => new(Power: 1) { Skills = [Shot, skill with { Type = eBATTLE_SKILL_TYPE.ACT_PASSIVE }] };

    static List<StepFireEvent> Fire(Fighter[] attackers, Fighter enemy) =>
        ((SeaFireRecord)new Battle(new TestReport(attackers, [enemy]).Write()).Run()).Steps;

    [Fact]
    public void A_provoked_ship_fires_at_who_provoked_her()
    {
        var steps = Fire([new(Power: 1), With(new(2000, new Effect(PROVOKE, 1, 2))), new(Power: 1)], new(Power: 1));
        Assert.All(steps.Skip(1), step => Assert.Equal([Second], step.fDData[Enemy].targetID));
    }

    [Fact]
    public void A_stunned_ship_does_not_fire()
    {
        var steps = Fire([With(new(2000, new Effect(STUN, 1, 2)))], new(Power: 1));
        Assert.Equal([1, .. new int[9]], steps.Select(step => step.fDData[Enemy].targetID.Count));
    }

    [Fact]
    public void A_hit_is_answered_apart_from_the_ships_own_shot()
    {
        Skill answer = new(2000, new Effect(COMMON_POWER_TO_SHIP)) { When = eBATTLE_SITUATION.TARGETED };
        var steps = Fire([new(Power: 1)], new() { Skills = [Shot, answer] });
        Assert.All(steps, step =>
        {
            Assert.Equal([1L], step.fDData[Enemy].cntAttTargetID);
            Assert.Equal([Enemy, Enemy + SeaFireRecord.TARGETEDATTACK_BASEID], step.fSData[1].damageData.Keys.Order());
        });
    }

    [Fact]
    public void An_answer_is_told_with_the_ship_that_had_it_coming()
    {
        Skill answer = new(2000, new Effect(DAMAGE_POWER_TO_SHIP_RATE)) { When = eBATTLE_SITUATION.TARGETED };
        var steps = Fire([new(Power: 1)], new(Speed: 0) { Skills = [Shot, answer] });   // she never fires first at anybody
        Assert.All(steps, step => Assert.Equal(2000,
            Assert.Single(step.fSData[1].damageData[Enemy + SeaFireRecord.TARGETEDATTACK_BASEID].fHitSkill).skillKind));
    }
}
