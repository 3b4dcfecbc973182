namespace GaleHarbour;

/// <summary>The wall of a port. One without durability is none.</summary>
public sealed class CombatWall
{
    public int m_maxDurability, m_oriDurability, m_curDurability, m_curCurArmor;
    public Damage m_Damage = new();

    public int GetMaxDurability() => m_maxDurability;
    public int GetCurDurability() => m_curDurability;
    public int GetCurArmor() => m_curCurArmor;
    public void DecCurDuability(int decreaseValue) => m_curDurability = Math.Max(0, m_curDurability - decreaseValue);
    public double RatioDurability() => m_maxDurability < 1 ? 0 : (double)m_curDurability / m_maxDurability;

    public CombatWall Clone()
    {
        var copy = (CombatWall)MemberwiseClone();
        copy.m_Damage = new();
        return copy;
    }
}
