namespace GaleHarbour.Client;

/// <summary>Signs a player in and takes the first choices, so that nobody has to be there.</summary>
sealed class AutoSignIn(string name)
{
    bool _chosen;

    /// <summary>Whoever was here last would be let in without a question.</summary>
    public static void ForgetOthers(string name)
    {
        var login = LoginStageWorker.Instance;
        login.LoadLogin();
        if (login.GetUserLoginID() != name) login.ForgetLogin();
    }

    public void Frame(ILoginDlg? title)
    {
        var forms = UIFormManager.Instance;
        if (title is { AsksPlayer: true }) title.LogIn(name, Environment.GetEnvironmentVariable("GALE_HARBOUR_PASSWORD") ?? "");
        if (title != null) return;
        if (forms.FindUIForm<IntroDlg>() is { Visible: true, Closing: false } film) film.Skip();
        if (_chosen || forms.FindUIForm<LordPortraitDlg2>() is not { Visible: true } choice) return;
        _chosen = true;
        choice.TakeCommand();
    }
}
