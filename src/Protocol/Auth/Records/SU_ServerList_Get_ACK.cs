namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_ServerList_Get_REQ"/>.</summary>
public sealed class SU_ServerList_Get_ACK
{
    public int count;
    [Length(5200)] public string serverList = "";
}
