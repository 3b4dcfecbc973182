namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Takes back the leaving of an account.</summary>
public sealed class SU_OUT_MEMBER_RESET_REQ
{
    public long userSN;
}
