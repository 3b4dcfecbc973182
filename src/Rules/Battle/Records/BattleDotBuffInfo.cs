namespace GaleHarbour;

/// <summary>Damage or healing over time, as it came due.</summary>
public sealed class BattleDotBuffInfo(SkillEffect effect, int damage, int heal)
{
    public readonly eBATTLE_EFFECT effectType = effect.effect;
    public readonly int skillKind = effect.skill_kind, damageValue = damage, healValue = heal;
    /// <summary>The turns that are left after it.</summary>
    public readonly int duration = effect.duration;
    public readonly bool isDeBuff = effect.IsDebuff;
}
