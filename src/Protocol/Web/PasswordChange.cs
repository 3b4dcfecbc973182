namespace GaleHarbour;

/// <summary>The player proves to know the password, and may give a new one. Both travel as digests.</summary>
public sealed class PasswordChange
{
    public long userSN;
    public string pwd = "", newpwd = "";
    /// <summary>Of the player who asks: he stays signed in, all others with this account are not.</summary>
    public string key = "";
}
