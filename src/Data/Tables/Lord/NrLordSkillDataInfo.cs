namespace GaleHarbour;

/// <summary>One level of a lord's skill.</summary>
public sealed class NrLordSkillDataInfo : ISetRow, IBuffSource
{
    public int lsKind;
    public short lsLevel, lsCategory;
    [Refers] public List<ReqParent> reqParents = [];
    public List<INode.Operation> operations = [];
    public List<ReqBuilding> _reqBuildings = [];
    public List<NrBuffElemInfo> buffElems = [];

    public void SetData(Row row)
    {
        row.Cells()
            .To(ref lsKind).To(ref lsLevel).To(ref lsCategory).To(ref reqParents, ref operations).To(ref _reqBuildings)
            .To(ref buffElems);
        TableCommonSkillInfo.Instance.Add(new(lsKind, lsLevel, SKILL_LORDSKILL_KIND));
    }

    public List<NrBuffElemInfo> BuffElems => buffElems;
}
