namespace GaleHarbour;

/// <summary>Mends one damaged ship.</summary>
public sealed class ShipRepairDlg : PendingForm;
