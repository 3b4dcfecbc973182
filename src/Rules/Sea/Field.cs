namespace GaleHarbour;

/// <summary>What the sea map's parts have in common.</summary>
public static class Field
{
    /// <summary>One number for a cell.</summary>
    public static int GetPosKey(int x, int y) => y + x * 100000;
}
