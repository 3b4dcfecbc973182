namespace GaleHarbour;

/// <summary>One level of an upgrade that ships can be fitted with.</summary>
public sealed class NrShipUpgradeDataInfo : ISetRow, IBuffSource
{
    public int kind;
    public short kindGroup;
    [TextKey] public string strName = "";
    public short maxLevel, level;
    public long needBread, needWood, needIron, needSilver;
    public int needUpgradePoint, needUpgradeTime;
    public string iconName = "";
    [TextKey] public string desc = "";
    public string modelRotatePos = "", modelPartsName = "";
    public List<NrBuffElemInfo> buffElems = [];

    public void SetData(Row row) => row.Cells()
        .To(ref kind).To(ref kindGroup).To(ref strName).To(ref maxLevel).To(ref level).To(ref needBread)
        .To(ref needWood).To(ref needIron).To(ref needSilver).To(ref needUpgradePoint).To(ref needUpgradeTime)
        .To(ref iconName).To(ref desc).To(ref modelRotatePos).To(ref modelPartsName).To(ref buffElems);

    /// <summary>Cartloads of wood in it, as in a ship's hull.</summary>
    public long Timber => Math.Max(1, needWood / 100);

    public List<NrBuffElemInfo> BuffElems => buffElems;
}
