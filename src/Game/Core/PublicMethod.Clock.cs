namespace GaleHarbour;

/// <summary>What every screen and model needs: clocks, time texts, text checks and the small rules of the game.</summary>
public static partial class PublicMethod
{
    public const int ONE_MINUTE = 60, ONE_HOUR = 3600, ONE_DAY = 86400, ONE_MONTH = 30 * ONE_DAY, ONE_YEAR = 365 * ONE_DAY;

    /// <summary>How far the server's clocks are ahead of the device's.</summary>
    sealed class Offsets
    {
        public readonly DateTime LocalBase = DateTime.UnixEpoch.ToLocalTime();
        public long Game, Utc;
    }

    static readonly PerWorld<Offsets> _offsets = new(() => new());

    public static long _serverUTCTimeValue => _offsets.Value.Utc;
    public static DateTime utcBaseTime => DateTime.UnixEpoch;

    static DateTime LocalNow => Clock.UtcNow.ToLocalTime();
    static double UtcSeconds => (Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
    static double LocalSeconds => (LocalNow - _offsets.Value.LocalBase).TotalSeconds;
    static int SummerTime(DateTime local) => local.IsDaylightSavingTime() ? ONE_HOUR : 0;

    /// <summary>Sets both clocks of the server; each login and each time message brings them.</summary>
    public static void SetServerUTCTime(long serverTimeValue, long serverUTCTime)
    {
        _offsets.Value.Game = serverTimeValue - (long)UtcSeconds;
        _offsets.Value.Utc = serverUTCTime - GetDueDay(0);
    }

    /// <summary>The device's local clock, without summer time, plus some seconds.</summary>
    public static long GetDueDay(long i64EndSec) => (long)Math.Round(i64EndSec + LocalSeconds - SummerTime(LocalNow));
    /// <summary>The device's UTC clock plus some seconds.</summary>
    public static long GetDueDay_UTC(long i64EndSec) => (long)Math.Round(i64EndSec + UtcSeconds);
    /// <summary>The server's game clock plus some seconds.</summary>
    public static long GetGameTimeDueDay(long i64EndSec) => i64EndSec + (long)UtcSeconds + _offsets.Value.Game;

    public static long leftGameTimeDueDay(long i64EndSec, bool limitZero = false)
    {
        var left = i64EndSec - GetGameTimeDueDay(0);
        return limitZero ? Math.Max(0, left) : left;
    }

    /// <summary>Seconds until a time on the server's UTC clock; past ones are negative.</summary>
    public static long leftUTCSeconds(long CompleteUTCTime) => CompleteUTCTime - GetDueDay(0) - _offsets.Value.Utc;

    public static long time() => (long)LocalSeconds;
    public static long GetTick() => (long)(LocalSeconds * 1000);

    public static DateTime GetDueDate(long time) => UnixTimeStampToDateTime(time);

    public static DateTime GetDueDate_Utc(long time) => DateTime.UnixEpoch.AddSeconds(time);
    public static DateTime UnixTimeStampToDateTime(double unixTimeStamp) => DateTime.UnixEpoch.AddSeconds(unixTimeStamp).ToLocalTime();

    /// <summary>When the present UTC day began.</summary>
    public static long GetNowFixedTime_UTC() => GetDueDay_UTC(0) / ONE_DAY * ONE_DAY;
    public static long ConvertTimeDay_UTC(int day) => (long)day * ONE_DAY;

    /// <summary>Whether it is now between two times of day; the window may cross midnight.</summary>
    public static bool IsInTime(DateTime startTime, DateTime endTime)
    {
        var now = LocalNow;
        var start = now.Date + new TimeSpan(startTime.Hour, startTime.Minute, startTime.Second);
        var end = now.Date + new TimeSpan(endTime.Hour, endTime.Minute, endTime.Second);
        if (endTime.Hour < startTime.Hour)
        {
            if (endTime.Hour > now.Hour) start = start.AddDays(-1);
            else end = end.AddDays(1);
        }
        return start <= now && now <= end;
    }

    /// <summary>A reminder is worth a push message only well ahead of its time.</summary>
    public static bool IsSendPushMsg(int sec) => leftGameTimeDueDay(sec, false) > GameDefine.SEND_PUSH_MSG_MIN_SEC;
}
