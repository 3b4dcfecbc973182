namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks whether an account exists.</summary>
public sealed class SU_Member_Check_Get_REQ
{
    [Length(129)] public string id = "";
}
