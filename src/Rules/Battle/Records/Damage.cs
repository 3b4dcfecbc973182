namespace GaleHarbour;

/// <summary>What one source does to a ship, a wall or a port's troops, gathered until it takes effect.</summary>
public sealed class Damage
{
    public bool m_isCritical;
    /// <summary>Whether the ship did it to herself.</summary>
    public bool m_isMeDamage;
    public int m_decHPShip, m_decHPUnit, m_HPHeal;
    /// <summary>The troops' loss as a share of their health.</summary>
    public double m_ratioHPUnit;
    public List<UnitDeadData> m_deadUnit = [];

    /// <summary>More from the same source; the last hit says whether it was critical.</summary>
    public void Add(Damage more)
    {
        (m_isCritical, m_isMeDamage) = (more.m_isCritical, more.m_isMeDamage);
        m_decHPShip += more.m_decHPShip;
        m_decHPUnit += more.m_decHPUnit;
        m_HPHeal += more.m_HPHeal;
    }

    public void Clear()
    {
        m_isCritical = false;
        m_isMeDamage = false;
        m_decHPShip = 0;
        m_decHPUnit = 0;
        m_HPHeal = 0;
        m_ratioHPUnit = 0;
        m_deadUnit.Clear();
    }
}
