using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

// What a skill does at once: damage, healing, gunpowder, and the end of what others have put on a ship.
sealed partial class SeaFire
{
    /// <summary>The skill of the ordinary shot; the damage of all others is told apart from it.</summary>
    const int OrdinaryShot = 1000;

    void ApplySkillEffect(CombatShip caster, CombatShip target, SkillEffect effect, RandomState? roll, bool direct, bool answers)
    {
        if (roll == null) return;
        var damage = new Damage { m_isMeDamage = caster == target };
        var immune = IsImmune(target);
        var changed = false;   // the gauge or the gunpowder
        switch (effect.effect)
        {
            case DEL_BUFF when roll.IsTurning(): break;
            case DEL_BUFF or DEL_DEBUFF: Wear(caster, target, effect); break;
            case DAMAGE_DEF_PIERCE: target.Set_Damage_Def_Pearce(effect.effect_value); break;
            case CONTROL_ACTIVEGAUGE_INT or GUNPOWDER_INT:
                if (caster.m_Attacker != target.m_Attacker && roll.IsTurning()) break;
                if (effect.effect == GUNPOWDER_INT) target.m_PreGunpowder += effect.effect_value;
                else target.AddActiveGauge(effect.effect_value);
                changed = true;
                break;
            default:
                var strength = Strength(caster, target, effect);
                if (strength < 1) break;
                if (effect.IsHeal) damage.m_HPHeal = target.CanShipHeal(_tick) ? strength + HealUp(target, strength) : 0;
                else if (immune) break;
                else if (effect.effect is DAMAGE_POWER_TO_TROOP_RATE or COMMON_POWER_TO_TROOP)
                    HitTroops(caster, target, effect, strength, roll, damage);
                else HitShip(caster, target, effect, strength, roll, damage);
                break;
        }
        long from = caster.GetShipUID(), to = target.GetShipUID();
        var (aim, source) = answers ? (caster.m_pHitShip!.GetShipUID(), from + SeaFireRecord.TARGETEDATTACK_BASEID)
            : (caster.m_ShotHitShipUID, from);
        var dealt = damage.m_decHPShip > 0 || damage.m_HPHeal > 0 || damage.m_decHPUnit >= 1;
        if (dealt) Due(target, source).Add(damage);
        DamageFireData? shown = null;
        if (effect.skill_kind != OrdinaryShot && (dealt || changed))
        {
            if (!direct) shown = _step.GetDamageFireData(aim, source);
            shown?.AddHitSkillData(effect, from, to, damage.m_HPHeal);
            if (direct) Direct(caster).fDirSkill.Add(new(effect, from, to, damage.m_HPHeal));
        }
        if (immune && !roll.IsTurning())
            (shown ?? _step.GetDamageFireData(aim, source)).damageImmuneData = new(true, to);
    }

    /// <summary>What is told of a ship, and of her last shot.</summary>
    FireDirectData Direct(CombatShip ship) => _step.GetFireDirectData(ship.GetShipUID());
    DamageFireData Hit(CombatShip ship) => _step.GetDamageFireData(ship.m_ShotHitShipUID, ship.GetShipUID());

    bool IsImmune(CombatShip ship) => ship.m_AppliedEffectList.Exists(effect => ship.IsDamageImmune(_tick, effect));

    /// <summary>What a ship has taken from one source in this turn, due at its end.</summary>
    static Damage Due(CombatShip ship, long source)
    {
        if (!ship.m_SeaDamage.TryGetValue(source, out var due)) ship.m_SeaDamage[source] = due = new();
        return due;
    }

    /// <summary>How much an effect does, before armour and luck.</summary>
    int Strength(CombatShip caster, CombatShip target, SkillEffect effect)
    {
        var value = effect.effect_value;
        return effect.effect switch
        {
            DAMAGE_INT or HEAL_INT => value,
            COMMON_POWER_TO_SHIP => caster.CalcBuffedValueByPowerToShip(value),
            COMMON_POWER_TO_TROOP => caster.CalcBuffedValueByPowerToTroop(value),
            >= DAMAGE_SHIP_ARMOR_RATE and <= DAMAGE_TROOP_COUNT_RATE
                or >= HEAL_SHIP_ARMOR_RATE and <= HEAL_TROOP_COUNT_RATE => Share(caster, effect),
            >= DAMAGE_ENEMY_SHIP_ARMOR_RATE and <= DAMAGE_ENEMY_TROOP_COUNT_RATE => Share(target, effect),
            >= BUFF_PER_COUNT_DAMAGE_START and <= DEBUFF_PER_COUNT_DAMAGE_END
                or >= BUFF_PER_COUNT_HEAL_START and <= DEBUFF_PER_COUNT_HEAL_END => PerCount(caster, caster, effect),
            >= BUFF_PER_COUNT_DAMAGE_TARGET_START and <= DEBUFF_PER_COUNT_DAMAGE_TARGET_END
                or >= BUFF_PER_COUNT_HEAL_TARGET_START and <= DEBUFF_PER_COUNT_HEAL_TARGET_END => PerCount(caster, target, effect),
            HEAL_OUR_SHIP_MAX_HP_RATE => target.CalcBuffedValueByMaxDurability(value),
            HEAL_DAMAGE_EFFECT_OF_SKILL_RATE => caster.CalcBuffedValueByTotalDamageForHealDmgSkill(value),
            DAMAGE_SHIP_HP_FEWER_RATE => Round((1 - caster.RatioDurability()) * caster.GetShipStatPowerToShip()),
            DAMAGE_ENEMY_SHIP_HP_FEWER_RATE => Round((1 - target.RatioDurability()) * caster.GetShipStatPowerToShip()),
            _ => 0,
        };
    }

    /// <summary>A share of a stat for each buff or debuff that the caster carries, whoever has the stat.</summary>
    int PerCount(CombatShip caster, CombatShip owner, SkillEffect effect)
    {
        var count = effect.IsBuffCountEffect ? caster.AppliedBuffCount(_tick)
            : effect.IsDeBuffCountEffect ? caster.AppliedDeBuffCount(_tick)
            : 0;
        var stat = (int)effect.effect % 10;
        if (effect.effect is >= BUFF_PER_COUNT_HEAL_START and < BUFF_PER_COUNT_HEAL_END) stat++;   // these alone begin at 0
        return stat switch
        {
            1 => owner.CalcBuff_DebuffCountEffectByPowerToShip(count, effect.effect_value),
            2 => owner.CalcBuff_DebuffCountEffectByMaxDurability(count, effect.effect_value),
            3 => owner.CalcBuff_DebuffCountEffectByCurDurability(count, effect.effect_value),
            4 => owner.CalcBuff_DebuffCountEffectByArmor(count, effect.effect_value),
            5 => owner.CalcBuff_DebuffCountEffectByFireSpeed(count, effect.effect_value),
            _ => 0,
        };
    }

    /// <summary>Ends the first of the target's buffs or debuffs, as many as the effect says. What is new or passive stays.</summary>
    void Wear(CombatShip caster, CombatShip target, SkillEffect remover)
    {
        var hit = Hit(caster);
        var left = Math.Max(remover.effect_value, 1);
        foreach (var effect in target.m_AppliedEffectList)
        {
            if (left == 0) break;
            if (effect.skill_type == eBATTLE_SKILL_TYPE.PASSIVE || effect.appliedGlobalTurn >= _tick) continue;
            if (remover.effect == DEL_BUFF ? !effect.IsBuff : !effect.IsDebuff) continue;
            effect.duration = 0;
            hit.fDelBuff.Add(new(target.GetShipUID(), effect.IsDebuff, effect.effect));
            left--;
        }
        hit.AddHitSkillData(remover, caster.GetShipUID(), target.GetShipUID(), 0);
    }
}
