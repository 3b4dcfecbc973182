namespace GaleHarbour;

/// <summary>Where on the lord a piece of equipment is worn.</summary>
public enum SLOT_TYPE { NONE, HEAD, BODY, HAND, FOOT, WEAPON, ACCESSORY }
