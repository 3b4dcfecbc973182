namespace GaleHarbour;

/// <summary>What a ship has dealt and taken over the whole sea fire.</summary>
public sealed class SeaFireSumReport(CombatShip ship)
{
    public readonly long shipUID = ship.GetShipUID();
    public readonly int shipKind = ship.GetShipKind(), shipLevel = ship.GetShipLevel();
    public readonly int masterKind = ship.m_mateKind, masterLevel = ship.m_mateLevel;
    public readonly string shipName = ship.GetShipName();
    public int sum_FireDamage, sum_FireCount, sum_HitDamage, sum_HitCount;

    public void Deal(int damage) => (sum_FireDamage, sum_FireCount) = (sum_FireDamage + damage, sum_FireCount + 1);
    public void Take(int damage) => (sum_HitDamage, sum_HitCount) = (sum_HitDamage + damage, sum_HitCount + 1);
}
