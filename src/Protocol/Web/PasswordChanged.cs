namespace GaleHarbour;

/// <summary>Answers a <see cref="PasswordChange"/>: 0, or why it was refused.</summary>
public sealed class PasswordChanged
{
    public int Result;
}
