namespace GaleHarbour;

// Small celebrations and reminders: most only tell the head-up of the building that something has changed.
public sealed partial class TerritoryBuildingController
{
    const KIND_OBJ Festival = KIND_OBJ.FX_Territory_FestivalPowder;

    long _launching;
    int launchingShipRecyclerKind;
    Node? launchingShipObj_Old, launchingFestival, effectShipPeople;

    static void Tell(eGameEvent flag) => GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, (long)flag);

    public void CreateDockShipRepair() => Tell(eGameEvent.Building_Dock);
    public void CreateHospital() => Tell(eGameEvent.Building_Hospital);

    /// <summary>A new ship stands on the slipway, and the yard celebrates, until the player launches it.</summary>
    public void CreateShipLaunchingCeremony(long shipId, int shipKind)
    {
        if (_launching == shipId || Model?.Find("DM_Ship") is not { } slipway) return;
        DeleteShipLaunchingCeremony();
        _launching = shipId;
        launchingFestival = FXManager.Instance.AcquireInstance(Festival, Model.Find("DM_FX_Bottom") ?? Model, manageTimeLife: false);
        (launchingShipRecyclerKind, launchingShipObj_Old) = PutOn(slipway, shipKind);
        GatherCrowd();
    }

    /// <summary>Who has time comes to see it.</summary>
    void GatherCrowd()
    {
        const string People = "Char/2D_Prefabs/Npc/Territory/NPC/T_Shipyard/T_Shipyard_People";
        if (Assets.Load<Node>(People)?.Clone(Model!.Find("Center")) is not { } crowd) return;
        effectShipPeople = crowd;
        crowd.On = true;
        crowd.SetLayerDeep(Layers.C1);
        foreach (var (i, one) in crowd.AllBelow<StateAnim>().Index()) one.Play(i % 2 == 0 ? "Victory 01" : "Victory 02");
    }

    static (int Key, Node? Ship) PutOn(Node slipway, int shipKind)
    {
        var key = KindId.GetKindValue(RecycleType.Object, Ship.GetTerritoryShipRecyclerKind(shipKind));
        if (RecycleManager.Instance.AcquireInstance(key) is not { } ship) return (key, null);
        ship.SetParent(slipway, keepWorld: false);
        ship.LocalPos = default;
        ship.LocalRot = Quaternion.Identity;
        ship.On = true;
        ship.SetLayerDeep(Layers.C1);
        ship.GetBelow<StateAnim>()?.Play("T_Ship_Air");   // not in the water yet
        return (key, ship);
    }

    /// <summary>A ship on the slip hides most of her yard.</summary>
    public void OnClickFromChild(Node hit)
    {
        if (hit == launchingShipObj_Old || hit == _growing.Ship) OnClick();
    }

    static void TakeOff(int key, Node? ship)
    {
        if (!Ok(ship)) return;
        ship.GetBelow<StateAnim>()?.Reset();
        RecycleManager.Instance.ReleaseInstance(key, ship);
    }

    // ---- a ship that is being built

    int _stage = -1;
    (int Key, Node? Ship) _growing;

    /// <summary>First her ribs stand in the yard, then the hull, at last she herself; with -1 the slip is empty.</summary>
    public void ShowShipInYard(int stage, int shipKind = 0)
    {
        if (stage == _stage) return;
        _stage = stage;
        Model?.Find("T_Ship_build_01")?.On = stage == 0;
        Model?.Find("T_Ship_build_02")?.On = stage == 1;
        TakeOff(_growing.Key, _growing.Ship);
        _growing = stage == 2 && Model?.Find("DM_Ship") is { } slipway ? PutOn(slipway, shipKind) : default;
    }

    public void DeleteShipLaunchingCeremony()
    {
        if (Ok(launchingFestival)) FXManager.Instance.ReleaseInstance(Festival, launchingFestival);
        TakeOff(launchingShipRecyclerKind, launchingShipObj_Old);
        OrNull(effectShipPeople)?.Destroy();
        _launching = 0;
        launchingFestival = null;
        launchingShipObj_Old = null;
    }
}
