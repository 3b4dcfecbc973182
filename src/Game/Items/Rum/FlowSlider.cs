namespace GaleHarbour;

/// <summary>The rum that pours into the glass: down to what is in it already, and the broader the faster it runs.</summary>
public sealed class FlowSlider : Component
{
    /// <summary>Heights in the box around the glass.</summary>
    const float Spout = 98, Brim = 48, Bottom = -88;
    const float Thin = 5, Broad = 20, Ripple = 0.12f, Ripples = 11;

    float _width = Thin;

    static float Fastest => (TableConstUIData.Instance.CONST_RUM_MAX_BUFF_PERCENT + 100) * 0.01f;

    /// <param name="filled">How much of the glass, from 0 to 1.</param>
    /// <param name="perSecond">How much runs into an ordinary glass, in its measure.</param>
    public void Show(float filled, float perSecond)
    {
        var level = Bottom + (Brim - Bottom) * Math.Clamp(filled, 0, 1);
        _width = Thin + (Broad - Thin) * Math.Clamp(perSecond / Fastest, 0, 1);
        Node.Get<Widget>()!.Height = Spout - level;
        Node.LocalPos = new(0, (Spout + level) / 2, 0);
    }

    protected override void Frame() => Node.Get<Widget>()!.Width = _width * (1 + Ripple * MathF.Sin(Clock.Swing * Ripples));
}
