namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks whether the client is too old.</summary>
public sealed class SU_Check_APK_Patch_REQ
{
    public int masterLevel;
    public int clientVersion;
}
