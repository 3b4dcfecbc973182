namespace GaleHarbour;

/// <summary>A buff of an enemy fleet of the tower.</summary>
public sealed record TowerBuffInfo(NrBuffElemInfo buffElem, int BuffLevel);
