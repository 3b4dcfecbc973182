namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_SERVERINFO_REQ"/>.</summary>
public sealed class SU_SERVERINFO_ACK
{
    public int LastConnected_serverID;
    public int serverListCount;
    [Length(5200)] public string serverList = "";
    [Length(65)] public string maintenance_msg = "";
}
