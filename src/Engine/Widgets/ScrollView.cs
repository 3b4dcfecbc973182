namespace GaleHarbour.Engine;

/// <summary>
/// Moves the panel on its node while the panel's view stays in place, so that a large content scrolls through it: by finger, wheel,
/// bars and code, with momentum, and a rubber band at the ends.
/// </summary>
public partial class ScrollView : Component
{
    public enum Ways { Horizontal, Vertical, Unrestricted, Custom }
    public enum Effect { None, Momentum, MomentumAndSpring }
    public enum ShowBars { Always, OnlyIfNeeded, WhenDragging }

    [Template] public Ways Movement = Ways.Vertical;
    /// <summary>Share of each direction for <see cref="Ways.Custom"/>.</summary>
    [Template] public Vector2 CustomMovement = new(1, 0);
    [Template] public Effect DragEffect = Effect.MomentumAndSpring;
    [Template] public bool RestrictWithinPanel = true;
    /// <summary>A content that fits the view does not move.</summary>
    [Template] public bool DisableDragIfFits = true;
    /// <summary>The content does not jump by the way that a finger goes before it counts as dragging.</summary>
    [Template] public bool SmoothDragStart = true;
    /// <summary>Beyond its ends the content follows the finger less and less.</summary>
    [Template] public bool RubberBand = true;
    /// <summary>Share of the finger's way that the content follows just beyond its end.</summary>
    [Template] public float FollowRatio = 0.8f;
    [Template] public float MomentumAmount = 21;
    [Template] public float DampenStrength = 3.5f;
    /// <summary>Strength of the spring that brings the content back.</summary>
    [Template] public float SpringStrength = 10;
    /// <summary>Units that one step of the wheel scrolls.</summary>
    [Template] public float WheelStep = 130;
    /// <summary>Room before and after the content.</summary>
    [Template] public float MarginBegin, MarginEnd;
    [Template] ScrollBar? _horizontalBar, _verticalBar;
    [Template] public ShowBars BarsShown = ShowBars.OnlyIfNeeded;
    [Template] public ContentKind Content;

    /// <summary>
    /// Measures the content in this node's coordinates, for lists that do not have all their rows; all widgets below unless it is set.
    /// </summary>
    public Func<Rect>? Extent;
    public CenterOnChild? Centering;

    public event Action? DragStarted, DragFinished, MomentumMoved, StoppedMoving, Dragging;

    Panel? _panel;
    Rect? _bounds;
    Vector3 _momentum, _last, _normal;
    Vector2 _startOffset;
    float _wheel;
    bool _shouldMove, _started;

    public Panel Panel => _panel ??= Node.GetOrAdd<Panel>();
    public bool CanMoveHorizontally => Movement is Ways.Horizontal or Ways.Unrestricted || Movement == Ways.Custom && CustomMovement.X != 0;
    public bool CanMoveVertically => Movement is Ways.Vertical or Ways.Unrestricted || Movement == Ways.Custom && CustomMovement.Y != 0;
    public bool IsPressed { get; private set; }
    public bool IsDragging => IsPressed && _started;
    /// <summary>True while the content runs on fast enough to be stopped by a touch.</summary>
    public bool IsGliding => !IsPressed && _momentum.LengthSquared() > 4;
    /// <summary>The player moves the content, or has set it going.</summary>
    public bool IsRolling => IsDragging || _wheel != 0 || _momentum != default || Node.Get<PanelSpring>() is { Working: true };
    /// <summary>Units a sixtieth of a second.</summary>
    public Vector3 Momentum { get => _momentum; set => (_momentum, _shouldMove) = (value, true); }

    /// <summary>The scroll view that moves when a node is dragged; none when something on the way keeps its drags.</summary>
    /// <param name="way">Where to: one that cannot go there leaves the drag to the next above it.</param>
    public static ScrollView? Above(Node node, Vector2 way = default)
    {
        ScrollView? nearest = null;
        for (var at = node; at != null; at = at.Parent)
        {
            if (at.Get<Slider>() is { Working: true }) return null;
            if (at.Get<ScrollView>() is not { Working: true } found) continue;
            nearest ??= found;
            if (way == default || (MathF.Abs(way.X) > MathF.Abs(way.Y) ? found.CanMoveHorizontally : found.CanMoveVertically)
                && found.ShouldMove) return found;
        }
        return nearest;
    }

    /// <summary>The content with its margins, in this node's coordinates; measured once until <see cref="InvalidateBounds"/>.</summary>
    public virtual Rect Bounds => _bounds ??= WithMargins(Measure());

    public void InvalidateBounds() => _bounds = null;

    protected virtual Rect Measure() => Extent?.Invoke() ?? Below() ?? new(0, 0, 0, 0);

    Rect? Below()
    {
        Rect? all = null;
        foreach (var kid in Node.Kids)
            if (kid.OnInScene && Widget.BoundsOf(kid, Node) is { } r)
                all = all is { } a
                    ? Rect.Between(Vector2.Min(new(a.X, a.Y), new(r.X, r.Y)), Vector2.Max(new(a.Right, a.Top), new(r.Right, r.Top))) : r;
        return all;
    }

    Rect WithMargins(Rect r) => CanMoveVertically
        ? r with { Y = r.Y - MarginEnd, Height = r.Height + MarginBegin + MarginEnd }
        : r with { X = r.X - MarginBegin, Width = r.Width + MarginBegin + MarginEnd };

    /// <summary>Whether the content can move at all.</summary>
    public virtual bool ShouldMove
    {
        get
        {
            if (!DisableDragIfFits) return true;
            Rect view = Panel.FinalRect, content = Bounds;
            return CanMoveHorizontally && (content.X < view.X - 0.5f || content.Right > view.Right + 0.5f)
                || CanMoveVertically && (content.Y < view.Y - 0.5f || content.Top > view.Top + 0.5f);
        }
    }

    // ---- by hand

    public virtual void Press(bool pressed)
    {
        if (!Working) return;
        var touch = UiCamera.Touch;
        if (pressed && SmoothDragStart) (_started, _startOffset) = (false, default);
        InvalidateBounds();
        _shouldMove = ShouldMove;
        if (!_shouldMove)
        {
            IsPressed = false;
            return;
        }
        IsPressed = pressed;
        if (pressed)
        {
            Halt();
            (_last, _normal) = (touch.Point, Node.Forward);
            Whole();
            if (SmoothDragStart) return;
            (_started, _startOffset) = (true, default);
            DragStarted?.Invoke();
            return;
        }
        if (Centering is { Working: true }) Centering.Recenter();
        else if (RestrictWithinPanel && Panel.IsClipping)
            RestrictWithinBounds(DragEffect == Effect.None, CanMoveHorizontally, CanMoveVertically);
        if (_started) DragFinished?.Invoke();
        _started = false;
        if (!_shouldMove) StoppedMoving?.Invoke();
    }

    /// <summary>Whole units keep texts sharp at rest.</summary>
    void Whole()
    {
        var (at, whole) = (Node.LocalPos, new Vector2(MathF.Round(Node.LocalPos.X), MathF.Round(Node.LocalPos.Y)));
        Node.LocalPos = new(whole, at.Z);
        Panel.ClipOffset += new Vector2(at.X, at.Y) - whole;   // the view stays where it was laid out
    }

    public virtual void Drag()
    {
        if (!Working || !_shouldMove || !IsPressed) return;
        var touch = UiCamera.Touch;
        if (!_started)
        {
            (_started, _startOffset) = (true, touch.TotalDrag);
            DragStarted?.Invoke();
        }
        if (touch.Camera is not { } camera || Meet(camera.ScreenRay(touch.At - _startOffset)) is not { } point) return;
        var offset = point - _last;
        _last = point;
        var local = Local(offset);
        (local, var reach) = Shape(local);

        _momentum = DragEffect == Effect.None ? default : Vector3.Lerp(_momentum, _momentum + local * (MomentumAmount * 0.01f), 0.67f);
        var outside = RubberBand && DragEffect == Effect.MomentumAndSpring ? Outside().Length() : 0;
        if (outside > 1)
        {
            local = Vector3.Lerp(local * Math.Clamp(FollowRatio, 0, 1), default, Math.Clamp((outside - 1) / Math.Max(1, reach), 0, 0.95f));
            _momentum /= 2;
        }
        MoveRelative(local);
        if (RestrictWithinPanel && Panel.IsClipping && DragEffect != Effect.MomentumAndSpring)
            RestrictWithinBounds(true, CanMoveHorizontally, CanMoveVertically);
        Dragging?.Invoke();
    }

    Vector3? Meet(Ray ray)
    {
        var facing = Vector3.Dot(ray.Along, _normal);
        return MathF.Abs(facing) < 1e-6f ? null : ray.At(Vector3.Dot(_last - ray.From, _normal) / facing);
    }

    /// <summary>From a way in the world to one of the node's parent, in which the panel moves.</summary>
    Vector3 Local(Vector3 way)
    {
        if (Node.Parent is not { } parent) return way;
        Matrix4x4.Invert(parent.World, out var inward);
        return Vector3.TransformNormal(way, inward);
    }

    /// <summary>What the kind of movement leaves of a way, and how far the rubber band stretches.</summary>
    (Vector3 Way, float Reach) Shape(Vector3 way)
    {
        var view = new Vector2(Display.Width, Display.Height) * UiRoot.PixelSize * 0.4f;
        float across = MathF.Min(Bounds.Width, view.X), up = MathF.Min(Bounds.Height, view.Y);
        return Movement switch
        {
            Ways.Horizontal => (new(way.X, 0, 0), across),
            Ways.Vertical => (new(0, way.Y, 0), up),
            Ways.Unrestricted => (way with { Z = 0 }, across + up),
            _ => (new(way.X * CustomMovement.X, way.Y * CustomMovement.Y, 0), 0),
        };
    }

    Vector3 Outside()
    {
        var offset = Constraint(Bounds);
        return new(CanMoveHorizontally ? offset.X : 0, CanMoveVertically ? offset.Y : 0, 0);
    }

    /// <summary>The move that brings the content back inside; one smaller than the view goes to its start.</summary>
    Vector3 Constraint(Rect content)
    {
        var offset = Panel.ConstrainOffset(new(content.X, content.Y), new(content.Right, content.Top));
        var view = Panel.FinalRect;
        if (CanMoveVertically && content.Height <= view.Height) offset.Y = view.Top - Panel.Softness.Y - content.Top;
        if (CanMoveHorizontally && !CanMoveVertically && content.Width <= view.Width) offset.X = view.X + Panel.Softness.X - content.X;
        return offset;
    }

    /// <summary>A turn of the wheel, in steps away from the player.</summary>
    public virtual void Scroll(float steps)
    {
        if (!Working || !ShouldMove) return;
        if (Centering is { Working: true, NextPageThreshold: > 0 } pages)
        {
            if (!IsPressed) pages.Wheel(steps);
            return;
        }
        if (Node.Get<PanelSpring>() is { } spring) spring.Enabled = false;
        if (MathF.Sign(_wheel) != MathF.Sign(steps)) _wheel = 0;
        _momentum = default;
        _wheel += steps * WheelStep;
        _shouldMove = true;
    }

    // ---- by itself

    protected override void LateFrame()
    {
        var dt = Clock.RawDelta;
        FadeBars(dt);
        if (!_shouldMove) return;
        if (IsPressed)
        {
            _wheel = 0;
            Springs.Glide(ref _momentum, 9, dt);
            return;
        }
        if (_momentum.LengthSquared() <= 0.0001f && MathF.Abs(_wheel) <= 0.5f)
        {
            (_momentum, _wheel) = (default, 0);
            if (Node.Get<PanelSpring>() is { Working: true })
            {
                MomentumMoved?.Invoke();
                return;
            }
            _shouldMove = false;
            StoppedMoving?.Invoke();
            return;
        }
        if (_wheel != 0)
        {
            var turned = _wheel * Springs.Share(14, dt);
            _wheel -= turned;
            // Towards the player is onwards: down, or to the right where a list runs across.
            MoveRelative(Movement == Ways.Horizontal ? new(turned, 0, 0)
                : Movement == Ways.Custom ? new(turned * CustomMovement.X, -turned * CustomMovement.Y, 0) : new(0, -turned, 0));
            if (RestrictWithinPanel && Panel.IsClipping && Centering is not { Working: true })
                RestrictWithinBounds(true, CanMoveHorizontally, CanMoveVertically);
        }
        MoveRelative(Springs.Glide(ref _momentum, DampenStrength, dt));
        if (RestrictWithinPanel && Panel.IsClipping)
        {
            if (Centering is { Working: true } center)
            {
                if (center.NextPageThreshold != 0) _momentum = default;
                else center.Recenter();
            }
            // Soon gives way to the spring
            else if (RestrictWithinBounds(false, CanMoveHorizontally, CanMoveVertically)) _momentum *= 1 - Springs.Share(15, dt);
        }
        MomentumMoved?.Invoke();
    }
}
