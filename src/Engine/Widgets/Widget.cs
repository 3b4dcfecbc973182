namespace GaleHarbour.Engine;

/// <summary>
/// A rectangle of a form with a size, colour and depth. The plain one shows nothing: it gives others their place or catches touches.
/// </summary>
public partial class Widget : Component, IFades
{
    [Template] float _width = 100, _height = 100;
    [Template] Pivot _pivot = Pivot.Center;
    [Template] Color _color = Color.White;
    [Template] int _depth;
    [Template] bool _fitsCollider;
    [Template] Anchor? _left, _right, _bottom, _top;

    public float Width { get { Settle(); return _width; } set => Resize(value, _height); }
    public float Height { get { Settle(); return _height; } set => Resize(_width, value); }
    public Vector2 Size { get { Settle(); return new(_width, _height); } set => Resize(value.X, value.Y); }

    protected (float Width, float Height) Unsettled => (_width, _height);

    /// <summary>Changing it leaves the widget where one sees it.</summary>
    public Pivot Pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value) return;
            var before = Rect;
            _pivot = value;
            var after = Rect;
            Node.LocalPos += Vector3.Transform(new Vector3(before.X - after.X, before.Y - after.Y, 0) * Node.LocalScale, Node.LocalRot);
            Changed();
        }
    }

    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            var faded = _color.A != value.A;
            _color = value;
            Repaint();
            if (faded) FadeBelow(Node);
        }
    }

    public float Alpha { get => _color.A; set => Color = _color.WithAlpha(value); }

    /// <summary>Widgets of a panel are drawn from the lowest depth to the highest, equal ones in the order of the tree.</summary>
    public int Depth
    {
        get => _depth;
        set
        {
            if (_depth == value) return;
            _depth = value;
            Panel?.Disorder();
        }
    }

    /// <summary>The panel that draws it, as long as it is switched on.</summary>
    public Panel? Panel { get; internal set; }

    /// <summary>Its rectangle in its node's coordinates.</summary>
    public Rect Rect
    {
        get
        {
            Settle();
            return new(-_pivot.Across() * _width, -_pivot.Up() * _height, _width, _height);
        }
    }

    /// <summary>Its alpha times those of the widgets and panels above it.</summary>
    public float FinalAlpha => _color.A * AlphaAbove(Node.Parent, Node.Get<Panel>());

    /// <summary>Lower left, upper left, upper right and lower right corner.</summary>
    public void Corners(Span<Vector3> corners, bool world = true)
    {
        var r = Rect;
        corners[0] = new(r.X, r.Y, 0);
        corners[1] = new(r.X, r.Top, 0);
        corners[2] = new(r.Right, r.Top, 0);
        corners[3] = new(r.Right, r.Y, 0);
        if (!world) return;
        for (var i = 0; i < 4; i++) corners[i] = Node.ToWorld(corners[i]);
    }

    /// <summary>The place in the order of drawing that it had in this frame: what stands in front of it takes a higher queue.</summary>
    public int Queue { get; internal set; } = -1;
    /// <summary>Called in each frame in which it is drawn, with its <see cref="Queue"/>.</summary>
    public event Action<int>? Drawn;
    internal void TellDrawn(int queue)
    {
        Queue = queue;
        Drawn?.Invoke(queue);
    }

    /// <summary>What the widget shows has changed.</summary>
    protected internal void Repaint() => _painted = false;

    /// <summary>Puts the widget's pictures, within <see cref="Rect"/> as a rule.</summary>
    protected internal virtual void Paint(Canvas canvas) { }

    /// <summary>Brings a size that follows the content up to date before somebody reads it.</summary>
    protected virtual void Settle() { }

    protected override void TurnedOn()
    {
        Panel = Node.GetAbove<Panel>();
        Panel?.Disorder();
        Repaint();
        UpdateAnchors();
        if (_fitsCollider) FitCollider();
    }

    protected override void TurnedOff()
    {
        Panel?.Disorder();
        Panel = null;
    }

    /// <summary>Sets the size without asking what the content wants.</summary>
    protected void Resize(float width, float height)
    {
        if (_width == width && _height == height) return;
        (_width, _height) = (width, height);
        Changed();
    }

    /// <summary>The rectangle is another one.</summary>
    protected virtual void Changed()
    {
        Repaint();
        if (_fitsCollider) FitCollider();
    }

    /// <summary>All widgets below have to take over a new alpha.</summary>
    internal static void FadeBelow(Node node)
    {
        foreach (var kid in node.Kids)
        {
            if (!kid.OnInScene) continue;
            kid.Get<Widget>()?.Repaint();
            FadeBelow(kid);
        }
    }

    internal static float AlphaAbove(Node? node, Panel? own = null)
    {
        var alpha = own?.Alpha ?? 1;
        for (; node != null && alpha > 0; node = node.Parent)
            for (var i = 0; i < node.Parts.Count; i++)
                if (node.Parts[i] is IFades { Working: true } above) alpha *= above.Alpha;
        return alpha;
    }
}
