using System.Collections;

namespace GaleHarbour;

/// <summary>Leaves nothing to touch but one button, and waits until it is tapped.</summary>
public sealed class TutorialStep_DlgClick(string dialog, string button) : TutorialStep(TutorialStep_Type.DLGCLICK)
{
    const float Patience = 3;

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        for (var left = Patience; left > 0; left -= Clock.Delta)
        {
            var form = UIFormManager.Instance.FindUIForm(typeof(UIForm).Assembly.GetType($"{nameof(GaleHarbour)}.{dialog}")!);
            if (form is { Visible: true } && form.Node.Find(button) is { OnInScene: true } found && found.Get<Button>() is not { Enabled: false })
            {
                Manager.SpotGuide(found);
                yield break;
            }
            yield return null;
        }
        Manager.ResetCurrentGuide();
    }

    protected override bool Matches(string value1, string value2) => value2 == button;
    protected override void Release() => Manager.StopSpotGuide();
}

/// <summary>Points at the icon over a building.</summary>
public sealed class TutorialStep_HeadupIcon(int building) : TutorialStep(TutorialStep_Type.HEADUP_ICON)
{
    protected override IEnumerator Play()
    {
        if (OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(building)?.Node.Find("Button_Icon") is { OnInScene: true } icon) Manager.SpotGuide(icon);
        else Manager.ClearCurrentGuideByForce();
        yield break;
    }

    protected override void Release() => Manager.StopSpotGuide();
}
