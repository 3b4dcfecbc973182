namespace GaleHarbour;

// The fleet that the camera shall find.
public sealed partial class User
{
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
}
