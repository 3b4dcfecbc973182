using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

// What lasts for some turns: stats that rise and fall, damage and healing over time, stuns and provocations.
sealed partial class SeaFire
{
    /// <summary>At the end of her turn a ship's effects grow a turn older, and those still at work make her stats anew.</summary>
    void CountDown(CombatShip ship)
    {
        var effects = ship.m_AppliedEffectList;
        if (effects.Exists(effect => !effect.IsDot)) ship.ResetSkillBuffedStat();
        for (var i = 0; i < effects.Count; i++)
        {
            var effect = effects[i];
            if (effect.IsDot) continue;
            if (effect.appliedGlobalTurn != _tick) effect.duration--;
            if (effect.effect == STUN) (Direct(ship).isTakeCC, Direct(ship).isRemoveCC) = (true, effect.duration < 1);
            if (effect.duration >= 1)
            {
                Apply(effect, ship, ship);
                continue;
            }
            if (effect.effect == PROVOKE)
            {
                if (ship.m_provokeShipUID >= 1) ship.m_pHitShip = _battle.EnemyOf(ship).GetCombatShip(ship.m_provokeShipUID);
                ship.ResetProvoke();
            }
            Remove(effect, ship, ship);
            effects.RemoveAt(i--);
        }
        foreach (var skill in ship.m_OwnSkills)
            if (skill.m_pSkillBase.skill_type == eBATTLE_SKILL_TYPE.ACTIVE) skill.m_CurTurn--;
    }

    /// <summary>What was put on a ship in this turn takes hold, unless her own countdown has seen to it.</summary>
    void TakeHold(CombatShip caster, CombatShip target, SkillEffect put)
    {
        var effects = target.m_AppliedEffectList;
        var removes = put.effect is DEL_BUFF or DEL_DEBUFF;
        if (put.effect == PROVOKE) target.m_provokeShipUID = caster.GetShipUID();
        if (!removes && _acting.Contains(target) && effects.Exists(effect => effect.effect == put.effect)) return;
        target.ResetSkillBuffedStat();
        for (var i = 0; i < effects.Count; i++)
        {
            var effect = effects[i];
            if (effect.duration >= 1)
            {
                Apply(effect, target, caster);
                if (removes) _battle.Checks.Add(BattleChecks.Sum.Buffs, effect);
            }
            else if (removes)
            {
                Remove(effect, target, caster);
                effects.RemoveAt(i--);
            }
        }
    }

    void Apply(SkillEffect effect, CombatShip ship, CombatShip caster)
    {
        Change(ship, effect);
        if (effect.IsDot) return;
        var hit = Hit(caster);
        if (!hit.fHitBuff.Exists(buff => buff.effectType == effect.effect && buff.skillKind == effect.skill_kind
            && buff.useSkillShipUid == caster.GetShipUID() && buff.duration == effect.duration))
            hit.AddBuffDebuffData(effect, caster.GetShipUID(), ship.GetShipUID(), false);
    }

    void Remove(SkillEffect effect, CombatShip ship, CombatShip caster) =>
        Hit(caster).fDelBuff.Add(new(ship.GetShipUID(), effect.IsDebuff, effect.effect));

    /// <summary>A stat changes by an amount, a share of itself as it was before the battle, or a share of another as it is now.</summary>
    static void Change(CombatShip ship, SkillEffect effect)
    {
        var value = effect.effect_value;
        var (share, amount) = effect.effect switch
        {
            POWER_TO_SHIP_INT or POWER_TO_TROOP_INT or DEFENCE_INT or FIRE_SPEED_INT
                or TURNING_INT or CRITICAL_RATE_INT or CRITICAL_POWER_RATE_INT => (0, value),
            POWER_TO_SHIP_POWER_TO_SHIP_RATE or POWER_TO_TROOP_SHIP_ARMOR_RATE
                or DEFENCE_SHIP_ARMOR_RATE or FIRE_SPEED_FIRE_SPEED_RATE => (value, 0),
            >= POWER_TO_SHIP_SHIP_ARMOR_RATE and <= POWER_TO_SHIP_TROOP_COUNT_RATE
                or >= POWER_TO_TROOP_SHIP_ARMOR_RATE and <= POWER_TO_TROOP_TROOP_COUNT_RATE
                or >= DEFENCE_SHIP_ARMOR_RATE and <= DEFENCE_TROOP_COUNT_RATE
                or >= FIRE_SPEED_SHIP_ARMOR_RATE and <= FIRE_SPEED_TROOP_COUNT_RATE => (0, Share(ship, effect)),
            _ => (0, 0),
        };
        if ((share, amount) == (0, 0)) return;
        _ = effect.effect switch
        {
            < POWER_TO_SHIP_END => ship.CalcBuffedStatPowerToShip(share, amount),
            < POWER_TO_TROOP_END => ship.CalcBuffedStatPowerToTroop(share, amount),
            < DEFENCE_END => ship.CalcBuffedStatDefence(share, amount),
            < FIRE_SPEED_END => ship.CalcBuffedStatFireSpeed(share, amount),
            < TURNING_END => ship.CalcBuffedStatTurning(share, amount),
            < CRITICAL_RATE_END => ship.CalcBuffedStatCriticalRate(share, amount),
            _ => ship.CalcBuffedStatCriticalPowerRate(share, amount),
        };
    }

    /// <summary>A share of a ship's stat; the last two digits of an effect say of which.</summary>
    static int Share(CombatShip ship, SkillEffect effect) => ((int)effect.effect % 100) switch
    {
        1 => ship.CalcBuffedValueByDefence(effect.effect_value),
        2 => ship.CalcBuffedValueByMaxDurability(effect.effect_value),
        3 => ship.CalcBuffedValueByCurDurability(effect.effect_value),
        4 => ship.CalcBuffedValueByPowerToShip(effect.effect_value),
        5 => ship.CalcBuffedValueByPowerToTroop(effect.effect_value),
        6 => ship.CalcBuffedValueByCurGunpowder(effect.effect_value),
        7 => ship.CalcBuffedValueByFireSpeed(effect.effect_value),
        8 => ship.CalcBuffedValueByTroopCurCount(effect.effect_value),
        _ => 0,
    };

    /// <summary>Damage and healing over time act once, and end when their turns are over.</summary>
    void Tick(CombatShip ship)
    {
        var effects = ship.m_AppliedEffectList;
        for (var i = 0; i < effects.Count; i++)
        {
            var effect = effects[i];
            if (!effect.IsDot) continue;
            if (effect.duration > 0)
            {
                effect.duration--;
                ApplyDot(effect, ship);
                _battle.Checks.Add(BattleChecks.Sum.Ticks, effect);
            }
            if (effect.duration > 0) continue;
            ship.DecreaseNumberOverlapDot(effect);
            effects.RemoveAt(i--);
        }
    }

    void ApplyDot(SkillEffect effect, CombatShip ship)
    {
        var value = effect.effect_value;
        var amount = effect.effect switch
        {
            HEAL_PER_TURNS or DAMAGE_PER_TURNS => value,
            HEAL_PER_TURNS_SHIP_MAX_HP_RATE or DAMAGE_PER_TURNS_SHIP_MAX_HP_RATE => ship.CalcBuffedValueByMaxDurability(value),
            HEAL_PER_TURNS_POWER_TO_SHIP_RATE or DAMAGE_PER_TURNS_POWER_TO_SHIP_RATE => ship.CalcBuffedValueByPowerToShip(value),
            _ => 0,
        };
        var heal = effect.IsDotBuff && ship.CanShipHeal(_tick) ? amount : 0;
        var damage = effect.IsDotDeBuff && !IsImmune(ship) ? amount : 0;
        var due = Due(ship, ship.GetShipUID());
        due.m_HPHeal += heal;
        due.m_decHPShip += damage;
        if (damage > 0) _record.Reports[ship.GetShipUID()].Take(damage);
        Direct(ship).fDotBuff.Add(new(effect, damage, heal));
    }

    /// <summary>A ship that goes down provokes nobody any more.</summary>
    void Release(CombatUser side, CombatShip provoker)
    {
        foreach (var ship in side.m_ListShips)
        {
            if (ship.m_provokeShipUID <= 0 || ship.m_provokeShipUID != provoker.GetShipUID()) continue;
            ship.ResetProvoke();
            if (ship.m_AppliedEffectList.Find(effect => effect.effect == PROVOKE) is not { } provoked) continue;
            Direct(ship).FiresAt([ship.m_ShotHitShipUID]);
            ship.m_AppliedEffectList.Remove(provoked);
            Remove(provoked, ship, FirstShooter() ?? provoker);
        }
    }

    /// <summary>The first ship still afloat that has hit another in this turn.</summary>
    CombatShip? FirstShooter()
    {
        foreach (var hits in _step.fSData.Values)
            foreach (var uid in hits.damageData.Keys)
                if (_battle.GetCombatShip(uid) is { } ship && ship.GetCurDurability() > 0) return ship;
        return null;
    }
}
