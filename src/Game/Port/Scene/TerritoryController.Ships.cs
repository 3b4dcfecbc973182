namespace GaleHarbour;

// Berths, and the ships that lie there by their ids.
public sealed partial class TerritoryController
{
    /// <summary>Takes ships while the player arranges them.</summary>
    const int Temporary = 151;

    readonly Dictionary<int, TerritoryShipEmptyDummy> _disShipEmptyDummy = [];
    readonly Dictionary<int, TerritoryMateEmptyDummy> _disMateEmptyDummy = [];
    readonly Dictionary<long, TerritoryObjectController> _dicObjectController = [];

    void FindBerths()
    {
        foreach (var number in Enumerable.Range(1, 21).Concat(Enumerable.Range(101, 10)))
        {
            Mark(_disShipEmptyDummy, "Ship_Plate_", number);
            Mark(_disMateEmptyDummy, "Mate_Plate_", number);
        }
        if (Node.Find("Ship_Plate_temp") is not { } free) return;
        var temporary = _disShipEmptyDummy[Temporary] = free.GetOrAdd<TerritoryShipEmptyDummy>();
        (temporary.PosIndex, temporary.setPosition) = (Temporary, true);

        void Mark<T>(Dictionary<int, T> berths, string name, int number) where T : TerritoryBerth, new()
        {
            if (Node.Find($"{name}{number:d2}") is not { } at) return;
            var berth = berths[number] = at.GetOrAdd<T>();
            (berth.PosIndex, berth.isUniqueShipDummy) = (number, number > 100);
        }
    }

    public int GetShipDummyCount() => _disShipEmptyDummy.Count;
    public TerritoryShipEmptyDummy? GetShipPositionDummy(int posIndex) => _disShipEmptyDummy.GetValueOrDefault(posIndex);
    public TerritoryShipEmptyDummy? GetShipPositionDummyByShipID(long shipID) => _disShipEmptyDummy.Values.FirstOrDefault(berth => berth.shipID == shipID);

    /// <summary>Frees the berth of a ship; a negative id frees all.</summary>
    public void InitShipEmptyDummyPosition(long shipID)
    {
        if (shipID >= 0) GetShipPositionDummyByShipID(shipID)?.Free();
        else foreach (var berth in _disShipEmptyDummy.Values) berth.Free();
    }

    public TerritoryObjectController? GetShipController(long shipID) => _dicObjectController.GetValueOrDefault(shipID);
    public TerritoryObjectController? GetShipControllerByShipUID(long key) => GetShipController(key);
    public TerritoryObjectController[] GetShipControllerArray() => [.. _dicObjectController.Values];
    public TerritoryObjectController? GetShipAny(bool isUnique, bool checkDurability) => Pending.Value<TerritoryObjectController>();
    public TerritoryObjectController? FindRepairShip() => Pending.Value<TerritoryObjectController>();
    public TerritoryObjectController? SetTutorialShip() => Pending.Value<TerritoryObjectController>();
    public void AddTerritoryObjectController(long key, TerritoryObjectController controller) => Pending.Do();
    public void ReleaseToPoolTerritoryObject(long key) => Pending.Do();
    public void RemoveUnusedShip(long shipID) => Pending.Do();
    public void RemoveUnusedShip(Fb.GS_SHIP_GET_ACK ack) => Pending.Do();
    public void EnableObjectControllerCollider(bool enable) => Pending.Do();
    public void EnableShipEmptyDummyCollider(bool enable) => Pending.Do();
}
