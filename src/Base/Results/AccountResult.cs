namespace GaleHarbour;

/// <summary>Why a sign-in to an account is refused.</summary>
public static class AccountResult
{
    public const int TooManyAccounts = -1, WrongPassword = -10, TooManyGuesses = -11, Leaving = -9999, Left = -10000;
}
