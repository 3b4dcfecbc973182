namespace GaleHarbour;

// Ships and navigators in the port.
public sealed partial class Territory
{
    /// <summary>All ships are being taken out of the port; a ship was put into it.</summary>
    public event Action? OnClearAllTerritoryShip;
    public event Action<Ship, Node>? OnCreateTerritoryShip;

    public Ship? setShipInit(long shipUID, int shipKind, int shipLevel, long shipLevelExp, int shipDuability, long shipGroupID, string shipName, long shipMateID, int shipMateKind, int shipMateBorderType) => Pending.Value<Ship>();
    public void MakeTerritoryShip(long shipUID, int shipKind, int shipLevel, int shipDuability, long shipGroupID, bool immediatleyMake, int positionIndex, int blessedCount, string shipName, long shipMateID, int shipMateKind, int shipMateBorderType) => Pending.Do();
    public void MakeTerritoryShip(long shipUID, int shipKind) => Pending.Do();
    public void SetShipUpdateEffect(long shipUID) => Pending.Do();
    public void ClearTerritoryShip() => Pending.Do();
    public void ClearTDummyRecycler(long shipUID) => Pending.Do();
    public Node? GetShipObject(long shipUID) => Pending.Value<Node>();
    public void DockStatusColor(Node plate, Node marker, Ship? ship, bool initColor) => Pending.Do();

    public ShipMate? SetShipMate(Fb.SHIP_MATE_INFO? info) => Pending.Value<ShipMate>();
    public ShipMate? SetShipMateInit(int kind) => Pending.Value<ShipMate>();
    public ShipMate? GetShipMateByKind(int kind) => User.Instance._dicMateInfo.GetValueOrDefault(kind);
    public ShipMate? GetShipMateByUID(long mateID) => User.Instance._dicMateInfo.Values.FirstOrDefault(mate => mate.mateID == mateID);
    public ShipMate? GetShipMateLast() => Pending.Value<ShipMate>();
    public ShipMate? GetShipMateLastVisit(bool byItem) => Pending.Value<ShipMate>();
    public ShipMate? GetShipMateNotGreeting() => User.Instance._dicMateInfo.Values.LastOrDefault(mate => mate.mateID != 0 && !mate.IsGreeting());
    public bool ExistsNotGreetingMate() => GetShipMateNotGreeting() != null;
    public void SetGreetingMate(long mateID, int flag, long time) => GetShipMateByUID(mateID)?.SetGreeting(flag, time);
    public int CountBatchableMates(long shipID) => Pending.Value<int>();
    public void HireUniqueShipMate(int mateKind, int storyID) => Pending.Do();
}
