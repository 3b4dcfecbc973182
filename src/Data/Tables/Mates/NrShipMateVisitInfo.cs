namespace GaleHarbour;

/// <summary>How often a navigator visits the port.</summary>
public sealed class NrShipMateVisitInfo : ISetRow
{
    public int mateKind, mateType;
    public long mateRate;

    public void SetData(Row row) => row.Cells().To(ref mateKind).To(ref mateType).To(ref mateRate);
}
