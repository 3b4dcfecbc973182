namespace GaleHarbour;

/// <summary>One level of a building that a guild raises on the sea map.</summary>
public sealed class NrGuildBuildinglnfo : ISetRow
{
    public int KIND;
    [TextKey] public string NAME = "";
    public string NAME_KO = "";
    public short LEVEL;
    public int SIZE_X, SIZE_Y;
    /// <summary>Bread, wood, iron and silver.</summary>
    public readonly sGUILD_BUILDING_RESOURCE[] sRESOURCE = new sGUILD_BUILDING_RESOURCE[4];
    public int RESOURCE_SOLDIER;
    public List<sGUILD_RESOURCE_ITEM> sRESOURCE_ITEM = [];
    public int BUILD_TIME, CONDITION_POPULATION, CONDITION_POWER;
    public List<sGUILD_BUILDING_CONDITION_BUILDING> sCONDITION_BUILD = [];
    public List<sGUILD_BUILDING_CONDITION_RESEARCH> sCONDITION_RESEARCH = [];
    public int DURABILITY;
    public List<sGUILD_BUILDING_BUFF> sBUFF = [];
    /// <summary>What they mean depends on the building.</summary>
    public readonly sGUILD_BUILDING_VALUE1[] sVALUE1 = new sGUILD_BUILDING_VALUE1[3];
    public int RELOCATIONPOINT;
    [TextKey] public string DISCIPTION = "";
    public string ICONNAME = "";
    [Refers<TableGuildResearchUIInfo>] public int RESEARCH_KIND;
    public int REPAIR_COUNT, REPAIR_HP;

    /// <summary>On the first row of a kind: the later ones, in file order.</summary>
    public readonly List<NrGuildBuildinglnfo> listLevelData = [];

    public void SetData(Row row)
    {
        var resource = 0;
        row.Cells().To(ref KIND).To(ref NAME).To(ref NAME_KO).To(ref LEVEL).Pair(ref SIZE_X, ref SIZE_Y)
            .Groups<int>(nameof(sRESOURCE), 3, each => sRESOURCE[resource++] = new(each[0], each[1], each[2])).To(ref RESOURCE_SOLDIER)
            .Groups<int>(nameof(sRESOURCE_ITEM), 3, each => sRESOURCE_ITEM.Add(new(each[0], each[1], each[2]))).To(ref BUILD_TIME)
            .To(ref CONDITION_POPULATION).To(ref CONDITION_POWER)
            .Pairs(ref sCONDITION_BUILD, (kind, level) => new(kind, level))
            .Pairs(ref sCONDITION_RESEARCH, (kind, level) => new(kind, level))
            .To(ref DURABILITY).Pairs(ref sBUFF, (kind, value) => new(kind, value))
            .Groups<long>(nameof(sVALUE1), 3, each => sVALUE1[0] = new(each[0], each[1], each[2]))
            .Groups<long>(nameof(sVALUE1), 2, each => sVALUE1[1] = new(each[0], each[1], 0))
            .Groups<long>(nameof(sVALUE1), 1, each => sVALUE1[2] = new(each[0], 0, 0))
            .To(ref RELOCATIONPOINT).To(ref DISCIPTION).To(ref ICONNAME).To(ref RESEARCH_KIND).To(ref REPAIR_COUNT).To(ref REPAIR_HP);
    }
}
