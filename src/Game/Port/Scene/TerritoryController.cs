namespace GaleHarbour;

/// <summary>The port's scene: its plates and berths, and the buildings, ships and forests that stand on them.</summary>
public sealed partial class TerritoryController : Component
{
    const int Plates = 60;

    static readonly PerWorld<TerritoryController?> _instance = new(() => null);
    static readonly PerWorld<Action?> _onCompleteBuilding = new(() => null);

    readonly Dictionary<int, TerritoryEmptyDummy> _dicEmptyDummy = [];
    readonly Dictionary<int, TerritoryBuildingController> _dicBuildingController = [];

    /// <summary>The controller of the port's scene; none before the scene is there.</summary>
    public static TerritoryController? Instance => OrNull(_instance.Value);
    /// <summary>Runs once when the buildings stand.</summary>
    public static Action? onCompleteBuilding { get => _onCompleteBuilding.Value; set => _onCompleteBuilding.Value = value; }

    /// <summary>Everything stands; false while the port is being built.</summary>
    public bool isLoading { get; internal set; }
    /// <summary>Everyone who walks through the port stands below this.</summary>
    public Node territoryUnitRoot { get; private set; } = null!;
    public TerritorySpawnPoints? SpawnPoints { get; private set; }

    /// <summary>The scene's port; it is made when the player first comes there.</summary>
    public static TerritoryController Load()
    {
        var root = GameMain.Instance.GetMapData(typeof(TerritoryStage));
        if (root == null)
        {
            root = Assets.Load<Node>("@TerritoryRoot")!.Clone();
            root.On = true;
        }
        return root.GetOrAdd<TerritoryController>();
    }

    protected override void Created()
    {
        _instance.Value = this;
        Node.SetLayerDeep(Layers.C1);
        territoryUnitRoot = Node.Find("@TerritoryUnitRoot") ?? Node;
        for (var plate = 1; plate <= Plates; plate++)
            if (Node.Find($"Plate_{plate:d2}") is { } at) (_dicEmptyDummy[plate] = at.GetOrAdd<TerritoryEmptyDummy>()).PosIndex = plate;
        FindBerths();
        GetShipPositionDummy(AwaitedShip.Berth)?.Node.GetOrAdd<AwaitedShip>();
        Node.Add<TerritoryDayAndNightController>();
        TerritoryWarItemEmptyDummy.Mark(Node);
        Node.Add<CamController_TerritoryShip>();
        foreach (var path in Node.Find("Path")?.Kids ?? default)
            if (path.Name.Contains("Path_")) path.GetOrAdd<TerritoryPath>();
        Node.Find("Gulls")?.GetOrAdd<BoidController>();
        SpawnPoints = Node.Find("Territory_SpawnPoints")?.GetOrAdd<TerritorySpawnPoints>();
    }

    /// <summary>Shows what has happened while the player was at sea; nothing before the port stands.</summary>
    public void CatchUp()
    {
        if (_dicBuildingController.Count == 0) return;
        CheckFortressDurability_ForShowFire();
        CheckRampartDurability_ForShowFire();
        TerritoryWarItemEmptyDummy.UpdateWarItem();   // the porters have put down what they were carrying
        TerritoryUnit_LightHouseBox.UpdateBoxes(moveToFinish: true);
        TerritoryUnit_EmpireShip.UpdateUnits();
        TerritoryUnit_GuildMember.UpdateGuildMember();
        TerritoryUnit_GuildMaster.UpdateGuildMaster();
        TerritoryUnit_ShipMate.UpdateShipMate();
        TerritoryUnit_MyLord.UpdateUnitInstance();
        TerritoryFacebookStatue.Show();
        FocusCaveDirection.Offer();
    }

    public Dictionary<int, TerritoryBuildingController> getAllBuilding() => _dicBuildingController;
    public TerritoryBuildingController? GetBuildingController(int posIndex) => _dicBuildingController.GetValueOrDefault(posIndex);

    /// <summary>Of several buildings of a kind, the one with the highest level.</summary>
    public TerritoryBuildingController? GetBuildingController_ByKind(int kind)
    {
        TerritoryBuildingController? best = null;
        foreach (var building in _dicBuildingController.Values)
            if (building.BuildingData is { } data && data.kind == kind && !(best?.BuildingData!.Level >= data.Level)) best = building;
        return best;
    }

    public TerritoryBuildingController? GetBuildingController_ByIdx(long idx) =>
        _dicBuildingController.Values.FirstOrDefault(building => building.BuildingData?.idx == idx);

    /// <summary>The building at a place, or so near that one stands before it.</summary>
    public TerritoryBuildingController? GetBuildingController_ByPosition(Vector3 position) =>
        _dicBuildingController.Values.FirstOrDefault(building => building.Node.Get<BoxShape>() is { } touch
            && Box.Around(touch.Bounds.Center, touch.Bounds.Size + new Vector3(1, 3, 1)) is var near
                && Vector3.Clamp(position, near.Min, near.Max) == position);

    public int GetBuildLevelFromKind(int kind) => GetBuildingController_ByKind(kind)?.BuildingData?.Level ?? 0;
    public bool IsExistBuilding(int kind, int level) =>
        _dicBuildingController.Values.Any(building => building.BuildingData is { } data && data.kind == kind && data.Level >= level);

    public TerritoryEmptyDummy? GetEmptyDummy(int posIndex) => _dicEmptyDummy.GetValueOrDefault(posIndex);
    /// <summary>Whether the plate itself takes taps.</summary>
    public void EnableEmptyDummy(int posIndex, bool enable) => GetEmptyDummy(posIndex)?.EnableTouch(enable);
}
