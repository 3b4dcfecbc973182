namespace GaleHarbour;

/// <summary>A buff or debuff that ended.</summary>
public readonly record struct BattleBuffRemove(long targetShipUID, bool isDeBuff, eBATTLE_EFFECT effectKind);
