namespace GaleHarbour;

public sealed partial class NrReceiveGame
{
    void GS_DEBUG_CLIENT_REQUEST_NFY(Fb.GS_DEBUG_CLIENT_REQUEST_NFY nfy) =>
        DebugReceiver.Instance.Take((DebugReceiver.eDEBUG_TYPE)nfy.Type, [.. nfy.Params]);
}
