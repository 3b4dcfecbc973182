namespace GaleHarbour;

/// <summary>What an alliance has only so many of.</summary>
public static class GuildLimits
{
    public const int Notices = 10;
    /// <summary>Of each lord, on a day of the alliance war.</summary>
    public const int WarFlags = 3;
}
