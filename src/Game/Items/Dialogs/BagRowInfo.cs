namespace GaleHarbour;

/// <summary>Four places of the bag: kinds of items or numbers of equipment, 0 where nothing lies.</summary>
public sealed class BagRowInfo(long[] ids) : InfinityGridItemInfo
{
    public const int Places = 4;

    public readonly long[] Ids = [.. ids, .. new long[Places - ids.Length]];
    /// <summary>The chosen place, or -1.</summary>
    public int selectedIndex = -1;
    public long Chosen => Ids.ElementAtOrDefault(selectedIndex);
}
