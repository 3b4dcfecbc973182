namespace GaleHarbour;

/// <summary>Which contents of an item box are shown as rare.</summary>
public sealed class NrPackageEffectDataInfo : ISetRow
{
    public int PackageKind;
    public List<int> RareKinds = [];

    public void SetData(Row row) => row.Cells().To(ref PackageKind).To(ref RareKinds, Bad.Skips);
}
