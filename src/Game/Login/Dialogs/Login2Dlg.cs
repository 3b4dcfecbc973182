namespace GaleHarbour;

/// <summary>The login dialog: the first picture of the game, with the bar of the start-up.</summary>
[Form(Stays = true, NoSwipe = true)]
public class Login2Dlg : ILoginDlg;
