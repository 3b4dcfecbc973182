using System.Collections;

namespace GaleHarbour;

/// <summary>Shows the film again to a player who asks for it, and goes back to the port.</summary>
public sealed class IntroStage : CoState
{
    public override void OnStart()
    {
        SetCoUpdater(OnUpdate());
        GameMain.Instance.SetActiveMapRoot(typeof(IntroStage));
        PublicUIMethod.MainUI(false);
    }

    public override void OnClear() => UIFormManager.Instance.CloseUIForm<IntroDlg>();

    public override IEnumerator OnUpdate()
    {
        if (UIFormManager.Instance.OpenUIForm<IntroDlg>() is { } film)
            while (Ok(film) && film.Visible) yield return null;
        SetNextState(StagePool.GetStage(typeof(TerritoryStage)));
    }
}
