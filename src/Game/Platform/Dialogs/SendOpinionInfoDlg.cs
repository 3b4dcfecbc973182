namespace GaleHarbour;

/// <summary>Writes to those who make the game.</summary>
public sealed class SendOpinionInfoDlg : PendingForm;
