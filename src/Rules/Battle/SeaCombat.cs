using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

/// <summary>
/// The second phase: crews board each other, in groups of a few ships. It is fought again as long as both sides have ships.
/// </summary>
sealed class SeaCombat
{
    const int ShipsPerGroup = 3;

    readonly Battle _battle;
    readonly CombatUser _attacker, _defender;

    public SeaCombat(Battle battle)
    {
        _battle = battle;
        _attacker = battle.Attacker;
        _defender = battle.Defender;
        var groups = Math.Min(_attacker.GetShipCount(), _defender.GetShipCount());
        _attacker.GroupShip(groups, ShipsPerGroup);
        _defender.GroupShip(groups, ShipsPerGroup);
    }

    public SeaCombatRecord Run()
    {
        var record = new SeaCombatRecord(_battle);
        List<CombatShip> all = [.. _attacker.m_ListShips, .. _defender.m_ListShips];
        foreach (var ship in all) UsePassives(ship);

        var hurt = false;
        for (var i = 0; i < _attacker.m_GroupList.Count; i++)
        {
            List<UnitDeadData> attackers = [], defenders = [];
            hurt |= Fight(_attacker.m_GroupList[i], _defender.m_GroupList[i], attackers, defenders);
            record.Dead.Add(new([.. attackers.OrderBy(dead => dead.kind)], [.. defenders.OrderBy(dead => dead.kind)]));
        }
        if (_attacker.GetShipCount() == 0) _battle.Winner = WinType.DEFENDER;
        else if (_defender.GetShipCount() == 0) _battle.Winner = WinType.ATTACK;
        foreach (var ship in all) ship.ResetSkillBuffedStat_Pirate();
        record.IsFinished = !hurt || _battle.Winner != WinType.DRAW;
        return record;
    }

    bool Fight(List<CombatShip> attackers, List<CombatShip> defenders, List<UnitDeadData> deadAttackers, List<UnitDeadData> deadDefenders)
    {
        var melee = new Melee(_battle.Rules);
        var hurt = false;
        for (var round = 0; round < Melee.MaxRounds && attackers.Count > 0 && defenders.Count > 0; round++)
        {
            melee.Begin();
            melee.Strike(Melee.Attack(attackers), defenders);
            melee.Strike(Melee.Attack(defenders), attackers);
            melee.Bleed(attackers, _attacker, deadAttackers);
            melee.Bleed(defenders, _defender, deadDefenders);
            if (!melee.Tells) break;
            hurt = true;
        }
        return hurt;
    }

    /// <summary>Each effect costs a draw of its own, whether or not it finds a ship.</summary>
    void UsePassives(CombatShip ship)
    {
        var targets = new SkillTargets(_battle);
        foreach (var (skill, i, effect) in SkillTargets.Passives(ship))
        {
            _battle.WellRand.Range(0, 10000);
            targets.Find(skill, i, effect, ship, _battle.Faced(ship), 0);
            foreach (var uid in targets.Found)
            {
                var taken = effect.Clone();
                taken.skill_type = eBATTLE_SKILL_TYPE.PASSIVE;
                if (_battle.GetCombatShip(uid) is not { } target || !target.OverrideSkillEffect(taken, 0, false, true)) continue;
                ApplySkillEffect_BuffAndDebuff_Pirate(effect, target);
                _battle.Checks.Add(BattleChecks.Sum.Buffs, effect);
            }
        }
    }

    /// <summary>Changes what a ship's troops can do in this fight.</summary>
    static void ApplySkillEffect_BuffAndDebuff_Pirate(SkillEffect effect, CombatShip ship)
    {
        double value = effect.effect_value;
        var form = (int)effect.effect % 100;
        if (effect.effect < PIRATE_ATTACK_POWER_END) form--;   // these alone begin at 2
        foreach (var unit in ship.m_ListUnits)
        {
            var share = form == 6 ? value : 0;
            var amount = form switch
            {
                1 => value,
                2 => unit.CalcBuffedValueByPirateAttackPower(value),
                3 => unit.CalcBuffedValueByPirateDefencePower(value),
                4 => unit.CalcBuffedValueByPirateHealth(value),
                5 => unit.CalcBuffedValueByPirateAttackSpeed(value),
                _ => 0,
            };
            _ = effect.effect switch
            {
                < PIRATE_ATTACK_POWER_END => unit.CalcBuffedStatPirateAttackPower(share, amount),
                < PIRATE_DEFENSE_POWER_END => unit.CalcBuffedStatPirateDefencePower(share, amount),
                < PIRATE_HEALTH_END => unit.CalcBuffedStatPirateHealth(share, amount),
                _ => unit.CalcBuffedStatPirateAttackSpeed(share, amount),
            };
        }
    }
}
