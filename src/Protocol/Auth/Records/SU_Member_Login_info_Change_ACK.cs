namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_Member_Login_info_Change_REQ"/>.</summary>
public sealed class SU_Member_Login_info_Change_ACK
{
    public int result;
    public long userSN;
}
