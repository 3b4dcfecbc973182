namespace GaleHarbour;

/// <summary>An alliance pays with points for moving its buildings. They gather by themselves.</summary>
public static class MovePoints
{
    public const int Most = 200, Seconds = 180;

    /// <param name="since">When the last one came.</param>
    public static (int Points, long Since) At(long now, int points, long since)
    {
        var more = Math.Max(0, now - since) / Seconds;
        return ((int)Math.Min(Most, points + more), since + more * Seconds);
    }
}
