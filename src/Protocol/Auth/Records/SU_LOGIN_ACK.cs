namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to both logins; a userSN below 1 is a refusal, and Result says why.</summary>
public sealed class SU_LOGIN_ACK
{
    public long userSN;
    public int masterlevel;
    [Length(37)] public string authkey = "";
    public int authPlatformType;
    public bool needClientPatch;
    public int extraDataLength;
    [Length(5121)] public string extraDataContext = "";
    public int lastConnectWorldID;
    public int lastConnectCharID;
    [Length(129)] public string lastConnectCharName = "";
    public int lastConnectCharLevel;
    public int Result;
    public long SN_Reset;
}
