namespace GaleHarbour;

/// <summary>The player proves to know the password, and may give a new one. Both travel as digests.</summary>
public sealed class PasswordChange
{
    public long userSN;
    public string pwd = "", newpwd = "";
}
