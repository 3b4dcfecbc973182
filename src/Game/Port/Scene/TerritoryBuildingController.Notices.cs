namespace GaleHarbour;

// Small celebrations and reminders: most only tell the head-up of the building that something has changed.
public sealed partial class TerritoryBuildingController
{
    static void Tell(eGameEvent flag) => GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, (long)flag);

    public void CreateDockShipRepair() => Tell(eGameEvent.Building_Dock);
    public void CreateHospital() => Tell(eGameEvent.Building_Hospital);
    public void CreateShipWreck() => Pending.Do();
    public void DeleteShipWreckIcon() => Pending.Do();
    public void DeleteShipLaunchingCeremony() => Pending.Do();
}
