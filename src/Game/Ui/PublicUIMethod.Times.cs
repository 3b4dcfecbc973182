namespace GaleHarbour;

// How long ago, and how long still.
public static partial class PublicUIMethod
{
    public static long GetRelativeTime(long time) => Math.Abs(PublicMethod.GetDueDay(0) - time);
    public static long GetRelativeTime_UTC(long utcTime) => Math.Abs(PublicMethod.GetDueDay_UTC(0) - utcTime);
    public static string GetTimeUnit(long time) => Pending.Value("");
    public static string GetPressedTime(long time) => Pending.Value("");
    public static string GetRelativePressedTime(long currenttime) => GetPressedTime(GetRelativeTime(currenttime));
    public static string GetRelativeTimeUnit(long currenttime) => GetTimeUnit(GetRelativeTime(currenttime));
    public static string GetRelativeTimeString(long currenttime) => GetRelativePressedTime(currenttime) + GetRelativeTimeUnit(currenttime);
    public static string GetRelativeTimeString_UTC(long utcTime) => GetPressedTime(GetRelativeTime_UTC(utcTime)) + GetTimeUnit(GetRelativeTime_UTC(utcTime));

    public static string GetTimeString(long logUTCTime) => $"{PublicMethod.GetDueDate(logUTCTime):yyyy-MM-dd HH:mm}";
    public static string GetSimpleTimeString(long _CalcTime, bool _CalcDay) => Pending.Value("");

    /// <summary>Rolls a shown time down to the real one.</summary>
    public static void PlayAni_LeftTime(long totalTime, long completeTime, Action<float, long> updateUI, float duration, Action? onComplete, long startTime) => Pending.Do();

    public static float EaseOutCubic(float start, float end, float value)
    {
        value--;
        return (end - start) * (value * value * value + 1) + start;
    }
}
