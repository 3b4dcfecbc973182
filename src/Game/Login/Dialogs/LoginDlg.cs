namespace GaleHarbour;

/// <summary>The older login dialog.</summary>
[Form(Stays = true, NoSwipe = true)]
public class LoginDlg : ILoginDlg;
