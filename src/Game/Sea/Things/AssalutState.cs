namespace GaleHarbour;

/// <summary>Whether an isle has been left by its player to attack elsewhere, or is the one that he has taken along.</summary>
public enum AssalutState { None, MainIsle, AssalutIsle }
