namespace GaleHarbour;

/// <summary>What a building makes at a level, and what that costs.</summary>
public sealed class NrCraftItemInfo : ISetRow
{
    public int buildkind;
    public short level, Index;
    [Refers<TableItemInfo>] public int itemKind;
    public int itemAmount;
    public long reqTimeSec;
    public short reqAssetType;
    public long reqAssetValue;
    public short reqAssetType1;
    public long reqAssetValue1;
    public short reqAssetType2;
    public long reqAssetValue2;
    public int accelationValue;

    public void SetData(Row row) => row.Cells()
        .To(ref buildkind).To(ref level).To(ref Index).To(ref itemKind).To(ref itemAmount).To(ref reqTimeSec)
        .To(ref reqAssetType).To(ref reqAssetValue).To(ref reqAssetType1).To(ref reqAssetValue1).To(ref reqAssetType2)
        .To(ref reqAssetValue2).To(ref accelationValue);
}
