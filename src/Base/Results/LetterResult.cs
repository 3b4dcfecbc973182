namespace GaleHarbour;

/// <summary>What GS_MAIL_SHARE_GET_ACK says of a report that somebody has shown.</summary>
public static class LetterResult
{
    public const int Here = -20, Gone = -30;
}
