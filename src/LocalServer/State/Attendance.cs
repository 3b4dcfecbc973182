namespace GaleHarbour.Server;

/// <summary>The days of a month on which the player came and took the present.</summary>
public sealed class Attendance : Stored
{
    /// <summary>Months since the year 0.</summary>
    public int Month;
    public List<long> Taken = [];
}
