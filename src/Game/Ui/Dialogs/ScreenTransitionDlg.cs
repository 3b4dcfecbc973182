using System.Collections;

namespace GaleHarbour;

/// <summary>Covers the screen with a line of text while time passes behind it.</summary>
public sealed class ScreenTransitionDlg : UIForm
{
    public enum Components { Label_Text, Transition, Sprite_Dark }

    const float Seconds = 0.6f;

    public override void BindUIControls()
    {
        SetSpriteColor(Components.Sprite_Dark, Color.Black);
    }

    public void SetText(string text) => SetText(Components.Label_Text, text);

    /// <summary>Tasks to be waited for: the scene goes, and comes again.</summary>
    public IEnumerator FadeOut() => Fade(0, 1);
    public IEnumerator FadeIn() => Fade(1, 0);

    IEnumerator Fade(float from, float to)
    {
        if (GetGameObject(Components.Transition) is not { } node) yield break;
        var sheet = node.GetOrAdd<Widget>();
        sheet.Alpha = from;
        Tween.Fade(sheet, to, Seconds);
        yield return Wait.Sec(Seconds);
    }
}
