namespace GaleHarbour;

/// <summary>What the calendar counts in, by its name alone everywhere.</summary>
public static class Calendar
{
    /// <summary>Its seconds. Days begin at midnight UTC, so a moment is in day <c>moment / OneDay</c>.</summary>
    public const int OneDay = 24 * 60 * 60;
}
