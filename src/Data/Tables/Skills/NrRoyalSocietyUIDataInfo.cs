namespace GaleHarbour;

/// <summary>Where a research stands in its tree, and how it is shown.</summary>
public sealed class NrRoyalSocietyUIDataInfo : ISetRow
{
    public int _category;
    [Refers<TableRoyalSocietyInfo>] public int _kind;
    public string _iconName = "", _AtalsName = "";
    public short _positionX, _positionY;
    public List<BranchInfo> _branchList = [];
    [TextKey] public string _name = "";
    /// <summary>Two lines, each with the unit of its value.</summary>
    [TextKey] public readonly string[] _desc = ["", ""];
    [TextKey] public readonly string[] _measure = ["", ""];
    public short _tier;

    public void SetData(Row row) => row.Cells()
        .To(ref _category).To(ref _kind).To(ref _iconName).To(ref _AtalsName).To(ref _positionX).To(ref _positionY)
        .To(ref _branchList).To(ref _name).To(_desc).To(_measure).To(ref _tier);

    public enum Group { NONE, TROOP = 1, RESOURCE = 3, TACITCS = 4, REIGN = 5, CRAFT = 6, BATTLE = 7, SHIP = 20, ADVANCED = 30,
        TROOP2 = 40, SHIP2 = 50 }

    public Group _group => (Group)(_category / 100);

    public string GetGroupName() => Name("ROYALSOCIETY_CATEGORY_");

    /// <summary>Another wording, for the groups that have one.</summary>
    public string GetGroupName2() =>
        Name(_group is Group.TACITCS or Group.CRAFT or Group.TROOP2 or Group.SHIP2 ? "ROYALSOCIETY_CATEGORY_" : "ROYALSOCIETY_CATEGORY2_");

    string Name(string key) => _group == Group.NONE || !Enum.IsDefined(_group) ? ""
        : NTextManager.Instance.GetText(key + (_group == Group.TACITCS ? "TACTICS" : _group.ToString()));
}
