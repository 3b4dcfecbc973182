namespace GaleHarbour.Engine;

/// <summary>
/// Shows by colour or sprite whether it can be used, is pointed at or pressed, and calls back when it is tapped. Switched off as a
/// component it is greyed and takes no taps.
/// </summary>
public class Button : Component, IClicked, IPressed, IHovered
{
    public enum State { Normal, Hover, Pressed, Disabled }
    public enum ClickAt { OnPress = 0, OnClick = 1 }

    /// <summary>What shows the state; the node's own widget unless it is set.</summary>
    [Template] public Widget? Target;
    [Template] public ClickAt ClickOption = ClickAt.OnClick;
    [Template] Color? _hover, _pressed, _disabled;

    // How a state without a colour of its own tints the normal one.
    static readonly Color Lit = new(0.94f, 0.97f, 1), Down = new(0.78f, 0.8f, 0.84f), Off = new(0.62f, 0.62f, 0.62f);

    Color _normal, _given;

    static readonly PerWorld<Button?> _current = new(() => null);
    /// <summary>The button whose calls are running.</summary>
    public static Button? Current => _current.Value;

    public Calls Clicks { get; } = new();
    public State Now { get; private set; }

    /// <summary>The target's colour while nothing happens: whatever was last given to it.</summary>
    public Color DefaultColor
    {
        get { Notice(); return _normal; }
        set { Notice(); Set(ref _normal, value); }
    }
    /// <summary>Where none is given, the normal colour is lit, shaded or dimmed.</summary>
    public Color? HoverColor { get => _hover; set => Set(ref _hover, value); }
    public Color? PressedColor { get => _pressed; set => Set(ref _pressed, value); }
    public Color? DisabledColor { get => _disabled; set => Set(ref _disabled, value); }

    Widget? Shown => OrNull(Target) ?? Node.Get<Widget>();

    public virtual void OnClick()
    {
        if (ClickOption == ClickAt.OnClick && UiCamera.Touch.Clicks) Fire();
    }

    public virtual void OnPress(bool down)
    {
        if (!Working) return;
        Show(down ? State.Pressed : UiCamera.Hovered == Node ? State.Hover : State.Normal);
        if (!down || ClickOption != ClickAt.OnPress) return;
        Fire();
        UiCamera.Touch.Clicks = false;
    }

    public void OnHover(bool over)
    {
        if (Working) Show(over ? State.Hover : State.Normal);
    }

    protected void Fire()
    {
        if (!Working) return;
        _current.Value = this;
        try { Clicks.Run(); }
        finally { _current.Value = null; }
    }

    protected override void TurnedOn() => Show(State.Normal);
    protected override void TurnedOff() => Show(Enabled ? State.Normal : State.Disabled);

    protected virtual void Show(State state)
    {
        Now = state;
        if (Shown is not { } shown) return;
        Notice();
        _given = state switch { State.Hover => _hover ?? _normal * Lit, State.Pressed => _pressed ?? _normal * Down,
            State.Disabled => _disabled ?? _normal * Off, _ => _normal };
        shown.Color = _given;
    }

    /// <summary>Takes over a colour that somebody else has given to the target since.</summary>
    void Notice()
    {
        if (Shown is { } shown && shown.Color != _given) _normal = _given = shown.Color;
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        if (Node != null) Show(Now);
    }
}
