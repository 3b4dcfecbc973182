namespace GaleHarbour;

/// <summary>A hit that a ship may answer.</summary>
/// <param name="pCastingShipUID">The ship that was hit.</param>
/// <param name="pTargetShipUID">The ship that fired.</param>
public sealed record TargetedShipState(long pCastingShipUID, long pTargetShipUID, bool isTargetedCritical);
