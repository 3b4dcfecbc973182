namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for a one-time key.</summary>
public sealed class SU_OTP_Auth_Set_REQ
{
    public long userSN;
    public int authplatform;
    [Length(6)] public string worldType = "";
    [Length(129)] public string userID = "";
    public OTP_EXTRATYPE ExtraType;
}
