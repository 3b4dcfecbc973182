namespace GaleHarbour;

/// <summary>How a ship's sails are painted.</summary>
public readonly record struct CombatShipSailPainting(uint Pattern, uint Symbol, uint PColor1, uint PColor2, uint SColor1);
