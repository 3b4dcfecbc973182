namespace GaleHarbour;

/// <summary>
/// Crews that fight hand to hand, round by round.
/// In a round both sides strike before either bleeds, and one in which nobody loses much counts up to three times.
/// </summary>
sealed class Melee(BattleRules rules)
{
    public const int MaxRounds = 1000;
    const int BaseSpeed = 10000;
    const double MaxBoost = 3;

    /// <summary>The largest share of a crew's health that the round takes.</summary>
    double _worst;

    /// <summary>Whether the round hurt anybody or cost a ship. If it did not, none ever will.</summary>
    public bool Tells { get; private set; }

    double Boost => _worst > 0 ? Math.Min(Math.Max(1, 1 / _worst), MaxBoost) : 1;

    public void Begin() => (_worst, Tells) = (0, false);

    /// <summary>Ships strike together.</summary>
    public static int Attack(List<CombatShip> ships)
    {
        var attack = 0;
        foreach (var ship in ships) attack += ship.GetUnitAttack(BaseSpeed);
        return attack;
    }

    public static int Attack(CombatUser port) => port.GetUnitAttack(BaseSpeed);

    static int Crew(List<CombatShip> ships)
    {
        var crew = 0;
        foreach (var ship in ships) crew += ship.GetUnitCount();
        return crew;
    }

    /// <summary>An attack is shared out over all the ships, those without a crew included.</summary>
    public void Strike(int attack, List<CombatShip> ships)
    {
        if (attack < 1 || Crew(ships) < 1) return;
        foreach (var ship in ships) Strike((double)attack / ships.Count, ship.GetUnitHealth(), ship.GetUnitDefence(), ship.m_Damage);
    }

    public void Strike(int attack, CombatUser port)
    {
        if (attack >= 1 && port.GetTotalUnitCount() >= 1) Strike(attack, port.GetUnitHealth(), port.GetUnitDeffense(), port.m_Damage);
    }

    void Strike(double power, int health, int defence, Damage damage)
    {
        var lost = rules.UnitDamage(power, defence);
        if (lost < 1) return;
        Tells = true;
        damage.m_decHPUnit += lost;
        if (health >= 1) damage.m_ratioHPUnit = (double)damage.m_decHPUnit / health;
        _worst = Math.Max(_worst, damage.m_ratioHPUnit);
    }

    /// <summary>A ship that has lost her whole crew leaves the line and her side.</summary>
    public void Bleed(List<CombatShip> line, CombatUser side, List<UnitDeadData> dead)
    {
        for (var i = 0; i < line.Count;)
        {
            var ship = line[i];
            var damage = ship.m_Damage;
            if (damage.m_decHPUnit > 0) ship.DecUnitHealth(ship.GetCurDurability(), (int)(damage.m_decHPUnit * Boost), damage.m_deadUnit);
            dead.AddRange(damage.m_deadUnit);
            damage.Clear();
            if (ship.GetUnitCount() < 1) ship.ZeroCurDurability();
            if (ship.GetCurDurability() > 0)
            {
                i++;
                continue;
            }
            Tells = true;
            ship.InitUnitCount();
            line.RemoveAt(i);
            side.m_ListShips.Remove(ship);
        }
    }

    public void Bleed(CombatUser port, List<UnitDeadData> dead)
    {
        if (port.m_Damage.m_decHPUnit > 0) port.DecUnitHealth((int)(port.m_Damage.m_decHPUnit * Boost), port.m_Damage.m_deadUnit);
        dead.AddRange(port.m_Damage.m_deadUnit);
        port.m_Damage.Clear();
    }
}
