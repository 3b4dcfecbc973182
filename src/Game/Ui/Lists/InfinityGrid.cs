namespace GaleHarbour;

/// <summary>
/// A list of any length that makes rows only for what is in view. The grid's node stands in a
/// scroll view: the template's box "list" makes both.
/// </summary>
public sealed class InfinityGrid : Component
{
    public enum Arrangement { Horizontal, Vertical }

    /// <summary>The width of a row that is a page.</summary>
    public const float WholeView = -1;

    [Template] public SerializeInfo _serializeInfo = new();

    readonly List<object> _records = [];
    readonly List<InfinityGridItemInfo> _data = [];   // the place of each record
    readonly Dictionary<int, InfinityGridItem> _shown = [];
    readonly List<InfinityGridItem> _free = [];
    readonly List<int> _leaving = [];
    Node? _template;
    Func<Node, InfinityGridItem>? _rowOf;
    Action? _frontOver, _rearOver;
    float _settled;
    int _askedAt;   // how many records there were when the last were asked for
    bool _bound;
    /// <summary>The page that the player is on.</summary>
    object? _page;

    /// <summary>In a list of pages: the record that has come into the middle.</summary>
    public event Action<object>? Turned;

    /// <summary>The typed front of the list, for its rows.</summary>
    internal object? Rules { get; private set; }

    bool IsVertical => _serializeInfo.arrangement == Arrangement.Vertical;
    public ScrollView View => field ??= Node.GetAbove<ScrollView>()!;
    /// <summary>What the list shows, in its order.</summary>
    public IReadOnlyList<object> DataList => _records;
    /// <summary>The rows in view.</summary>
    public IEnumerable<InfinityGridItem> Rows => _shown.Values;

    /// <summary>What stands behind <see cref="BoundPart.BindList{TRow, T}"/>.</summary>
    internal Rows<T> Bind<TRow, T>(Action<T>? chosen) where TRow : Row<T>, new() where T : class
    {
        _template = Assets.Load<Node>("UI/Prefabs/" + (_serializeInfo.row != "" ? _serializeInfo.row : typeof(TRow).Name));
        if (_template == null) Log.Warning($"The list {Node.Path} has no template for its rows");
        _rowOf = node => node.GetOrAdd<TRow>();
        var rows = new Rows<T>(this, chosen);
        Rules = rows;
        return rows;
    }

    public void InsertRange(int index, IEnumerable<object> dataList)
    {
        if (index < 0 || index > _data.Count)
        {
            NDebug.LogError($"Index is Error. Data Count : {_data.Count}, Idx : {index}");
            return;
        }
        object[] added = [.. dataList];
        _records.InsertRange(index, added);
        _data.InsertRange(index, added.Select(InfinityGridItemInfo.Of));
        Rebind();
    }

    public void RemoveRange(int index, int count)
    {
        if (index < 0 || count < 0 || index + count > _data.Count)
        {
            NDebug.LogError($"Index is Error. Data idx Exceed : {_data.Count}, Idx : {index}, count : {count}");
            return;
        }
        for (var i = index; i < index + count; i++)
            if (_shown.TryGetValue(i, out var row)) row.OnClear();
        _records.RemoveRange(index, count);
        _data.RemoveRange(index, count);
        Rebind();
        View.RestrictWithinBounds(instant: true, !IsVertical, IsVertical);
    }

    public void Clear() => RemoveRange(0, _data.Count);

    /// <summary>
    /// Shows other records in place of all; the view stays where it is, and what is unfolded stays so, unless it is to go back to the
    /// start.
    /// News never takes the player's place away.
    /// </summary>
    public void SetData(IEnumerable<object> dataList, bool toStart = true)
    {
        toStart &= !GameEventController.Instance.IsTelling;
        object[] shown = [.. dataList];   // it may be made from the present ones
        _records.Clear();
        _records.AddRange(shown);
        var unfolded = toStart ? [] : _data.FindAll(info => info.IsExtension);
        _data.Clear();
        _data.AddRange(shown.Select(InfinityGridItemInfo.Of));
        foreach (var before in unfolded)
            if (_data.Find(info => info.Record.Equals(before.Record)) is { } info) info.Unfold(before);
        if (toStart) _askedAt = 0;
        Rebind();
        if (toStart) JumpOnTarget(0);
        else View.RestrictWithinBounds(instant: true, !IsVertical, IsVertical);
    }

    /// <summary>Makes a list in a pop-up as high as its records, up to so many.</summary>
    internal void Fit(float most)
    {
        if (View.Node.Get<Cell>() is { } cell) cell.Height = Math.Clamp(_data.Count, 1, most) * (CellSize.Y + _serializeInfo.gap);
        Node.GetAbove<UIForm>()?.Node.Get<Cell>()?.Lay();
        View.RestrictWithinBounds(instant: true, !IsVertical, IsVertical);
    }

    /// <summary>Shows each row's record again.</summary>
    public void RefreshRows()
    {
        foreach (var (index, row) in _shown) row.SetGridData(_data[index]);
    }

    public void CloseExtensionWindows()
    {
        FoldWindows();
        SpringBack();
    }

    internal void FoldWindows()
    {
        foreach (var info in _data) info.IsExtension = false;
        foreach (var row in _shown.Values) row.ShowWindow();
        Reposition();
    }

    /// <summary>A list that has become shorter comes back from beyond its end.</summary>
    internal void SpringBack()
    {
        View.Halt();
        View.RestrictWithinBounds(instant: false, !IsVertical, IsVertical);
    }

    // ---- moving

    /// <summary>Puts a record at the start of the view, or in its middle, at once.</summary>
    public void JumpOnTarget(int index, bool center = false) => MoveTo(index, center, instant: true);
    public void CenterOnTarget(int index) => MoveTo(index, center: true, instant: false);
    public void SpringTarget(int index, Action? finished = null)
    {
        MoveTo(index, center: false, instant: false);
        if (finished != null) Tween.After(0.3f, finished, this);
    }

    /// <summary>Turns to another page.</summary>
    public void TurnTo(int index)
    {
        if (_shown.TryGetValue(index, out var row)) Node.Get<CenterOnChild>()?.CenterOn(row.Node);
        else JumpOnTarget(index);
    }

    /// <summary>Moves only as far as the record and its window need to be seen.</summary>
    public void ScrollIntoView(object record)
    {
        var index = _records.IndexOf(record);
        if (index < 0) return;
        var info = _data[index];
        var (place, size) = Place(index);
        var view = View.Panel.FinalRect;
        var foot = place.Y - size.Y / 2 - (info.IsExtension ? info.ExtWndHeight : 0);
        if (IsVertical && (foot < view.Y || place.Y + size.Y / 2 > view.Top)) MoveTo(index, center: false, instant: false);
    }

    /// <summary>
    /// The moments to ask for more: the player lets the list go while it is pulled beyond its start or its end, or its last record comes
    /// into view.
    /// </summary>
    public void SetLimitOverCallback(Action? front, Action? rear) => (_frontOver, _rearOver) = (front, rear);

    void MoveTo(int index, bool center, bool instant)
    {
        Prepare();
        var (place, size) = Place(Math.Clamp(index, 0, Math.Max(0, _data.Count - 1)));
        Rect view = View.Panel.FinalRect, all = Extent();
        Vector2 way = default;
        if (IsVertical)
        {
            var edge = View.Panel.Softness.Y;   // the rows keep clear of it at both ends
            var room = view.Height - 2 * edge;
            var top = center ? place.Y + room / 2 : place.Y + size.Y / 2;
            way.Y = Math.Min(all.Top, Math.Max(top, all.Y + room)) - view.Top + edge;
        }
        else
        {
            var left = center ? place.X - view.Width / 2 : place.X - size.X / 2;
            way.X = Math.Max(all.X, Math.Min(left, all.Right - view.Width)) - view.X;
        }
        var panel = View.Panel.Node;
        View.Halt();
        if (instant)
        {
            _page = _records.ElementAtOrDefault(index);
            panel.LocalPos -= new Vector3(way, 0);
            View.Panel.ClipOffset += way;
        }
        else PanelSpring.Begin(panel, panel.LocalPos - new Vector3(way, 0), 10);
        Fill();
    }

    // ---- places

    Vector2 CellSize
    {
        get
        {
            var (info, view, n) = (_serializeInfo, View.Panel.BaseClip, Math.Max(1, _serializeInfo.maxPerLine));
            float across = (IsVertical ? view.Z : view.W) / n - (n > 1 ? info.gap : 0);
            return IsVertical ? new(info.cellWidth > 0 ? info.cellWidth : across, info.cellHeight > 0 ? info.cellHeight : 104)
                : new(info.cellWidth > 0 ? info.cellWidth : info.cellWidth == WholeView ? view.Z : 200, info.cellHeight > 0
                    ? info.cellHeight : across);
        }
    }

    /// <summary>The middle and the size of a record's row, in the scroll view's coordinates.</summary>
    (Vector2 Middle, Vector2 Size) Place(int index)
    {
        var (size, view, n, gap) = (CellSize, View.Panel.BaseClip, Math.Max(1, _serializeInfo.maxPerLine), _serializeInfo.gap);
        int line = index / n, slot = index % n;
        var inLine = _serializeInfo.centred ? Math.Min(n, _data.Count - line * n) : n;
        var aside = slot - (inLine - 1) / 2f;
        if (!IsVertical) return (new(view.X - view.Z / 2 + size.X / 2 + line * (size.X + gap), view.Y - aside * (size.Y + gap)), size);
        return (new(view.X + aside * (size.X + gap), view.Y + view.W / 2 - size.Y / 2 - line * (size.Y + gap) - Windows(index)), size);
    }

    /// <summary>The room that open windows take above a row.</summary>
    float Windows(int before)
    {
        if (_serializeInfo.extensionWindow == SerializeInfo.ExtWndOpenOption.None) return 0;
        float room = 0;
        for (var i = 0; i < before; i++)
            if (_data[i].IsExtension) room += _data[i].ExtWndHeight;
        return room;
    }

    Rect Extent()
    {
        var view = View.Panel.BaseClip;
        var start = new Vector2(view.X - view.Z / 2, view.Y + view.W / 2);
        if (_data.Count == 0) return new(start.X, start.Y, 0, 0);
        var (last, size) = Place(_data.Count - 1);
        if (!IsVertical) return new(start.X, view.Y - view.W / 2, last.X + size.X / 2 - start.X, view.W);
        var foot = last.Y - size.Y / 2 - (_data[^1].IsExtension ? _data[^1].ExtWndHeight : 0);
        return new(start.X, foot, view.Z, start.Y - foot);
    }

    // ---- rows

    protected override void TurnedOn()
    {
        Prepare();
        Fill();
    }

    void Prepare()
    {
        if (_bound) return;
        _bound = true;
        View.Content = ContentKind.InfinityGrid;
        View.Movement = IsVertical ? ScrollView.Ways.Vertical : ScrollView.Ways.Horizontal;
        View.Extent = Extent;
        View.Panel.ClipMoved += _ => Fill();
        View.Panel.ClipChanged += _ => Reposition();
        View.DragFinished += TellOver;
        if (Node.Get<CenterOnChild>() is { } pages) pages.Centering += page =>
        {
            if (page.Get<InfinityGridItem>()?.Shown is not { } record) return;
            _page = record;
            Turned?.Invoke(record);
        };
    }

    void TellOver()
    {
        Rect view = View.Panel.FinalRect, all = Extent();
        float front = IsVertical ? view.Top - all.Top : all.X - view.X;
        float rear = IsVertical ? Math.Min(all.Y, all.Top - view.Height) - view.Y : view.Right - Math.Max(all.Right, all.X + view.Width);
        if (front > 10) _frontOver?.Invoke();
        else if (rear > 10) _rearOver?.Invoke();
    }

    /// <summary>
    /// Rows go with their records, so that a tap means what the player has seen. The others keep their order: the last that is free is
    /// taken first.
    /// </summary>
    void Rebind()
    {
        Prepare();
        var rows = _shown.OrderByDescending(row => row.Key).Select(row => row.Value).ToArray();
        _shown.Clear();
        foreach (var row in rows)
        {
            var index = row.Shown is { } record ? _records.IndexOf(record) : -1;
            if (index < 0 || !_shown.TryAdd(index, row)) _free.Add(row);
        }
        View.InvalidateBounds();
        foreach (var (index, row) in _shown)
        {
            Put(row, index);
            row.SetGridData(_data[index]);
        }
        Fill();
    }

    /// <summary>Puts the rows where they belong, after a change of sizes.</summary>
    public void Reposition()
    {
        View.InvalidateBounds();
        foreach (var (index, row) in _shown) Put(row, index);
        Fill();
        if (_serializeInfo.cellWidth == WholeView && _settled != CellSize.X) Call(Settle, 0);   // not while the form is being laid out
    }

    /// <summary>Pages have got another width: the one that the player was on comes into the middle.</summary>
    void Settle()
    {
        _settled = CellSize.X;
        if (_page != null && _records.IndexOf(_page) is >= 0 and var index) JumpOnTarget(index);
        Node.Get<CenterOnChild>()?.Recenter();
    }

    void Put(InfinityGridItem row, int index)
    {
        var (middle, size) = Place(index);
        row.Node.LocalPos = new(middle, 0);
        if (row.Node.Get<Cell>() is not { } cell || cell.Size == size) return;
        (cell.Width, cell.Height) = (size.X, size.Y);
        cell.Lay();
    }

    /// <summary>Gives a row to each record in view, and one line beyond it.</summary>
    void Fill()
    {
        if (_rowOf == null || _template == null || !Node.OnInScene) return;
        var view = View.Panel.FinalRect;
        var (n, size) = (Math.Max(1, _serializeInfo.maxPerLine), CellSize);
        var step = (IsVertical ? size.Y : size.X) + _serializeInfo.gap;
        if (step <= 0 || view.Width <= 0) return;
        var start = Place(0).Middle;
        var before = IsVertical ? start.Y - view.Top - Windows(_data.Count) : view.X - start.X;
        var first = Math.Max(0, (int)MathF.Floor(before / step) - 1) * n;

        var last = first;
        for (; last < _data.Count; last++)
        {
            var middle = Place(last).Middle;
            if (IsVertical ? middle.Y + size.Y / 2 < view.Y - step : middle.X - size.X / 2 > view.Right + step) break;
        }
        _leaving.Clear();
        foreach (var index in _shown.Keys) if (index < first || index >= last) _leaving.Add(index);
        foreach (var index in _leaving)
        {
            _shown.Remove(index, out var row);
            if (UiCamera.Selected?.GetAbove<InfinityGridItem>() == row) UiCamera.Selected = null;   // what is typed is for its record
            _free.Add(row!);
        }
        for (var index = first; index < last; index++)
        {
            if (_shown.ContainsKey(index)) continue;
            var row = _free.Count > 0 ? _free[^1] : Make();
            if (_free.Count > 0) _free.RemoveAt(_free.Count - 1);
            _shown[index] = row;
            row.Node.On = true;
            Put(row, index);
            row.SetGridData(_data[index]);
        }
        foreach (var row in _free) row.Node.On = false;

        if (_rearOver == null || last != _data.Count || last == 0 || last == _askedAt) return;
        var end = Place(last - 1).Middle;
        if (IsVertical ? end.Y + size.Y / 2 <= view.Y : end.X - size.X / 2 >= view.Right) return;
        _askedAt = last;
        Call(AskOn, 0);   // whoever fills the list is still at it
    }

    void AskOn()
    {
        if (Node.OnInScene) _rearOver?.Invoke();
    }

    InfinityGridItem Make()
    {
        var node = _template!.Clone(Node);
        node.SetLayerDeep(Node.Layer);
        return _rowOf!(node);
    }
}
