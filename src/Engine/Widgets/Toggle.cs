namespace GaleHarbour.Engine;

/// <summary>A switch that shows a mark while it is on; of a group, one is on at a time.</summary>
public class Toggle : Component, IClicked
{
    static readonly PerWorld<List<Toggle>> _all = new(() => []);
    static readonly PerWorld<Toggle?> _current = new(() => null);
    /// <summary>The toggle whose calls are running.</summary>
    public static Toggle? Current => _current.Value;

    [Template] bool _value;
    /// <summary>Visible while it is on.</summary>
    [Template] public Widget? Mark;
    /// <summary>0 stands alone.</summary>
    [Template] public int Group;
    /// <summary>A tap on the group's active one switches it off again.</summary>
    [Template] public bool CanBeNone;

    public Calls Changes { get; } = new();

    public bool Value { get => _value; set => Set(value); }

    public void Set(bool value, bool notify = true)
    {
        if (_value == value) return;
        _value = value;
        Show();
        if (value && Group != 0)
            foreach (var other in _all.Value.ToArray())
                if (other != this && other.Group == Group) other.Set(false, notify);
        if (!notify) return;
        var before = _current.Value;
        _current.Value = this;
        try { Changes.Run(); }
        finally { _current.Value = before; }
    }

    public void OnClick()
    {
        if (Working && (Group == 0 || CanBeNone || !_value)) Set(!_value);
    }

    protected override void TurnedOn()
    {
        _all.Value.Add(this);
        Show();
    }

    protected override void FirstFrame() => Show();
    protected override void TurnedOff() => _all.Value.Remove(this);

    void Show()
    {
        if (Ok(Mark)) Mark.Alpha = _value ? 1 : 0;
    }
}
