namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_SERVER_MAINTENANCE_TEXT_REQ"/>.</summary>
public sealed class SU_SERVER_MAINTENANCE_TEXT_ACK
{
    public int Result;
    public long TextID;
    public int LanguageType;
    public int ServerID;
    [Length(513)] public string Title = "";
    [Length(1025)] public string Contents = "";
}
