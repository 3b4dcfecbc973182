namespace GaleHarbour;

// What skills have put on a ship and how long it stays.
public sealed partial class CombatShip
{
    public List<SkillEffect> m_AppliedEffectList = [];

    /// <summary>The effects on her that heal or hurt turn by turn.</summary>
    int _heals, _damages;

    /// <summary>
    /// Puts an effect on the ship. It takes the place of a weaker or shorter one of its kind, and gives way to a stronger.
    /// What heals or hurts turn by turn piles up instead, as far as there is room.
    /// </summary>
    /// <param name="bCheckPassive">Whether it leaves passive effects alone.</param>
    /// <param name="isPirate">Whether the crews fight: then only what concerns troops is taken, and otherwise only the rest.</param>
    public bool OverrideSkillEffect(SkillEffect effect, int globalTurn, bool bCheckPassive, bool isPirate)
    {
        if (effect.IsPirate != isPirate) return false;
        (effect.appliedGlobalTurn, effect.isOverrided) = (globalTurn, false);
        bool buff = effect.IsBuff, debuff = effect.IsDebuff;
        foreach (var at in m_AppliedEffectList)
            if ((debuff && at.effect == eBATTLE_EFFECT.IMMUNE_DEBUFF || buff && at.effect == eBATTLE_EFFECT.IMMUNE_BUFF)
                && InForce(at, globalTurn))
                return false;

        if (effect.IsDot)
        {
            if (effect.IsDotBuff ? _heals >= _rules.MaxHealsPerTurns : _damages >= _rules.MaxDamagesPerTurns) return false;
            if (effect.IsDotBuff) _heals++;
            else _damages++;
            m_AppliedEffectList.Add(effect);
            return true;
        }

        var place = m_AppliedEffectList.FindIndex(at => at.effect == effect.effect && (buff && at.IsBuff || debuff && at.IsDebuff)
            && !(bCheckPassive && at.skill_type == eBATTLE_SKILL_TYPE.PASSIVE));
        if (place < 0)
        {
            m_AppliedEffectList.Add(effect);
            return true;
        }
        var old = m_AppliedEffectList[place];
        var gain = buff ? effect.effect_value.CompareTo(old.effect_value) : old.effect_value.CompareTo(effect.effect_value);
        if (gain < 0 || gain == 0 && old.duration > effect.duration) return false;
        effect.isOverrided = true;
        m_AppliedEffectList[place] = effect;
        return true;
    }

    /// <summary>Makes room where an effect has ended that healed or hurt turn by turn.</summary>
    public void DecreaseNumberOverlapDot(SkillEffect effect)
    {
        if (effect.IsDotBuff) _heals = Math.Max(0, _heals - 1);
        if (effect.IsDotDeBuff) _damages = Math.Max(0, _damages - 1);
    }

    /// <summary>An effect works from the next turn on, but at once if it took the place of another.</summary>
    static bool IsOld(SkillEffect effect, int globalTurn) => effect.appliedGlobalTurn < globalTurn || effect.isOverrided;
    static bool InForce(SkillEffect effect, int globalTurn) => effect.duration > 0 && IsOld(effect, globalTurn);

    public bool TakeCC(int globalTurn) => m_AppliedEffectList.Exists(effect => effect.IsCC && InForce(effect, globalTurn));
    public bool HaveBuff(int globalTurn) => m_AppliedEffectList.Exists(effect => effect.IsBuff && InForce(effect, globalTurn));
    public bool HaveDebuff(int globalTurn) => m_AppliedEffectList.Exists(effect => effect.IsDebuff && InForce(effect, globalTurn));
    public bool IsDamageImmune(int globalTurn, SkillEffect effect) => effect.IsDamageImmune && InForce(effect, globalTurn);

    /// <summary>Of several that forbid healing only the first counts.</summary>
    public bool CanShipHeal(int globalTurn) =>
        m_AppliedEffectList.Find(effect => effect.effect == eBATTLE_EFFECT.IMMUNE_HEAL && effect.duration > 0) is not { } immune
            || !IsOld(immune, globalTurn);

    /// <summary>Whether she carries an effect of this group, even one that has just run out.</summary>
    public bool HaveSpecificEffect(eBATTLE_EFFECT group, int globalTurn) =>
        m_AppliedEffectList.Exists(effect => IsOld(effect, globalTurn) && Belongs(effect, group));

    static bool Belongs(SkillEffect effect, eBATTLE_EFFECT group) => group switch
    {
        eBATTLE_EFFECT.POWER_TO_SHIP_BUFF => effect.IsPowerToShipBuff,
        eBATTLE_EFFECT.POWER_TO_SHIP_DEBUFF => effect.IsPowerToShipDebuff,
        eBATTLE_EFFECT.POWER_TO_TROOP_BUFF => effect.IsPowerToTroopBuff,
        eBATTLE_EFFECT.POWER_TO_TROOP_DEBUFF => effect.IsPowerToTroopDebuff,
        eBATTLE_EFFECT.DEFENCE_BUFF => effect.IsDefenceBuff,
        eBATTLE_EFFECT.DEFENCE_DEBUFF => effect.IsDefenceDebuff,
        eBATTLE_EFFECT.FIRE_SPEED_BUFF => effect.IsFireSpeedBuff,
        eBATTLE_EFFECT.FIRE_SPEED_DEBUFF => effect.IsFireSpeedDebuff,
        eBATTLE_EFFECT.TURNING_BUFF => effect.IsTurningBuff,
        eBATTLE_EFFECT.TURNING_DEBUFF => effect.IsTurningDebuff,
        eBATTLE_EFFECT.CRITICAL_RATE_BUFF => effect.IsCriticalRateBuff,
        eBATTLE_EFFECT.CRITICAL_RATE_DEBUFF => effect.IsCriticalRateDebuff,
        eBATTLE_EFFECT.CRITICAL_POWER_RATE_BUFF => effect.IsCriticalPowerRateBuff,
        eBATTLE_EFFECT.CRITICAL_POWER_RATE_DEBUFF => effect.IsCriticalPowerRateDebuff,
        eBATTLE_EFFECT.DAMAGE_PER_TURNS_DEBUFF => effect.IsDamagePerTurnsDebuff,
        _ => false,
    };

    public int AppliedBuffCount(int globalTurn) => Count(globalTurn, effect => effect.IsBuff);
    public int AppliedDeBuffCount(int globalTurn) => Count(globalTurn, effect => effect.IsDebuff);

    int Count(int globalTurn, Func<SkillEffect, bool> which) => Math.Min(_rules.MaxCountedEffects,
        m_AppliedEffectList.Count(effect => effect.skill_type != eBATTLE_SKILL_TYPE.PASSIVE && InForce(effect, globalTurn)
            && which(effect)));
}
