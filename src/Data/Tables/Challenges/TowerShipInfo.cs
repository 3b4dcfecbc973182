namespace GaleHarbour;

/// <summary>An enemy ship of the tower.</summary>
public sealed class TowerShipInfo
{
    public int ShipKind, ShipLevel;
    public List<TowerShipUpgradeInfo> ListShipUpgradeInfo = [];
    public List<TowerUnitInfo> ListUnitInfo = [];
    public int ShipMateKind, ShipMateLevel;
    public List<TowerMateSkillInfo> ListShipMateSkillInfo = [];
}
