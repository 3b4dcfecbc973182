namespace GaleHarbour;

// Taking leave of the server.
public sealed partial class NrReceiveGame
{
    void GS_DISCONNECT_ACK(Fb.GS_DISCONNECT_ACK ack) => CAutoRelogin.Instance.OnDisconnected();
}
