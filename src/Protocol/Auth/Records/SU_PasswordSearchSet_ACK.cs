namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_PasswordSearchSet_REQ"/>.</summary>
public sealed class SU_PasswordSearchSet_ACK
{
    [Length(129)] public string uid = "";
}
