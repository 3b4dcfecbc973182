namespace GaleHarbour.Engine;

/// <summary>Shows a share by how far its foreground reaches.</summary>
public class ProgressBar : Component, IAlpha
{
    static readonly PerWorld<ProgressBar?> _current = new(() => null);
    /// <summary>The bar whose calls are running.</summary>
    public static ProgressBar? Current => _current.Value;

    [Template] float _value;
    [Template] int _steps;
    Rect _track;
    /// <summary>The sprite that is cut off at the value.</summary>
    [Template] public Sprite? Foreground;
    [Template] public Widget? Background;
    /// <summary>Stands at the value; a child named "Thumb" unless it is set.</summary>
    [Template] public Node? Thumb;
    [Template] public bool IsVertical;
    /// <summary>Grows from the right, or from the top.</summary>
    [Template] public bool IsInverted;

    public Calls Changes { get; } = new();

    /// <summary>From 0 to 1, at the nearest step.</summary>
    public float Value { get => _steps > 1 ? MathF.Round(_value * (_steps - 1)) / (_steps - 1) : _value; set => Set(value); }
    /// <summary>How many values there are; 0 for any.</summary>
    public int Steps { get => _steps; set { _steps = value; Show(); } }

    public float Alpha
    {
        get => (Foreground ?? Background)?.Alpha ?? 1;
        set
        {
            if (Ok(Foreground)) Foreground.Alpha = value;
            if (Ok(Background)) Background.Alpha = value;
            if (Ok(Thumb) && Thumb.Get<Widget>() is { } thumb) thumb.Alpha = value;
        }
    }

    public void Set(float value, bool notify = true)
    {
        var before = Value;
        _value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        if (Value == before) return;
        Show();
        if (!notify) return;
        var outer = _current.Value;
        _current.Value = this;
        try { Changes.Run(); }
        finally { _current.Value = outer; }
    }

    /// <summary>The way that the value runs along, in this node's coordinates.</summary>
    protected Rect Track =>
        Widget.BoundsOf((Background ?? Foreground)?.Node ?? Node, Node, below: false, includeOff: true) ?? new(0, 0, 1, 1);

    protected override void TurnedOn() => Show();
    protected override void FirstFrame() => Show();
    /// <summary>A window of another width has bars of another width.</summary>
    protected override void LateFrame()
    {
        if (Ok(Thumb) && Track != _track) Show();
    }

    protected virtual void Show()
    {
        if (Ok(Foreground))
        {
            (Foreground.FillDirection, Foreground.FillInverted) = (IsVertical ? FillDirection.Vertical
                : FillDirection.Horizontal, IsInverted);
            Foreground.FillAmount = Value;
        }
        Thumb ??= Node.Find("Thumb");
        if (!Ok(Thumb)) return;
        var track = _track = Track;
        var at = IsInverted ? 1 - Value : Value;
        var here = IsVertical ? new Vector3(track.Center.X, track.Y + track.Height * at, 0)
            : new(track.X + track.Width * at, track.Center.Y, 0);
        Thumb.Pos = Node.ToWorld(here);
    }
}
