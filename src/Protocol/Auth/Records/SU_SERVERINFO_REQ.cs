namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for the game servers.</summary>
public sealed class SU_SERVERINFO_REQ
{
    public long userSN;
    public int mcc;
}
