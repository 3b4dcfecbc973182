namespace GaleHarbour.Engine;

/// <summary>Shows by colour or sprite whether it can be used, is pointed at or pressed, and calls back when it is tapped. Switched off as a component it is greyed and takes no taps.</summary>
public class Button : Component, IClicked, IPressed, IHovered
{
    public enum State { Normal, Hover, Pressed, Disabled }
    public enum ClickAt { OnPress = 0, OnClick = 1 }

    /// <summary>What shows the state; the node's own widget unless it is set.</summary>
    [Template] public Widget? Target;
    [Template] public ClickAt ClickOption = ClickAt.OnClick;
    [Template] Color _normal = Color.White, _hover = new(0.94f, 0.97f, 1), _pressed = new(0.78f, 0.8f, 0.84f), _disabled = new(0.62f, 0.62f, 0.62f);
    [Template] string? _normalSprite, _hoverSprite, _pressedSprite, _disabledSprite;

    static readonly PerWorld<Button?> _current = new(() => null);
    /// <summary>The button whose calls are running.</summary>
    public static Button? Current => _current.Value;

    public Calls Clicks { get; } = new();
    public State Now { get; private set; }

    public Color DefaultColor { get => _normal; set => Set(ref _normal, value); }
    public Color HoverColor { get => _hover; set => Set(ref _hover, value); }
    public Color PressedColor { get => _pressed; set => Set(ref _pressed, value); }
    public Color DisabledColor { get => _disabled; set => Set(ref _disabled, value); }
    /// <summary>Names in the target's atlas; where none is given the normal one stays.</summary>
    public string? NormalSprite { get => _normalSprite ?? (Shown as Sprite)?.SpriteName; set => Set(ref _normalSprite, value); }
    public string? HoverSprite { get => _hoverSprite; set => Set(ref _hoverSprite, value); }
    public string? PressedSprite { get => _pressedSprite; set => Set(ref _pressedSprite, value); }
    public string? DisabledSprite { get => _disabledSprite; set => Set(ref _disabledSprite, value); }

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
        var color = state switch { State.Hover => _hover, State.Pressed => _pressed, State.Disabled => _disabled, _ => _normal };
        shown.Color = color.WithAlpha(color.A * (shown.Alpha > 0 ? 1 : 0));   // one that was made invisible stays so
        if (shown is not Sprite sprite) return;
        _normalSprite ??= sprite.SpriteName;
        sprite.SpriteName = state switch { State.Hover => _hoverSprite, State.Pressed => _pressedSprite, State.Disabled => _disabledSprite, _ => null } ?? _normalSprite;
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        if (Node != null) Show(Now);
    }
}
