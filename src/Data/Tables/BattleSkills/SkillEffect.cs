/*
 * Carries one effect of a skill, its condition and its state while it works on a ship.
 * NrSkillDetailInfo creates one for each place in a row, blanks the unused ones with clear and
 * copies them with Clone. The Is... properties store nothing: they classify the effect by the
 * number range of its enum value, and some also by the sign of effect_value. The ranges overlap,
 * so one effect can belong to several classes.
 */
namespace GaleHarbour;

/// <summary>One effect of a battle skill, in a table row or at work on a ship.</summary>
public sealed class SkillEffect(int skill_kind)
{
    public int skill_kind = skill_kind;
    public eBATTLE_SKILL_CONDITION skill_condition;
    /// <summary>What the condition compares with, and for some how likely it then is, in ten-thousandths.</summary>
    public int condition_value, condition_value2;
    public eBATTLE_EFFECT effect;
    public int effect_value;
    /// <summary>The turns that are left.</summary>
    public short duration;
    public long castingShipUID;
    public int appliedGlobalTurn;
    /// <summary>Whether it took the place of one of its kind, and so acts without waiting for the next turn.</summary>
    public bool isOverrided;
    public eBATTLE_SKILL_TYPE skill_type;

    public SkillEffect Clone()
    {
        var copy = (SkillEffect)MemberwiseClone();
        // The copy starts as one that has replaced nothing, whatever the source says. The other
        // fields are plain values, so the shallow copy shares no state with the source.
        copy.isOverrided = false;
        return copy;
    }

    /// <summary>
    /// NrSkillDetailInfo.SetData calls this for a place without a valid condition or effect, after
    /// which IsInvalid is true. The skill_kind is kept, so the place still tells its skill.
    /// </summary>
    public void clear()
    {
        skill_condition = default;
        condition_value = 0;
        condition_value2 = 0;
        effect = default;
        effect_value = 0;
        duration = 0;
        castingShipUID = 0;
        appliedGlobalTurn = 0;
        skill_type = default;
    }

    /// <summary>
    /// Both ends belong to the range. Renumbering eBATTLE_EFFECT would change the result of the
    /// range checks below.
    /// </summary>
    bool In(int first, int last) => (int)effect >= first && (int)effect <= last;
    bool Raises(int first, int last) => In(first, last) && effect_value > 0;
    bool Lowers(int first, int last) => In(first, last) && effect_value < 0;

    public bool IsImmediately => In(10001, 19998);
    public bool IsBuffAndDebuff => In(20001, 29998);
    /// <summary>
    /// In 20001 to 29998 the sign decides: effect 20001 with value 500 is a buff, with -500 a
    /// debuff, and with 0 neither. Effects from 30001 to 39998 are buffs whatever their value.
    /// </summary>
    public bool IsBuff => In(30001, 39998) || Raises(20001, 29998);
    public bool IsDebuff => In(40001, 49998) || Lowers(20001, 29998);
    /// <summary>
    /// This range lies inside that of IsDebuff, so such an effect is a debuff as well.
    /// </summary>
    public bool IsCC => In(49901, 49997);
    public bool IsHeal => In(10401, 10698);
    public bool IsDot => IsDotBuff || IsDotDeBuff;
    public bool IsDotBuff => In(30001, 30199);
    public bool IsDotDeBuff => In(40001, 40199);
    public bool IsDamageImmune => effect == eBATTLE_EFFECT.IMMUNE_DAMAGE;
    public bool IsDamagedUpDeBuff => In(42001, 42010);
    public bool IsHealUpBuff => In(30301, 30310);
    public bool IsPowerToShipBuff => Raises(20001, 20198);
    public bool IsPowerToShipDebuff => Lowers(20001, 20198);
    public bool IsPowerToTroopBuff => Raises(20201, 20398);
    public bool IsPowerToTroopDebuff => Lowers(20201, 20398);
    public bool IsDefenceBuff => Raises(20401, 20598);
    public bool IsDefenceDebuff => Lowers(20401, 20598);
    public bool IsFireSpeedBuff => Raises(20601, 20798);
    public bool IsFireSpeedDebuff => Lowers(20601, 20798);
    public bool IsTurningBuff => Raises(20801, 20898);
    public bool IsTurningDebuff => Lowers(20801, 20898);
    public bool IsCriticalRateBuff => Raises(20901, 20998);
    public bool IsCriticalRateDebuff => Lowers(20901, 20998);
    public bool IsCriticalPowerRateBuff => Raises(21001, 21098);
    public bool IsCriticalPowerRateDebuff => Lowers(21001, 21098);
    /// <summary>
    /// Unlike IsDotDeBuff this also needs a value above 0, and it leaves out 40001 and 40199.
    /// </summary>
    public bool IsDamagePerTurnsDebuff => Raises(40002, 40198);
    public bool IsBuffCountEffect => In(10201, 10208) || In(10221, 10228) || In(10511, 10518) || In(10531, 10538);
    public bool IsDeBuffCountEffect => In(10211, 10218) || In(10231, 10238) || In(10521, 10528) || In(10541, 10548);
    /// <summary>
    /// Spans the buff counts 10201 to 10208 and the debuff counts 10211 to 10218; IsBuffCountEffect
    /// and IsDeBuffCountEffect tell the two apart.
    /// </summary>
    public bool IsBuff_Debuff_Per_Count_Damage => In(10201, 10218);
    public bool IsBuff_Debuff_Per_Count_Target_Damage => In(10221, 10238);
    public bool IsBuff_Debuff_Per_Count_Heal => In(10511, 10528);
    public bool IsBuff_Debuff_Per_Count_Target_Heal => In(10531, 10548);
    public bool IsPirate => In(50001, 59998);

    /// <summary>An empty place of a table row.</summary>
    public bool IsInvalid => skill_condition == 0 && condition_value == 0 && effect == 0 && effect_value == 0 && duration == 0;
}
