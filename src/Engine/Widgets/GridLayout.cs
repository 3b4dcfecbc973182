namespace GaleHarbour.Engine;

/// <summary>Places the node's children in cells, line by line.</summary>
public class GridLayout : Component
{
    public enum Order { Tree, Alphabetic, Horizontal, Vertical, Custom }

    /// <summary>Off: cells follow each other to the right, lines down. On: cells go down, lines to the right.</summary>
    [Template] public bool IsVertical;
    [Template] public float CellWidth = 200, CellHeight = 200;
    /// <summary>Cells in a line; 0 puts all in one.</summary>
    [Template] public int MaxPerLine;
    /// <summary>Leaves no gap for children that are off.</summary>
    [Template] public bool HidesInactive = true;
    [Template] public Pivot Pivot = Pivot.TopLeft;
    [Template] public Order Sorting;
    /// <summary>Moves the children to their places instead of putting them there.</summary>
    [Template] public bool Animated;
    public Comparison<Node>? Comparer;
    public event Action? Repositioned;

    protected override void FirstFrame()
    {
        var animated = Animated;
        Animated = false;
        Reposition();
        Animated = animated;
    }

    /// <summary>The children that have a cell, in order.</summary>
    public List<Node> Cells()
    {
        var cells = new List<Node>();
        foreach (var kid in Node.Kids)
            if (kid.On || !HidesInactive) cells.Add(kid);
        Comparison<Node>? by = Sorting switch
        {
            Order.Alphabetic => static (a, b) => string.CompareOrdinal(a.Name, b.Name),
            Order.Horizontal => static (a, b) => a.LocalPos.X.CompareTo(b.LocalPos.X),
            Order.Vertical => static (a, b) => b.LocalPos.Y.CompareTo(a.LocalPos.Y),
            Order.Custom => Comparer,
            _ => null,
        };
        if (by == null) return cells;
        var sorted = cells.OrderBy(c => c, Comparer<Node>.Create(by)).ToList();   // equal ones keep their order
        return sorted;
    }

    public virtual void Reposition()
    {
        var cells = Cells();
        var line = MaxPerLine > 0 ? MaxPerLine : Math.Max(1, cells.Count);
        var (across, down) = (Math.Min(line, cells.Count), (cells.Count + line - 1) / line);
        if (IsVertical) (across, down) = (down, across);
        var start = new Vector2(-Pivot.Across() * (across - 1) * CellWidth, (1 - Pivot.Up()) * (down - 1) * CellHeight);
        for (var i = 0; i < cells.Count; i++)
        {
            var (column, row) = IsVertical ? (i / line, i % line) : (i % line, i / line);
            var to = new Vector3(start.X + column * CellWidth, start.Y - row * CellHeight, cells[i].LocalPos.Z);
            if (Animated) Tween.Move(cells[i], to, 0.25f);
            else cells[i].LocalPos = to;
        }
        Node.GetAbove<ScrollView>()?.InvalidateBounds();
        Repositioned?.Invoke();
    }
}
