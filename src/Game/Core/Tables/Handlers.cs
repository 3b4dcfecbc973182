namespace GaleHarbour;

// Corrections of the game data.
public sealed partial class NrReceiveGame
{
    void GS_RT_PATCH_VERSION_NFY(Fb.GS_RT_PATCH_VERSION_NFY nfy) => RTPatch.Instance.CheckVersion(nfy.Version, nfy.ChangeLan);

    void GS_RT_PATCH_FILE_ACK(Fb.GS_RT_PATCH_FILE_ACK ack) => RTPatch.Instance.SaveRTPatchData(ack.PatchData);
}
