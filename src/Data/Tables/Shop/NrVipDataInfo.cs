namespace GaleHarbour;

/// <summary>A VIP level and its buffs.</summary>
public sealed class NrVipDataInfo : ISetRow, IBuffSource
{
    public int VipLevel;
    public long VipPoint;
    public List<NrBuffElemInfo> buffElems = [];
    public int VipGroup;
    [TextKey] public string VipTextTitle = "", VipTextLevel = "", VipTextNextLevel = "";
    [TextKey] public string VipTextLockLevel = "";
    public long VipMileage;
    public string VipSpriteName = "";

    public void SetData(Row row) => row.Cells()
        .To(ref VipLevel).To(ref VipPoint).To(ref buffElems).To(ref VipGroup).To(ref VipTextTitle).To(ref VipTextLevel)
        .To(ref VipTextNextLevel).To(ref VipTextLockLevel).To(ref VipMileage).To(ref VipSpriteName);

    public List<NrBuffElemInfo> BuffElems => buffElems;
}
