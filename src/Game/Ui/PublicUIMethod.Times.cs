namespace GaleHarbour;

// How long ago, and how long still.
public static partial class PublicUIMethod
{
    static readonly (long Seconds, string Key)[] _timeTable =
        [(OneDay, "MEASURE_DAY_COUNT"), (3600, "MEASURE_HOUR_COUNT"), (60, "MEASURE_MINUTE_COUNT"), (1, "MEASURE_SECOND_COUNT")];

    /// <summary>Seconds between now and a time that the server has named.</summary>
    public static long GetRelativeTime(long time) => Math.Abs(ServerClock.Utc - time);

    // The count and the unit stand in two labels or in one.
    public static string GetTimeUnit(long time) => Text(Unit(time).Key ?? "UI_MAIL_MOMENT");
    public static string GetPressedTime(long time) => Unit(time) is { Key: not null } unit ? (time / unit.Seconds).ToString() : "";
    public static string GetRelativeTimeString(long time) =>
        GetPressedTime(GetRelativeTime(time)) + " " + GetTimeUnit(GetRelativeTime(time));

    /// <summary>How long ago something was sent; nothing where nobody knows.</summary>
    public static string GetAge(long time) => time <= 0 ? ""
        : GetRelativeTime(time) > 1 ? $"{GetRelativeTimeString(time)} {Text("UI_MAIL_BEFORE")}" : Text("UI_MAIL_MOMENT");

    static (long Seconds, string? Key) Unit(long time) => Array.Find(_timeTable, unit => unit.Seconds < time);

    public static string GetTimeString(long logUTCTime) => $"{ServerClock.Local(logUTCTime):yyyy-MM-dd HH:mm}";

    /// <summary>One unit only, as 3 h; nothing below a minute.</summary>
    public static string GetSimpleTimeString(long _CalcTime, bool _CalcDay) => _CalcTime switch
    {
        >= OneDay when _CalcDay => $"{_CalcTime / OneDay} d ",
        >= 3600 => $"{_CalcTime / 3600} h ",
        >= 60 => $"{_CalcTime / 60} min ",
        _ => "",
    };
}
