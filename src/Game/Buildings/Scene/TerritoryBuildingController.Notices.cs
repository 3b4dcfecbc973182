namespace GaleHarbour;

// Small celebrations and reminders: most only tell the head-up of the building that something has changed.
public sealed partial class TerritoryBuildingController
{
    const KIND_OBJ Festival = KIND_OBJ.FX_Territory_FestivalPowder;

    long _launching;
    int launchingShipRecyclerKind;
    Node? launchingShipObj_Old, launchingFestival;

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
        launchingShipRecyclerKind = KindId.GetKindValue(RecycleType.Object, Ship.GetTerritoryShipRecyclerKind(shipKind));
        if ((launchingShipObj_Old = RecycleManager.Instance.AcquireInstance(launchingShipRecyclerKind)) is not { } ship) return;
        ship.SetParent(slipway, keepWorld: false);
        (ship.LocalPos, ship.LocalRot, ship.On) = (default, Quaternion.Identity, true);
        ship.SetLayerDeep(Layers.C1);
        ship.GetBelow<StateAnim>()?.Play("T_Ship_Air");   // not in the water yet
    }

    public void DeleteShipLaunchingCeremony()
    {
        if (Ok(launchingFestival)) FXManager.Instance.ReleaseInstance(Festival, launchingFestival);
        if (Ok(launchingShipObj_Old))
        {
            launchingShipObj_Old.GetBelow<StateAnim>()?.Reset();
            RecycleManager.Instance.ReleaseInstance(launchingShipRecyclerKind, launchingShipObj_Old);
        }
        (_launching, launchingFestival, launchingShipObj_Old) = (0, null, null);
    }
}
