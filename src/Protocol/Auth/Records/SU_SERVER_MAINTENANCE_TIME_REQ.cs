namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks when a server is closed for maintenance.</summary>
public sealed class SU_SERVER_MAINTENANCE_TIME_REQ
{
    public long userSN;
    public int serverid;
    [Length(16)] public string whiteip = "";
}
