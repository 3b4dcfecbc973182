namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_OUT_MEMBER_RESET_REQ"/>.</summary>
public sealed class SU_OUT_MEMBER_RESET_ACK
{
    public int Result;
    public long userSN;
}
