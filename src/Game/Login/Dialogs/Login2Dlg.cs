namespace GaleHarbour;

/// <summary>The login dialog: the first picture of the game, with the bar of the start-up.</summary>
public class Login2Dlg : ILoginDlg;
