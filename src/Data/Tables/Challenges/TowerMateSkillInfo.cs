namespace GaleHarbour;

/// <summary>A skill of a navigator of the tower.</summary>
public sealed record TowerMateSkillInfo(int ShipMateSkillKind, int ShipMateSkillLevel);
