namespace GaleHarbour;

/// <summary>The conditions of a grade of the sea of death.</summary>
public sealed class NrSeaOfDeathConditionInfo : ISetRow
{
    public int _grade, _serverID, _rankingMin, _rangkingMax;
    public long _revivalGold, _defaultGold;
    public int _itemKind1;
    public long _itemKind1Value;

    public void SetData(Row row) => row.Cells()
        .To(ref _grade).To(ref _serverID).To(ref _rankingMin).To(ref _rangkingMax).To(ref _revivalGold)
        .To(ref _defaultGold).To(ref _itemKind1).To(ref _itemKind1Value);
}
