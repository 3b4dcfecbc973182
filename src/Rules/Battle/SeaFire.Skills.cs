using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

// How ships use their skills: every shot is one.
sealed partial class SeaFire
{
    /// <summary>How often a skill that is ready after a pause comes before one that always is, in ten-thousandths.</summary>
    const int PausedFirst = 7000;

    /// <summary>Ships that were hit and may answer, in the order of the hits.</summary>
    readonly List<TargetedShipState> _hits = [];

    /// <summary>What was put on ships in this turn and takes hold at its end.</summary>
    readonly List<(CombatShip Caster, CombatShip Target, SkillEffect Effect)> _pending = [];

    readonly List<int> _use = [], _always = [], _paused = [];

    /// <summary>Passive skills work from the start.</summary>
    void UsePassives()
    {
        foreach (var ship in _all)
        {
            var faced = _battle.Faced(ship);
            foreach (var (skill, i, effect) in SkillTargets.Passives(ship))
            {
                _targets.Find(skill, i, effect, ship, faced, _tick);
                foreach (var uid in _targets.Found)
                {
                    var taken = effect.Clone();
                    taken.skill_type = eBATTLE_SKILL_TYPE.PASSIVE;
                    if (_battle.GetCombatShip(uid) is not { } target || !target.OverrideSkillEffect(taken, 0, false, false)) continue;
                    Change(target, effect);
                    _record.PassiveBuffs.TryAdd(uid, effect);
                }
            }
        }
    }

    /// <summary>Picks what a ship uses: everything that fires by itself, then one skill of the navigator's choice.</summary>
    void Choose(CombatShip ship, eBATTLE_SITUATION situation)
    {
        _use.Clear();
        _always.Clear();
        _paused.Clear();
        var stunned = ship.TakeCC(_tick);
        foreach (var skill in ship.m_OwnSkills)
        {
            if (skill.m_CurTurn > 0 || skill.m_pSkillBase.situation != situation) continue;
            var pause = skill.m_pSkillDetail.cooltime;
            if (skill.m_pSkillBase.skill_type == eBATTLE_SKILL_TYPE.ACT_PASSIVE)
            {
                if (!stunned || !Attacks(skill)) _use.Add(skill.m_SkillKind);
            }
            else if (skill.m_pSkillBase.skill_type != eBATTLE_SKILL_TYPE.ACTIVE || stunned) continue;
            else if (pause == 0) _always.Add(skill.m_SkillKind);
            else if (pause > 0 && (situation == eBATTLE_SITUATION.TARGETED || !ship.IsZeroCurGunpowder()))
                _paused.Add(skill.m_SkillKind);
        }
        if (_always.Count == 0) return;
        var chosen = _always[0];
        if ((_paused.Count > 0 || chosen == 0) && _battle.WellRand.Range(0, 10000) <= PausedFirst)
            chosen = _paused.Count switch { 0 => 0, 1 => _paused[0], _ => _paused[_tick % 2] };
        if (chosen >= 1) _use.Add(chosen);
    }

    /// <summary>A stunned ship can still help herself and her own side.</summary>
    static bool Attacks(CombatSkill skill) => skill.m_pSkillBase.battle_target_list.Exists(to =>
        to.target_type == eBATTLE_TARGET_TYPE.CONPASS
        ? to.condition_target is >= eBATTLE_CONDITION_TARGET.ENEMY and <= eBATTLE_CONDITION_TARGET.ENEMY_ALL
        : to.target_type is >= eBATTLE_TARGET_TYPE.TARGET_ENEMY and <= eBATTLE_TARGET_TYPE.TARGET_ENEMY_ALL);

    /// <summary>Whom a ship fires at: who provoked her, else the enemy nearby whom her navigator's element beats.</summary>
    CombatShip Aim(CombatShip ship)
    {
        if (ship.m_provokeShipUID >= 1 && _battle.GetCombatShip(ship.m_provokeShipUID) is { } provoker) return provoker;
        var enemy = _battle.EnemyOf(ship);
        var place = _battle.SideOf(ship).m_ListShips.IndexOf(ship);
        _targets.Found.Clear();
        enemy.GetShipsNearbyByAttribute(1, _targets.Found, place, ship.GetShipUID(), ship.GetAttribute(), _battle.WellRand, 0);
        return enemy.GetCombatShip(_targets.Found[0])!;
    }

    void Fire(CombatShip ship)
    {
        if (ship.GetShipStatFireSpeed() < 1) return;
        ship.m_pHitShip = Aim(ship);
        Choose(ship, eBATTLE_SITUATION.ATTACK);
        foreach (var kind in _use) Use(ship, ship.m_pHitShip, ship.GetOwnSkill(kind)!, null);
    }

    void Answer(TargetedShipState hit)
    {
        CombatShip ship = _battle.GetCombatShip(hit.pCastingShipUID)!, shooter = _battle.GetCombatShip(hit.pTargetShipUID)!;
        ship.m_pHitShip = shooter;
        Choose(ship, eBATTLE_SITUATION.TARGETED);
        foreach (var kind in _use) Use(ship, shooter, ship.GetOwnSkill(kind)!, hit);
    }

    /// <param name="answered">The hit that the skill answers, if it does.</param>
    void Use(CombatShip ship, CombatShip aim, CombatSkill skill, TargetedShipState? answered)
    {
        skill.m_ZeroTargets.Clear();
        skill.m_ZeroBattleTargets.Clear();
        ship.InitTotalDamageForHealDmgSkill();
        var direct = false;
        for (var i = 0; i < SkillTargets.EffectCount(skill); i++)
        {
            var effect = skill.m_pSkillDetail.effect_list[i].Clone();
            if (effect.IsInvalid) continue;
            effect.skill_type = skill.m_pSkillBase.skill_type;
            _targets.Find(skill, i, effect, ship, aim, _tick, answered?.isTargetedCritical == true);
            if (i == 0 && answered != null) Direct(ship).Answers(skill.m_ZeroTargets);
            if (_targets.Found.Count == 0) continue;
            if (answered == null)
            {
                ObeyProvoker(ship);
                if (i == 0) direct = Begin(ship, skill, effect);
                skill.m_CurTurn = skill.m_pSkillDetail.cooltime;
            }
            if (_battle.GetCombatShip(_targets.Found[0]) is not { } first) continue;
            var side = _battle.SideOf(first);
            foreach (var uid in _targets.Found)
            {
                if (side.GetCombatShip(uid) is not { } target) continue;
                var roll = Roll(ship, target, effect, skill.m_pSkillBase.battle_target_list[i]);
                Reach(ship, target, aim, effect, roll, direct, answered != null);
            }
        }
        _targets.Shots.Clear();
    }

    /// <summary>A provoked ship fires at least her last shot at who provoked her.</summary>
    void ObeyProvoker(CombatShip ship)
    {
        if (ship.m_provokeShipUID == 0 || _targets.Found.Contains(ship.m_provokeShipUID)) return;
        if (_battle.GetCombatShip(_targets.Found[0])?.m_Attacker == !ship.m_Attacker) _targets.Found[^1] = ship.m_provokeShipUID;
    }

    /// <summary>Aims a ship at a skill's first targets, for gunpowder. Answers whether the skill works without a shot.</summary>
    bool Begin(CombatShip ship, CombatSkill skill, SkillEffect effect)
    {
        ship.m_ShotHitShipUID = _targets.Found[0];
        var told = Direct(ship);
        told.FiresAt(_targets.Found);
        if (effect.effect != COMMON_POWER_TO_SHIP) return effect.skill_type == eBATTLE_SKILL_TYPE.ACT_PASSIVE;
        var at = skill.m_pSkillBase.battle_target_list[0].condition_target;
        if (at is >= eBATTLE_CONDITION_TARGET.ENEMY and <= eBATTLE_CONDITION_TARGET.ENEMY_10 && !ship.IsZeroCurGunpowder())
        {
            told.decPowerderNum = _targets.Found.Count;
            ship.SetConsumeGunpowder(_targets.Found.Count);
        }
        return false;
    }

    /// <summary>The luck of one shot at one ship. What belongs to a shot shares its luck.</summary>
    RandomState? Roll(CombatShip ship, CombatShip target, SkillEffect effect, SkillTarget to)
    {
        var uid = target.GetShipUID();
        var shoots = effect.effect == COMMON_POWER_TO_SHIP;
        var follows = effect.effect == COMMON_POWER_TO_TROOP || to is (eBATTLE_CONDITION_TARGET.TARGET0, eBATTLE_TARGET_TYPE.CONPASS);
        if (!shoots && follows) return _targets.Shots.Find(shot => shot.IsTarget(uid));
        int critical = _battle.WellRandTurn.Range(0, 10000) % 10000, turning = _battle.WellRandTurn.Range(0, 1000) % 1000;
        var roll = new RandomState(uid, critical, turning, ship.GetShipStatCriticalRate(), target.GetShipStatTurning());
        if (shoots) _targets.Shots.Add(roll);
        return roll;
    }

    /// <param name="direct">Whether the skill works without a shot.</param>
    /// <param name="answers">Whether the ship answers a hit by the one she aims at; what she puts on others is then shown with it.</param>
    void Reach(CombatShip ship, CombatShip target, CombatShip aim, SkillEffect effect, RandomState? roll, bool direct, bool answers)
    {
        if (answers && roll == null) return;
        var shooter = answers ? aim : ship;
        if (effect.IsImmediately)
        {
            ApplySkillEffect(ship, target, effect, roll, direct, answers);
            if (effect.effect is DEL_BUFF or DEL_DEBUFF) _pending.Add((shooter, target, effect));
        }
        else if ((effect.IsBuff || effect.IsDebuff) && roll != null && !(effect.IsDebuff && roll.IsTurning()))
        {
            var taken = effect.Clone();
            if (!target.OverrideSkillEffect(taken, _tick, true, false)) return;
            if (!taken.IsDot && taken.duration >= 1) _pending.Add((ship, target, taken));
            long from = ship.GetShipUID(), to = target.GetShipUID();
            var hit = _step.GetDamageFireData(shooter.m_ShotHitShipUID, shooter.GetShipUID());
            if (!direct) hit.AddBuffDebuffData(effect, from, to, true);
            else if (!Direct(ship).fDirSkill.Exists(used => used.skillKind == effect.skill_kind))
                Direct(ship).fDirSkill.Add(new(effect, from, to, 0));
        }
        if (!answers && effect.effect == COMMON_POWER_TO_SHIP && !roll!.IsTurning()
            && target.HaveOwnSkillBySituation(eBATTLE_SITUATION.TARGETED))
            _hits.Add(new(target.GetShipUID(), ship.GetShipUID(), roll.IsCritical()));
    }
}
