namespace GaleHarbour;

/// <summary>The next level of a ship and its price.</summary>
public sealed class ShipLevelUp2Dlg : PendingForm;
