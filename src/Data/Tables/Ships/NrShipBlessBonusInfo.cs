namespace GaleHarbour;

/// <summary>A bonus for blessing a ship far enough.</summary>
public sealed class NrShipBlessBonusInfo : ISetRow
{
    public int _kind, _bonusValue, _blessMin, _blessStandard, _blessMax, _blessProbabilty;

    public void SetData(Row row) => row.Cells()
        .To(ref _kind).To(ref _bonusValue).To(ref _blessMin).To(ref _blessStandard).To(ref _blessMax)
        .To(ref _blessProbabilty);
}
