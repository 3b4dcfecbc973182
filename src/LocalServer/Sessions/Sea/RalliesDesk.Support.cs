namespace GaleHarbour.Server;

/// <summary>Fleets that guard the ports of their allies.</summary>
sealed partial class RalliesDesk : Desk
{
    /// <summary>All who guard a port besides its lord.</summary>
    internal Captain[] GuardsAt(int x, int y) => Captain.Of(Server, fleet => fleet.Move == Guards && (fleet.ToX, fleet.ToY) == (x, y));

    /// <summary>Whether a port and its embassy can take in so many more, besides the allies who are there or on their way.</summary>
    internal bool HasRoomFor(int ships, int troops, int x, int y) => troops <= RoomFor(ships, x, y);

    /// <summary>So many troops can come there with so many ships.</summary>
    long RoomFor(int ships, int x, int y)
    {
        var embassy = Server.State.Players.Find(lord => lord.LeftAt == 0 && lord.LiesAt(x, y)) is { } host
            ? host.House(KIND_BUILD_EMBASSY)?.Row : TableBuildingInfo.Instance.Get(KIND_BUILD_EMBASSY, Server.Sea.At(x, y)?.Level ?? 0, 0);
        var guests = Captain.Of(Server,
            fleet => fleet.Move is Guards or (byte)eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT && (fleet.ToX, fleet.ToY) == (x, y));
        return guests.Sum(guest => guest.Fleet.Ships.Count) + ships > Rallies.MostShips ? 0
            : Math.Max(0, (long)(embassy?.Value(1) ?? 0) - guests.Sum(guest => guest.Lord is { } lord ? Hands(lord) : 0));
    }

    internal long OwnerOf(int x, int y) =>
        Server.State.Players.Find(lord => lord.LeftAt == 0 && lord.LiesAt(x, y))?.Uid ?? Server.Sea.At(x, y)?.Id ?? 0;

    void GS_FLEET_SUPPORT_TROOP_GET_REQ(Fb.GS_FLEET_SUPPORT_TROOP_GET_REQ request)
    {
        var (x, y) = (request.CellX, request.CellY);
        var guards = GuardsAt(x, y);
        Send(b => b.GS_FLEET_SUPPORT_TROOP_GET_ACK(guards.Length == 0 ? 0 : OwnerOf(x, y), MyAlliance?.Name ?? "", MyAlliance?.Tag ?? "",
            guards.Select(guard => Troop(b, guard.Id, guard.Lord!, false, guard.Fleet)), Rallies.MostShips));
    }

    /// <summary>Sends a fleet home: the player's own, one that guards his port, or one that has come to his rally.</summary>
    void GS_FLEET_SUPPORT_WITHDRAW_REQ(Fb.GS_FLEET_SUPPORT_WITHDRAW_REQ request)
    {
        var (port, whose) = (request.RallyID, request.UID);
        var rally = whose == Me.Uid ? null
            : Rallies.All.Find(rally => rally.Id == port && rally.Leader == Me.Uid && rally.Fleet.Move == Gathers);
        var guard = rally != null ? Array.Find(Rallies.Members(rally), member => member.Id == whose)
            : whose != Me.Uid && port != Me.Uid ? null : Array.Find(Captain.Of(Server, fleet => fleet.Move == Guards
            && OwnerOf(fleet.ToX, fleet.ToY) == port), guard => guard.Id == whose);
        var result = Judge(guard == null ? R_FAIL_ALREADY_WITHDRAW : R_OK);
        Send(b => b.GS_FLEET_SUPPORT_WITHDRAW_ACK(result, guard?.Fleet.Id ?? 0, port));
        if (result != 0) return;
        guard!.TurnBack(Server);
        if (rally != null) Rallies.Tell(rally);
    }

    void GS_FLEET_SUPPORT_RALLY_INFO_REQ(Fb.GS_FLEET_SUPPORT_RALLY_INFO_REQ request) =>
        Send(b =>
            b.GS_FLEET_SUPPORT_RALLY_INFO_NFY(FLEETSUPPORTINFOS: Me.Fleets.Where(fleet =>
                fleet is { Command: eFIELD_COMMAND_TYPE.RALLY, GoesHome: false })
                .Select(fleet => b.FLEET_SUPPORT_INFO(fleet.Rally, fleet.Id, (short)fleet.FromX, (short)fleet.FromY, (short)fleet.ToX,
                    (short)fleet.ToY))));
}
