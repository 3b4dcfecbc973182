namespace GaleHarbour;

/// <summary>An effect of a skill that works without a shot.</summary>
public sealed class BattleDirectSkillInfo(SkillEffect effect, long caster, long target, int heal)
{
    public readonly eBATTLE_EFFECT effectType = effect.effect;
    public readonly int skillKind = effect.skill_kind, healValue = heal, duration = effect.duration;
    public readonly bool isDeBuff = effect.IsDebuff;
    public readonly long useSkillShipUid = caster, targetShipUid = target;
}
