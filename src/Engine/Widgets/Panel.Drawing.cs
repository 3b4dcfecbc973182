using System.Runtime.InteropServices;

namespace GaleHarbour.Engine;

// How the panel strings its widgets' pictures together. What has not changed costs a look at each widget; a changed widget
// is painted again into the room it had, and only when it needs more, or the order is another one, everything is strung anew.
public sealed partial class Panel
{
    const int MostCorners = 4 * 8192;

    readonly List<Widget> _widgets = [];
    readonly List<QuadBatch> _batches = [];
    int _batchCount, _placed = -1, _round = -1, _shape = -1;
    bool _disordered = true, _strung;
    float _sharpness;
    Matrix4x4 _toHere;

    /// <summary>The widgets it draws, the hindmost first.</summary>
    internal List<Widget> Widgets
    {
        get
        {
            if (_disordered || _shape != Tree.Now.Shape) Collect();
            return _widgets;
        }
    }

    /// <summary>Widgets came, went or changed their depth.</summary>
    internal void Disorder() => _disordered = true;

    /// <summary>The first of its places in the order of drawing; given anew in each frame.</summary>
    internal int Queue;

    /// <summary>No form is larger than the screen, so that a plate in the scene is left out only when it is well out of sight.</summary>
    public override Box Bounds
    {
        get
        {
            var size = _clipping ? FinalRect.Size : new(2 * UiRoot.UnitsHigh);
            return Box.Around(_clipping ? new(FinalRect.Center, 0) : default, new(size, 1)).Moved(Node.World);
        }
    }

    protected override void TurnedOn()
    {
        base.TurnedOn();
        PanelList.Now.Add(this);
        Disorder();
        Node.Parent?.GetAbove<Panel>()?.Disorder();
    }

    protected override void TurnedOff()
    {
        PanelList.Now.Remove(this);
        Node.Parent?.GetAbove<Panel>()?.Disorder();
        base.TurnedOff();
    }

    /// <summary>Brings the batches up to date.</summary>
    internal void Refresh(Canvas canvas, float sharpness)
    {
        var widgets = Widgets;
        var moved = _placed != Node.WorldVersion;
        if (moved)
        {
            _placed = Node.WorldVersion;
            Matrix4x4.Invert(Node.World, out _toHere);
        }
        if (_round != AtlasPages.Now.Round || _sharpness != sharpness)
        {
            (_round, _sharpness) = (AtlasPages.Now.Round, sharpness);
            foreach (var widget in widgets) widget.Repaint();
        }
        foreach (var widget in CollectionsMarshal.AsSpan(widgets))
            if (widget.Refresh(_toHere, moved, canvas, sharpness)) _strung = _strung && Replace(widget);
        if (!_strung) String();
    }

    protected internal override void Draw(DrawList list)
    {
        PanelList.Now.Arrange();
        var clip = ClipHere();
        if (clip is { Width: <= 0 } or { Height: <= 0 }) return;
        var world = OnPixels(list.Camera);
        for (var i = 0; i < _batchCount; i++)
        {
            var batch = _batches[i];
            (batch.Clip, batch.Soft) = (clip, _clipping ? Softness : default);
            list.Add(batch, world, Queue + i);
        }
        foreach (var widget in CollectionsMarshal.AsSpan(_widgets))
            if (widget.StretchCount > 0) widget.TellDrawn(Queue + widget.Batch);
    }

    /// <summary>A form in its own size starts on a whole pixel, wherever it has been scrolled to: only so are its texts sharp.</summary>
    Matrix4x4 OnPixels(Camera camera)
    {
        var world = Node.World;
        if (!camera.Ortho || MathF.Abs(world.M11 - UiRoot.Scale) > 1e-7f || MathF.Abs(world.M12) > 1e-7f) return world;
        var (pixel, area, eye) = (2 * camera.HalfHeight / camera.Area.Height, camera.Area.Size / 2, camera.Node.Pos);
        world.M41 = (MathF.Round((world.M41 - eye.X) / pixel + area.X) - area.X) * pixel + eye.X;
        world.M42 = (MathF.Round((world.M42 - eye.Y) / pixel + area.Y) - area.Y) * pixel + eye.Y;
        return world;
    }

    /// <summary>How many places it takes in the order of drawing.</summary>
    internal int Places => Math.Max(1, _batchCount);

    /// <summary>What this panel and the clipping ones above it leave free, in its own coordinates; null when none clips.</summary>
    Rect? ClipHere()
    {
        Rect? clip = _clipping ? FinalRect : null;
        for (var up = Node.Parent?.GetAbove<Panel>(); up != null; up = up.Node.Parent?.GetAbove<Panel>())
        {
            if (!up._clipping) continue;
            var r = up.FinalRect;
            Vector3 a = Node.ToLocal(up.Node.ToWorld(new(r.X, r.Y, 0))), b = Node.ToLocal(up.Node.ToWorld(new(r.Right, r.Top, 0)));
            var here = Rect.Between(new(a.X, a.Y), new(b.X, b.Y));
            clip = clip?.Cut(here) ?? here;
        }
        return clip;
    }

    void Collect()
    {
        _disordered = false;
        _strung = false;
        _shape = Tree.Now.Shape;
        _widgets.Clear();
        Add(Node);
        var sorted = true;
        for (var i = 1; i < _widgets.Count && sorted; i++) sorted = _widgets[i - 1].Depth <= _widgets[i].Depth;
        if (!sorted) Sort();
        for (var i = 0; i < _widgets.Count; i++) (_widgets[i].Batch, _widgets[i].Order) = (-1, i);
    }

    /// <summary>
    /// Where a node stands in the order of drawing, for touches: where its widget does, else its lowest widget below, else behind all.
    /// </summary>
    internal int PlaceOf(Node node, Widget? widget)
    {
        _ = Widgets;
        return (widget ?? node.GetBelow<Widget>()) is { } shown && shown.Panel == this ? shown.Order : -1;
    }

    void Add(Node node)
    {
        var parts = node.Parts;
        for (var i = 0; i < parts.Count; i++)
            if (parts[i] is Widget { Working: true } widget)
            {
                if (widget.Panel != this) (widget.Panel, widget.Batch) = (this, -1);
                _widgets.Add(widget);
            }
        foreach (var kid in node.Kids)
            if (kid.OnInScene && kid.Get<Panel>() is not { Working: true }) Add(kid);
    }

    /// <summary>By depth, equal ones left in their order.</summary>
    void Sort()
    {
        var keys = new long[_widgets.Count];
        for (var i = 0; i < keys.Length; i++) keys[i] = (long)_widgets[i].Depth << 32 | (uint)i;
        Array.Sort(keys);
        var tree = _widgets.ToArray();
        for (var i = 0; i < keys.Length; i++) _widgets[i] = tree[(int)keys[i]];
    }

    /// <summary>Puts a widget's new pictures where its old ones were; false when they do not fit there.</summary>
    bool Replace(Widget widget)
    {
        if (widget.StretchCount == 0 && widget.Batch < 0) return true;
        if (widget.Batch < 0 || widget.VertexCount > widget.Room || widget.StretchCount > 1) return false;
        var batch = _batches[widget.Batch];
        if (widget.StretchCount == 1 && widget.Stretches[0].Material != batch.Material) return false;
        Put(widget, batch);
        batch.Changed();
        return true;
    }

    static void Put(Widget widget, QuadBatch batch)
    {
        Array.Copy(widget.Vertices, 0, batch.Vertices, widget.First, widget.VertexCount);
        Array.Clear(batch.Vertices, widget.First + widget.VertexCount, widget.Room - widget.VertexCount);   // quads without size
    }

    void String()
    {
        _batchCount = 0;
        QuadBatch? batch = null;
        foreach (var widget in CollectionsMarshal.AsSpan(_widgets))
        {
            widget.Batch = -1;
            if (widget.StretchCount == 1)
            {
                // Some room to grow, so that a longer number does not move everything behind it.
                var room = widget is Label ? (widget.VertexCount + 16 + 31) / 32 * 32 : widget.VertexCount;
                batch = Next(batch, widget.Stretches[0].Material, room);
                widget.Batch = _batchCount - 1;
                widget.First = batch.Count;
                widget.Room = room;
                batch.Count += room;
                Put(widget, batch);
                continue;
            }
            var start = 0;
            for (var i = 0; i < widget.StretchCount; i++)
            {
                var (material, end) = widget.Stretches[i];
                batch = Next(batch, material, end - start);
                Array.Copy(widget.Vertices, start, batch.Vertices, batch.Count, end - start);
                batch.Count += end - start;
                start = end;
                widget.Batch = _batchCount - 1;
                widget.Room = 0;
            }
        }
        for (var i = 0; i < _batchCount; i++) _batches[i].Changed();
        _strung = true;
    }

    /// <summary>The batch that the next pictures go to: the last one when its material is theirs and it has room.</summary>
    QuadBatch Next(QuadBatch? last, Material material, int room)
    {
        if (last == null || last.Material != material || last.Count + room > MostCorners)
        {
            if (_batchCount == _batches.Count) _batches.Add(new() { Material = material });
            last = _batches[_batchCount++];
            (last.Material, last.Count) = (material, 0);
        }
        if (last.Count + room > last.Vertices.Length)
            Array.Resize(ref last.Vertices, (int)BitOperations.RoundUpToPowerOf2((uint)(last.Count + room)));
        return last;
    }
}
