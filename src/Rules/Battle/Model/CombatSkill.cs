namespace GaleHarbour;

/// <summary>A battle skill of a ship's navigator, as it was reported.</summary>
public sealed class CombatSkill
{
    public readonly NrSkillBaseDataInfo m_pSkillBase = new();
    public readonly NrSkillDetailInfo m_pSkillDetail = new();
    public int m_SkillKind => m_pSkillDetail.battle_skill_kind;
    public int m_SkillLevel => m_pSkillDetail.skill_level;

    /// <summary>The turns until it can be used again.</summary>
    public int m_CurTurn;

    /// <summary>The ships that its first effect was tested on in this use, and those that it reached.</summary>
    public readonly List<long> m_ZeroTargets = [], m_ZeroBattleTargets = [];

    public CombatSkill(SKILL_BASE about, SKILL_DETAIL detail)
    {
        m_pSkillBase.battle_skill_kind = about.BattleSkillKind;
        m_pSkillBase.skill_type = (eBATTLE_SKILL_TYPE)about.SkillType;
        m_pSkillBase.situation = (eBATTLE_SITUATION)about.Situation;
        foreach (var to in about.BattleTargetList)
            m_pSkillBase.battle_target_list.Add(new((eBATTLE_CONDITION_TARGET)to.ConditionTarget, (eBATTLE_TARGET_TYPE)to.TargetType));

        m_pSkillDetail.battle_skill_kind = detail.BattleSkillKind;
        m_pSkillDetail.skill_level = detail.SkillLevel;
        m_pSkillDetail.cooltime = detail.Cooltime;
        foreach (var does in detail.EffectList)
            m_pSkillDetail.effect_list.Add(new(detail.BattleSkillKind)
            {
                skill_condition = (eBATTLE_SKILL_CONDITION)does.SkillCondition,
                condition_value = does.ConditionValue, condition_value2 = does.ConditionValue2,
                effect = (eBATTLE_EFFECT)does.Effect, effect_value = does.EffectValue, duration = does.Duration,
            });
    }
}
