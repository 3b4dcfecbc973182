namespace GaleHarbour.Engine;

/// <summary>
/// Keeps a row or column of small elements closed up when some are hidden; of a group, the visible one of the lowest priority number shows.
/// </summary>
public sealed class UIFlowLayout : Component
{
    public enum Direction { Up, Down, Left, Right }

    /// <summary>One element, in the order of the flow.</summary>
    public sealed class Data
    {
        [Template] public Node? obj;
        /// <summary>0 for none; elements of one group share a place.</summary>
        [Template] public byte group;
        [Template] public byte priority;
        /// <summary>Its place when nothing before it is hidden.</summary>
        [Template] public Vector2 pos;
        [Template] public Vector2 size;
        [Template] public bool active = true;
        public bool priorityDisable;
        internal Widget? Widget;
    }

    [Template] public Direction direction;
    [Template] public Data[] childs = [];

    protected override void FirstFrame()
    {
        SetChildsPosition();
        foreach (var child in childs)
            if (Ok(child.obj) && child.group != 0) child.Widget = child.obj.GetOrAdd<Widget>();
    }

    protected override void Frame()
    {
        var changed = false;
        foreach (var child in childs)
        {
            if (!Ok(child.obj) || child.active == child.obj.On) continue;
            child.active = child.obj.On;
            changed = true;
            if (child.group != 0) CheckPriority(child.group);
        }
        if (changed) SetChildsPosition();
    }

    void CheckPriority(byte group)
    {
        Data? best = null;
        foreach (var child in childs)
            if (child.group == group && child.active && Ok(child.obj) && (best == null || child.priority < best.priority)) best = child;
        foreach (var child in childs)
            if (child.group == group && child.active && Ok(child.obj) && child.priorityDisable != (child != best))
            {
                child.priorityDisable = child != best;
                if (child.Widget != null) child.Widget.Alpha = child == best ? 1 : 0;
            }
    }

    void SetChildsPosition()
    {
        var shift = Vector2.Zero;
        foreach (var child in childs)
        {
            if (!Ok(child.obj)) continue;
            if (!child.active || child.priorityDisable)
            {
                shift -= child.size;
                continue;
            }
            var at = child.pos + direction switch
            {
                Direction.Up => new Vector2(0, shift.Y),
                Direction.Down => new(0, -shift.Y),
                Direction.Left => new(-shift.X, 0),
                _ => new(shift.X, 0),
            };
            child.obj.LocalPos = new(at, 0);
        }
    }
}
