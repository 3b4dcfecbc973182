namespace GaleHarbour;

/// <summary>One step of what a guild must reach before it can raise a building.</summary>
public sealed class NrGuildBuildingConditionlnfo : ISetRow
{
    public int KIND;
    public string NAME = "", NAME_KO = "";
    public int ORDER, CONDITION_POPULATION, CONDITION_POWER;
    public List<sGUILD_BUILDING_CONDITION_BUILDING> sCONDITION_BUILD = [];
    public List<sGUILD_BUILDING_CONDITION_RESEARCH> sCONDITION_RESEARCH = [];

    public void SetData(Row row) => row.Cells()
        .To(ref KIND).To(ref NAME).To(ref NAME_KO).To(ref ORDER).To(ref CONDITION_POPULATION).To(ref CONDITION_POWER)
        .Pairs(ref sCONDITION_BUILD, (kind, level) => new(kind, level))
        .Pairs(ref sCONDITION_RESEARCH, (kind, level) => new(kind, level));
}
