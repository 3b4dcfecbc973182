namespace GaleHarbour;

/// <summary>Where a lord's skill stands in its tree, and how it is shown.</summary>
public sealed class NrLordSkillUIDataInfo : ISetRow
{
    public int _category;
    [Refers<TableLordSkillInfo>] public int _kind;
    public string _iconName = "", _atlasName = "";
    public short _positionX, _positionY;
    public List<BranchInfo> _branchList = [];
    [TextKey] public string _name = "", _desc = "";
    [TextKey] public string _measure = "";
    public int _effectflag;

    public void SetData(Row row) => row.Cells()
        .To(ref _category).To(ref _kind).To(ref _iconName).To(ref _atlasName).To(ref _positionX).To(ref _positionY)
        .To(ref _branchList).To(ref _name).To(ref _desc).To(ref _measure).To(ref _effectflag);

    public enum Group { NONE, ARMY, FLEET }

    public Group _group => (Group)(_category / 100);
}
