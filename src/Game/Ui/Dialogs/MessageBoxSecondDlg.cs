namespace GaleHarbour;

/// <summary>Stands over a message box that is still open.</summary>
[Form(Kept = true, Stays = true, BesideOthers = true, AlwaysSeen = true, Above = 1020)]
public sealed class MessageBoxSecondDlg : MessageBoxDlg;
