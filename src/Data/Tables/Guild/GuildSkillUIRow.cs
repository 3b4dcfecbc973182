namespace GaleHarbour;

/// <summary>Where something that a guild learns stands in its tree, and how it is shown.</summary>
public abstract class GuildSkillUIRow : ISetRow
{
    public int _category, _kind;
    public string _icon = "";
    public short _positionX, _positionY;
    public List<BranchInfo> _branchList = [];
    [TextKey] public string _name = "", _instruction = "";
    [TextKey] public string _measure = "";

    public void SetData(Row row) => row.Cells()
        .To(ref _category).To(ref _kind).To(ref _icon).To(ref _positionX).To(ref _positionY).To(ref _branchList)
        .To(ref _name).To(ref _instruction).To(ref _measure);
}
