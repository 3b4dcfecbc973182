namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for a one-time key for a region.</summary>
public sealed class SU_OTP_Region_School_Set_REQ
{
    public long userSN;
    public int schoolID;
    public int authLevel;
    public int worldID;
    [Length(129)] public string nickName = "";
}
