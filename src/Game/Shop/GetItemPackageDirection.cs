using System.Collections;

namespace GaleHarbour;

/// <summary>Shows what the player has received. Lessons ask for it, so it waits for none.</summary>
/// <param name="fill">Gives the form the things; when there are none it stays closed.</param>
public sealed class GetItemPackageDirection(Action<GetItemPackageDlg> fill) : EventDirection
{
    public override bool StandsAlone => false;
    public override bool CanStart => Anywhere;

    public override IEnumerator Play()
    {
        if (UIFormManager.Instance.GetUIForm<GetItemPackageDlg>() is not { } form) yield break;
        fill(form);
        form.Open();
        yield return Watch(form);
    }
}
