namespace GaleHarbour;

/// <summary>What every screen and model needs: clocks, time texts, text checks and the small rules of the game.</summary>
public static partial class PublicMethod
{
    public const int ONE_MINUTE = 60, ONE_HOUR = 3600, ONE_DAY = OneDay, ONE_MONTH = 30 * ONE_DAY, ONE_YEAR = 365 * ONE_DAY;

    /// <summary>Whether it is now between two times of day; the window may cross midnight.</summary>
    public static bool IsInTime(DateTime startTime, DateTime endTime)
    {
        var now = Clock.UtcNow.ToLocalTime();
        var start = now.Date + new TimeSpan(startTime.Hour, startTime.Minute, startTime.Second);
        var end = now.Date + new TimeSpan(endTime.Hour, endTime.Minute, endTime.Second);
        if (endTime.Hour < startTime.Hour)
        {
            if (endTime.Hour > now.Hour) start = start.AddDays(-1);
            else end = end.AddDays(1);
        }
        return start <= now && now <= end;
    }
}
