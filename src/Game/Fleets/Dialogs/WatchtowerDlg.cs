namespace GaleHarbour;

/// <summary>What the lookout sees on the sea.</summary>
public sealed class WatchtowerDlg : PendingForm;
