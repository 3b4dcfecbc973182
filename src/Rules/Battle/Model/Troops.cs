namespace GaleHarbour;

/// <summary>What the troops of a ship or of a port are worth together.</summary>
static class Troops
{
    public static int Count(this List<CombatUnit> troops)
    {
        var count = 0;
        foreach (var unit in troops) count += unit.m_Count;
        return count;
    }

    /// <param name="baseSpeed">The attack speed at which an attack counts once.</param>
    public static int Attack(this List<CombatUnit> troops, int baseSpeed)
    {
        var attack = 0;
        foreach (var unit in troops) attack += (int)((double)unit.GetCurAttack() / baseSpeed * unit.GetCurAttackSpeed());
        return attack;
    }

    public static int Defence(this List<CombatUnit> troops)
    {
        var defence = 0;
        foreach (var unit in troops) defence += unit.GetCurDefense();
        return defence;
    }

    public static int Health(this List<CombatUnit> troops)
    {
        var health = 0;
        foreach (var unit in troops) health += unit.GetCurHealth();
        return health;
    }

    /// <summary>One kind after the other falls. The last to be reached is told of even if none of it died.</summary>
    public static void Hurt(this List<CombatUnit> troops, int damage, List<UnitDeadData> dead)
    {
        var fallen = 0;
        foreach (var unit in troops)
        {
            damage -= unit.GetCurHealth();
            dead.Add(new(unit.m_Kind, unit.SetCalcHealth(-damage)));
            if (damage < 0) break;
            fallen++;
        }
        troops.RemoveRange(0, fallen);
    }

    public static void Kill(this List<CombatUnit> troops)
    {
        foreach (var unit in troops) (unit.m_Count, unit.m_remainderHealth) = (0, 0);
    }
}
