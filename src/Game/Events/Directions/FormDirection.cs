using System.Collections;

namespace GaleHarbour;

/// <summary>A presentation that is one form: it is over when the form has closed.</summary>
public abstract class FormDirection<T> : EventDirection where T : UIForm
{
    public override IEnumerator Play()
    {
        if (UIFormManager.Instance.OpenUIForm<T>() is not { } form) yield break;
        Fill(form);
        yield return Watch(form);
    }

    /// <summary>Gives the open form what it shows.</summary>
    protected abstract void Fill(T form);
}
