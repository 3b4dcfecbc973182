namespace GaleHarbour.Server;

/// <summary>What stands on the sea besides the players: a monster, a place to gather from, or a neighbour's port.</summary>
/// <param name="Kind">A row of the monsters or of the places; which neighbour it is.</param>
public sealed record SeaThing(Occupancy What, int Kind, int Level, int X, int Y)
{
    public const long FirstId = 1_000_000_000;

    public long Id => FirstId + Cell;
    public int Cell => Field.GetPosKey(X, Y);
    public int Size => What == Occupancy.Isle ? Sea.IsleSize : 1;
}
