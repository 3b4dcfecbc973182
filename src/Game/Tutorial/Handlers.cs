namespace GaleHarbour;

public sealed partial class NrReceiveGame
{
    void GS_TUTORIAL_GET_NFY(Fb.GS_TUTORIAL_GET_NFY nfy)
    {
        if (PublicMethod.IsBattleRoyalServer()) return;
        TutorialManager.Instance.Init();
        TutorialManager.Instance.TutorialGetNfy(nfy);
        TutorialManager.Instance.Start();
    }

    void GS_TUTORIAL_SET_NFY(Fb.GS_TUTORIAL_SET_NFY nfy) => TutorialManager.Instance.TutorialSetNfy(nfy);
    void GS_TUTORIAL_UPDATE_NFY(Fb.GS_TUTORIAL_UPDATE_NFY nfy) => TutorialManager.Instance.TutorialUpdateNfy(nfy);
}
