namespace GaleHarbour;

/// <summary>Something with a number: an item and its count, or a research and its level.</summary>
public struct KindSet(int kind, int count)
{
    public int kind = kind, count = count;
}
