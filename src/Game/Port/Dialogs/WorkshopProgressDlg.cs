namespace GaleHarbour;

/// <summary>Hourglasses that the workshop makes.</summary>
public sealed class WorkshopProgressDlg : PendingForm;
