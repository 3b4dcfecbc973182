namespace GaleHarbour;

/// <summary>The gauge of a glass: its foam grows as it fills.</summary>
public sealed class GlassSlider : Component
{
    const float LeastFoam = 0.75f;

    public void SetPercent(float percent)
    {
        var share = Math.Clamp(percent, 0, 100) / 100;
        if (Node.Get<ProgressBar>() is { } bar) bar.Value = share;
        if (Node.Find("Thumb") is { } foam) foam.LocalScale = new(LeastFoam + share * (1 - LeastFoam));
    }
}
