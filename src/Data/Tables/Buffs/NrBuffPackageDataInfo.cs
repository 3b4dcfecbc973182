/*
 * Holds one buff package, filled by SetData in column order and read by others through BuffElems.
 */
namespace GaleHarbour;

/// <summary>The buffs that a subscription gives while it runs.</summary>
public sealed class NrBuffPackageDataInfo : ISetRow, IBuffSource
{
    public int packageKind, groupNo;
    [TextKey] public string nameKey = "";
    public int contentType, activeOperationMin;
    public List<NrBuffElemInfo> buffElems = [];

    /// <summary>
    /// Skip passes over a column that no field keeps; without it each later field would read the
    /// wrong cell.
    /// </summary>
    public void SetData(Row row) => row.Cells()
        .To(ref packageKind).To(ref groupNo).To(ref nameKey).Skip().To(ref contentType).Skip()
        .To(ref activeOperationMin).To(ref buffElems);

    public List<NrBuffElemInfo> BuffElems => buffElems;
}
