using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

// How much of a hit goes through: armour, the navigators' elements, luck and what lies on the ship.
sealed partial class SeaFire
{
    static int Round(double value) => (int)Revise.FarFromZero(value);

    void HitShip(CombatShip caster, CombatShip target, SkillEffect effect, int strength, RandomState roll, Damage damage)
    {
        var lost = strength;
        if (caster != target)
        {
            lost = CalcFinalDamage(caster, target, effect, strength, true, roll);
            if (lost >= 1) lost = Underpowered(caster, Vary(lost));
            damage.m_isCritical = roll.IsCritical();
        }
        lost += DamagedUp(target, lost);
        damage.m_decHPShip = lost;
        caster.m_TotalDamageForHealDmgSkill += lost;
        _battle.Checks.Add(BattleChecks.Sum.ShipDamage, lost);
        _record.Reports[caster.GetShipUID()].Deal(lost);
        _record.Reports[target.GetShipUID()].Take(lost);
    }

    void HitTroops(CombatShip caster, CombatShip target, SkillEffect effect, int strength, RandomState roll, Damage damage)
    {
        var lost = strength;
        if (caster != target)
        {
            lost = CalcFinalDamage(caster, target, effect, strength, false, roll);
            if (lost >= 1) lost = Vary(lost);
            damage.m_isCritical = roll.IsCritical();
        }
        damage.m_decHPUnit = lost;
        _battle.Checks.Add(BattleChecks.Sum.TroopDamage, lost);
    }

    /// <summary>What hits in the end. A navigator whose element beats the other's hits harder, and more often where it hurts.</summary>
    int CalcFinalDamage(CombatShip caster, CombatShip target, SkillEffect effect, int strength, bool ship, RandomState roll)
    {
        var rules = _battle.Rules;
        var relation = BattleRules.CalculationAttribute(caster.GetAttribute(), target.GetAttribute());
        if (relation == eATTRIBUTE_RELATION.RELATION_WIN) roll.AddCriticalRand(-rules.StrongCriticalRate);
        if (relation == eATTRIBUTE_RELATION.RELATION_LOSE) roll.AddCriticalRand(rules.WeakCriticalRate);

        var armour = target.GetShipStatArmor() + Math.Max(0, target.Get_Damage_Def_Pearce());
        if (effect.effect == COMMON_POWER_TO_SHIP) strength = rules.ShipDamage(strength, armour);
        if (effect.effect == COMMON_POWER_TO_TROOP) strength = rules.UnitDamage(strength, 0);
        if (roll.IsTurning()) return 0;
        return strength + relation switch
        {
            eATTRIBUTE_RELATION.RELATION_WIN => Round(strength * (rules.StrongDamage / 10000.0)),
            eATTRIBUTE_RELATION.RELATION_LOSE => -Round(strength * (rules.WeakDamage / 10000.0)),
            _ => 0,
        } + (roll.IsCritical() ? Round((double)strength * caster.GetShipStatCriticalPowerRate() / 10000) : 0);
    }

    int Vary(int damage) => _battle.WellRandDamage.Range(
        Round(damage * (_battle.Rules.RevisedMinDamage / -10000.0 + 1)), Round(damage * (_battle.Rules.RevisedMaxDamage / 10000.0 + 1)));

    /// <summary>A ship that has less gunpowder than her shots take hits less hard.</summary>
    int Underpowered(CombatShip ship, int damage)
    {
        var least = _battle.Rules.GunpowderEmptyFactor / 10000.0;
        if (ship.IsZeroCurGunpowder()) return Round(damage * least);
        return ship.GetCurGunPowder() < ship.m_ConsumePowderNum
            ? Round(damage * Math.Max((double)ship.GetCurGunPowder() / ship.m_ConsumePowderNum, least)) : damage;
    }

    /// <summary>What the target's debuffs add to a hit, even to one that she has turned away from.</summary>
    static int DamagedUp(CombatShip target, int damage)
    {
        var more = 0;
        foreach (var effect in target.m_AppliedEffectList)
            if (effect.IsDamagedUpDeBuff) more += More(target, effect, damage);
        return more;
    }

    static int HealUp(CombatShip target, int heal)
    {
        var more = 0;
        foreach (var effect in target.m_AppliedEffectList)
            if (effect.IsHealUpBuff) more += More(target, effect, heal);
        return more;
    }

    static int More(CombatShip target, SkillEffect effect, int amount) => effect.effect switch
    {
        DAMAGED_UP_DAMAGED_RATE or HEAL_UP_HEAL_RATE => Round(amount * (effect.effect_value * 0.0001)),
        DAMAGED_UP_SHIP_MAX_HP_RATE or HEAL_UP_SHIP_MAX_HP_RATE => target.CalcBuffedValueByMaxDurability(effect.effect_value),
        DAMAGED_UP_SHIP_HP_RATE or HEAL_UP_SHIP_HP_RATE => target.CalcBuffedValueByCurDurability(effect.effect_value),
        _ => 0,
    };
}
