namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_Member_Check_Get_REQ"/>.</summary>
public sealed class SU_Member_Check_Get_ACK
{
    public bool result;
    public bool isExist;
}
