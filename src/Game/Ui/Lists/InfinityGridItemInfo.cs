namespace GaleHarbour;

/// <summary>What one row of a list shows; each list derives its own.</summary>
public class InfinityGridItemInfo
{
    static readonly PerWorld<long> _uid = new(() => 0);

    public readonly long UID = _uid.Value++;
    /// <summary>Its extension window is open.</summary>
    public bool IsExtension;
    public int ExtWndIndex;
    /// <summary>The room that the open window takes.</summary>
    public float ExtWndHeight;

    /// <summary>The row that showed it last; by now that may show another.</summary>
    public InfinityGridItem? gridItem;

    /// <summary>Has its row show it again, when it is in view.</summary>
    public virtual void Update()
    {
        if (Ok(gridItem) && gridItem.GetInfinityGridItemInfo() == this) gridItem.SetGridData(this, -1);
    }
}
