namespace GaleHarbour;

/// <summary>
/// The sign before something on the sea map: its level and its name. It is part of the model and comes and goes with it.
/// </summary>
public abstract class INamePlate : UIForm
{
    const float Size = 0.8f;

    Cell? _cell;
    int _place;
    /// <summary>How large it is with its name and without.</summary>
    Vector2 _named, _bare;
    TimeInfo? _timeInfo;

    /// <summary>The part that is left out where it would lie over other plates or behind buttons.</summary>
    protected abstract Enum NamePart { get; }
    /// <summary>Lower ones keep their name before others do.</summary>
    protected virtual int Rank => 2;
    /// <summary>A plate that shows nothing is in nobody's way.</summary>
    protected virtual bool IsShown => true;
    /// <summary>What is there only while something goes on, with its text and its bar; none on plates that count nothing down.</summary>
    protected virtual (Enum Part, Enum Text, Enum Bar)? Countdown => null;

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

    /// <summary>A tap on the crossed swords tells who fights there together.</summary>
    protected void BindJointBattle(Enum button, Func<(int X, int Y)> place) => BindButton(button, () =>
    {
        if (!IsPlacing) JointBattleDlg.OpenFor(place().X, place().Y);
    });

    /// <summary>Taps mean the place of what the player is putting on the map.</summary>
    protected static bool IsPlacing => UIFormManager.Instance.FindUIForm<N3DWorkInfoDlg>() is { IsPlacing: true };

    /// <summary>To be called when something on it was switched on or off.</summary>
    protected void Measure()
    {
        var shown = IsNamed;
        foreach (var named in (ReadOnlySpan<bool>)[!shown, shown])
        {
            SetActive(NamePart, named);
            _cell!.Lay();
            if (named) _named = _cell.Size;
            else _bare = _cell.Size;
        }
        NamePlateCrowd.Now.Due = 0;
    }

    /// <summary>The number on the badge, which is golden from the thirty-first level on.</summary>
    protected void SetLevel(Enum label, Enum badge, int level)
    {
        SetText(label, PublicUIMethod.GetBadgeLevelString(level));
        SetSprite(badge, PublicUIMethod.GetLevelBGString(level, true));
    }

    /// <summary>Counts down to the end of what goes on there.</summary>
    public void SetTimeInfo(TimeInfo? info)
    {
        if (Countdown is not var (part, _, _)) return;
        _timeInfo = info;
        CancelCall(ShowTime);
        if (info != null) Call(ShowTime, 0, 1);
        else SetActive(part, false);
    }

    void ShowTime()
    {
        if (Countdown is not var (part, text, bar) || _timeInfo is not { } time) return;
        var left = ServerClock.Left(time.progressCompleateTime);
        if (left <= 0)
        {
            SetTimeInfo(null);
            return;
        }
        SetActive(part, true);
        SetText(text, PublicMethod.TimeToString(left));
        SetSlider(bar, 1 - (float)left / Math.Max(1, time.progressTotalSecond));
    }

    protected override void TurnedOn()
    {
        base.TurnedOn();
        SceneSign.Face(Node, Size);   // it may be drawn before its first frame is over
        NamePlateCrowd.Now.Add(this);
    }

    protected override void TurnedOff()
    {
        NamePlateCrowd.Now.Remove(this);
        base.TurnedOff();
    }

    protected override void LateFrame()
    {
        SceneSign.Face(Node, Size, half: _cell == null ? default : new Vector2(_bare.X, _cell.Size.Y) / 2);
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
        if (_cell == null || !IsShown) return default;
        var (then, now) = (named ? _named : _bare, IsNamed ? _named : _bare);
        Vector3 half = new(then.X / 2, (_cell.Size.Y + then.Y - now.Y) / 2, 0), low = camera.WorldToScreen(Node.ToWorld(-half)),
            high = camera.WorldToScreen(Node.ToWorld(half));
        return Rect.Between(new(low.X, low.Y), new(high.X, high.Y));
    }
}
