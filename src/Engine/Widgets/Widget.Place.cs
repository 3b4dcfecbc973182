namespace GaleHarbour.Engine;

// Anchors, the fitted collider, and how large a subtree is.
public partial class Widget
{
    /// <summary>Sides that hold on to other nodes; both of a pair stretch the widget, one alone moves it.</summary>
    public Anchor? LeftAnchor { get => _left; set => (_left, _anchored) = (value, 0); }
    public Anchor? RightAnchor { get => _right; set => (_right, _anchored) = (value, 0); }
    public Anchor? BottomAnchor { get => _bottom; set => (_bottom, _anchored) = (value, 0); }
    public Anchor? TopAnchor { get => _top; set => (_top, _anchored) = (value, 0); }
    int _anchored;   // tells the present place of what the anchors hold on to

    public bool IsAnchored => (_left ?? _right ?? _bottom ?? _top) != null;

    /// <summary>Holds all four sides to a node, each at a distance inwards from the same side of it.</summary>
    public void AnchorTo(Node node, float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        LeftAnchor = new(node, 0, left);
        RightAnchor = new(node, 1, -right);
        BottomAnchor = new(node, 0, bottom);
        TopAnchor = new(node, 1, -top);
        UpdateAnchors();
    }

    /// <summary>Takes the place that the anchors ask for now. While the widget is on, this follows by itself.</summary>
    public void UpdateAnchors()
    {
        if (!IsAnchored) return;
        _anchored = AnchorState();
        var r = Rect;
        var left = Side(_left, r.X, false);
        var right = Side(_right, r.Right, false);
        var bottom = Side(_bottom, r.Y, true);
        var top = Side(_top, r.Top, true);
        if (_left == null != (_right == null)) (left, right) = _left != null ? (left, left + r.Width) : (right - r.Width, right);
        if (_bottom == null != (_top == null)) (bottom, top) = _bottom != null ? (bottom, bottom + r.Height) : (top - r.Height, top);
        Resize(MathF.Max(0, right - left), MathF.Max(0, top - bottom));
        var now = Rect;
        var move = new Vector3(left - now.X, bottom - now.Y, 0);
        if (move.LengthSquared() > 1e-6f) Node.LocalPos += Vector3.Transform(move * Node.LocalScale, Node.LocalRot);
        _anchored = AnchorState();
    }

    /// <summary>Follows the anchors, and the text with the collider, before somebody looks at the place.</summary>
    internal void KeepPlace()
    {
        if (_fitsCollider) Settle();
        if (IsAnchored && _anchored != AnchorState()) UpdateAnchors();
    }

    /// <summary>Where the anchor holds a side, in this widget's own coordinates.</summary>
    float Side(Anchor? anchor, float free, bool upward)
    {
        if (anchor == null || !Ok(anchor.To)) return free;
        var to = RectOf(anchor.To);
        var at = upward ? new Vector3(to.Center.X, to.Y + to.Height * anchor.At + anchor.Distance, 0)
            : new(to.X + to.Width * anchor.At + anchor.Distance, to.Center.Y, 0);
        var here = Node.ToLocal(anchor.To.ToWorld(at));
        return upward ? here.Y : here.X;
    }

    /// <summary>What a node offers to hold on to; one without a size is a point.</summary>
    static Rect RectOf(Node node) =>
        node.Get<Widget>() is { } widget ? widget.Rect : node.Get<UiRoot>() is { } root ? root.Band
            : node.Get<Panel>() is { IsClipping: true } panel ? panel.FinalRect : default;

    int AnchorState()
    {
        var state = new HashCode();
        Add(ref state, _left);
        Add(ref state, _right);
        Add(ref state, _bottom);
        Add(ref state, _top);
        state.Add(Node.WorldVersion);
        return state.ToHashCode() | 1;

        static void Add(ref HashCode state, Anchor? anchor)
        {
            if (anchor == null || !Ok(anchor.To)) return;
            state.Add(anchor.To.WorldVersion);
            state.Add(RectOf(anchor.To));
        }
    }

    /// <summary>
    /// A part of it, in its own coordinates, that shows and is touched through to what lies behind; it may follow something.
    /// </summary>
    public Rect? Hole
    {
        get => _hole;
        set
        {
            if (_hole == value) return;
            _hole = value;
            Repaint();
        }
    }
    Rect? _hole;

    internal bool IsHole(Vector3 world) => _hole is { } hole && Node.ToLocal(world) is var at && hole.Contains(new(at.X, at.Y));

    /// <summary>Keeps the node's box collider, which it adds when there is none, as large as the widget.</summary>
    public bool FitsCollider
    {
        get => _fitsCollider;
        set
        {
            _fitsCollider = value;
            if (value) FitCollider();
        }
    }

    /// <summary>Makes the node's box collider as large as the widget now is. That of a list stays with the view, not with the rows.</summary>
    public void FitCollider()
    {
        var r = Rect;
        var box = Node.GetOrAdd<BoxShape>();
        (box.Center, box.Size) = (new(r.Center + (Node.Get<Panel>()?.ClipOffset ?? default), 0), new(r.Size, 0));
    }

    /// <summary>The rectangle around the widgets of a subtree, in the coordinates of another node; null when there are none.</summary>
    public static Rect? BoundsOf(Node root, Node? relativeTo = null, bool below = true, bool includeOff = false)
    {
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        Matrix4x4.Invert((relativeTo ?? root).World, out var to);
        Add(root, in to, below, includeOff, ref min, ref max);
        return min.X > max.X ? null : Engine.Rect.Between(min, max);

        static void Add(Node node, in Matrix4x4 to, bool below, bool includeOff, ref Vector2 min, ref Vector2 max)
        {
            if (!includeOff && !node.OnInScene) return;
            if (node.Get<Widget>() is { } widget)
            {
                Span<Vector3> corners = stackalloc Vector3[4];
                widget.Corners(corners);
                foreach (var corner in corners)
                {
                    var at = Vector3.Transform(corner, to);
                    (min, max) = (Vector2.Min(min, new(at.X, at.Y)), Vector2.Max(max, new(at.X, at.Y)));
                }
            }
            if (!below) return;
            foreach (var kid in node.Kids) Add(kid, in to, below, includeOff, ref min, ref max);
        }
    }
}
