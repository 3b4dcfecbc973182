namespace GaleHarbour;

/// <summary>The fields of research.</summary>
public sealed class RoyalSocietyDlg : PendingForm;
