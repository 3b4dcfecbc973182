namespace GaleHarbour;

/// <summary>What one attacker does to one ship in a turn, with all that goes along with the shot.</summary>
public sealed class DamageFireData
{
    public DamageImmuneData damageImmuneData;
    public readonly DamageMeFireData damageMeFireData = new();
    /// <summary>What acted at once, and what stays on a ship.</summary>
    public readonly List<BattleSkillBuffInfo> fHitSkill = [], fHitBuff = [];
    public readonly List<BattleBuffRemove> fDelBuff = [];

    public void AddHitSkillData(SkillEffect effect, long caster, long target, int heal) => fHitSkill.Add(new()
    {
        effectType = effect.effect, skillKind = effect.skill_kind, isDeBuff = effect.effect_value < 0, healValue = heal,
        isSkillNameUse = true, useSkillShipUid = caster, targetShipUid = target,
    });

    /// <summary>An effect that the target already has from this hit only lasts as long as the new one.</summary>
    public void AddBuffDebuffData(SkillEffect effect, long caster, long target, bool named)
    {
        var known = fHitBuff.Find(buff => buff.effectType == effect.effect && buff.targetShipUid == target);
        if (known != null) known.duration = effect.duration;
        else fHitBuff.Add(new()
        {
            effectType = effect.effect, skillKind = effect.skill_kind, isDeBuff = effect.IsDebuff, duration = effect.duration,
            isSkillNameUse = named, isDotSkill = effect.IsDot, useSkillShipUid = caster, targetShipUid = target,
        });
    }
}
