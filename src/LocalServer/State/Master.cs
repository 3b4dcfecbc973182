namespace GaleHarbour.Server;

/// <summary>One of the player's masters, and what he has learned.</summary>
public sealed class Master : Stored
{
    public short Level;
    public long Exp;
}
