using System.Collections;

namespace GaleHarbour;

/// <summary>A ship that was given to the player sails in from the open sea.</summary>
public class ShipArrivalDirection(long shipUID) : EventDirection
{
    /// <summary>The ship herself clears the screen and gives it back.</summary>
    public override bool StandsAlone => false;
    public override bool CanStart => InPort && UIFormManager.Instance.IsStandBy();

    public override IEnumerator Play()
    {
        if (TerritoryController.Instance?.GetShipController(shipUID) is not { } ship
            || ShipLauncherController.Arrive(ship) is not { } voyage) yield break;
        while (Ok(voyage) && voyage.IsUnderWay) yield return null;
    }
}
