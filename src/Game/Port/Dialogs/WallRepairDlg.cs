namespace GaleHarbour;

/// <summary>Mends the rampart.</summary>
public sealed class WallRepairDlg : PendingForm;
