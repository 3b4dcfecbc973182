/*
 * Gathers the port scene's calls for ships: finding their controllers, adding and releasing them,
 * and switching colliders. Lookups of a single ship are typed nullable, so a caller must be ready
 * to get none, as it must with GetBuildingController.
 */
namespace GaleHarbour;

// Ships that lie in the port, by their ids.
public sealed partial class TerritoryController
{
    public TerritoryObjectController? GetShipController(long shipID) => Pending.Value<TerritoryObjectController>();
    public TerritoryObjectController? GetShipControllerByShipUID(long key) => Pending.Value<TerritoryObjectController>();
    /// <summary>
    /// Typed as never null, with an empty array as the value passed along, so a caller can loop
    /// over it without a check.
    /// </summary>
    public TerritoryObjectController[] GetShipControllerArray() => Pending.Value<TerritoryObjectController[]>([]);
    public TerritoryObjectController? GetShipAny(bool isUnique, bool checkDurability) => Pending.Value<TerritoryObjectController>();
    public TerritoryObjectController? FindRepairShip() => Pending.Value<TerritoryObjectController>();
    public TerritoryObjectController? SetTutorialShip() => Pending.Value<TerritoryObjectController>();
    public void AddTerritoryObjectController(long key, TerritoryObjectController controller) => Pending.Do();
    public void ReleaseToPoolTerritoryObject(long key) => Pending.Do();
    public void RemoveUnusedShip(long shipID) => Pending.Do();
    public void RemoveUnusedShip(Fb.GS_SHIP_GET_ACK ack) => Pending.Do();
    /// <summary>Frees the berth of a ship; a negative id frees all.</summary>
    public void InitShipEmptyDummyPosition(long shipID) => Pending.Do();
    public void EnableObjectControllerCollider(bool enable) => Pending.Do();
    public void EnableShipEmptyDummyCollider(bool enable) => Pending.Do();
}
