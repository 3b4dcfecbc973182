namespace GaleHarbour;

/// <summary>One level of a skill that is learned: what it asks for and what it does. Rows begin with these columns.</summary>
public abstract class LearnedSkillInfo : ISetRow, IBuffSource
{
    public int lsKind;
    public short lsLevel, lsCategory;
    [Refers] public List<ReqParent> reqParents = [];
    public List<INode.Operation> operations = [];
    public List<ReqBuilding> _reqBuildings = [];
    public List<NrBuffElemInfo> buffElems = [];

    public abstract void SetData(Row row);

    protected Columns Learn(Row row, int tree)
    {
        var rest = row.Cells()
            .To(ref lsKind).To(ref lsLevel).To(ref lsCategory).To(ref reqParents, ref operations).To(ref _reqBuildings)
            .To(ref buffElems);
        TableCommonSkillInfo.Instance.Add(new(lsKind, lsLevel, tree));
        return rest;
    }

    public List<NrBuffElemInfo> BuffElems => buffElems;
}
