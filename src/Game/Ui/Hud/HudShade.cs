namespace GaleHarbour;

/// <summary>
/// Where the buttons and plates at the screen's edges lie, and those of an open menu: a sign in the scene that comes
/// behind them could neither be read nor touched.
/// </summary>
sealed class HudShade
{
    const float Interval = 0.25f, Smallest = 26, Widest = 640;
    /// <summary>A sign may touch a button by so much.</summary>
    const float Edge = 8;
    /// <summary>So far the countdown over a plate reaches up.</summary>
    const float Bar = 40;

    static readonly PerWorld<HudShade> _now = new(() => new());
    public static HudShade Now => _now.Value;

    readonly List<Rect> _covered = [];
    readonly List<Sprite> _found = [];
    double _due;

    /// <param name="pixel">From the lower left of the window.</param>
    /// <param name="half">How far the sign reaches to each side, in units of the forms.</param>
    public bool Covers(Vector2 pixel, Vector2 half)
    {
        half /= UiRoot.PixelSize;
        return Covers(Rect.Between(pixel - half, pixel + half));
    }

    /// <param name="sign">Pixels from the lower left of the window.</param>
    public bool Covers(Rect sign)
    {
        Look();
        foreach (var r in _covered)
            if (sign.Right > r.X && sign.X < r.Right && sign.Top > r.Y && sign.Y < r.Top) return true;
        return false;
    }

    /// <summary>
    /// From where to where nothing lies on both sides of a point, in a strip of the window; beside the buttons at an edge if it is below them.
    /// </summary>
    public (float From, float To) Free(float x, float low, float high)
    {
        Look();
        var (from, to) = (0f, (float)Display.Width);
        var edge = to / 4;
        foreach (var r in _covered)
        {
            if (high <= r.Y || low >= r.Top) continue;
            if (r.X >= Display.Width - edge) to = Math.Min(to, r.X);
            else if (r.Right <= Math.Max(x, edge)) from = Math.Max(from, r.Right);
            else if (r.X >= x) to = Math.Min(to, r.X);
        }
        return (from, to);
    }

    void Look()
    {
        if (Clock.Now < _due && _due <= Clock.Now + Interval) return;
        _due = Clock.Now + Interval;
        _covered.Clear();
        if (UiCamera.Main?.Camera is not { } camera) return;
        Add(camera, UIFormManager.Instance.FindUIForm<MainTopDlg>());
        Add(camera, UIFormManager.Instance.FindUIForm<MainBottomDlg>());
        Add(camera, UIFormManager.Instance.FindUIForm<MainWorkerDlg>());
        Add(camera, UIFormManager.Instance.FindUIForm<MainReportDlg>());
        Add(camera, UIFormManager.Instance.FindUIForm<OperateFleetDlg>());
        if (GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C4) is { } scene
            && UIFormManager.Instance.FindUIForm<MainFieldSelectDlg>()?.Node is { OnInScene: true } ring
            && Widget.BoundsOf(ring) is { } area)   // whole: bars and names between its buttons would be taken for a part of it
        {
            Vector3 low = scene.WorldToScreen(ring.ToWorld(new(area.X, area.Y - Bar, 0))),
                high = scene.WorldToScreen(ring.ToWorld(new(area.Right, area.Top, 0)));
            _covered.Add(Rect.Between(new(low.X, low.Y), new(high.X, high.Y)));
        }
    }

    void Add(Camera camera, UIForm? form)
    {
        if (form is not { Node.OnInScene: true, IsOutOfView: false }) return;
        _found.Clear();
        form.Node.AllBelow(_found);
        Span<Vector3> corners = stackalloc Vector3[4];
        var edge = new Vector2(Edge / UiRoot.PixelSize);
        foreach (var sprite in _found)
        {
            var size = sprite.Size;
            if (size.X < Smallest || size.Y < Smallest || size.X > Widest) continue;
            sprite.Corners(corners);
            Vector3 low = camera.WorldToScreen(corners[0]), high = camera.WorldToScreen(corners[2]);
            _covered.Add(Rect.Between(new Vector2(low.X, low.Y) + edge, new Vector2(high.X, high.Y) - edge));
        }
    }
}
