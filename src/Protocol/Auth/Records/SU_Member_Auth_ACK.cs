namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_Member_Auth_REQ"/>.</summary>
public sealed class SU_Member_Auth_ACK
{
    public long userSN;
    public int masterlevel;
    [Length(37)] public string authkey = "";
}
