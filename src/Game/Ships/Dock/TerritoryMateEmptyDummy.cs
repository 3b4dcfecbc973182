namespace GaleHarbour;

/// <summary>Where a ship's navigator can stand.</summary>
public sealed class TerritoryMateEmptyDummy : TerritoryBerth;
