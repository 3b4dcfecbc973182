using System.Collections;

namespace GaleHarbour;

/// <summary>A ship that was given to the player sails in from the open sea.</summary>
public class ShipArrivalDirection(long shipUID) : EventDirection
{
    /// <summary>The ship herself clears the screen and gives it back.</summary>
    public override bool StandsAlone => false;
    public override bool CanStart => base.CanStart && InPort && UIFormManager.Instance.IsStandBy() && Arriving != null;
    /// <summary>She was given at sea, and has already left with a fleet; or another lord looks at his port.</summary>
    public override bool IsOver => User.Instance.Ships.GetShipFromShipID(shipUID) is null or { isShipSailing: true };

    /// <summary>Null until the port has her.</summary>
    TerritoryObjectController? Arriving => TerritoryController.Instance?.GetShipController(shipUID);

    public override IEnumerator Play()
    {
        if (Arriving is not { } ship || ShipLauncherController.Arrive(ship) is not { } voyage) yield break;
        while (Ok(voyage) && voyage.IsUnderWay) yield return null;
    }
}
