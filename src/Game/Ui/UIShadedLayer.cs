namespace GaleHarbour;

/// <summary>The dark sheet behind a form that asks for it by its tag.</summary>
public static class UIShadedLayer
{
    public const string Tag = "ShadedLayer", DefaultName = "BlackBackground_New";

    /// <summary>The window may grow while the form is open.</summary>
    const float Widest = 4;

    public static void Show(Node form)
    {
        if (form.Find(DefaultName) != null) return;
        // It hangs beside the form's body, so that the body's tweens leave it alone.
        var layer = new Node(DefaultName, form) { Layer = form.Layer, SiblingIndex = 0 };
        var panel = layer.Add<Panel>();
        panel.Depth = (form.Get<Panel>()?.Depth ?? 1) - 1;
        var sheet = layer.Add<Sprite>();
        sheet.Atlas = AtlasManager.Instance.Get(Theme.Atlas);
        sheet.SpriteName = "skin_white";
        sheet.Color = Theme.Dim.WithAlpha(0);
        sheet.Size = new(UiRoot.UnitsHigh * Widest);
        Tween.Fade(sheet, Theme.Dim.A, 0.2f).RealTime();
    }

    public static void Hide(Node form) => form.Find(DefaultName)?.Destroy();
}
