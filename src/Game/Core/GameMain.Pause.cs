namespace GaleHarbour;

// What happens when the program goes to the background, comes back, and ends.
public sealed partial class GameMain
{
    /// <summary>Despite its name, true while the game is in the foreground; false also before the first notice.</summary>
    bool m_bPause;
    /// <summary>How fast time passed before the game went to the background: a battle may be watched at twice its speed.</summary>
    float _pace = 1;

    protected override void AppPaused(bool paused)
    {
        m_bPause = !paused;
        Ear.Paused = paused;
        if (paused)
        {
            SendOptionDataToServer();
            if (Clock.Scale > 0) _pace = Clock.Scale;
            Clock.Scale = 0;
            return;
        }
        if (Clock.Scale == 0) Clock.Scale = _pace;   // else a battle has ended meanwhile
        PromiseLoader.Instance.AskMaintenanceAgain();
        SendBytes<Fb.GS_PAUSE_DATA_NFY>();   // the server catches the player up
    }

    protected override void AppQuit()
    {
        if (RealTime.time > PublicMethod.ONE_HOUR) Log.Info($"The game ends after {RealTime.time / PublicMethod.ONE_HOUR:F2} hours");
        SendOptionDataToServer();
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
