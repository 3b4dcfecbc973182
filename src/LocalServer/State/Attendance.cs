namespace GaleHarbour.Server;

/// <summary>The days on which the player came and took the present.</summary>
public sealed class Attendance : Stored
{
    public List<long> Taken = [];
}
