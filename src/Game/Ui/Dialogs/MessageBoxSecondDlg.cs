namespace GaleHarbour;

/// <summary>Stands over a message box that is still open.</summary>
public sealed class MessageBoxSecondDlg : MessageBoxDlg;
