namespace GaleHarbour;

/// <summary>An item whose icon shows a castle level.</summary>
public sealed class NrPackageItemLabelInfo : ISetRow
{
    public int ItemKind, CastleLevel;

    public void SetData(Row row) => row.Cells().To(ref ItemKind).To(ref CastleLevel);
}
