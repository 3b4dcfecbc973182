namespace GaleHarbour;

/// <summary>
/// The third phase: the attackers' ships fire at the port's wall and through it at the troops, and the turrets on the wall fire back.
/// </summary>
sealed class FortressFire(Battle battle)
{
    const int Turns = 10;

    readonly CombatUser _attacker = battle.Attacker, _defender = battle.Defender;
    readonly BattleRules _rules = battle.Rules;

    CombatWall Wall => _defender.m_Wall;

    public FortressFireRecord Run()
    {
        var record = new FortressFireRecord(battle);
        battle.Winner = WinType.ATTACK;   // also if neither side gives way
        while (record.Turns.Count < Turns && !IsDecided())
        {
            FortressTurn turn = new();
            var turrets = Wall.GetCurDurability() > 0 ? _defender.GetTurretCount() : 0;
            for (var i = 0; i < Math.Max(_attacker.m_ListShips.Count, turrets); i++)
            {
                if (i < _attacker.m_ListShips.Count) Fire(_attacker.m_ListShips[i], turn);
                if (i < turrets) Fire(_defender.m_ListTurrets[i]);
            }
            Settle(turn);
            record.Turns.Add(turn);
        }
        record.IsDecided = IsDecided();
        return record;
    }

    bool IsDecided()
    {
        if (_attacker.GetShipCount() == 0) battle.Winner = WinType.DEFENDER;
        else if (Wall.GetCurDurability() > 0 || _defender.GetTerritoryUnitCount() > 0) return false;
        return true;
    }

    /// <summary>A ship spends a volley's gunpowder, and fires the weaker the less of it she has.</summary>
    void Fire(CombatShip ship, FortressTurn turn)
    {
        turn.Ships.Add(new(ship.GetShipUID(), ship.GetCurGunPowder()));
        if (ship.GetShipStatFireSpeed() < 1 || ship.GetCurGunPowder() <= 0) return;
        var strength = ship.DecCurCapGunpowder() * (ship.GetShipStatFireSpeed() / 10000.0);
        var hit = _rules.ShipDamage(strength * ship.GetShipStatPowerToShip(), Wall.GetCurArmor());
        if (hit >= 1)
        {
            Wall.m_Damage.m_decHPShip += hit;
            turn.WallHits.Add(hit);
        }
        Wall.m_Damage.m_decHPUnit += AtTroops(strength * ship.GetShipStatPowerToTroop());
    }

    void Fire(CombatTurret turret)
    {
        var target = _attacker.GetCombatShip(_attacker.GetShipForTarget(battle.WellRand.Range(0, 10000), turret.GetCurFocusRate()));
        if (target == null || turret.GetCurFireSpeed() < 1 || target.GetCurDurability() < 1) return;
        if (battle.WellRandTurn.Range(0, 1000) % 1000 <= target.GetShipStatTurning()) return;
        var strength = turret.GetCurFireSpeed() / 10000.0;
        target.m_Damage.m_decHPShip += _rules.ShipDamage(turret.GetCurGunPowerToShip() * strength, target.GetShipStatArmor());
        target.m_Damage.m_decHPUnit += AtTroops(strength * turret.GetCurGunPowerToTroop());
    }

    int AtTroops(double power) => _rules.UnitDamage(power / (_rules.ShipPowerRatioToTroop / 10000.0), 0);

    /// <summary>What hit in this turn takes effect. A ship without a hull or a crew goes down.</summary>
    void Settle(FortressTurn turn)
    {
        foreach (var (ship, told) in _attacker.m_ListShips.Zip(turn.Ships))
        {
            var damage = ship.m_Damage;
            if (damage.m_decHPShip >= 1) ship.DecCurDurability(damage.m_decHPShip);
            if (damage.m_decHPUnit >= 1) ship.DecUnitHealth(ship.GetCurDurability(), damage.m_decHPUnit, damage.m_deadUnit);
            if (ship.GetUnitCount() <= 0) ship.ZeroCurDurability();
            told.Damage = damage.m_decHPShip;
            told.Durability = ship.GetCurDurability();
            told.Troops = ship.GetUnitCount();
            told.Dead.AddRange(damage.m_deadUnit);
            damage.Clear();
            if (ship.GetCurDurability() <= 0) ship.InitUnitCount();
        }
        _attacker.m_ListShips.RemoveAll(ship => ship.GetCurDurability() <= 0);

        if (Wall.m_Damage.m_decHPShip >= 1) Wall.DecCurDuability(Wall.m_Damage.m_decHPShip);
        if (Wall.m_Damage.m_decHPUnit >= 1) _defender.DecUnitHealth(Wall.m_Damage.m_decHPUnit, Wall.m_Damage.m_deadUnit);
        turn.WallDurability = Wall.GetCurDurability();
        turn.DeadTroops.AddRange(Wall.m_Damage.m_deadUnit);
        Wall.m_Damage.Clear();
    }
}
