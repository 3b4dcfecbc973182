namespace GaleHarbour.Server;

/// <summary>A great beast that a player has called up with a lure, for himself and his allies.</summary>
public sealed class LuredBeast : Stored
{
    /// <summary>Cells along each side.</summary>
    public const int Size = 2;

    /// <summary>Who has called it, and leads the others against it.</summary>
    public long Lord;
    public int Kind;
    /// <summary>Where it is and how long it stays, told as the fleets are.</summary>
    public Fleet Stay = new();
}
