using System.Collections;

namespace GaleHarbour;

/// <summary>Leaves nothing to touch but one button, and waits until it is tapped.</summary>
public abstract class TutorialStep_Click() : TutorialStep(TutorialStep_Type.DLGCLICK)
{
    const float Patience = 3;

    /// <summary>The button, as soon as it is on the screen.</summary>
    protected abstract Node? Find();

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        for (var left = Patience; left > 0; left -= Clock.Delta)
        {
            if (Find() is { OnInScene: true } found && found.Get<Button>() is not { Enabled: false })
            {
                Manager.SpotGuide(found);
                yield break;
            }
            yield return null;
        }
        Manager.ResetCurrentGuide();
    }

    protected override void Release() => Manager.StopSpotGuide();
}

/// <summary>A button of a dialog.</summary>
public sealed class TutorialStep_DlgClick(string dialog, string button) : TutorialStep_Click
{
    protected override Node? Find() =>
        UIFormManager.Instance.FindUIForm(typeof(UIForm).Assembly.GetType($"{nameof(GaleHarbour)}.{dialog}")!) is { Visible: true } form
        ? form.Node.Find(button) : null;
    protected override bool Matches(string value1, string value2) => value2 == button;
}

/// <summary>The button with this picture in the menu over a building or a ship.</summary>
public sealed class TutorialStep_MenuClick(string icon) : TutorialStep_Click
{
    protected override Node? Find() =>
        UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true } menu ? menu.ButtonWith(icon) : null;
    protected override bool Matches(string value1, string value2) => value1 == nameof(MainBuildSelectDlg) && Find()?.Name == value2;
}

/// <summary>Points at the icon over a building.</summary>
public sealed class TutorialStep_HeadupIcon(int building) : TutorialStep(TutorialStep_Type.HEADUP_ICON)
{
    protected override IEnumerator Play()
    {
        if (TerritoryController.Instance?.GetBuildingController_ByKind(building)?.Node.Find("Button_Icon") is { OnInScene: true } icon)
            Manager.SpotGuide(icon);
        else Manager.ClearCurrentGuideByForce();
        yield break;
    }

    protected override void Release() => Manager.StopSpotGuide();
}
