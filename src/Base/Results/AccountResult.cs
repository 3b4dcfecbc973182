namespace GaleHarbour;

/// <summary>Why a sign-in to an account is refused.</summary>
public static class AccountResult
{
    public const int WrongPassword = -10, Leaving = -9999, Left = -10000;
}
