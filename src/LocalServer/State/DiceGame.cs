namespace GaleHarbour.Server;

/// <summary>The player at the dice: what he has thrown today, and the throws that cost nothing.</summary>
public sealed class DiceGame : Stored
{
    public long Day, LastThrow, LastFree;
    public short Free = 1, Throws;
    /// <summary>Throws for gold today, by the good played for.</summary>
    public short[] Paid = new short[5];
}
