namespace GaleHarbour;

/// <summary>
/// A list whose rows differ in height, such as a chat. Its owner keeps the records and fills a row when asked; only rows in view exist.
/// It may grow at either end while the player reads, and what is in view stays where it is.
/// </summary>
public sealed class DynamicGrid : Component
{
    /// <summary>How far beyond an end a list must be pulled to ask for more.</summary>
    const float Pull = 75;
    const float Beyond = 200;

    sealed record Row(DynamicGridItem Item)
    {
        public float Top, Height;
        public int Index => Item.Index;
        public float Foot => Top - Height;
    }

    [Template] public string RowName = "";
    [Template] public float Gap = 8;

    readonly List<Row> _rows = [];
    readonly Stack<DynamicGridItem> _free = [];
    Node? _template;
    Func<Node, DynamicGridItem> _rowOf = null!;
    Func<int> _getItemCount = () => 0;
    Action<int, DynamicGridItem> _updateItem = null!;

    /// <summary>The player has pulled the list beyond its first or its last record: the moment to fetch more.</summary>
    public Action? StartOfList, EndOfList;

    public ScrollView View => field ??= Node.GetAbove<ScrollView>()!;
    public IEnumerable<DynamicGridItem> Rows => _rows.Select(row => row.Item);
    /// <summary>The last record is in view.</summary>
    public bool IsEnd => ShowsEndOf(_getItemCount());
    /// <summary>The last of so many records is in view, though more may have come since.</summary>
    public bool ShowsEndOf(int count) => _rows.Count == 0
        || _rows[^1].Index >= count - 1 && _rows[^1].Foot >= View.Panel.FinalRect.Y - Gap - 1;

    float Width => View.Panel.BaseClip.Z;

    public void Init<T>(Func<int> getItemCount, Action<int, T> updateItem) where T : DynamicGridItem, new()
    {
        _getItemCount = getItemCount;
        _updateItem = (index, row) => updateItem(index, (T)row);
        _rowOf = node => node.GetOrAdd<T>();
        _template = Assets.Load<Node>("UI/Prefabs/" + (RowName != "" ? RowName : typeof(T).Name));
        if (_template == null) Log.Warning($"The list {Node.Path} has no template for its rows");
        View.Extent = Extent;
        View.Panel.ClipMoved += _ => Fill();
        View.Panel.ClipChanged += _ => Refresh();
        View.DragFinished += TellOver;
        MoveTo(0);
    }

    protected override void TurnedOn()
    {
        if (_template != null && _rows.Count == 0) MoveTo(0);
    }

    /// <summary>Shows a record: the first at the top, the last at the foot, others in the middle.</summary>
    public void MoveTo(int index)
    {
        Clear();
        var count = _getItemCount();
        View.Halt();
        View.InvalidateBounds();
        if (_template == null || count == 0 || !Node.OnInScene) return;   // rows know their controls once they are in the scene
        index = Math.Clamp(index, 0, count - 1);
        var view = View.Panel.FinalRect;
        var row = Take(index);
        row.Top = index == 0 ? view.Top : index == count - 1 ? view.Y + row.Height : (view.Y + view.Top + row.Height) / 2;
        _rows.Add(row);
        Put(row);
        Fill();
        View.RestrictWithinBounds(instant: true, horizontal: false, vertical: true, measure: true);
    }

    public void MoveToEnd() => MoveTo(_getItemCount() - 1);

    /// <summary>Fills the rows again and lets them find their new heights; the upper one stays in its place.</summary>
    public void Refresh()
    {
        var count = _getItemCount();
        for (var i = _rows.Count - 1; i >= 0; i--)
            if (_rows[i].Index >= count) Drop(i);
        for (var i = 0; i < _rows.Count; i++)
        {
            _updateItem(_rows[i].Index, _rows[i].Item);
            Measure(_rows[i]);
            if (i > 0) _rows[i].Top = _rows[i - 1].Foot - Gap;
            Put(_rows[i]);
        }
        if (_rows.Count == 0) MoveTo(0);
        else Fill();
    }

    /// <summary>Records were put before the first: those in view keep their rows.</summary>
    public void DelayIndex(int offset)
    {
        foreach (var row in _rows) row.Item.Index += offset;
        Fill();
    }

    public void Clear()
    {
        while (_rows.Count > 0) Drop(_rows.Count - 1);
    }

    void TellOver()
    {
        Rect view = View.Panel.FinalRect, all = Extent();
        if (view.Top - all.Top > Pull) StartOfList?.Invoke();
        else if (Math.Min(all.Y, all.Top - view.Height) - view.Y > Pull) EndOfList?.Invoke();
    }

    /// <summary>From the first row to the last; an end beyond which there is more leaves room to go on.</summary>
    Rect Extent()
    {
        var view = View.Panel.FinalRect;
        if (_rows.Count == 0) return new(view.X, view.Top, view.Width, 0);
        var top = _rows[0].Top + (_rows[0].Index > 0 ? view.Height : 0);
        var foot = _rows[^1].Foot - (_rows[^1].Index < _getItemCount() - 1 ? view.Height : 0);
        return new(view.X, foot, view.Width, top - foot);
    }

    void Fill()
    {
        if (_rows.Count == 0) return;
        var (view, count, changed) = (View.Panel.FinalRect, _getItemCount(), false);
        while (_rows[^1].Index < count - 1 && _rows[^1].Foot > view.Y - Beyond)
        {
            var row = Take(_rows[^1].Index + 1);
            row.Top = _rows[^1].Foot - Gap;
            _rows.Add(row);
            Put(row);
            changed = true;
        }
        while (_rows[0].Index > 0 && _rows[0].Top < view.Top + Beyond)
        {
            var row = Take(_rows[0].Index - 1);
            row.Top = _rows[0].Top + Gap + row.Height;
            _rows.Insert(0, row);
            Put(row);
            changed = true;
        }
        while (_rows.Count > 1 && _rows[0].Foot > view.Top + 2 * Beyond) Drop(0);
        while (_rows.Count > 1 && _rows[^1].Top < view.Y - 2 * Beyond) Drop(_rows.Count - 1);
        if (changed) View.InvalidateBounds();
    }

    Row Take(int index)
    {
        if (!_free.TryPop(out var item))
        {
            var node = _template!.Clone(Node);
            node.SetLayerDeep(Node.Layer);
            item = _rowOf(node);
        }
        item.Node.On = true;
        item.Index = index;
        _updateItem(index, item);
        var row = new Row(item);
        Measure(row);
        return row;
    }

    void Measure(Row row)
    {
        row.Height = row.Item.GetItemSize(Width);
        if (row.Item.Node.Get<Cell>() is not { } cell) return;
        // Only for this layout: the next content decides anew how high the row is.
        var own = cell.Height;
        (cell.Width, cell.Height) = (Width, row.Height);
        cell.Lay();
        cell.Height = own;
    }

    void Put(Row row) => row.Item.Node.LocalPos = new(View.Panel.BaseClip.X, row.Top - row.Height / 2, 0);

    void Drop(int at)
    {
        var item = _rows[at].Item;
        _rows.RemoveAt(at);
        item.Node.On = false;
        _free.Push(item);
        View.InvalidateBounds();
    }
}
