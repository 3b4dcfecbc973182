namespace GaleHarbour;

/// <summary>Whether a ship took a hit without a scratch, and which.</summary>
public readonly record struct DamageImmuneData(bool isTargetDamageImmune, long damageImmuneTargetID);
