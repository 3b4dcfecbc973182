namespace GaleHarbour.Engine;

/// <summary>All panels that are on, in the order in which they are drawn.</summary>
sealed class PanelList
{
    static readonly PerWorld<PanelList> _now = new(() => new());
    public static PanelList Now => _now.Value;

    readonly List<Panel> _panels = [];
    readonly Canvas _canvas = new();
    int _frame = -1;

    public void Add(Panel panel) => _panels.Add(panel);
    public void Remove(Panel panel) => _panels.Remove(panel);

    /// <summary>The hindmost first. Panels hardly ever change places, so that sorting is one look at each.</summary>
    public List<Panel> Sorted()
    {
        for (var i = 1; i < _panels.Count; i++)
        {
            var panel = _panels[i];
            var at = i;
            for (; at > 0 && IsBehind(panel, _panels[at - 1]); at--) _panels[at] = _panels[at - 1];
            _panels[at] = panel;
        }
        return _panels;
    }

    /// <summary>
    /// Once a frame, before the first panel is drawn: brings all up to date and gives them their places, the hindmost first.
    /// </summary>
    public void Arrange()
    {
        if (_frame == Clock.FrameNo) return;
        _frame = Clock.FrameNo;
        var sharpness = 1 / UiRoot.PixelSize;
        var queue = 3000;
        foreach (var panel in Sorted())
        {
            panel.Refresh(_canvas, sharpness);
            if (panel.StartQueue > 0) queue = panel.StartQueue;
            panel.Queue = queue;
            queue += panel.Places + 2;   // leaves a place before and behind each panel for 3D models
        }
    }

    /// <summary>Does for touches what drawing does for the eye, where nothing is drawn.</summary>
    public void KeepPlaces()
    {
        foreach (var panel in _panels)
            foreach (var widget in panel.Widgets) widget.KeepPlace();
    }

    static bool IsBehind(Panel a, Panel b) => a.SortingOrder != b.SortingOrder ? a.SortingOrder < b.SortingOrder : a.Depth < b.Depth;
}
