namespace GaleHarbour.Server;

/// <summary>What a fleet has gathered and brought home, for the player's notes.</summary>
public sealed class Catch
{
    public long Id, At, Amount;
    public int X, Y, Kind;
}
