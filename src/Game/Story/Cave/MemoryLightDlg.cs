namespace GaleHarbour;

/// <summary>The light through which one sails into a memory, and out of it. It stays while the stage changes behind it.</summary>
[Form(Stays = true, Above = 850)]
public sealed class MemoryLightDlg : UIForm
{
    public enum Components { Sprite_Light }

    const float Fades = 0.7f;
    static readonly Color _glow = Color.Hex("F2E6C4");

    public override bool HidesBars => true;
    public override void Init() => (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);

    /// <summary>Fills the screen with light, then goes on.</summary>
    public static void Rise(Action through)
    {
        if (UIFormManager.Instance.OpenUIForm<MemoryLightDlg>() is not { } light)
        {
            through();
            return;
        }
        light.SetSpriteColor(Components.Sprite_Light, _glow);
        light.Fade(0, 1).OnDone(through);
    }

    /// <summary>The light fades before what there is to see now.</summary>
    public static void Sink()
    {
        if (UIFormManager.Instance.FindUIForm<MemoryLightDlg>() is { } light) light.Fade(1, 0).OnDone(light.Close);
    }

    TweenRef Fade(float from, float to)
    {
        var sheet = GetControl<Widget>(Components.Sprite_Light);
        Tween.Kill(this);
        return Tween.Float(from, to, Fades, at => sheet.Alpha = at, this);
    }
}
