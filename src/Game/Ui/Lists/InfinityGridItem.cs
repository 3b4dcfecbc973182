namespace GaleHarbour;

/// <summary>
/// What all rows of lists share; they derive from <see cref="Row{T}"/>. There are only as many as the view holds: each shows one
/// record after the other. A row may own windows,
/// children named "ExtensionWindow0" and on, that open beneath it.
/// </summary>
public abstract class InfinityGridItem : BoundPart
{
    const string Window = "ExtensionWindow";

    InfinityGridItemInfo? _itemInfo;
    InfinityGrid? _parentGrid;

    /// <summary>Whether the window below the row is open.</summary>
    public bool IsExtension => _itemInfo is { IsExtension: true };
    internal object? Shown => _itemInfo?.Record;
    public Node UIObject => Node;
    public InfinityGrid? ParentGrid => _parentGrid ??= Node.Parent?.Get<InfinityGrid>();

    protected override void Created()
    {
        foreach (var kid in Node.Kids)
            if (kid.Name.StartsWith(Window)) kid.On = false;
        BindControls();
        BindEvents();
    }

    public virtual void BindControls() { }
    protected virtual void BindEvents() { }

    internal void SetGridData(InfinityGridItemInfo info)
    {
        _itemInfo = info;
        ShowRecord();
        ShowWindow();
    }

    private protected abstract void ShowRecord();

    public virtual void Refresh() { }
    /// <summary>The record that the row shows has left the list.</summary>
    public virtual void OnClear() { }

    /// <summary>Opens or closes the record's window; with <paramref name="focus"/> the list moves until it is in view.</summary>
    public void SetExtensionWindow(bool show, int index = 0, bool focus = true)
    {
        if (_itemInfo is not { } info || ParentGrid is not { } grid) return;
        if (show && grid._serializeInfo.extensionWindow == SerializeInfo.ExtWndOpenOption.One) grid.FoldWindows();
        (info.IsExtension, info.ExtWndIndex) = (show, index);
        ShowWindow();
        grid.Reposition();
        grid.SpringBack();
        if (show && focus) grid.ScrollIntoView(info.Record);
    }

    /// <summary>Opens the window when it is closed and the other way round; tells whether it is open now.</summary>
    public virtual bool ToggleExtensionWindow()
    {
        SetExtensionWindow(!IsExtension, _itemInfo?.ExtWndIndex ?? 0);
        return IsExtension;
    }

    /// <summary>Fills the window before it shows.</summary>
    protected virtual void UpdateExtWindowItem() { }

    /// <summary>The window has opened or closed, by a tap here or on another row.</summary>
    protected virtual void OnWindow(bool open) { }

    /// <summary>
    /// Puts a row for each record into a group of the window, such as the gifts of a mail. For <see cref="UpdateExtWindowItem"/>.
    /// </summary>
    protected void SetWindowItems<TItem, T>(Enum group, IEnumerable<T> records) where TItem : Row<T>, new() where T : class
    {
        if (GetGameObject(group) is not { } place || Assets.Load<Node>("UI/Prefabs/" + typeof(TItem).Name) is not { } template) return;
        var count = 0;
        foreach (var record in records)
        {
            var item = count < place.Kids.Count ? place.Kids[count] : template.Clone(place);
            item.SetLayerDeep(place.Layer);
            item.On = true;
            item.GetOrAdd<TItem>().SetGridData(InfinityGridItemInfo.Of(record));
            count++;
        }
        for (var i = place.Kids.Count - 1; i >= count; i--) place.Kids[i].On = false;
    }

    internal void ShowWindow()
    {
        if (_itemInfo is not { } info) return;
        OnWindow(info.IsExtension);
        foreach (var kid in Node.Kids)
        {
            if (!kid.Name.StartsWith(Window)) continue;
            kid.On = info.IsExtension && kid.Name == Window + info.ExtWndIndex;
            if (!kid.On) continue;
            UpdateExtWindowItem();
            if (kid.Get<Cell>() is not { } cell || Node.Get<Widget>() is not { } row) continue;
            cell.Width = row.Width;
            cell.Lay();
            info.ExtWndHeight = cell.Size.Y;
            kid.LocalPos = new(0, -(row.Height + cell.Size.Y) / 2, 0);
        }
    }
}
