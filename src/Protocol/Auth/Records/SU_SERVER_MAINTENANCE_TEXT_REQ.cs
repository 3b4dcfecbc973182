namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for the notice about maintenance.</summary>
public sealed class SU_SERVER_MAINTENANCE_TEXT_REQ
{
    public int serverid;
    public int languagetype;
}
