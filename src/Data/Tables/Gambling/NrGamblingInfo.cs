namespace GaleHarbour;

/// <summary>The free plays of both games at a level of the gambling house.</summary>
public sealed class NrGamblingInfo : ISetRow
{
    public int BuildingLevel;
    public short[] FreeCount = new short[2];

    public void SetData(Row row) => row.Cells().To(ref BuildingLevel).Pair(ref FreeCount[0], ref FreeCount[1]);
}
