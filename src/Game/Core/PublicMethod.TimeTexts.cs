namespace GaleHarbour;

public static partial class PublicMethod
{
    /// <summary>3 d 04:05:06, or 04:05:06 within a day.</summary>
    public static string TimeToString(long time)
    {
        var span = TimeSpan.FromSeconds(time);
        return span.Days >= 1 ? $"{span.Days} d {span:hh\\:mm\\:ss}" : $"{span:hh\\:mm\\:ss}";
    }
}
