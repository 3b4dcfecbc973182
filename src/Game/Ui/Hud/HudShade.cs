namespace GaleHarbour;

/// <summary>Where the buttons and plates at the screen's edges lie: a sign of the port that comes behind them could neither be read nor touched.</summary>
sealed class HudShade
{
    const float Interval = 0.25f, Smallest = 26, Widest = 640;

    static readonly PerWorld<HudShade> _now = new(() => new());
    public static HudShade Now => _now.Value;

    readonly List<Rect> _covered = [];
    readonly List<Sprite> _found = [];
    float _due;

    /// <param name="pixel">From the lower left of the window.</param>
    /// <param name="half">How far the sign reaches to each side, in units of the forms.</param>
    public bool Covers(Vector2 pixel, Vector2 half)
    {
        if (Clock.Now >= _due || _due > Clock.Now + Interval) Look();
        half /= UiRoot.PixelSize;
        foreach (var r in _covered)
            if (pixel.X > r.X - half.X && pixel.X < r.Right + half.X && pixel.Y > r.Y - half.Y && pixel.Y < r.Top + half.Y) return true;
        return false;
    }

    void Look()
    {
        _due = Clock.Now + Interval;
        _covered.Clear();
        if (UiCamera.Main?.Camera is not { } camera) return;
        Add(camera, UIFormManager.Instance.FindUIForm<MainTopDlg>());
        Add(camera, UIFormManager.Instance.FindUIForm<MainBottomDlg>());
        Add(camera, UIFormManager.Instance.FindUIForm<MainWorkerDlg>());
        Add(camera, UIFormManager.Instance.FindUIForm<OperateFleetDlg>());
    }

    void Add(Camera camera, UIForm? form)
    {
        if (form == null || !form.Node.OnInScene) return;
        _found.Clear();
        form.Node.AllBelow(_found);
        Span<Vector3> corners = stackalloc Vector3[4];
        foreach (var sprite in _found)
        {
            var size = sprite.Size;
            if (size.X < Smallest || size.Y < Smallest || size.X > Widest) continue;
            sprite.Corners(corners);
            Vector3 low = camera.WorldToScreen(corners[0]), high = camera.WorldToScreen(corners[2]);
            _covered.Add(Rect.Between(new(low.X, low.Y), new(high.X, high.Y)));
        }
    }
}
