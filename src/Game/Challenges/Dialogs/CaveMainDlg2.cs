namespace GaleHarbour;

/// <summary>The chapters of the story.</summary>
public sealed class CaveMainDlg2 : PendingForm;
