using System.Collections;

namespace GaleHarbour.Engine;

/// <summary>
/// Gives a control its place among others without any pixel counting: it says how much room its node wants, and how it lays out
/// the cells below. The root lays out once, and again when the window changes; a node that code has moved since keeps its place.
/// </summary>
public sealed class Cell : Component
{
    public enum Flow { None, Column, Row, Stack, Wrap }

    [Template] public Flow Lays;
    /// <summary>0 takes what the content wants.</summary>
    [Template] public float Width, Height;
    [Template] public float MinWidth, MinHeight;
    /// <summary>The share of what room is left that it takes.</summary>
    [Template] public float Grow;
    [Template] public float Gap;
    /// <summary>Room kept free around the content: left, bottom, right, top.</summary>
    [Template] public Vector4 Pad;
    /// <summary>Where cells narrower than the line stand: 0 at its start, 1 at its end; below 0 they fill it.</summary>
    [Template] public float Across = -1;
    /// <summary>Where the cells stand when room is left that none takes.</summary>
    [Template] public float Along;
    /// <summary>Leaves no gap for cells that are switched off.</summary>
    [Template] public bool Closes;
    /// <summary>All cells get the same share.</summary>
    [Template] public bool Even;
    /// <summary>Stands outside the flow and covers the parent, or for a root's child the window.</summary>
    [Template] public bool Covers;
    /// <summary>Stands outside the flow at this distance from the parent's <see cref="Corner"/>.</summary>
    [Template] public Vector2? Fixed;
    /// <summary>(0, 0) is the parent's middle, (1, 0) its right side, (-1, 1) its upper left corner.</summary>
    [Template] public Vector2 Corner;
    /// <summary>The whole form: takes the band of the window that forms may use.</summary>
    [Template] public bool IsRoot;
    /// <summary>What a root leaves free above and below itself in a wide window.</summary>
    [Template] public float Inset;

    static readonly PerWorld<bool> _refits = new(() => false);

    Vector3? _put;
    string? _said;
    int _laid;      // tells which cells had their place in the last layout
    float _tall;    // what its text wanted there
    bool _waits;

    /// <summary>The size that it has been given.</summary>
    public Vector2 Size { get; private set; }

    protected override void TurnedOn()
    {
        if (!IsRoot)
        {
            Switched();
            return;
        }
        Display.Resized += Refit;
        Lay();
    }

    protected override void TurnedOff()
    {
        _waits = false;
        if (IsRoot) Display.Resized -= Refit;
        else Switched();
    }

    Cell? Above => Node.Parent?.Get<Cell>();

    void Switched()
    {
        if (Above is { Closes: true } line) line.WantRoom();
    }

    /// <summary>
    /// After what it holds has changed the form is laid out anew, once and before anybody sees it, unless whoever changed it has seen to
    /// that.
    /// </summary>
    void WantRoom()
    {
        if (_waits || Size == default || !Node.OnInScene || HasRoom) return;
        _waits = true;
        Run(LayAnew());
    }

    bool HasRoom => Lays == Flow.None ? Text(Size.X - Pad.X - Pad.Z).Y == _tall : Present() == _laid;

    IEnumerator LayAnew()
    {
        yield return Wait.EndOfFrame;
        _waits = false;
        if (HasRoom) yield break;
        var top = this;
        while (top is { IsRoot: false, Covers: false, Fixed: null } && top.Above is { Lays: not Flow.None } above) top = above;
        if (top.IsRoot || top.Above == null) top.Lay();
        else top.Take(top.Size);   // somebody else has given it its room
    }

    int Present()
    {
        var cells = new HashCode();
        foreach (var kid in Node.Kids)
            if (InFlow(kid) != null) cells.Add(kid);
        return cells.ToHashCode();
    }

    /// <summary>
    /// In another window all gets its place by the texts by which it has it now, or the form would look different afterwards.
    /// </summary>
    void Refit()
    {
        _refits.Value = true;
        Lay();
        _refits.Value = false;
    }

    /// <summary>Lays out this node and all below it.</summary>
    public void Lay()
    {
        var size = IsRoot ? RootSize() : new Vector2(WantedWidth(), 0);
        if (!IsRoot) size.Y = HeightFor(size.X);
        Take(size);
    }

    /// <summary>
    /// After its text has changed: what lies beside it in a row makes room or closes up, as far as the row's own room goes, and another
    /// number of lines moves what lies below. So a number stays beside its picture, and no text is written smaller while there is room
    /// for it.
    /// </summary>
    public void Follow()
    {
        const float Shorter = 0.85f;   // a clock does not make everything tremble
        if (Size.X <= 0 || Lays != Flow.None || Covers || Fixed != null) return;
        var wraps = Node.Get<Label>() is { IsMultiLine: true };
        if (wraps && Height == 0) WantRoom();
        if (Width > 0 || wraps && Grow > 0) return;
        var wanted = WantedWidth();
        if (wanted <= Size.X + 1 && (Grow > 0 || wanted > Size.X * Shorter)) return;
        var line = this;
        while (line.Above is { } above && (above.Lays == Flow.Row && !above.Even || above.Across >= 0))
        {
            line = above;
            if (line.Width > 0 || line.Grow > 0 || line.IsRoot || line.Covers || line.Fixed != null) break;
        }
        if (line != this) line.Take(line.Size);
    }

    Vector2 RootSize() => Node.GetAbove<UiRoot>() is { } root ? root.Band.Size - new Vector2(0, root.IsWide ? 2 * Inset : 0)
        : new(720, 1280);

    /// <summary>The width of the content, when nothing else decides.</summary>
    public float WantedWidth()
    {
        if (Width > 0) return Width;
        float wanted = 0;
        var count = 0;
        if (Lays == Flow.None) wanted = Text(0).X;
        foreach (var kid in Node.Kids)
            if (InFlow(kid) is { } cell)
            {
                var width = cell.WantedWidth();
                wanted = Lays == Flow.Row && !Even ? wanted + width : Math.Max(wanted, width);
                count++;
            }
        if (Lays == Flow.Row && count > 0) wanted = wanted * (Even ? count : 1) + Gap * (count - 1);
        return Math.Max(MinWidth, wanted + Pad.X + Pad.Z);
    }

    public float HeightFor(float width)
    {
        if (Height > 0) return Height;
        var inner = width - Pad.X - Pad.Z;
        float wanted = 0;
        var cells = Cells();
        switch (Lays)
        {
            case Flow.None: wanted = _tall = Text(inner).Y; break;
            case Flow.Column:
                foreach (var cell in cells) wanted += cell.HeightFor(WidthIn(cell, inner));
                wanted += Gap * Math.Max(0, cells.Count - 1);
                break;
            case Flow.Stack:
                foreach (var cell in cells) wanted = Math.Max(wanted, cell.HeightFor(WidthIn(cell, inner)));
                break;
            case Flow.Row:
                var shares = Shares(cells, inner);
                for (var i = 0; i < cells.Count; i++) wanted = Math.Max(wanted, cells[i].HeightFor(shares[i]));
                break;
            case Flow.Wrap:
                Wrap(cells, inner, (_, bottom, _) => wanted = bottom);
                break;
        }
        return Math.Max(MinHeight, wanted + Pad.Y + Pad.W);
    }

    void Take(Vector2 size)
    {
        Size = size;
        foreach (var part in Node.Parts)
            if (part is Widget widget) widget.Size = size;
        if (Node.Get<Panel>() is { IsClipping: true } panel) panel.BaseClip = new(0, 0, size.X, size.Y);

        foreach (var kid in Node.Kids)
            if (kid.Get<Cell>() is { } cell && (cell.Covers || cell.Fixed != null))
            {
                var room = cell.Covers ? IsRoot && Node.GetAbove<UiRoot>() is { } root ? new(root.Width, root.Height) : size
                    : new Vector2(cell.WantedWidth(), 0);
                if (!cell.Covers) room.Y = cell.HeightFor(room.X);
                cell.Put(cell.Covers ? default : cell.Fixed!.Value + cell.Corner * size / 2, room);
            }

        var cells = Cells();
        if (Closes) _laid = Present();
        float width = size.X - Pad.X - Pad.Z, height = size.Y - Pad.Y - Pad.W;
        var corner = new Vector2(-size.X / 2 + Pad.X, size.Y / 2 - Pad.W);   // upper left of the content
        switch (Lays)
        {
            case Flow.Column:
            {
                var heights = new float[cells.Count];
                float used = Gap * Math.Max(0, cells.Count - 1), grow = 0;
                for (var i = 0; i < cells.Count; i++)
                {
                    used += heights[i] = cells[i].HeightFor(WidthIn(cells[i], width));
                    grow += cells[i].Grow;
                }
                // What scrolls keeps its height.
                var scrolls = Node.Get<Panel>() is { IsClipping: true };
                Spread(cells, heights, scrolls ? Math.Max(0, height - used) : height - used, grow, c => c.Height > 0);
                var at = grow > 0 ? 0 : Math.Max(0, height - used) * Along;
                for (var i = 0; i < cells.Count; i++)
                {
                    var wide = WidthIn(cells[i], width);
                    cells[i].Put(corner + new Vector2(Start(wide, width) + wide / 2, -at - heights[i] / 2), new(wide, heights[i]));
                    at += heights[i] + Gap;
                }
                break;
            }
            case Flow.Row:
            {
                var shares = Shares(cells, width);
                var used = shares.Sum() + Gap * Math.Max(0, cells.Count - 1);
                var at = Math.Max(0, width - used) * Along;
                for (var i = 0; i < cells.Count; i++)
                {
                    var tall = Across < 0 ? cells[i].Height > 0 ? Math.Min(cells[i].Height, height) : height
                        : Math.Min(height, cells[i].HeightFor(shares[i]));
                    var top = (height - tall) * (Across < 0 ? 0.5f : Across);
                    cells[i].Put(corner + new Vector2(at + shares[i] / 2, -top - tall / 2), new(shares[i], tall));
                    at += shares[i] + Gap;
                }
                break;
            }
            case Flow.Stack:
                foreach (var cell in cells)
                {
                    var wide = WidthIn(cell, width);
                    var tall = cell.Height > 0 || Across >= 0 ? Math.Min(height, cell.HeightFor(wide)) : height;
                    cell.Put(corner + new Vector2(Start(wide, width) + wide / 2, -height / 2), new(wide, tall));
                }
                break;
            case Flow.Wrap:
                Wrap(cells, width, (cell, bottom, place) =>
                    cell?.Put(corner + new Vector2(place.X + place.Width / 2, -place.Y - place.Height / 2), place.Size));
                break;
        }
    }

    void Put(Vector2 middle, Vector2 size)
    {
        // A list moves as far as its view
        var scrolled = Node.Get<Panel>() is { IsClipping: true } panel ? new Vector3(panel.ClipOffset, 0) : default;
        if (_put == null || Vector3.DistanceSquared(_put.Value, Node.LocalPos + scrolled) < 0.01f)
        {
            if (Node.Get<Widget>() is { } widget) middle += new Vector2(widget.Pivot.Across() - 0.5f, widget.Pivot.Up() - 0.5f) * size;
            _put = new(middle, Node.LocalPos.Z);
            Node.LocalPos = _put.Value - scrolled;
        }
        Take(size);
    }

    Cell? InFlow(Node kid) => (kid.On || !Closes) && kid.Get<Cell>() is { Covers: false, Fixed: null } cell ? cell : null;

    List<Cell> Cells()
    {
        var cells = new List<Cell>();
        foreach (var kid in Node.Kids)
            if (InFlow(kid) is { } cell) cells.Add(cell);
        return cells;
    }

    float WidthIn(Cell cell, float room) => cell.Width > 0 ? Math.Min(cell.Width, room) : Across < 0 ? room
        : Math.Min(cell.WantedWidth(), room);
    float Start(float wide, float room) => (room - wide) * (Across < 0 ? 0.5f : Across);

    float[] Shares(List<Cell> cells, float room)
    {
        const float Least = 0.25f;
        var shares = new float[cells.Count];
        var free = room - Gap * Math.Max(0, cells.Count - 1);
        if (Even)
        {
            Array.Fill(shares, free / Math.Max(1, cells.Count));
            return shares;
        }
        float grow = 0;
        for (var i = 0; i < cells.Count; i++)
        {
            free -= shares[i] = cells[i].WantedWidth();
            grow += cells[i].Grow;
        }
        // Who takes what is left also gives first: a long text beside a button wraps, and the button keeps its size.
        for (var i = 0; i < cells.Count && free < 0; i++)
        {
            if (cells[i].Grow == 0 || cells[i].Width > 0) continue;
            var given = Math.Clamp(shares[i] - room * Least, 0, -free);
            shares[i] -= given;
            free += given;
        }
        Spread(cells, shares, free, grow, c => c.Width > 0);
        return shares;
    }

    /// <summary>Gives what is left to those that grow, or takes what is missing from those without a size of their own.</summary>
    static void Spread(List<Cell> cells, float[] shares, float free, float grow, Func<Cell, bool> isFixed)
    {
        if (free >= 0)
        {
            for (var i = 0; i < cells.Count && grow > 0; i++) shares[i] += free * cells[i].Grow / grow;
            return;
        }
        float soft = 0;
        for (var i = 0; i < cells.Count; i++) soft += isFixed(cells[i]) ? 0 : shares[i];
        for (var i = 0; i < cells.Count && soft > 0; i++)
            if (!isFixed(cells[i])) shares[i] *= Math.Max(0, 1 + free / soft);
    }

    /// <summary>Fills line after line; each cell comes with the foot of its line, the whole without one at the end.</summary>
    void Wrap(List<Cell> cells, float room, Action<Cell?, float, Rect> place)
    {
        float x = 0, top = 0, line = 0;
        foreach (var cell in cells)
        {
            var wide = Math.Min(room, cell.WantedWidth());
            if (x > 0 && x + wide > room + 0.5f)
            {
                x = 0;
                top += line + Gap;
                line = 0;
            }
            var tall = cell.HeightFor(wide);
            line = Math.Max(line, tall);
            place(cell, top + line, new(x, top, wide, tall));
            x += wide + Gap;
        }
        place(null, top + line, default);
    }

    /// <summary>The room that the node's own text wants, wrapped at a width unless that is 0.</summary>
    Vector2 Text(float width)
    {
        if (Node.Get<Label>() is not { } label) return default;
        if (_said == null || !_refits.Value) _said = label.Text;
        var block = new TextBlock { Text = _said, Font = label.Font, FontSize = label.FontSize, Bold = label.Bold,
            Markup = label.MarkupOn, LineGap = label.LineSpacing, MaxLines = label.MaxLines, Width = label.IsMultiLine ? width : 0 };
        if (label.Overflow == Overflow.Shrink) block.LayWords();
        else block.Lay();
        return new(MathF.Ceiling(block.Size.X) + 2, MathF.Max(MathF.Ceiling(block.Size.Y), block.Step));
    }
}
