namespace GaleHarbour.Server;

/// <summary>What torpedoes have done to a neighbour's port, until he has mended it.</summary>
public sealed class Breach : Stored
{
    public int Wall, Troops;
    public long MendedAt;
}
