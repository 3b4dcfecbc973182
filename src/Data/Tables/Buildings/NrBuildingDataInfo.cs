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
    readonly float[] value = new float[6];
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

    // What the six values mean depends on the building.

    /// <summary>A castle's or a rampart's, when it is whole.</summary>
    public int Durability => (int)value[0];
    /// <summary>What it takes to repair a rampart from the ground up, in ten-thousandths of its price.</summary>
    public float RepairShare => value[5];
    /// <summary>Of a field: what it yields in an hour, and how much waits there until it is fetched.</summary>
    public float Yield => value[0];
    public float Store => value[1];
    /// <summary>How many find room: beds of a hospital, seats of a mess hall, prisoners, goods of a warehouse, torpedoes.</summary>
    public float Room => value[0];
    /// <summary>The newest arms of a forge, troops of barracks or ships of a yard.</summary>
    public float TopTier => value[0];
    /// <summary>How many arms or troops are made at a time.</summary>
    public float Batch => value[1];
    /// <summary>By how much a shipyard builds cheaper and faster, in ten-thousandths.</summary>
    public float YardSaving => value[1];
    public float YardHaste => value[2];
    /// <summary>How many great ships a shipyard takes that it could not build itself.</summary>
    public int GreatShips => (int)value[3];
    /// <summary>By how much a workshop works cheaper and faster, in ten-thousandths.</summary>
    public float WorkshopSaving => value[0];
    public float WorkshopHaste => value[1];
    /// <summary>How many allies can help with a work, by the embassy.</summary>
    public int Helpers => (int)value[1];
    /// <summary>How many seconds earlier a watchtower sees attackers.</summary>
    public int Warning => (int)value[2];
    /// <summary>Of a dock: its berths, whether ships can lie in reserve there, and how many can be laid up.</summary>
    public int Berths => (int)value[0];
    public bool HasReserve => value[3] > 0;
    public int KeptShips => (int)value[4];
    /// <summary>Bread that the cooks of a mess hall or of the cave save in a minute, in ten-thousandths.</summary>
    public float MealSaving => value[buildingKind == GameDefine.KIND_BUILD_CAVE ? 3 : 1];
    /// <summary>How many immortal troops find seats in a mess hall before it has grown by others.</summary>
    public float SeatsForImmortals => value[2];
    /// <summary>How many goods a trading delegation shows.</summary>
    public float Goods => value[0];
    /// <summary>How far a treasure house lets its treasures rise.</summary>
    public int TreasureLevel => (int)value[1];
    /// <summary>The speed of what a torpedo works builds.</summary>
    public int TorpedoSpeed => (int)value[1];

    /// <summary>How many troops hide in the cave.</summary>
    public long HidingPlaces(bool forImmortals) => (long)value[forImmortals ? 2 : 1];

    /// <summary>Of the Royal Society: the level of another building that opens a field of research.</summary>
    public int OpensAt(int field) => (int)value[field];

    /// <summary>For lists that say which value they show, from 1 on.</summary>
    public float Value(int column) => value[column - 1];

    /// <summary>On the first step of a kind: the later steps, in file order.</summary>
    public readonly List<NrBuildingDataInfo> listLevelData = [];

    public List<NrBuffElemInfo> BuffElems => buffElems;

    /// <summary>The first step stands for level 1.</summary>
    public NrBuildingDataInfo? Get(int level) => level == 1 ? this : listLevelData.Find(step => step.buildingLevel == level);

    public int GetPossessionLimitCount(NrBuildingDataInfo? castleData) =>
        castleData != null && castleData.dicOtherPossessionLimit.TryGetValue(buildingKind, out var limit)
            ? Math.Min(limit, possessionLimitNum) : possessionLimitNum;
}
