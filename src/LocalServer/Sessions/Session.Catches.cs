namespace GaleHarbour.Server;

/// <summary>Notes of what the player's fleets have gathered.</summary>
public sealed partial class Session
{
    const int MostCatches = 20;

    void TellOfCatch(Fleet fleet, NrFieldResourceInfo spot)
    {
        var caught = new Catch
        {
            Id = _server.State.NextId(), At = LocalServer.Now, Amount = fleet.Value[1], X = fleet.ToX, Y = fleet.ToY, Kind = spot.kind,
        };
        Me.Catches.Add(caught);
        if (Me.Catches.Count > MostCatches) Me.Catches.RemoveAt(0);
        Send(b => b.GS_MAIL_REPORT_PICKING_NEW_NFY(caught.Id, Note(b, caught)));
    }

    void SendCatches() => Send(b => b.GS_MAIL_REPORT_PICKING_LIST_GET_ACK(Me.Catches.Select(caught => Note(b, caught))));

    static Offset<Fb.MAILCONTENTS_PICKING> Note(FlatBufferBuilder b, Catch caught)
    {
        var spot = TableFieldResourceInfo.Instance.Get(caught.Kind);
        return b.MAILCONTENTS_PICKING(caught.Id, caught.At, ResourceType: (byte)(spot?.resourceType ?? 0), ResourceCnt: (int)caught.Amount,
            CellX: caught.X, CellY: caught.Y, IsleType: spot?.resourceType ?? 0, IsleLevel: (byte)(spot?.level ?? 0), ResourceKind: caught.Kind);
    }

    void GS_MAIL_REPORT_PICKING_DELETE_REQ(Fb.GS_MAIL_REPORT_PICKING_DELETE_REQ request)
    {
        Me.Catches.Clear();
        Send(b => b.GS_MAIL_REPORT_PICKING_DELETE_ACK());
    }
}
