namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for the key of an account.</summary>
public sealed class SU_Member_Auth_REQ
{
    public int authPlatform;
    [Length(129)] public string deviceID = "";
    [Length(129)] public string uid = "";
    [Length(65)] public string pwd = "";
}
