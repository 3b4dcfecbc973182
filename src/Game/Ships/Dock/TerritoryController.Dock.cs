namespace GaleHarbour;

// Which ship may lie where, while the player arranges the berths.
public sealed partial class TerritoryController
{
    /// <summary>Berths that the player may use: as many as the dock has, and its reserve once they are full.</summary>
    public List<TerritoryShipEmptyDummy> GetOpenBerths()
    {
        var berths = Enumerable.Range(1, User.Instance.Ships.MaxOwnerbleShipCount())
            .Select(GetShipPositionDummy).OfType<TerritoryShipEmptyDummy>().ToList();
        var reserve = User.Instance.Ships.IsShipUnderReservedDock() || PublicMethod.IsReservedDockEnableLevel()
            && berths.TrueForAll(berth => GetOwner(berth) != null);
        if (reserve && GetShipPositionDummy(RESERVED_DOCK_SHIP_POSINDEX + 1) is { } last && !berths.Contains(last)) berths.Add(last);
        return berths;
    }

    /// <summary>Whose berth it is, even while the ship is at sea.</summary>
    public Ship? GetOwner(TerritoryShipEmptyDummy berth) =>
        User.Instance.Ships._dicShipInfo.Values.FirstOrDefault(ship => GetBerth(ship.m_posIndex) == berth);

    public TerritoryShipEmptyDummy? GetBerthAt(Vector3 place, float reach) =>
        GetOpenBerths().Where(berth => Vector3.Distance(berth.Node.Pos, place) <= reach)
            .MinBy(berth => Vector3.Distance(berth.Node.Pos, place));

    /// <summary>Takes a ship to another berth; the one that lay there comes to the old berth. False when one of them has to stay.</summary>
    public bool MoveShip(Ship ship, TerritoryShipEmptyDummy to)
    {
        var other = GetOwner(to);
        if (other == ship || ship.IsUniqueShip || other is { IsUniqueShip: true } || !ship.CanChangeBerth
            || other is { CanChangeBerth: false } || !GetOpenBerths().Contains(to)) return false;
        var from = ship.m_posIndex;
        Lay(ship, to.PosIndex - 1);
        if (other != null) Lay(other, from);
        return true;
    }

    /// <summary>Shows a ship at that place of its record, and remembers it until the server knows.</summary>
    public static void Lay(Ship ship, int posIndex)
    {
        User.Instance.Ships.shipDockIdx[ship.shipUID] = ship.m_posIndex = posIndex;
        Territory.Instance.MakeTerritoryShip(ship.shipUID, ship.shipKind);
    }
}
