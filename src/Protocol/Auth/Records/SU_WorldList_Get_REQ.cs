namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for the worlds.</summary>
public sealed class SU_WorldList_Get_REQ
{
    public long userSN;
}
