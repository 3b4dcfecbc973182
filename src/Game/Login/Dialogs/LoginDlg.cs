namespace GaleHarbour;

/// <summary>The older login dialog.</summary>
public class LoginDlg : ILoginDlg;
