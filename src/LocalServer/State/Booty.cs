namespace GaleHarbour.Server;

/// <summary>A piece of equipment that raiders have carried off. Until it has arrived, its owner can get it back.</summary>
public sealed class Booty : Stored
{
    /// <summary>The work of bringing it home; 0 once it has arrived.</summary>
    public long Id;
    public Piece Piece = new();
    /// <summary>Players or neighbours.</summary>
    public long Owner, Raider;
    public long Start, End;
    /// <summary>Its time was over while its owner was away, and it has not been given up.</summary>
    public bool Spared;
    /// <summary>When a neighbour will have scraped the gold together to buy it back; 0 for one who will not.</summary>
    public long BoughtAt;

    public bool IsUnderWay => Id != 0;
    /// <summary>When something happens with it that concerns this lord.</summary>
    internal long DueFor(long lord) => !IsUnderWay || lord != Owner && lord != Raider ? long.MaxValue
        : lord == Raider && BoughtAt > 0 ? Math.Min(BoughtAt, End) : End;
}
