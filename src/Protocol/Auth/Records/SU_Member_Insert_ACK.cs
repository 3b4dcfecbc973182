namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_Member_Insert_REQ"/>.</summary>
public sealed class SU_Member_Insert_ACK
{
    public long userSN;
    [Length(37)] public string authkey = "";
}
