namespace GaleHarbour;

// What happens when the program goes to the background, comes back, and ends.
public sealed partial class GameMain
{
    /// <summary>Despite its name, true while the game is in the foreground; false also before the first notice.</summary>
    bool m_bPause;

    protected override void AppPaused(bool paused)
    {
        m_bPause = !paused;
        if (paused) SendOptionDataToServer();
        Ear.Paused = paused;
        Clock.Scale = paused ? 0 : 1;
        if (paused) return;
        PromiseLoader.Instance.AskMaintenanceAgain();
        SendBytes<Fb.GS_PAUSE_DATA_NFY>();   // the server catches the player up
    }

    protected override void AppQuit()
    {
        if (RealTime.time > PublicMethod.ONE_HOUR) Log.Info($"The game ends after {RealTime.time / PublicMethod.ONE_HOUR:F2} hours");
        ReleaseSpecialWeatherFx();
        if (!LoginStageWorker.Instance.GetAuthEndCheck()) Connector.Instance.AuthEnd();
        Connector.Instance.Stop();
        NetFB.Instance?.Quit();
    }

    /// <summary>Saves what is changed in an open option dialog.</summary>
    static void SendOptionDataToServer()
    {
        var forms = UIFormManager.Instance;
        if (forms.FindUIForm<OptionPushDlg>() is { } push) push.SavePushOption();
        else if (forms.FindUIForm<OptionLanguageDlg>() is { } language) language.SaveLanguageOption(false);
        else forms.FindUIForm<OptionSystemDlg>()?.SaveSystemOption();
    }
}
