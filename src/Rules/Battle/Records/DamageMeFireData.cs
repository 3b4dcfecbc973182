namespace GaleHarbour;

/// <summary>What hits have cost a ship.</summary>
public sealed class DamageMeFireData
{
    public bool isCritical;
    public int m_decHPShip;
    public readonly List<UnitDeadData> m_deadUnit = [];

    public void Add(Damage damage)
    {
        isCritical = damage.m_isCritical;
        m_decHPShip += damage.m_decHPShip;
        m_deadUnit.AddRange(damage.m_deadUnit);
    }
}
