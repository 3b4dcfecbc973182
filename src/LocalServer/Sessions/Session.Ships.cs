namespace GaleHarbour.Server;

/// <summary>The player's ships.</summary>
public sealed partial class Session
{
    const int Berths = 21;

    void GS_SHIP_GET_REQ(Fb.GS_SHIP_GET_REQ request) => Send(b => Fb.GS_SHIP_GET_ACK.CreateGS_SHIP_GET_ACK(b, Fb.GS_SHIP_GET_ACK.CreateShipDataInfoVector(b, [.. Me.Ships.Select(ship =>
        Fb.SHIP.CreateSHIP(b, ship.Id, ship.Kind, ship.Level, ShipDuarbility: ship.Durability, ShipPositionIndex: ship.Berth, ShipFreight: Fb.SHIP.CreateShipFreightVector(b, [Crew(b, ship)])))]),
        ShipUpgradePointByCrew: Fb.GS_SHIP_GET_ACK.CreateShipUpgradePointByCrewVector(b, new int[Me.Ships.Count])));

    /// <summary>Every ship has all the hands that it needs.</summary>
    static Offset<Fb.SHIP_FREIGHT> Crew(FlatBufferBuilder b, Ship ship)
    {
        var hands = TableShipInfo.Instance.Get(ship.Kind, ship.Level)?.specPirates ?? 0;
        return Fb.SHIP_FREIGHT.CreateSHIP_FREIGHT(b, ship.Id, FreightKind: 1, CurLoadage: hands, MaxLoadage: hands);
    }

    int BuildShip(Order order)
    {
        if (At(order.Plate) is not { Kind: KIND_BUILD_SHIPYARD } yard || TableShipInfo.Instance.Get(order.Kind, 1) is not { } row) return Refusal.Unknown;
        if (Me.Works.Exists(work => work.Target == yard.Id)) return Refusal.Working;
        if (yard.Level < row.buildShipyardLevel) return Refusal.Condition;
        if (row.unlockSkill.kind != 0 && Learned(row.unlockSkill.kind) < row.unlockSkill.count) return Refusal.NoResearch;
        if (Me.Ships.Count >= Berths) return Refusal.Limit;
        (int, long)[] parts = [.. row.needItemCannon.Concat(row.needItemNormal).Select(need => ((int)need.kind, (long)need.count))];
        if (!Holds(parts)) return Refusal.NoArms;
        if (Pay(new(row.breadCost, row.woodCost, row.silverCost), row.makeTime, order.AtOnce) is not 0 and var refused) return refused;
        Take(order, parts);
        Begin(order, yard.Id, row.makeTime);
        return Refusal.None;
    }

    /// <summary>The new ship itself tells the client that its work has ended.</summary>
    void LaunchShip(Work work)
    {
        var ship = Ship.New(_server.State, work.Kind, Enumerable.Range(0, Berths).First(berth => !Me.Ships.Exists(other => other.Berth == berth)));
        Me.Ships.Add(ship);
        Send(b => Fb.GS_SHIP_SET_ACK.CreateGS_SHIP_SET_ACK(b, ship.Id, ship.Kind, ship.Level, ShipDuarbility: ship.Durability, Count: 1, WorkID: work.Id, ShipPositionIndex: ship.Berth));
        Count(eEVENTCONDITION_TYPE.BUILD_SHIP, ship.Kind, 1);
    }
}
