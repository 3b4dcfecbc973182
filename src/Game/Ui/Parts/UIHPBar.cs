namespace GaleHarbour;

/// <summary>The strength of a foe that has many bars of it, one behind the other; a blow drains it within a second.</summary>
public sealed class UIHPBar : Component
{
    [Template] public ProgressBar? Slider;
    [Template] public Label? Label;
    [Template] public Color[] Colors = [Color.Hex("4FB36B"), Color.Hex("3F8FD0"), Color.Hex("9A63C9"), Color.Hex("E0A63A")];
    [Template] public Color LastForeColor = Color.Hex("D9483B"), LastBackColor = Color.Hex("1E1E22");

    TweenRef? _drain;
    long _hp;

    static long Layer => Math.Max(1, TableConstData.Instance.CONST_WORLD_BOSS_GAUGE_VALUE);

    /// <param name="oldhp">0 shows the new value at once, unless the bar is on its way there.</param>
    public void SetHP(long oldhp, long hp, long maxhp)
    {
        if (oldhp == 0 && hp == _hp && Tween.IsTweening(this)) return;
        _hp = hp;
        _drain?.Kill();
        if (oldhp == 0 || oldhp <= hp) Show(hp, maxhp);
        else _drain = Tween.Float(0, 1, 1, t => Show(oldhp - (long)((oldhp - hp) * (double)t), maxhp), this);
    }

    /// <summary>
    /// How many bars stand behind the present one, and how full that is. A bar that is just beginning
    /// is full, an empty one makes way for the next.
    /// </summary>
    public static (int Behind, float Fill) Parts(long hp, long maxhp, long layer)
    {
        if (hp <= 0 || maxhp <= 0) return (0, 0);
        var behind = maxhp > layer ? (hp - 1) / layer : 0;
        return ((int)behind, (hp - behind * layer) / (float)Math.Min(layer, maxhp));
    }

    void Show(long hp, long maxhp)
    {
        var (behind, fill) = Parts(hp, maxhp, Layer);
        if (Slider != null) Slider.Value = fill;
        if (Label != null) Label.Text = behind > 0 ? $"x{behind}" : "";
        Paint(Slider?.Foreground, ColorOf(behind));
        Paint(Slider?.Background, behind > 0 ? ColorOf(behind - 1) : LastBackColor);
    }

    /// <summary>On a bar that has a colour of its own any other would be dark.</summary>
    static void Paint(Widget? bar, Color color)
    {
        if (bar is Sprite sprite) sprite.SpriteName = "skin_bar_plain";
        bar?.Color = color;
    }

    Color ColorOf(int layer) => layer == 0 ? LastForeColor : Colors[layer % Colors.Length];
}
