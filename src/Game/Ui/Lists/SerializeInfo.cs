namespace GaleHarbour;

/// <summary>How a list is laid out, as its template says.</summary>
public sealed class SerializeInfo
{
    public enum ExtWndOpenOption { None, One, Multi }

    [Template] public InfinityGrid.Arrangement arrangement = InfinityGrid.Arrangement.Vertical;
    /// <summary>0 divides the view's width, or its height when the list runs across.</summary>
    [Template] public float cellWidth, cellHeight;
    [Template] public int maxPerLine = 1;
    [Template] public bool centred;
    [Template] public float gap = 8;
    [Template] public ExtWndOpenOption extensionWindow;
    /// <summary>The template of the rows by name.</summary>
    [Template] public string row = "";
}
