using System.Collections;

namespace GaleHarbour;

/// <summary>The first stage: makes the client ready and hands over to the login.</summary>
public sealed class StartStage : CoState
{
    public override void OnStart()
    {
        SetCoUpdater(OnUpdate());
        GameMain.Instance.SetActiveMapRoot(typeof(StartStage));
    }

    public override void OnClear() { }

    public override IEnumerator OnUpdate()
    {
        OptionManager.Instance.Init();
        GameFramework.Instance.UpdateNewLoadingDlg();
        LoginStageWorker.Instance.Init();
        yield return null;   // the title is seen before anything else is done
        GameFramework.Instance.Init();
        StartSoundAndDrawing();
        PromiseLoader.Instance.Start1stLogin();
        while (true) yield return null;   // until the login changes the stage
    }

    static void StartSoundAndDrawing()
    {
        Ear.Volume = GameFramework.Instance.audioState ? 1 : 0;
        if (GameFramework.Instance.audioState) AudioManager.Instance.PlayBGM("BGM_Title", 0.4f);
        UIFormManager.Instance.ShowDrawingByRenderLayer();
    }
}
