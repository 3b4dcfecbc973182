namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Changes an account's login.</summary>
public sealed class SU_Member_Login_info_Change_REQ
{
    public long userSN;
    public int authplatform;
    [Length(129)] public string uid = "";
    [Length(65)] public string pwd = "";
}
