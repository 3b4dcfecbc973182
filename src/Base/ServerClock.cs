namespace GaleHarbour;

/// <summary>
/// What time it is for the game server, in seconds since 1970. It tells now and then, and its clocks go on from there;
/// before the first time they show the time of this device.
/// </summary>
public static class ServerClock
{
    /// <summary>How far the server is ahead of this device.</summary>
    sealed class Ahead
    {
        public long Game, Utc;
    }

    static readonly PerWorld<Ahead> _ahead = new(() => new());

    static double Seconds => (Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
    static long Device => (long)Seconds;

    /// <summary>The time of the game: by it works and fleets begin and end, and most messages are dated.</summary>
    public static long Now => Device + _ahead.Value.Game;
    /// <summary>The same with fractions, for what moves.</summary>
    public static double Exact => Seconds + _ahead.Value.Game;
    /// <summary>The time of the calendar: by it go events, offers, mails and days.</summary>
    public static long Utc => Device + _ahead.Value.Utc;

    /// <summary>Seconds until a moment of the game; 0 when it has passed.</summary>
    public static long Left(long end) => Math.Max(0, end - Now);
    /// <summary>Seconds until a moment of the calendar; 0 when it has passed.</summary>
    public static long UtcLeft(long end) => Math.Max(0, end - Utc);

    /// <summary>It tells whole seconds, and they take their way: a clock that is right to a second stays as it is.</summary>
    public static void Set(long game, long utc)
    {
        if (Math.Abs(game - Now) > 1) _ahead.Value.Game = game - Device;
        if (Math.Abs(utc - Utc) > 1) _ahead.Value.Utc = utc - Device;
    }

    /// <summary>A moment as the player's own clock and calendar show it.</summary>
    public static DateTime Local(long moment) => DateTime.UnixEpoch.AddSeconds(moment).ToLocalTime();
}
