namespace GaleHarbour;

/// <summary>What battle power comes from.</summary>
public enum BattlePower_Kind { SHIP = 1, STRIKING, HOUSE, LORD, MAKING, RESERCH, TOTAL = 99 }
