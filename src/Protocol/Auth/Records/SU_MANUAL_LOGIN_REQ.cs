namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Login with id and password.</summary>
public sealed class SU_MANUAL_LOGIN_REQ
{
    [Length(129)] public string userID = "";
    [Length(65)] public string pwd = "";
    public int authPlatform;
    public int platform;
    [Length(129)] public string deviceID = "";
    public int clientVersion;
    [Length(65)] public string extraDataSection = "";
    [Length(65)] public string extraDataColumn = "";
}
