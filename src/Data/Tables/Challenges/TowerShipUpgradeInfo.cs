namespace GaleHarbour;

/// <summary>An upgrade of an enemy ship of the tower.</summary>
public sealed record TowerShipUpgradeInfo(int ShipUpgradeKind, int ShipUpgradelLevel);
