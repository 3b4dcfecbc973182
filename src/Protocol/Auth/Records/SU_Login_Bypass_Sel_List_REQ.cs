namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for the character last played.</summary>
public sealed class SU_Login_Bypass_Sel_List_REQ
{
    public long userSN;
}
