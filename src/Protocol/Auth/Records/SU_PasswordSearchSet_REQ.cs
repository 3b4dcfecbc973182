namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for a new password.</summary>
public sealed class SU_PasswordSearchSet_REQ
{
    [Length(129)] public string uid = "";
}
