/*
 * Takes 82 bytes in RawSerializer's form: 8 and 74.
 */
namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Checks a key.</summary>
public sealed class SU_AuthkeyCheck_REQ
{
    public long userSN;
    [Length(37)] public string authkey = "";
}
