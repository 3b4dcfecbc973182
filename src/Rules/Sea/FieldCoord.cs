namespace GaleHarbour;

/// <summary>A cell of the sea map with the block that it lies in; windows of the map are asked for by block.</summary>
public readonly record struct FieldCoord(int cellx, int celly, int blockx, int blocky)
{
    /// <summary>In no block at all.</summary>
    public static FieldCoord None => new(-1, -1, -1, -1);

    public int posKey => Field.GetPosKey(cellx, celly);
    public bool isSameArea(FieldCoord other) => (blockx, blocky) == (other.blockx, other.blocky);
}
