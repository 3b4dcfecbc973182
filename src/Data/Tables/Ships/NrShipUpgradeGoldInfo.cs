namespace GaleHarbour;

/// <summary>The gold that each upgrade level counts for.</summary>
public sealed class NrShipUpgradeGoldInfo : ISetRow
{
    public int _kind;
    public List<int> _listUpgradeGoldCostPerLevel = [];

    public void SetData(Row row) => row.Cells().To(ref _kind).To(ref _listUpgradeGoldCostPerLevel, Bad.IsZero);
}
