namespace GaleHarbour.Server;

/// <summary>What a fleet has gathered and brought home, for the player's notes.</summary>
public sealed class Catch
{
    public long Id, At, Amount;
    public int X, Y, Kind;
    /// <summary>An item that was found there besides.</summary>
    public int Find;
    /// <summary>The alliance's building that it was gathered at, its level, and what it yields; 0 for a place of the sea.</summary>
    public int House, Level, Yields;
}
