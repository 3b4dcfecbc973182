namespace GaleHarbour;

/// <summary>The port's scene: its buildings by plate, its ships, forests and signs.</summary>
public sealed partial class TerritoryController : Component
{
    static readonly PerWorld<TerritoryController?> _instance = new(() => null);

    /// <summary>The controller of the port's scene; none before the scene is there.</summary>
    public static TerritoryController Instance => _instance.Value!;

    protected override void Created() => _instance.Value = this;

    /// <summary>The buildings are still being set up.</summary>
    public bool isLoading { get; private set; }
    /// <summary>Everyone who walks through the port stands below this.</summary>
    public Node? territoryUnitRoot;

    public void CreateBuildingListData_ByServer(Dictionary<int, BUILD_INFO> buildings) => Pending.Do();
    public bool CreateBuilding(BUILD_INFO build) => Pending.Value<bool>();
    public bool CreateBuilding(long idx, int kind, int posIndex) => Pending.Value<bool>();
    public void DeleteBuilding(int posIndex) => Pending.Do();
    public void Clear() => Pending.Do();

    public Dictionary<int, TerritoryBuildingController> getAllBuilding() => Pending.Value<Dictionary<int, TerritoryBuildingController>>([]);
    public TerritoryBuildingController? GetBuildingController(int posIndex) => Pending.Value<TerritoryBuildingController>();
    /// <summary>Of several buildings of a kind, the one with the highest level.</summary>
    public TerritoryBuildingController? GetBuildingController_ByKind(int kind) => Pending.Value<TerritoryBuildingController>();
    public TerritoryBuildingController? GetBuildingController_ByIdx(long idx) => Pending.Value<TerritoryBuildingController>();
    public int GetBuildLevelFromKind(int kind) => GetBuildingController_ByKind(kind)?.BuildingData?.level ?? 0;
    public TerritoryBuildingController? FindUpgradableBuilding() => Pending.Value<TerritoryBuildingController>();
    public TerritoryBuildingController? GetAnyResourceController() => Pending.Value<TerritoryBuildingController>();

    public Node? ShowBuilding_ForBuildUI(int kind, int posIndex) => Pending.Value<Node>();
    public void HideBuilding_ForBuildUI(int kind, Node preview) => Pending.Do();
    public void DestroyTerritoryForest(int forestId, bool isPlaySFX) => Pending.Do();
    public void Send_GS_TERRITORY_FOREST_OPEN_REQ(int forestId) => Pending.Do();
    public void StartHarvest() => Pending.Do();
}
