/*
 * Keeps notes of what fleets have gathered, from spots at sea or from alliance houses. Each
 * TellOfCatch fills in what is special to its source, and Tell adds the rest, stores the note and
 * sends it. Note builds the message for new and listed notes alike.
 */
namespace GaleHarbour.Server;

/// <summary>Notes of what the player's fleets have gathered.</summary>
public sealed partial class Session
{
    const int MostCatches = 20;

    void TellOfCatch(Fleet fleet, NrFieldResourceInfo spot) => Tell(fleet, new() { Kind = spot.kind });

    /// <summary>
    /// For a house, the fleet's Value[0] holds the type of resource, which Note sends on as
    /// ResourceType.
    /// </summary>
    void TellOfCatch(Fleet fleet, AllianceHouse house) =>
        Tell(fleet, new() { House = house.Kind, Level = house.Level, Yields = (int)fleet.Value[0] });

    /// <summary>
    /// The caller must have set Kind or House, by which Note tells the two sorts apart. The amount
    /// comes from Value[1].
    /// </summary>
    void Tell(Fleet fleet, Catch caught)
    {
        (caught.Id, caught.At, caught.Amount, caught.X, caught.Y) =
            (_server.State.NextId(), LocalServer.Now, fleet.Value[1], fleet.ToX, fleet.ToY);
        Me.Catches.Add(caught);
        // The oldest note goes when there are more than 20.
        if (Me.Catches.Count > MostCatches) Me.Catches.RemoveAt(0);
        Send(b => b.GS_MAIL_REPORT_PICKING_NEW_NFY(caught.Id, Note(b, caught)));
    }

    void SendCatches() => Send(b => b.GS_MAIL_REPORT_PICKING_LIST_GET_ACK(Me.Catches.Select(caught => Note(b, caught))));

    static Offset<Fb.MAILCONTENTS_PICKING> Note(FlatBufferBuilder b, Catch caught)
    {
        if (caught.House > 0)
            return b.MAILCONTENTS_PICKING(caught.Id, caught.At, ResourceType: (byte)caught.Yields, ResourceCnt: (int)caught.Amount,
                CellX: caught.X, CellY: caught.Y, IsleLevel: (byte)caught.Level, IsleType: (int)(caught.House == KIND_BUILD_GUILD_BUOY
                    ? eRESOURCE_ISLE_TYPE.ISLE_GUILD_BUOY : eRESOURCE_ISLE_TYPE.ISLE_GUILD_FORTRESS));
        var spot = TableFieldResourceInfo.Instance.Get(caught.Kind);
        // If the spot has no row, type and level go out as 0, with amount and place still right.
        return b.MAILCONTENTS_PICKING(caught.Id, caught.At, ResourceType: (byte)(spot?.resourceType ?? 0), ResourceCnt: (int)caught.Amount,
            CellX: caught.X, CellY: caught.Y, IsleType: spot?.resourceType ?? 0, IsleLevel: (byte)(spot?.level ?? 0), ResourceKind: caught.Kind);
    }

    void GS_MAIL_REPORT_PICKING_DELETE_REQ(Fb.GS_MAIL_REPORT_PICKING_DELETE_REQ request)
    {
        Me.Catches.Clear();
        Send(b => b.GS_MAIL_REPORT_PICKING_DELETE_ACK());
    }
}
