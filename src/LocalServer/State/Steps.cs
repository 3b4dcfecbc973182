namespace GaleHarbour.Server;

/// <summary>What is counted for a quest with steps, and how many of them are paid.</summary>
public sealed class Steps : Stored
{
    public long Count;
    public byte Paid;
}
