namespace GaleHarbour;

/// <summary>A page's paper: it fills a narrow window; in a wide one it is a framed sheet before the dimmed scene.</summary>
public sealed class PageSheet : Component
{
    public static readonly Color Paper = Color.Hex("E9D8B3");

    [Template] public Sprite Border = null!;
    [Template] public Sprite Back = null!;

    protected override void TurnedOn()
    {
        Display.Resized += Fit;
        Fit();
    }

    protected override void TurnedOff() => Display.Resized -= Fit;

    void Fit()
    {
        var wide = Node.GetAbove<UiRoot>()?.IsWide == true;
        Border.Enabled = wide;
        Back.Color = wide ? Theme.Dim : Paper;
    }
}
