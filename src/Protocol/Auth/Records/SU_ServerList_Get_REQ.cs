namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for the servers of a world.</summary>
public sealed class SU_ServerList_Get_REQ
{
    public short worldID;
}
