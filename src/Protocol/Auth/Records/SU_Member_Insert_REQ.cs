namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Makes an account.</summary>
public sealed class SU_Member_Insert_REQ
{
    public long userSN;
    public int nPlatForm;
    public int authPlatform;
    [Length(129)] public string deviceID = "";
    [Length(129)] public string uid = "";
    [Length(65)] public string pwd = "";
}
