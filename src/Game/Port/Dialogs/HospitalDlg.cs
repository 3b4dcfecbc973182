namespace GaleHarbour;

/// <summary>The wounded, and what it costs to cure them.</summary>
public sealed class HospitalDlg : PendingForm;
