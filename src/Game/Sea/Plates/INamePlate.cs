namespace GaleHarbour;

/// <summary>
/// The sign before something on the sea map: its level and its name. It is part of the model and comes and goes with it.
/// </summary>
public abstract class INamePlate : UIForm
{
    const float Size = 0.8f;

    Cell? _cell;
    int _place;
    /// <summary>How wide it is with its name and without.</summary>
    float _named, _bare;

    /// <summary>The part that is left out where it would lie over other plates or behind buttons.</summary>
    protected abstract Enum NamePart { get; }
    /// <summary>Lower ones keep their name before others do.</summary>
    protected virtual int Rank => 2;

    public void SetField(in FieldObjBuilder builder)
    {
        if (_cell == null)
        {
            _cell = Node.Get<Cell>();
            BindUIControls();
            BindUIEvents();
        }
        Node.On = true;
        _place = builder.posKey;
        Fill(builder);
        Measure();
    }

    protected abstract void Fill(in FieldObjBuilder builder);

    /// <summary>To be called when something on it was switched on or off.</summary>
    protected void Measure()
    {
        var shown = IsNamed;
        foreach (var named in (ReadOnlySpan<bool>)[!shown, shown])
        {
            SetActive(NamePart, named);
            _cell!.Lay();
            if (named) _named = _cell.Size.X;
            else _bare = _cell.Size.X;
        }
        NamePlateCrowd.Now.Due = 0;
    }

    /// <summary>The number on the badge, which is golden from the thirty-first level on.</summary>
    protected void SetLevel(Enum label, Enum badge, int level)
    {
        SetText(label, (PublicMethod.IsGoldLevel(level) ? "S" : "") + PublicUIMethod.GetSLevelString(level));
        SetSprite(badge, PublicUIMethod.GetLevelBGString(level, true));
    }

    protected override void TurnedOn()
    {
        base.TurnedOn();
        NamePlateCrowd.Now.Add(this);
    }

    protected override void TurnedOff()
    {
        NamePlateCrowd.Now.Remove(this);
        base.TurnedOff();
    }

    protected override void LateFrame()
    {
        SceneSign.Face(Node, Size, half: _cell == null ? default : new Vector2(_bare, _cell.Size.Y) / 2);
        NamePlateCrowd.Now.Tick();
    }

    internal bool IsNamed
    {
        get => IsActive(NamePart);
        set
        {
            if (IsNamed == value) return;
            SetActive(NamePart, value);
            _cell?.Lay();
        }
    }

    /// <summary>Who shows a name keeps it before its equals, so that nothing flickers while the map moves.</summary>
    internal static int Compare(INamePlate a, INamePlate b) =>
        (a.Rank, !a.IsNamed, a._place).CompareTo((b.Rank, !b.IsNamed, b._place));

    /// <summary>What it takes of the screen.</summary>
    internal Rect Covers(Camera camera, bool named)
    {
        if (_cell == null) return default;
        Vector3 half = new((named ? _named : _bare) / 2, _cell.Size.Y / 2, 0), low = camera.WorldToScreen(Node.ToWorld(-half)), high = camera.WorldToScreen(Node.ToWorld(half));
        return Rect.Between(new(low.X, low.Y), new(high.X, high.Y));
    }
}
