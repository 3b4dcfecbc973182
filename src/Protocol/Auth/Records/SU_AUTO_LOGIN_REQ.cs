/*
 * Takes 346 bytes in RawSerializer's form: 8, 74, 4, 130 and 130, in the order of the fields.
 */
namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Login with the stored key.</summary>
public sealed class SU_AUTO_LOGIN_REQ
{
    public long userSN;
    [Length(37)] public string authkey = "";
    public int clientVersion;
    [Length(65)] public string extraDataSection = "";
    [Length(65)] public string extraDataColumn = "";
}
