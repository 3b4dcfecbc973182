namespace GaleHarbour;

/// <summary>One level of a skill with a lasting effect.</summary>
public sealed class NrEndlessSkillDataInfo : ISetRow, IBuffSource
{
    public int lsKind;
    public short lsLevel, lsCategory;
    [Refers] public List<ReqParent> reqParents = [];
    public List<INode.Operation> operations = [];
    public List<ReqBuilding> _reqBuildings = [];
    public List<NrBuffElemInfo> buffElems = [];
    [TextKey] public string strBuffName = "", strEffectText = "";

    public void SetData(Row row)
    {
        row.Cells()
            .To(ref lsKind).To(ref lsLevel).To(ref lsCategory).To(ref reqParents, ref operations).To(ref _reqBuildings)
            .To(ref buffElems).To(ref strBuffName).To(ref strEffectText);
        TableCommonSkillInfo.Instance.Add(new(lsKind, lsLevel, SKILL_ENDLESSSKILL_KIND));
    }

    public List<NrBuffElemInfo> BuffElems => buffElems;
}
