/*
 * Tracks a body of troops as a head count plus stats for a single soldier, and multiplies the two
 * when a total is asked for. Damage comes in through SetCalcHealth, which turns the health left
 * into survivors and a remainder that GetCurHealth adds back. Skills change the stats of one
 * soldier, so their effect on the totals shrinks as soldiers die.
 */
namespace GaleHarbour;

/// <summary>Troops of one kind, aboard a ship or in a port.</summary>
public sealed class CombatUnit(int kind, int count, int attack, int defence, int health, int attackSpeed)
{
    public readonly int m_Kind = kind, m_MaxCount = count;
    public int m_Count = count;

    /// <summary>What the wounded among them lack: 0 or less.</summary>
    public int m_remainderHealth;

    /// <summary>
    /// Not readonly, since Change and Reset alter these structs in place.
    /// </summary>
    CombatStat _attack = new(attack), _defence = new(defence), _health = new(health), _attackSpeed = new(attackSpeed);

    public int GetCurAttack() => _attack.Buffed * m_Count;
    public int GetCurDefense() => _defence.Buffed * m_Count;
    public int GetCurHealth() => m_remainderHealth + _health.Buffed * m_Count;
    /// <summary>
    /// The speed of the kind, not multiplied by the count as the others are.
    /// </summary>
    public int GetCurAttackSpeed() => _attackSpeed.Buffed;
    public double RatioUnitRemain() => m_MaxCount < 1 ? 0 : (double)m_Count / m_MaxCount;

    public int CalcBuffedStatPirateAttackPower(double mulRealValue, double addRealValue) => _attack.Change(mulRealValue, addRealValue);
    public int CalcBuffedStatPirateDefencePower(double mulRealValue, double addRealValue) => _defence.Change(mulRealValue, addRealValue);
    public int CalcBuffedStatPirateHealth(double mulRealValue, double addRealValue) => _health.Change(mulRealValue, addRealValue);
    public int CalcBuffedStatPirateAttackSpeed(double mulRealValue, double addRealValue) => _attackSpeed.Change(mulRealValue, addRealValue);

    public int CalcBuffedValueByPirateAttackPower(double mulRealValue) => CombatStat.Share(_attack.Buffed, mulRealValue);
    public int CalcBuffedValueByPirateDefencePower(double mulRealValue) => CombatStat.Share(_defence.Buffed, mulRealValue);
    public int CalcBuffedValueByPirateHealth(double mulRealValue) => CombatStat.Share(_health.Buffed, mulRealValue);
    public int CalcBuffedValueByPirateAttackSpeed(double mulRealValue) => CombatStat.Share(_attackSpeed.Buffed, mulRealValue);

    public void ResetSkillBuffedStat()
    {
        _attack.Reset();
        _defence.Reset();
        _health.Reset();
        _attackSpeed.Reset();
    }

    /// <summary>Leaves them this much health. Answers how many died.</summary>
    public int SetCalcHealth(int setHealthValue)
    {
        var before = m_Count;
        var each = _health.Buffed;
        m_Count = setHealthValue < 1 || each < 1 ? 0 : (int)Math.Ceiling(setHealthValue / (double)each);
        m_remainderHealth = m_Count == 0 ? 0 : setHealthValue - each * m_Count;
        return before - m_Count;
    }

    /// <summary>
    /// A shallow copy is enough while the fields hold only numbers and structs of numbers.
    /// </summary>
    public CombatUnit Clone() => (CombatUnit)MemberwiseClone();
}
