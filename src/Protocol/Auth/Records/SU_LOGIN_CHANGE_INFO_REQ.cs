namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Tells the login of a player that a push message named.</summary>
public sealed class SU_LOGIN_CHANGE_INFO_REQ
{
    [Length(129)] public string uid = "";
    [Length(65)] public string pwd = "";
    public int authPlatform;
    public long userID;
    public int serverID;
}
