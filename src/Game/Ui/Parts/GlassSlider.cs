namespace GaleHarbour;

/// <summary>The gauge of a glass: its foam grows as it fills, and it is never filled to the rim.</summary>
public sealed class GlassSlider : Component
{
    const float Rim = 0.87f, LeastFoam = 0.75f;

    public void SetPercent(float percent)
    {
        var share = Math.Clamp(percent, 0, 100) / 100;
        if (Node.Get<ProgressBar>() is { } bar) bar.Value = share * Rim;
        if (Node.Find("Thumb") is { } foam) foam.LocalScale = new(LeastFoam + share * (1 - LeastFoam));
    }
}
