namespace GaleHarbour;

/// <summary>The experience that a navigator needs for a level, on top of the levels before.</summary>
public sealed class NrShipMateExpInfo : ISetRow
{
    public int mateExpKind, mateLevel;
    public long needExp;

    public void SetData(Row row) => row.Cells().To(ref mateExpKind).To(ref mateLevel).To(ref needExp);
}
