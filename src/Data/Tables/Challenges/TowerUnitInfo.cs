namespace GaleHarbour;

/// <summary>Troops aboard an enemy ship of the tower.</summary>
public sealed record TowerUnitInfo(int i32UnitKind, int i32Cnt);
