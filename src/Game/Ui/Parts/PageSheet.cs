namespace GaleHarbour;

/// <summary>A page's paper: it fills a narrow window; in a wide one it is a framed sheet before the dimmed scene.</summary>
public sealed class PageSheet : Component
{
    static readonly Color _paper = Color.Hex("E9D8B3");
    static readonly PerWorld<List<PageSheet>> _shown = new(() => []);

    [Template] public Sprite Border = null!, Back = null!;

    protected override void TurnedOn()
    {
        _shown.Value.Add(this);
        Display.Resized += FitAll;
        FitAll();
    }

    protected override void TurnedOff()
    {
        _shown.Value.Remove(this);
        Display.Resized -= FitAll;
        FitAll();
    }

    /// <summary>
    /// Of pages that lie on each other one dims the scene, or it would be dark night; each keeps taps from what lies behind it.
    /// </summary>
    static void FitAll()
    {
        var pages = _shown.Value;
        for (var i = 0; i < pages.Count; i++)
        {
            var wide = pages[i].Node.GetAbove<UiRoot>()?.IsWide == true;
            pages[i].Border.Enabled = wide;
            pages[i].Back.Enabled = !wide || i == 0;   // its collider stays
            pages[i].Back.Color = wide ? Theme.Dim : _paper;
        }
    }
}
