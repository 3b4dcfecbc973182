namespace GaleHarbour;

/// <summary>Better fittings for a ship.</summary>
public sealed class ShipUpgradeDlg : PendingForm;
