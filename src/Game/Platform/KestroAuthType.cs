namespace GaleHarbour;

/// <summary>How a player logs in, by the publisher's numbers.</summary>
public static class KestroAuthType
{
    public const int AUTO_LOGIN = 0, GUEST = 1, EMAIL = 3, FACEBOOK = 4, GOOGLE_PLUS = 5, JOIN = 10, FB_GAMEROOM = 23, GAMECENTER = 26;
}
