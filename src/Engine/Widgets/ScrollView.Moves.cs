namespace GaleHarbour.Engine;

// What code does with a scroll view, and its bars.
public partial class ScrollView
{
    /// <summary>Moves the content, in the coordinates of the node's parent.</summary>
    public void MoveRelative(Vector3 way)
    {
        if (way == default) return;
        Node.LocalPos += way;
        Panel.ClipOffset -= new Vector2(way.X, way.Y);
        UpdateBars(false);
    }

    /// <summary>Brings the content back into the view; true when it has to move.</summary>
    /// <param name="measure">Measures the content anew before.</param>
    public virtual bool RestrictWithinBounds(bool instant, bool horizontal = true, bool vertical = true, bool measure = false)
    {
        if (measure) InvalidateBounds();
        var offset = Constraint(Bounds);
        offset = new(horizontal ? offset.X : 0, vertical ? offset.Y : 0, 0);
        if (offset.LengthSquared() <= 0.1f) return false;
        if (!instant && DragEffect == Effect.MomentumAndSpring)
        {
            var to = Node.LocalPos + offset;
            if (SpringsBack(to)) PanelSpring.Begin(Node, new(MathF.Round(to.X), MathF.Round(to.Y), to.Z), SpringStrength);
            return true;
        }
        MoveRelative(offset);
        if (MathF.Abs(offset.X) > 0.01f) _momentum.X = 0;
        if (MathF.Abs(offset.Y) > 0.01f) _momentum.Y = 0;
        _wheel = 0;
        return true;
    }

    /// <summary>Whether the content may spring back to that place.</summary>
    protected virtual bool SpringsBack(Vector3 to) => true;

    /// <summary>Back to the start of the content.</summary>
    public void ResetPosition()
    {
        InvalidateBounds();
        SetDragAmount(0, 0);
    }

    /// <summary>Shows the content from a share of its way on: 0 is its left or top end, 1 its right or bottom one.</summary>
    public void SetDragAmount(float across, float down, bool updateBars = true)
    {
        Halt();
        Rect content = Bounds, view = Panel.FinalRect;
        var soft = Panel.Softness;
        var x = view.X + soft.X - content.X - across * Math.Max(0, content.Width - view.Width + 2 * soft.X);
        var y = view.Top - soft.Y - content.Top + down * Math.Max(0, content.Height - view.Height + 2 * soft.Y);
        Node.LocalPos += new Vector3(CanMoveHorizontally ? x : 0, CanMoveVertically ? y : 0, 0);
        Panel.ClipOffset -= new Vector2(CanMoveHorizontally ? x : 0, CanMoveVertically ? y : 0);
        if (updateBars) UpdateBars(false);
    }

    /// <summary>Ends whatever still moves the content: momentum, wheel and spring.</summary>
    public void Halt()
    {
        (_momentum, _wheel) = (default, 0);
        if (Node.Get<PanelSpring>() is { } spring) spring.Enabled = false;
    }

    /// <summary>Brings the bars in line with the content.</summary>
    public void UpdateBars(bool measure = true)
    {
        if (HorizontalBar == null && VerticalBar == null) return;
        if (measure) InvalidateBounds();
        Rect content = Bounds, view = Panel.FinalRect;
        HorizontalBar?.Follow((view.X - content.X) / Math.Max(1, content.Width - view.Width), view.Width / Math.Max(1, content.Width));
        VerticalBar?.Follow((content.Top - view.Top) / Math.Max(1, content.Height - view.Height),
            view.Height / Math.Max(1, content.Height));
    }

    void FadeBars(float dt)
    {
        if (BarsShown == ShowBars.Always) return;
        var shown = BarsShown != ShowBars.WhenDragging || IsDragging || _momentum.Length() > 0.01f;
        Fade(HorizontalBar, shown && Bounds.Width > Panel.ViewSize.X + 1);
        Fade(VerticalBar, shown && Bounds.Height > Panel.ViewSize.Y + 1);

        void Fade(ScrollBar? bar, bool visible)
        {
            if (Ok(bar)) bar.Alpha = Math.Clamp(bar.Alpha + (visible ? dt * 6 : -dt * 3), 0, 1);
        }
    }

    public ScrollBar? HorizontalBar { get => _horizontalBar; set => Join(ref _horizontalBar, value); }
    public ScrollBar? VerticalBar { get => _verticalBar; set => Join(ref _verticalBar, value); }

    /// <summary>A bar that the player moves takes the content along.</summary>
    void Join(ref ScrollBar? bar, ScrollBar? next)
    {
        bar?.Changes.Remove(ByBars);
        bar = next;
        bar?.Changes.Add(ByBars);
    }

    protected override void Created()
    {
        Join(ref _horizontalBar, _horizontalBar);
        Join(ref _verticalBar, _verticalBar);
    }

    protected override void FirstFrame() => UpdateBars();

    void ByBars() => SetDragAmount(HorizontalBar?.Value ?? 0, VerticalBar?.Value ?? 0, false);
}
