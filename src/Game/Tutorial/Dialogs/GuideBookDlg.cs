namespace GaleHarbour;

/// <summary>Explains the game by subjects.</summary>
public sealed class GuideBookDlg : PendingForm;
