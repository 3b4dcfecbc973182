namespace GaleHarbour;

/// <summary>
/// A record's place in a list: whether the window below its row is open. Lists take records of any class; one whose row opens a window
/// may derive from this, and then says so itself.
/// </summary>
public class InfinityGridItemInfo
{
    readonly object? _record;

    protected InfinityGridItemInfo() { }
    InfinityGridItemInfo(object record) => _record = record;

    internal static InfinityGridItemInfo Of(object record) => record as InfinityGridItemInfo ?? new(record);

    /// <summary>What the row shows.</summary>
    internal object Record => _record ?? this;

    /// <summary>Its extension window is open.</summary>
    public bool IsExtension;
    public int ExtWndIndex;
    /// <summary>The room that the open window takes.</summary>
    public float ExtWndHeight;

    internal void Unfold(InfinityGridItemInfo before)
    {
        IsExtension = true;
        ExtWndIndex = before.ExtWndIndex;
        ExtWndHeight = before.ExtWndHeight;
    }
}
