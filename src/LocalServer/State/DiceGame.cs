namespace GaleHarbour.Server;

/// <summary>The player at the dice: what he has thrown today, and the throws that cost nothing.</summary>
public sealed class DiceGame : Stored
{
    public long LastThrow, LastFree;
    /// <summary>The day of which the client was told that it is a new one.</summary>
    public long Day;
    public short Free = 1, Throws;
    /// <summary>Throws that dice of his own have bought him; those of the house are thrown first.</summary>
    public short Own;
    internal short AllFree => (short)(Free + Own);
    /// <summary>Throws for gold today, by the good played for.</summary>
    public short[] Paid = new short[5];
}
