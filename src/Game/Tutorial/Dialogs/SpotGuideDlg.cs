namespace GaleHarbour;

/// <summary>Darkens the screen but for one thing, a button or something in the scene, and leaves nothing else to touch.</summary>
[Form(Stays = true, Idle = true, NoSwipe = true, Above = 900)]
public sealed class SpotGuideDlg : UIForm
{
    public enum Components { Back_Top, Back_Right, Back_Bottom, Back_Left, Back_Center, Arrow, Button_Known }

    const float Far = 3000, Margin = 12, Dark = 0.5f, Seconds = 0.3f, Away = 46, Bounce = 10, ArrowFits = 520;
    /// <summary>Seconds for which there may be nothing to touch, and where the way out stands: away from what is pointed at.</summary>
    const float Patience = 30;
    /// <summary>A list may be filled anew; what is gone for longer is no longer pointed at.</summary>
    const float ComesBack = 0.6f;
    /// <summary>The way out comes only when the player rests a little: who still taps on through the words before it does not mean it.</summary>
    const float KnownComes = 1.5f;
    const float KnownAbove = 400, ArrowHalf = 42;
    /// <summary>In a wide window it goes along to a target at the side, and beside it where the words have not stood.</summary>
    const float KnownAside = 330, WordsHalf = 345;
    /// <summary>As high as beside the words: where these stood, who still taps for more of them would hit it.</summary>
    const float KnownBelow = -147;
    /// <summary>Where it may stand instead, how far apart these places are, and how much room it takes.</summary>
    const float KnownFarthest = 560, KnownStep = 8, KnownWidth = 228, KnownHeight = 72;

    readonly Sprite[] _sheets = new Sprite[4];
    Sprite _arrow = null!;
    /// <summary>Fills the bright spot around the target.</summary>
    Widget _rim = null!;
    Node? _target;
    bool _aims;
    float _closing;   // from 1, wide open, to 0, around the target
    float _shut, _gone;
    double _rests;
    /// <summary>Where the way out stood at first: what rolls on the waves does not toss it up and down.</summary>
    Vector2? _known;

    public override void BindUIControls()
    {
        for (var i = 0; i < _sheets.Length; i++)
        {
            _sheets[i] = GetControl<Sprite>(Components.Back_Top + i);
            (_sheets[i].Color, _sheets[i].FitsCollider) = (Theme.Dim.WithAlpha(Dark), false);
        }
        _arrow = GetControl<Sprite>(Components.Arrow);
        _rim = GetControl<Widget>(Components.Back_Center);
        _rim.FitsCollider = true;
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Known, TutorialManager.Instance.Dismiss);
        BindButton(Components.Back_Center, TapTarget);
    }

    /// <summary>Who taps beside a round button, but in the bright spot, means the button.</summary>
    void TapTarget()
    {
        if (Target is { } target && target.GetAbove<ITapTaker>() is not { TakesTaps: false }
            && target.Get<Button>() is not { Enabled: false }) target.Tell<IClicked>(static part => part.OnClick());
    }

    /// <summary>Escape leaves the lesson for now.</summary>
    public override bool GoesBack()
    {
        TutorialManager.Instance.ResetCurrentGuide();
        return true;
    }

    /// <summary>What the player is to touch now.</summary>
    public Node? Target => OrNull(_target);

    public override void Init()
    {
        IsStatic = true;
        ignoreDeviceEsc = true;
        ignoreOpenCheck = true;
        SetPanelDepth_ByLastDepth(this);
    }

    /// <param name="target">Without one, everything is kept from being touched.</param>
    public void Aim(Node? target)
    {
        _target = target;
        _aims = target != null;
        _closing = 1;
        _shut = 0;
        _gone = 0;
        _rests = Clock.Now;
        _known = null;
        if (!Visible) Open();
        MeanAnew();
        Place();
    }

    protected override void LateFrame()
    {
        if (!Visible) return;
        _closing = Math.Max(0, _closing - Clock.Delta / Seconds);
        _gone = _aims && OrNull(_target) is not { OnInScene: true } ? _gone + Clock.Delta : 0;
        if (_gone > ComesBack) TutorialManager.Instance.ClearCurrentGuideByForce();
        else if (!_aims && !IsTalking && (_shut += Clock.Delta) > Patience) TutorialManager.Instance.BreakOff("There is nothing to touch");
        else Place();
    }

    /// <summary>The player reads as long as he likes, and finds the way out beside the words.</summary>
    static bool IsTalking => UIFormManager.Instance.isShow<Guide_BoxDlg>();

    void Place()
    {
        var hole = OrNull(_target) is { } target && AreaOf(target) is { } area ? area : default(Rect?);
        var covered = hole is { } seen && IsCovered(new(seen.X + seen.Width / 2, seen.Y + seen.Height / 2, 0));
        _arrow.Node.On = hole != null && !covered;
        if (IsTalking || Clock.Now - _rests < KnownComes && (Input.Touches.Count > 0 || Input.MouseHeld(0))) _rests = Clock.Now;
        var isOffered = !covered && Clock.Now - _rests >= KnownComes && TutorialManager.Instance.IsRunningGuide();
        SetActive(Components.Button_Known, isOffered);
        if (isOffered && GetGameObject(Components.Button_Known) is { } known)
            known.LocalPos = new((_known ??= hole is { } there ? BesideOf(there) : null) ?? new(0, KnownAbove), known.LocalPos.Z);
        PutRim(covered ? null : hole);
        if (covered)   // another form has opened there: the player answers it first
        {
            for (var i = 0; i < _sheets.Length; i++) Put(i, default);
            return;
        }
        if (hole is not { } spot)
        {
            Put(0, new(-Far, -Far, 2 * Far, 2 * Far));
            for (var i = 1; i < _sheets.Length; i++) Put(i, default);
            return;
        }
        spot = Wider(spot, Margin);
        var shown = Wider(spot, 500 * _closing * _closing);
        // To the finger it is closed from the start: who still taps on through the words before does not tap past the target.
        for (var i = 0; i < _sheets.Length; i++) Put(i, Sheet(i, shown), Sheet(i, spot));
        spot = shown;
        // It stands above, but below what lies at the top of the screen, and below a dialog's button, over which its figures stand.
        var (above, bounce) = (IsArrowAbove(spot), Bounce * MathF.Sin(Clock.Swing * 6));
        _arrow.Node.LocalPos = new(spot.X + spot.Width / 2, above ? spot.Top + Away + bounce : spot.Y - Away - bounce, 0);
        _arrow.Node.LocalRot = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, above ? 0 : MathF.PI);
    }

    bool IsArrowAbove(Rect spot) => spot.Top < ArrowFits && !(_target!.Layer == Node.Layer && spot.Y > -ArrowFits);

    /// <summary>
    /// The way out stands in the other half of the screen, on a page low, since what one reads there stands high; but where it would hide
    /// the target, its arrow or what stands on the form, it goes to the nearest place that is free, or covers least.
    /// </summary>
    Vector2 BesideOf(Rect target)
    {
        var x = Math.Clamp(0, target.Center.X - KnownAside, target.Center.X + KnownAside);
        var form = _target!.GetAbove<UIForm>();
        var wanted = MathF.Abs(x) > WordsHalf + KnownWidth / 2 ? target.Center.Y
            : form?.Node.Get<PageSheet>() != null || target.Center.Y > 0 ? KnownBelow : KnownAbove;
        const float arrow = Away + Bounce + ArrowHalf;
        var spot = Wider(target, Margin);
        Rect pointed = new(spot.X, spot.Y - (IsArrowAbove(spot) ? 0 : arrow), spot.Width, spot.Height + arrow);
        Rect[] content = form == null ? [] : [.. form.Node.AllBelow<Widget>().Where(IsContent)
            .Select(widget => AreaOf(widget.Node, below: false)).OfType<Rect>()];
        var (best, least) = (wanted, float.PositiveInfinity);
        for (var y = -KnownFarthest; y <= KnownFarthest; y += KnownStep)
        {
            var room = new Rect(x - KnownWidth / 2, y - KnownHeight / 2, KnownWidth, KnownHeight);
            var hides = Area(room.Cut(pointed)) * 100 + content.Sum(there => Area(room.Cut(there)));
            if (hides > least || hides == least && Math.Abs(y - wanted) >= Math.Abs(best - wanted)) continue;
            (best, least) = (y, hides);
        }
        return new(x, best);

        static float Area(Rect of) => of.Width * of.Height;
    }

    /// <summary>Words, icons and buttons, but neither the sheets on which they stand nor a page's large picture.</summary>
    static bool IsContent(Widget widget) => widget.Node.OnInScene && widget.Working && widget.FinalAlpha > 0 && widget switch
    {
        Label label => label.Text != "",
        Sprite or Picture when widget is { Width: > 300, Height: > 160 } => false,
        _ => widget.GetType() != typeof(Widget),
    };

    bool IsCovered(Vector3 middle) => UiCamera.Of(Node.Layer) is { } mine
        && GuideArrowDlg.IsCovered(_target!, mine.Camera.WorldToScreen(Node.ToWorld(middle)));

    static Rect Wider(Rect spot, float by) => new(spot.X - by, spot.Y - by, spot.Width + 2 * by, spot.Height + 2 * by);

    /// <summary>One of the four sheets around a spot.</summary>
    static Rect Sheet(int sheet, Rect spot) => sheet switch
    {
        0 => new(-Far, spot.Top, 2 * Far, Far),
        1 => new(spot.Right, spot.Y, Far, spot.Height),
        2 => new(-Far, spot.Y - Far, 2 * Far, Far),
        _ => new(spot.X - Far, spot.Y, Far, spot.Height),
    };

    /// <summary>The target takes what touches itself. In the scene, what lies beside it may be touched as well.</summary>
    void PutRim(Rect? hole)
    {
        var own = hole != null && _target!.Get<Widget>() != null ? AreaOf(_target, below: false) : null;
        SetActive(Components.Back_Center, own != null);
        if (own is not { } target) return;
        var spot = Wider(hole!.Value, Margin);
        _rim.Node.LocalPos = new(spot.Center, 0);
        _rim.Size = spot.Size;
        _rim.Hole = new(target.X - spot.Center.X, target.Y - spot.Center.Y, target.Width, target.Height);
    }

    void Put(int sheet, Rect area) => Put(sheet, area, area);
    void Put(int sheet, Rect shown, Rect touched)
    {
        _sheets[sheet].Node.LocalPos = new(shown.Center, 0);
        _sheets[sheet].Size = shown.Size;
        var box = _sheets[sheet].Node.GetOrAdd<BoxShape>();
        (box.Center, box.Size) = (new(touched.Center - shown.Center, 0), new(touched.Size, 0));
    }

    /// <summary>Where the player sees it, in this form's units.</summary>
    Rect? AreaOf(Node target, bool below = true)
    {
        if (UiCamera.Of(Node.Layer)?.Camera is not { } mine) return null;
        var camera = UiCamera.Of(target.Layer)?.Camera ?? GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C1);
        var (low, high) = (Vector3.Zero, Vector3.Zero);
        if (target.Get<FieldObject>() == null && Widget.BoundsOf(target, below: below) is { } box)
            (low, high) = (target.ToWorld(new(box.X, box.Y, 0)), target.ToWorld(new(box.Right, box.Top, 0)));
        else if (target.Get<Collider>() is { } shape)
        {
            if (camera?.ScreenRect(shape.Bounds) is not { } seen) return null;
            return Own(new(seen.X, seen.Y), new(seen.Right, seen.Top));
        }
        else low = high = target.Pos;
        if (camera == null) return null;
        var (a, b) = (camera.WorldToScreen(low), camera.WorldToScreen(high));
        return Own(new(a.X, a.Y), new(b.X, b.Y));

        Rect Own(Vector2 from, Vector2 to)
        {
            Vector3 one = Node.ToLocal(mine.ScreenToWorld(new(from, mine.Near))),
                two = Node.ToLocal(mine.ScreenToWorld(new(to, mine.Near)));
            return Rect.Between(new(Math.Min(one.X, two.X), Math.Min(one.Y, two.Y)), new(Math.Max(one.X, two.X), Math.Max(one.Y, two.Y)));
        }
    }
}
