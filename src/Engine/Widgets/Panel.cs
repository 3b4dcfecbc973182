namespace GaleHarbour.Engine;

/// <summary>
/// Draws the widgets below it, up to the next panel, in a few batches; it can cut them off at a rectangle and fade them together.
/// </summary>
public sealed partial class Panel : Drawable, IFades
{
    [Template] int _depth;
    [Template] float _alpha = 1;
    [Template] bool _clipping;
    [Template] Vector4 _clip = new(0, 0, 300, 200);
    [Template] Vector2 _offset;

    /// <summary>Panels of higher depth stand in front.</summary>
    public int Depth { get => _depth; set => _depth = value; }
    /// <summary>Above 0, its place in the order of drawing, whatever the depth; what follows goes on from there.</summary>
    [Template] public int StartQueue;
    /// <summary>Counts before the depth.</summary>
    [Template] public int SortingOrder;

    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha == value) return;
            _alpha = value;
            Node.Get<Widget>()?.Repaint();
            Widget.FadeBelow(Node);
        }
    }

    /// <summary>Cuts off what lies outside the clip region.</summary>
    public bool IsClipping { get => _clipping; set => _clipping = value; }
    /// <summary>Width of the border over which widgets fade out.</summary>
    [Template] public Vector2 Softness;

    /// <summary>The region by its centre (x, y) and size (z, w). Setting it tells the listeners, whether it changed or not.</summary>
    public Vector4 BaseClip
    {
        get => _clip;
        set
        {
            var change = Vector4.Abs(value - _clip);
            _clip = value;
            var changed = MathF.Max(MathF.Max(change.X, change.Y), MathF.Max(change.Z, change.W)) > 0.001f;
            if (ClipChanged == null) return;
            ClipChanged(changed);
            var once = ResolutionComplete;
            ResolutionComplete = null;
            once?.Invoke();
        }
    }

    /// <summary>Moves the region; a scroll view does so when it moves the panel the other way.</summary>
    public Vector2 ClipOffset
    {
        get => _offset;
        set
        {
            if (_offset == value) return;
            _offset = value;
            if (Node.Get<Widget>() is { FitsCollider: true } own) own.FitCollider();
            ClipMoved?.Invoke(this);
        }
    }

    /// <summary>Called whenever the base region is set; the argument tells whether it is another one.</summary>
    public event Action<bool>? ClipChanged;
    /// <summary>Called once, after the listeners, the next time the base region is set and has listeners.</summary>
    public Action? ResolutionComplete { get; set; }
    public event Action<Panel>? ClipMoved;

    /// <summary>The region where it now stands.</summary>
    public Vector4 FinalClip => new(_clip.X + _offset.X, _clip.Y + _offset.Y, _clip.Z, _clip.W);
    public Rect FinalRect => new(FinalClip.X - _clip.Z / 2, FinalClip.Y - _clip.W / 2, _clip.Z, _clip.W);

    /// <summary>The size of the region, or of the window when it does not clip.</summary>
    public Vector2 ViewSize => _clipping ? new(_clip.Z, _clip.W) : new Vector2(Display.Width, Display.Height) * UiRoot.PixelSize;

    /// <summary>Lower left, upper left, upper right and lower right corner of the view.</summary>
    public void Corners(Span<Vector3> corners, bool world = true)
    {
        var r = _clipping ? FinalRect : new Rect(-ViewSize.X / 2, -ViewSize.Y / 2, ViewSize.X, ViewSize.Y);
        corners[0] = new(r.X, r.Y, 0);
        corners[1] = new(r.X, r.Top, 0);
        corners[2] = new(r.Right, r.Top, 0);
        corners[3] = new(r.Right, r.Y, 0);
        if (!world) return;
        for (var i = 0; i < 4; i++) corners[i] = Node.ToWorld(corners[i]);
    }

    /// <summary>Whether a point of the world lies where this panel, and those above it, let widgets be seen.</summary>
    public bool IsVisible(Vector3 world)
    {
        for (var at = this; at != null; at = at.Node.Parent?.GetAbove<Panel>())
        {
            if (!at._clipping) continue;
            var here = at.Node.ToLocal(world);
            if (!at.FinalRect.Contains(new(here.X, here.Y))) return false;
        }
        return true;
    }

    /// <summary>Whether any part of the widget can be seen.</summary>
    public bool IsVisible(Widget widget)
    {
        if (!_clipping) return true;
        return Widget.BoundsOf(widget.Node, Node, below: false, includeOff: true) is { } r
            && r.Cut(FinalRect) is { Width: > 0, Height: > 0 };
    }

    /// <summary>The move that brings a box of this panel's coordinates back into the view: the smallest one, or none.</summary>
    public Vector3 ConstrainOffset(Vector2 min, Vector2 max)
    {
        var view = FinalRect;
        var soft = _clipping ? Softness : default;
        return new(Axis(min.X, max.X, view.X + soft.X, view.Right - soft.X), Axis(min.Y, max.Y, view.Y + soft.Y, view.Top - soft.Y), 0);

        static float Axis(float min, float max, float low, float high)
        {
            // What is smaller than the view must stay within it, what is larger must fill it.
            if (max - min > high - low) (low, high) = (high - (max - min), low + (max - min));
            return min < low ? low - min : max > high ? high - max : 0;
        }
    }

    /// <summary>Moves a node below so that the box lies in the view; true when it had to.</summary>
    public bool Constrain(Node node, Rect box)
    {
        var offset = ConstrainOffset(new(box.X, box.Y), new(box.Right, box.Top));
        if (offset == default) return false;
        node.LocalPos += offset;
        return true;
    }
}
