namespace GaleHarbour;

// Finished works whose results wait at their buildings until the player collects them.
public sealed partial class Territory
{
    static readonly Dictionary<int, eGameEvent> _buildingFlags = new()
    {
        [KIND_BUILD_CASTLE] = eGameEvent.Building_Castle, [KIND_BUILD_BARRACK] = eGameEvent.Building_Barrack,
        [KIND_BUILD_SHIPYARD] = eGameEvent.Building_Shipyard,
        [KIND_BUILD_DOCK] = eGameEvent.Building_Dock, [KIND_BUILD_DEPOT] = eGameEvent.Building_Depot,
        [KIND_BUILD_EMBASSY] = eGameEvent.Building_Embassy,
        [KIND_BUILD_POWCAMP] = eGameEvent.Building_Powcamp, [KIND_BUILD_HOSPITAL] = eGameEvent.Building_Hospital,
        [KIND_BUILD_TORPEDO] = eGameEvent.Building_Torpedo,
        [KIND_BUILD_FORGE] = eGameEvent.Building_ForgeWeapon, [KIND_BUILD_BOOMHOUSE] = eGameEvent.Building_ForgeCannon,
    };

    /// <summary>Lets the marks over a kind of building refresh.</summary>
    public static void PushBuildingUpdated(int buildKind) =>
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, (long)_buildingFlags.GetValueOrDefault(buildKind));
}
