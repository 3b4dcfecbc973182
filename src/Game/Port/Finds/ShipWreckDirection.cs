using System.Collections;

namespace GaleHarbour;

/// <summary>The camera goes to the wreck, it breaks up, and the player sees what was saved from it.</summary>
/// <param name="isRare">Such a find is worth a word.</param>
public sealed class ShipWreckDirection(IReadOnlyList<Item> troops, IReadOnlyList<Item> things, bool isRare) : EventDirection
{
    const float Journey = 0.3f, Feast = 6;

    public override bool CanStart => InPort && !TutorialManager.Instance.IsRunningGuide() && UIFormManager.Instance.IsStandBy();

    public override IEnumerator Play()
    {
        PublicUIMethod.HideMainSelectDlg();
        ShipWreck.Building?.Focus(Journey, onlymove: true);
        yield return Wait.Sec(Journey + 0.1f);
        if (isRare)
        {
            StoryDialogBoxDlg.Say([new(StoryPerson.Marsh, "SHIPWRECK_DIALOGUE_01"), new(StoryPerson.Lord, "SHIPWRECK_DIALOGUE_02"),
                new(StoryPerson.Marsh, "SHIPWRECK_DIALOGUE_03")]);
            yield return Watch(UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>());
        }
        ShipWreck.BreakUp();
        yield return Wait.Sec(ShipWreck.Breaks);
        if (UIFormManager.Instance.OpenUIForm<WreckDlg>() is not { } found) yield break;
        found.SetData(troops, things);
        if (isRare)
        {
            FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_UI_FestivalPowder, found.Node, Feast);
            AudioManager.Instance.CurBGMPause();
            AudioManager.Instance.PlayUI(null, "SFX_E_FortressLevelup", AudioManager.ePlayType.OVERLAP);
        }
        try
        {
            yield return Watch(found);
        }
        finally   // also when something else cuts it short
        {
            if (isRare) AudioManager.Instance.CurBGMResume();
        }
        TutorialManager.Instance.OnNewTutorial(51);   // there will be more
    }
}
