namespace GaleHarbour.Server;

/// <summary>The player's ships.</summary>
public sealed partial class Session
{
    void GS_SHIP_GET_REQ(Fb.GS_SHIP_GET_REQ request) => Send(b => Fb.GS_SHIP_GET_ACK.CreateGS_SHIP_GET_ACK(b, Fb.GS_SHIP_GET_ACK.CreateShipDataInfoVector(b, [.. Me.Ships.Select(ship =>
        Fb.SHIP.CreateSHIP(b, ship.Id, ship.Kind, ship.Level, ShipDuarbility: ship.Durability, ShipPositionIndex: ship.Berth))]),
        ShipUpgradePointByCrew: Fb.GS_SHIP_GET_ACK.CreateShipUpgradePointByCrewVector(b, new int[Me.Ships.Count])));
}
