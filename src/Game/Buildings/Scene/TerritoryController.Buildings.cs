using System.Collections;

namespace GaleHarbour;

// Puts the server's buildings on their plates, a little in each frame, and single ones later.
public sealed partial class TerritoryController
{
    /// <summary>The first to be built; resource buildings come next to last, all others at the end.</summary>
    static readonly int[] _buildFirst =
    [
        KIND_BUILD_DOCK, KIND_BUILD_BARRACK, KIND_BUILD_FORGE, KIND_BUILD_ROYALSOCIETY, KIND_BUILD_BOOMHOUSE, KIND_BUILD_GAMBLINGHOUSE,
        KIND_BUILD_HOSPITAL, KIND_BUILD_REPOSITORIUM, KIND_BUILD_WORKSHOP, KIND_BUILD_EMBASSY, KIND_BUILD_TRADING_DELEGATION,
        KIND_BUILD_MEALPLACE,
        KIND_BUILD_DEPOT, KIND_BUILD_POWCAMP, KIND_BUILD_CASTLE, KIND_BUILD_WAREHOUSE, KIND_BUILD_WATCHTOWER, KIND_BUILD_RAMPART,
    ];

    static readonly int _holder = KindId.GetKindValue(RecycleType.T_Dummy, (int)KIND_TD_OBJ.TD_Building);

    TaskRef? _building;
    bool initialized;

    /// <summary>Builds the port once; later visits find it standing, until <see cref="Clear"/>.</summary>
    public void CreateBuildingListData_ByServer(Dictionary<int, BUILD_INFO> buildings)
    {
        if (initialized) return;
        initialized = true;
        // On the main object: the player may leave the port, and switch it off, before it stands.
        _building = GameMain.Instance.Run(Build(buildings));
    }

    IEnumerator Build(Dictionary<int, BUILD_INFO> buildings)
    {
        foreach (var build in buildings.Values)
            build.buildPriority = Array.IndexOf(_buildFirst, build.i32BuildKind) is >= 0 and var place ? place + 1
                : build.i32BuildKind is KIND_BUILD_FARM or KIND_BUILD_LUMBERMILL or KIND_BUILD_SILVERMINE ? _buildFirst.Length + 1 : 1000;
        foreach (var gone in _dicBuildingController.Keys.Except(buildings.Keys).ToArray()) ReleaseBuilding(gone);

        var slice = new Slice();
        var (done, steps) = (0, buildings.Count * 2);   // the bar of the start-up shows them
        foreach (var build in buildings.Values.OrderBy(build => build.buildPriority).ToArray())
        {
            Try(() => PlaceFromServer(build), $"building {build.i32BuildKind} on plate {build.i16PosIndex}");
            PromiseLoader.Instance.ShowPortProgress((float)++done / steps);
            if (slice.IsOver) yield return null;
        }
        Try(SetWorkData_ByServer, "works");
        foreach (var building in _dicBuildingController.Values.ToArray())
        {
            Try(building.Announce, $"head-up of {building}");
            PromiseLoader.Instance.ShowPortProgress((float)++done / steps);
            if (slice.IsOver) yield return null;
        }

        foreach (var (what, step) in LastSteps())
        {
            Try(step, what);
            if (slice.IsOver) yield return null;
        }
    }

    /// <summary>What follows when the buildings stand; the last opens the port to the player.</summary>
    IEnumerable<(string What, Action Do)> LastSteps() =>
    [
        ("waiting call", RunWaitingCall),
        .. ToShow(),
        ("camp", () => TerritoryTroopsController.InitController(Node)),
        ("people", ShowPeople),
        ("raiders", TerritoryUnit_EmpireShip.UpdateUnits),
        ("end", TerritoryStage.OnPortBuilt),
    ];

    /// <summary>A lost connection is there again: shows works, signs and people as they now are, over what stands.</summary>
    public void TakeUp()
    {
        foreach (var (what, step) in (IEnumerable<(string, Action)>)[("works", SetWorkData_ByServer), .. ToShow()]) Try(step, what);
    }

    /// <summary>What the buildings do not show by themselves.</summary>
    IEnumerable<(string What, Action Do)> ToShow() =>
    [
        ("forests", CreateTerritoryForest),
        ("castle fires", CheckFortressDurability_ForShowFire),
        ("rampart fires", () => CheckRampartDurability_ForShowFire()),
        ("wounded, prisoners and merchants", AskWhoIsThere),
        ("arms", TerritoryWarItemEmptyDummy.UpdateWarItem),
        ("flags", LiftFlags),
        ("name plates", UpdateAllCastleInfo),
        ("locks", CheckBuildingUnlockReady),
    ];

    static void AskWhoIsThere()
    {
        SendBytes<Fb.GS_HOSPITAL_GET_REQ>();
        SendBytes<Fb.GS_POW_CAMP_GET_REQ>();
        DelegationShop.SEND_SERVER_TDSHOP_LIST_GET_REQ();
    }

    /// <summary>Whatever fails alone must not keep the player out of the port.</summary>
    static void Try(Action step, string what)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Error($"The port goes on without its {what}: {e}");
        }
    }

    static void RunWaitingCall()
    {
        var waiting = onCompleteBuilding;
        onCompleteBuilding = null;
        waiting?.Invoke();
    }

    /// <summary>Ends the building of the port and gives everything on it back, for another player or server.</summary>
    public void Clear()
    {
        _building?.Stop();
        StopAll();
        initialized = false;
        foreach (var plate in _dicBuildingController.Keys.ToArray()) ReleaseBuilding(plate);
        foreach (var (id, forest) in _dicForestController.ToArray()) RemoveForest(id, forest);
        ReleaseToPoolTerritoryObject(-1);
        GameMain.Instance.AllClearMateShip();
        TerritoryUnit.DestroyAllTerritoryUnit();
    }

    static void ShowPeople()
    {
        TerritoryUnit_MyLord.RefreshUnitInstance();
        TerritoryUnit_Marsh.RefreshUnitInstance();
        TerritoryUnit_Rook.RefreshUnitInstance();
        TerritoryUnit_Officer.InitOfficer();
        TerritoryUnit_LightHouseBox.UpdateBoxes(moveToFinish: true);
    }

    public bool CreateBuilding(BUILD_INFO build) => CreateBuilding(new TerritoryBuilding(build));
    /// <summary>One that the server has just accepted.</summary>
    public bool CreateBuilding(long idx, int kind, int posIndex) =>
        CreateBuilding(new TerritoryBuilding { idx = idx, kind = kind, posIndex = posIndex, Level = 1 });

    public bool CreateBuilding(TerritoryBuilding building)
    {
        Territory.Instance.BuildingDic.TryAdd(building.posIndex, new()
        {
            i64IDX = building.idx, i32BuildKind = building.kind, i16PosIndex = (short)building.posIndex, i32Level = building.Level,
            i32SubLevel = building.SubLevel, i8Status = (byte)building.status, durability = building.Durability,
        });
        if (Place(building) is not { } controller) return false;
        controller.Announce();
        controller.UpdateLevelFlag();
        LiftFlags();
        CheckBuildingHeadUpIcon();
        return true;
    }

    /// <summary>Forgets what stood on a plate, whose objects have gone back already.</summary>
    public void DeleteBuilding(int posIndex)
    {
        Territory.Instance.BuildingDic.Remove(posIndex);
        _dicBuildingController.Remove(posIndex);
    }

    void PlaceFromServer(BUILD_INFO build)
    {
        var building = Place(new(build));
        if (building?.BuildingData?.status is TerritoryBuilding.Status.BUILDING or TerritoryBuilding.Status.UPGRADING
            or TerritoryBuilding.Status.REMOVING) return;
        building?.DetachEffect(KIND_OBJ.FX_Territory_BuildConstruction);
        building?.DetachEffect(KIND_OBJ.FX_Territory_BuildHammer);
        building?.VisibleBuildForm(false);
    }

    /// <summary>
    /// A building of another id or kind takes the place of the one that stands there; else that one shows the new values.
    /// </summary>
    TerritoryBuildingController? Place(TerritoryBuilding building)
    {
        if (GetBuildingController(building.posIndex) is { } there)
        {
            if (there.BuildingData is { } old && (old.idx, old.kind) == (building.idx, building.kind))
            {
                there.BuildingData = building;
                there.UpdateAll();
                return there;
            }
            ReleaseBuilding(building.posIndex);
        }
        if (GetEmptyDummy(building.posIndex) is not { } plate)
        {
            Log.Error($"The port has no plate {building.posIndex} for a building of kind {building.kind}");
            return null;
        }
        var controller = Take(plate);
        if (controller == null) return null;
        plate.EnableTouch(false);
        controller.BuildingData = building;
        _dicBuildingController[building.posIndex] = controller;
        controller.CreateFromRecycler(KindId.GetKindValue(RecycleType.Object, building.kind));
        return controller;
    }

    static TerritoryBuildingController? Take(TerritoryEmptyDummy plate)
    {
        if (RecycleManager.Instance.AcquireInstance(_holder) is not { } holder) return null;
        holder.SetParent(plate.Node, keepWorld: false);
        (holder.LocalPos, holder.On) = (default, true);
        return holder.GetOrAdd<TerritoryBuildingController>();
    }

    /// <summary>Takes away what stands on a plate.</summary>
    public void ReleaseBuilding(int posIndex)
    {
        if (_dicBuildingController.Remove(posIndex, out var building) && Ok(building)) building.ReleaseToPool();
    }

    /// <summary>The building that the player is about to choose, shown on its plate.</summary>
    public Node? ShowBuilding_ForBuildUI(int kind, int posIndex)
    {
        if (GetEmptyDummy(posIndex) is not { } plate || Take(plate) is not { } preview) return null;
        preview.CreateFromRecycler(KindId.GetKindValue(RecycleType.Object, kind));
        preview.VisibleBuildForm(false);
        return preview.Node;
    }

    public void HideBuilding_ForBuildUI(Node preview) => OrNull(preview)?.Get<TerritoryBuildingController>()?.ReleaseToPool();
}
