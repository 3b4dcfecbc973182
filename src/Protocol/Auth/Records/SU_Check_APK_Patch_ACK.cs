namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_Check_APK_Patch_REQ"/>.</summary>
public sealed class SU_Check_APK_Patch_ACK
{
    public bool needClientPatch;
}
