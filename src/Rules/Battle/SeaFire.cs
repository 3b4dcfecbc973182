namespace GaleHarbour;

/// <summary>The first phase: the ships fire at each other, turn by turn, until one side has none left or the time is up.</summary>
sealed partial class SeaFire
{
    const int MaxActiveGauge = 1_000_000, BaseAddActiveGauge = 50_000, GaugePerFireSpeed = 3, TicksPerTurn = 10;

    readonly Battle _battle;
    readonly CombatUser _attacker, _defender;
    readonly SeaFireRecord _record;
    readonly SkillTargets _targets;
    readonly List<CombatShip> _all;

    /// <summary>The ships whose turn it is.</summary>
    readonly List<CombatShip> _acting = [];

    /// <summary>Counts on until a ship may act; effects know by it since when they have been at work.</summary>
    int _tick;

    /// <summary>What happens in this turn.</summary>
    StepFireEvent _step = new();

    public SeaFire(Battle battle)
    {
        _battle = battle;
        _attacker = battle.Attacker;
        _defender = battle.Defender;
        _targets = new(battle);
        Muster(_attacker);
        Muster(_defender);
        _all = [.. _attacker.m_ListShips, .. _defender.m_ListShips];
        _record = new(battle);
    }

    public SeaFireRecord Run()
    {
        if (_attacker.m_ListShips.Count == 0 || _defender.m_ListShips.Count == 0) return _record;
        UsePassives();
        while (FillGauges() && Turn()) { }
        foreach (var ship in _all)
        {
            ship.ResetSkillBuffedStat();
            ship.m_AppliedEffectList.Clear();
            ship.ResetProvoke();
        }
        return _record;
    }

    /// <summary>Ships without a crew, or already sunk, take no part.</summary>
    static void Muster(CombatUser side)
    {
        foreach (var ship in side.m_ListShips)
        {
            if (ship.GetUnitCount() < 1) ship.ZeroCurDurability();
            ship.m_SeaDamage.Clear();
            if (ship.GetCurDurability() <= 0) ship.InitUnitCount();
        }
        side.m_ListShips.RemoveAll(ship => ship.GetCurDurability() <= 0);
    }

    /// <summary>Lets time pass until a ship may act. Answers false when it has run out.</summary>
    bool FillGauges()
    {
        _acting.Clear();
        while (_acting.Count == 0)
        {
            Fill(_attacker, true);
            Fill(_defender, false);
            if (++_tick > _battle.Rules.GlobalTurn * TicksPerTurn) return false;
        }
        return true;
    }

    /// <summary>A ship that cannot fire fills her gauge all the same, and loses it without acting.</summary>
    void Fill(CombatUser side, bool attacks)
    {
        foreach (var ship in side.m_ListShips)
        {
            if (ship.GetCurDurability() <= 0) continue;
            ship.m_Attacker = attacks;
            var speed = ship.GetShipStatFireSpeed();
            ship.m_ActiveGauge += (uint)(BaseAddActiveGauge + GaugePerFireSpeed * speed);
            if (ship.m_ActiveGauge < MaxActiveGauge) continue;
            ship.m_ActiveGauge = 0;
            if (speed >= 1) _acting.Add(ship);
        }
    }

    /// <summary>Answers whether the fight goes on.</summary>
    bool Turn()
    {
        _record.Steps.Add(_step = new());
        foreach (var ship in _attacker.m_ListShips.Concat(_defender.m_ListShips))
            _step.fShipStamina[ship.GetShipUID()] = (float)ship.m_ActiveGauge / MaxActiveGauge;

        BurnAndMend();
        if (IsDecided()) return false;

        foreach (var ship in _acting) Fire(ship);
        foreach (var hit in _hits) Answer(hit);
        _hits.Clear();
        foreach (var ship in _acting) CountDown(ship);
        foreach (var (caster, target, effect) in _pending) TakeHold(caster, target, effect);
        _pending.Clear();
        foreach (var ship in _all)
        {
            _step.GetFireDirectData(ship.GetShipUID()).allPowerderNum = ship.m_PreGunpowder;
            ship.ConsumeGunpowder();
        }
        Settle(_attacker);
        Settle(_defender);
        return !IsDecided();
    }

    bool IsDecided()
    {
        if (_attacker.GetShipCount() == 0) _battle.Winner = WinType.DEFENDER;
        else if (_defender.GetShipCount() == 0) _battle.Winner = WinType.ATTACK;
        else return false;
        return true;
    }

    /// <summary>Damage and healing over time reach a ship when it is her turn.</summary>
    void BurnAndMend()
    {
        for (var i = 0; i < _acting.Count;)
        {
            var ship = _acting[i];
            Tick(ship);
            int lost = 0, healed = 0;
            foreach (var damage in ship.m_SeaDamage.Values) (lost, healed) = (lost + damage.m_decHPShip, healed + damage.m_HPHeal);
            Mend(ship, lost, healed);
            ship.m_SeaDamage.Clear();
            if (ship.GetCurDurability() > 0) i++;
            else
            {
                _step.turnEndHp[ship.GetShipUID()] = 0;
                Sink(ship);
                _acting.RemoveAt(i);
            }
        }
    }

    static void Mend(CombatShip ship, int lost, int healed)
    {
        if (lost > healed) ship.DecCurDurability(lost - healed);
        else if (healed > 0) ship.IncCurDurability(healed - lost);
    }

    /// <summary>What a side's ships have taken in this turn comes due, the last ship first.</summary>
    void Settle(CombatUser side)
    {
        for (var i = side.m_ListShips.Count - 1; i >= 0; i--)
        {
            var ship = side.m_ListShips[i];
            int lost = 0, healed = 0;
            foreach (var (source, damage) in ship.m_SeaDamage)
            {
                if (damage.m_decHPUnit >= 1) ship.DecUnitHealth(ship.GetCurDurability(), damage.m_decHPUnit, damage.m_deadUnit);
                if (ship.GetUnitCount() <= 0) ship.ZeroCurDurability();
                (lost, healed) = (lost + damage.m_decHPShip, healed + damage.m_HPHeal);
                _step.Tell(ship.GetShipUID(), source, damage);
            }
            if (ship.GetUnitCount() >= 1) Mend(ship, lost, healed);
            _step.turnEndHp[ship.GetShipUID()] = ship.GetCurDurability();
            ship.m_SeaDamage.Clear();
            if (ship.GetCurDurability() <= 0) Sink(ship);
        }
    }

    void Sink(CombatShip ship)
    {
        Release(_battle.EnemyOf(ship), ship);
        ship.ClearUnits();
        _battle.SideOf(ship).m_ListShips.Remove(ship);
    }
}
