namespace GaleHarbour;

/// <summary>One step of a building: what it costs, what must stand first, and what it gives.</summary>
public sealed class NrBuildingDataInfo : ISetRow, IBuffSource
{
    public int buildingKind;
    [TextKey] public string buildingName = "";
    public string buildingNameKor = "";
    public int buildingType, buildingLevel, buildingSubLevel;
    public long buildCostBread, buildCostWood, buildCostIron, buildCostSilver;
    public List<Item> costItems = [];
    public int buildCostItmeCount, buildTime;
    /// <summary>The buildings that must stand first, with their levels.</summary>
    [Refers<TableBuildingInfo>] public Dictionary<int, int> dicNeedBuilding = [];
    public int possessionLimitNum;
    /// <summary>How many buildings of other kinds this step allows.</summary>
    [Refers<TableBuildingInfo>] public Dictionary<int, int> dicOtherPossessionLimit = [];
    public bool removable;
    public int removeTime;
    /// <summary>What they mean depends on the building.</summary>
    public readonly float[] value = new float[6];
    /// <summary>Six numbers for each workshop slot.</summary>
    public List<int> listWorkShopSlot = [];
    public List<NrBuffElemInfo> buffElems = [];
    public int battlePower;

    public void SetData(Row row) => row.Cells()
        .To(ref buildingKind).To(ref buildingName).To(ref buildingNameKor).To(ref buildingType).To(ref buildingLevel)
        .To(ref buildingSubLevel).To(ref buildCostBread).To(ref buildCostWood).To(ref buildCostIron)
        .To(ref buildCostSilver).To(ref costItems).To(ref buildCostItmeCount).To(ref buildTime).To(ref dicNeedBuilding)
        .To(ref possessionLimitNum).To(ref dicOtherPossessionLimit, Bad.IsZero).To(ref removable).To(ref removeTime)
        .To(value).To(ref listWorkShopSlot, Bad.Skips).To(ref buffElems).To(ref battlePower);

    /// <summary>On the first step of a kind: the later steps, in file order.</summary>
    public readonly List<NrBuildingDataInfo> listLevelData = [];

    public List<NrBuffElemInfo> BuffElems => buffElems;

    /// <summary>The first step stands for level 1.</summary>
    public NrBuildingDataInfo? Get(int level) => level == 1 ? this : listLevelData.Find(step => step.buildingLevel == level);

    public int GetPossessionLimitCount(NrBuildingDataInfo? castleData) =>
        castleData != null && castleData.dicOtherPossessionLimit.TryGetValue(buildingKind, out var limit)
            ? Math.Min(limit, possessionLimitNum) : possessionLimitNum;
}
