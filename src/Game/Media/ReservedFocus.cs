namespace GaleHarbour;

/// <summary>What the camera shall look at as soon as the stage is there that it stands on.</summary>
public sealed class ReservedFocus
{
    public long reserveFocusShipGroupID = -1, reserveFocusShipRallyID = -1, reserveFocusShipID = -1, reserveFocusBuildingID = -1;

    /// <summary>Looks at the fleet that somebody has asked for before the map around it was there; true when it is found.</summary>
    public bool SetReserveFocusShipgroupID(FieldType type, bool justFollow)
    {
        var (fleetID, rallyID) = (reserveFocusShipGroupID, reserveFocusShipRallyID);
        if (!justFollow) reserveFocusShipGroupID = reserveFocusShipRallyID = -1;   // else the camera would leave for it much later
        if (fleetID <= 0 || Fleets.Find(type, fleetID, rallyID) is not { } fleet || !Ok(GameCameraController.Instance)) return false;
        reserveFocusShipGroupID = reserveFocusShipRallyID = -1;
        if (fleet.IsSeen) GameCameraController.Instance.SetFieldFleetCommand(fleet, justFollow);
        else GameCameraController.Instance.SetPosition(PublicUIMethod.GetFinalCamPos(fleet.Fleet.ToX, fleet.Fleet.ToY), true);
        return true;
    }

    /// <summary>Looks at the building that somebody has asked for before the player came to the port; true when there is one.</summary>
    public bool SetReserveFucusBuilding()
    {
        var building = reserveFocusBuildingID;
        reserveFocusBuildingID = -1;
        return building > 0 && TerritoryController.Instance?.GetBuildingController_ByIdx(building)?.Focus(instant: true) == true;
    }

    public void SetReserveFucusShip()
    {
        var ship = reserveFocusShipID;
        reserveFocusShipID = -1;
        if (ship > 0) TerritoryController.Instance?.GetShipController(ship)?.Focus();
    }
}
