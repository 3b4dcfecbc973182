namespace GaleHarbour;

public static partial class PublicMethod
{
    /// <summary>3D 04:05:06, or 04:05:06 within a day.</summary>
    public static string TimeToString(long time)
    {
        var span = TimeSpan.FromSeconds(time);
        return span.Days >= 1 ? $"{span.Days}D {span:hh\\:mm\\:ss}" : $"{span:hh\\:mm\\:ss}";
    }

    public static string leftUTCString(long CompleteUTCTime) => TimeToString(Math.Max(0, leftUTCSeconds(CompleteUTCTime)));
    public static string leftGameTimeString(long CompleteUTCTime, bool preventMinus = false) => TimeToString(leftGameTimeDueDay(CompleteUTCTime, preventMinus));
    public static string ConvertTimeDigitString(long time) => TimeToString(time);

    public static void ConvertTime(long totalsec, out int day, out int hour, out int min, out int sec)
    {
        day = (int)(totalsec / ONE_DAY);
        hour = (int)(totalsec % ONE_DAY / ONE_HOUR);
        min = (int)(totalsec % ONE_HOUR / ONE_MINUTE);
        sec = (int)(totalsec % ONE_MINUTE);
    }
}
