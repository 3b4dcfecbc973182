namespace GaleHarbour.Server;

/// <summary>The player's isle drifts to another place of the sea, for a ticket or for gold.</summary>
public sealed partial class Session
{
    void GS_FIELD_MOVE_ISLE_REQ(Fb.GS_FIELD_MOVE_ISLE_REQ request)
    {
        var (x, y, item, forGold) = (request.CellX, request.CellY, request.UseItemKind, request.CurItemCount < 1);
        var isTicket = TableItemInfo.Instance.Get(item) is { itemType: (int)eITEM_TYPE.ITEM_TYPE_TICKET } row && row.itemvalue1 == (int)eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE;
        var result = Judge(!isTicket ? Refusal.Unknown : !Sea.Map.IsMovableZone(x, y, Sea.IsleSize) ? (int)eRESULT.R_FAIL_MOVE_ISLE : Refusal.None);
        if (result == 0) result = UseOrBuy(item, forGold);
        if (result != 0)
        {
            Send(b => b.GS_FIELD_MOVE_ISLE_ACK(result));
            return;
        }
        var (fromX, fromY) = (Me.IsleX, Me.IsleY);
        Sea.Map.ResetOccupancy(fromX, fromY, Sea.IsleSize);
        (Me.IsleX, Me.IsleY) = (x, y);
        Sea.Map.SetOccupancy(x, y, Occupancy.Isle, Sea.IsleSize, false);
        Send(b => b.GS_FIELD_MOVE_ISLE_ACK(0, x, y, forGold ? 0 : item, forGold ? 0 : 1, Me.Gold));
        foreach (var other in _server.Sessions)
            if (other == this || other.Sees(x, y) || other.Sees(fromX, fromY))
                other.Send(b => b.GS_FIELD_WINDOW_ISLE_MOVE_BROADCASTING_NFY(Isle(b, Me), (short)fromX, (short)fromY));
        // Those who are at sea come home to the new place, in the time that they had.
        foreach (var fleet in Me.Fleets)
        {
            (fleet.FromX, fleet.FromY, fleet.Way) = (x, y, SeaRoute.Find(Sea.Map, new(x, y, Sea.IsleSize), new(fleet.ToX, fleet.ToY, 1)));
            Tell(fleet);
        }
    }
}
