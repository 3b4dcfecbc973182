/*
 * Takes 90 bytes in RawSerializer's form, 74 of them for the 37 characters of authkey.
 */
namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_AuthkeyCheck_REQ"/>.</summary>
public sealed class SU_AuthkeyCheck_ACK
{
    public long userSN;
    public int masterlevel;
    [Length(37)] public string authkey = "";
    public int authPlatform;
}
