namespace GaleHarbour.Server;

/// <summary>The note of a torpedo that has burst, for the one who sent it and for the one whom it hit.</summary>
public sealed class Blast
{
    public long Id, At;
    /// <summary>The player's own torpedo.</summary>
    public bool Own;
    /// <summary>The torpedo as an item.</summary>
    public int Kind;
    public int X, Y, Wall, Dead, Injured;
}
